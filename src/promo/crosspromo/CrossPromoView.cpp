/*
 * Shows a page under a white cover that fades out while the drawer's tray is enabled for this
 * location. OnViewLoaded decides once whether to skip, and OnViewOpened acts on that decision
 * after the view has opened. OnUpdate moves the fade on and also leaves the page when the drawer
 * has no games for it. The drawer, its configuration and the location name link these steps.
 */
#include "promo/crosspromo/CrossPromoView.h"

#include "audio/sound/AudioManager.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "gameui/buttons/ActionUIButton.h"
#include "promo/crosspromo/CrossPromoDrawer.h"
#include "shell/flow/FlowManager.h"
#include "telemetry/ZuvekTelemetry.h"

void CrossPromoView::Describe(Engine::Class<CrossPromoView>& type) {
    type.Base<View>().Field("centerContinueButton", &CrossPromoView::m_CenterContinueButton).Needed();
    type.Field("whiteScreenRenderer", &CrossPromoView::m_WhiteScreenRenderer).Needed();
}

// Without a drawer the answer is no: the page is then shown without a tray.
bool CrossPromoView::ShouldSkipLandingPage() {
    if (CrossPromoDrawer::IsInstanceNull()) return false;
    const CrossPromoDrawer& drawer = CrossPromoDrawer::Instance();
    return drawer.Configuration().SkipLandingPage() || drawer.ShouldSkipLocation(LOCATION_NAME) ||
           !drawer.HasGamesFor(LOCATION_NAME);
}

void CrossPromoView::OnCreated() {
    View::OnCreated();
    // Without a drawer the duration stays 0, and the first update then takes the cover away at
    // once.
    if (!CrossPromoDrawer::IsInstanceNull())
        m_FadeDuration = CrossPromoDrawer::Instance().Configuration().CrossPromoSceneFadeInTime();
    m_CenterContinueButton->ButtonFiredResponse.Add(this, &CrossPromoView::OnContinueButtonFired);
}

void CrossPromoView::OnViewLoaded(const Parameters& parameters) {
    View::OnViewLoaded(parameters);
    m_IsSkipped = ShouldSkipLandingPage();
    // Returning here keeps a skipped page from logging an impression, enabling the tray or
    // starting music.
    if (m_IsSkipped) return;
    m_ActivateFade = true;
    SetCover(1.0f);
    ZuvekTelemetry::StartTimedEvent(TIMED_EVENT_NAME, {}, true);
    ZuvekTelemetry::LogEvent(IMPRESSION_EVENT_NAME, {}, true);
    if (CrossPromoDrawer::IsInstanceNull()) return;
    CrossPromoDrawer::Instance().Enable(LOCATION_NAME);
    const std::string& music = CrossPromoDrawer::Instance().Configuration().CrossPromoSceneMusic();
    if (music.empty()) return;
    AudioManager::Instance().PlayMusic(std::string_view(music), true, 1.0f);
    AudioManager::Instance().SetMusicAsLooping(true);
}

void CrossPromoView::OnViewOpened() {
    View::OnViewOpened();
    if (m_IsSkipped) TriggerLandingPageNextAction();
}

void CrossPromoView::TriggerLandingPageNextAction() {
    FlowManager::Instance().TriggerAction(NEXT_SCENE);
}

void CrossPromoView::OnContinueButtonFired() {
    ZuvekTelemetry::LogEvent(CLICK_THROUGH_RATE_EVENT_NAME, {}, true);
}

void CrossPromoView::OnViewClosed() {
    View::OnViewClosed();
    ZuvekTelemetry::EndTimedEvent(TIMED_EVENT_NAME, {}, true);
    CrossPromoDrawer::Instance().Disable();
}

void CrossPromoView::OnUpdate() {
    const bool isEmpty =
        !CrossPromoDrawer::IsInstanceNull() && !CrossPromoDrawer::Instance().HasGamesFor(LOCATION_NAME);
    if (isEmpty && State() == eStateId::OPENED) TriggerLandingPageNextAction(); // the last picture has failed
    if (!m_ActivateFade) return;
    m_FadeTimer += Engine::Time::Delta();
    // The division below runs only while the timer is under the duration, so a duration of 0 never
    // divides. With 0.5 seconds, a timer at 0.2 gives a cover of 0.6, and at 0.5 the fade stops at
    // exactly 0.
    m_ActivateFade = m_FadeTimer < m_FadeDuration;
    SetCover(m_ActivateFade ? 1.0f - m_FadeTimer / m_FadeDuration : 0.0f);
}

void CrossPromoView::SetCover(float alpha) {
    // A cover of 0 switches the renderer off instead of drawing it fully transparent.
    m_WhiteScreenRenderer->SetEnabled(alpha > 0.0f);
    if (Engine::Material* material = m_WhiteScreenRenderer->GetMaterial()) material->SetAlpha(alpha);
}
