/*
 * Runs the button's round of waiting, sliding in, flipping through icons and sliding out.
 * ShowButton looks for a game whose pictures are loaded and starts the delay, after which Show has
 * the panel slide in. The panel reports back through SetCurrentStatus and SetVisible. Meanwhile
 * FlipImage sets the pictures, waits and starts the spinner, whose status SWITCH_ICON starts the
 * next flip. InitializeButton must come first, since showing and hiding use its timers unchecked.
 */
#include "promo/moreapps/MoreAppsButton.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/Transform.h"
#include "native/ZuvekInternetReachability.h"
#include "promo/moreapps/MoreAppsButtonParts.h"
#include "promo/moreapps/MoreAppsManager.h"

using namespace Engine;
using Self = MoreAppsButton;

namespace {

bool UsesUnscaledTime() {
    return MoreAppsManager::Instance().UseUnscaledTime();
}

Routine WaitForSeconds(int duration, bool isRealtime) {
    if (isRealtime)
        co_await RealSeconds(float(duration));
    else
        co_await Seconds(float(duration));
}

} // namespace

void MoreAppsButton::Describe(Class<MoreAppsButton>& type) {
    type.Field("button", &Self::m_Button).Needed().Field("moreAppsUIPanel", &Self::m_MoreAppsUIPanel).Needed();
    type.Field("moreAppsUISpinner", &Self::m_MoreAppsUISpinner).Needed();
}

Vector2 MoreAppsButton::GetButtonResolution() {
    return BicubicTexture2DProcessor::GetIconSize(
        MoreAppsManager::Instance().Configuration()->StandardImageResolution());
}

UIButton& MoreAppsButton::Button() const {
    return *m_Button;
}

void MoreAppsButton::InitializeButton(const MoreAppsConfig::LocationEntry& entry, std::string location) {
    m_LocationEntry = entry;
    m_LocationName = std::move(location);
    const auto makeTimer = [this](void (Self::*done)()) {
        // The choice of clock is read once, here; the slides and the flip's waits ask the manager
        // anew each time.
        auto timer = std::make_unique<Timer>(0.0f, UsesUnscaledTime());
        timer->m_OnDone.Add(this, done);
        return timer;
    };
    m_ShowAfterDelayTimer = makeTimer(&Self::Show);
    m_ShowButtonTimer = makeTimer(&Self::ShowButton);
    m_HideButtonTimer = makeTimer(&Self::Hide);
    ApplyOffset();
}

// What is no number counts as 0.
void MoreAppsButton::ApplyOffset() {
    // The percentages are shares of the button's own local position, so a coordinate of 0 can't be
    // moved. With "10,-5" and a place of (200, -100) the offset is (20, 5) and the button goes to
    // (180, -105).
    const auto parts = Text::Split(m_LocationEntry.ButtonOffsetPercentage, ',');
    const auto share = [&](size_t i) {
        return i < parts.size() ? Text::ToFloat(Text::Trimmed(parts[i])).value_or(0.0f) / 100.0f : 0.0f;
    };
    Transform& transform = m_Button->GetTransform();
    const Vector3 place = transform.GetLocalPosition(), offset(share(0) * place.x, share(1) * place.y, 0.0f);
    m_MoreAppsUIPanel->PrepareSlide(offset.XY());
    transform.SetLocalPosition(place - offset);
}

void MoreAppsButton::OnUpdate() {
    // The timers are null until InitializeButton has run.
    for (Timer* timer : {m_ShowAfterDelayTimer.get(), m_ShowButtonTimer.get(), m_HideButtonTimer.get()})
        if (timer) timer->Update();
}

// --- Coming and going

void MoreAppsButton::ShowButton() {
    m_CurrentImageIndex = LoadedImageSetIndex();
    if (m_CurrentImageIndex < 0) return;
    RestartImageFlip();
    if (m_Button->IsButtonEnabled() && !m_IsAnimating) ShowAfterDelay(float(m_LocationEntry.Delay));
}

void MoreAppsButton::ShowAfterDelay(float delay) {
    delay > 0.0f ? m_ShowAfterDelayTimer->Start(delay) : Show();
}

void MoreAppsButton::Show() {
    // Checked here as well as in ShowButton, because connection and state may have changed during
    // the delay.
    if (!ZuvekInternetReachability::Instance().IsInternetReachable() || m_IsAnimating || !m_Button->IsButtonEnabled())
        return;
    StartAnimation();
    MoreAppsManager::Instance().LogTelemetryEventWithLocation(TELEMETRY_MORE_APPS_BUTTON_SERVED, {}, true);
}

void MoreAppsButton::StartAnimation() {
    if (LoadedImageSetIndex() < 0) {
        SetCurrentStatus(Status::NO_APP_ICONS_FOUND);
        return HideImmediately();
    }
    if (!m_MoreAppsUIPanel->IsHidden() || m_IsAnimating) return; // by the panel: a flip changes the status
    // ShowTime counts from the start of the slide in, not from its end.
    if (m_LocationEntry.ShowTime > 0) m_HideButtonTimer->Start(float(m_LocationEntry.ShowTime));
    RestartImageFlip();
    // Set before the panel's Show, which reports SLIDING_IN; the other way round this would clear
    // m_IsAnimating during the slide.
    SetCurrentStatus(Status::WILL_DISPLAY);
    m_MoreAppsUIPanel->Show(true, true, UsesUnscaledTime());
}

void MoreAppsButton::Hide() {
    m_MoreAppsUISpinner->StopSpin();
    if (!m_MoreAppsUIPanel->IsHidden()) m_MoreAppsUIPanel->Hide(true, true, UsesUnscaledTime());
    // HideTime counts from the start of the slide out, and ShowButton then adds the delay: with
    // HideTime 20 and Delay 5 the button starts back after 25 seconds.
    if (m_LocationEntry.HideTime > 0) m_ShowButtonTimer->Start(float(m_LocationEntry.HideTime));
    CleanUp();
}

void MoreAppsButton::HideImmediately() {
    m_MoreAppsUISpinner->StopSpin();
    m_MoreAppsUIPanel->HideImmediate(true);
    m_IsVisible = false;
    CleanUp();
}

// Makes the next showing begin afresh, with the long first wait. It leaves m_ShowButtonTimer
// running, since Hide has just started it to bring the button back.
void MoreAppsButton::CleanUp() {
    m_ShowAfterDelayTimer->Stop();
    StopAllRoutines();
    m_CurrentImageIndex = 0;
    m_InitialWaitDone = false;
}

void MoreAppsButton::SetCurrentStatus(Status status) {
    // True just while the latest status is one of the two slides; any other status ends it.
    m_IsAnimating = status == Status::SLIDING_OUT || status == Status::SLIDING_IN;
    m_MoreAppsService.SetMoreAppsStatus(status);
    if (status == Status::SWITCH_ICON) RestartImageFlip();
}

void MoreAppsButton::SetVisible(bool isVisible) {
    m_IsVisible = isVisible;
    m_Button->SetActive(isVisible);
}

// --- Pictures

std::string MoreAppsButton::GetCurrentImage() const {
    // The cast turns -1, which ShowButton leaves when no game is ready, into a huge number, so one
    // test covers that and an empty list.
    return size_t(m_CurrentImageIndex) < m_LocationEntry.Apps.size() ? m_LocationEntry.Apps[m_CurrentImageIndex] : "";
}

bool MoreAppsButton::CanShowButton(int appIconIndex) const {
    const MoreAppsManager& manager = MoreAppsManager::Instance();
    // Mask and outline are shared by the whole place: while either is missing, no game counts as
    // ready.
    return manager.GetTexture(m_LocationEntry.Apps[appIconIndex]) && manager.GetTexture(m_LocationEntry.Mask) &&
           manager.GetTexture(m_LocationEntry.Outline);
}

int MoreAppsButton::LoadedImageSetIndex() const {
    for (int i = 0; i < int(m_LocationEntry.Apps.size()); ++i)
        if (CanShowButton(i)) return i;
    return -1;
}

// Goes round the list to the next game that is ready. With three games, index 2 and game 0 not
// loaded, it tries 0 and stops at 1. If no other is ready it ends where it began, and an empty
// list never reaches the modulo.
void MoreAppsButton::SetNextImageIndex() {
    const int count = int(m_LocationEntry.Apps.size());
    for (int tried = 0; tried < count; ++tried) {
        m_CurrentImageIndex = (m_CurrentImageIndex + 1) % count;
        if (CanShowButton(m_CurrentImageIndex)) return;
    }
}

void MoreAppsButton::SetTextures() {
    const MoreAppsManager& manager = MoreAppsManager::Instance();
    auto* renderer = m_Button->GetComponent<Renderer>();
    // Without the icon's texture the material is left alone, so the previous picture stays.
    Material* material = renderer && manager.GetTexture(GetCurrentImage()) ? renderer->GetMaterial() : nullptr;
    if (!material) return;
    const std::pair<const char*, std::string> slots[] = {
        {"_MainTex", GetCurrentImage()}, {"_MaskTex", m_LocationEntry.Mask}, {"_OutlineTex", m_LocationEntry.Outline}};
    for (const auto& [slot, key] : slots)
        if (auto texture = manager.GetTexture(key)) material->SetTexture(slot, std::move(texture));
}

void MoreAppsButton::RestartImageFlip() {
    // Stopping first keeps at most one flip running, however often a status or a showing restarts
    // it.
    StopAllRoutines();
    StartRoutine(FlipImage());
}

// Ends with the next flip's start; at its narrowest the spinner starts this again.
Routine MoreAppsButton::FlipImage() {
    SetTextures();
    const bool isMakersIcon = Text::Lower(GetCurrentImage()).find("zuvekicon") != std::string::npos;
    if (!m_IsVisible) co_await NextFrame();
    // The flag is set before the wait, so later flips of the same showing skip it. With waits of
    // 10 and 2 seconds, an undisturbed first icon stays about 12 seconds and the next 2.
    if (!std::exchange(m_InitialWaitDone, true))
        co_await WaitForSeconds(m_LocationEntry.CycleStartDelayInSecs, UsesUnscaledTime());
    co_await WaitForSeconds(isMakersIcon ? m_LocationEntry.ZuvekIconShowTimeInSec : m_LocationEntry.AppCycleTimeInSecs,
                            UsesUnscaledTime());
    // Moves on before the spin, so that the flip started at the narrowest point already finds the
    // new picture.
    SetNextImageIndex();
    if (m_LocationEntry.AppCycleTimeInSecs > 0) m_MoreAppsUISpinner->StartSpin();
}
