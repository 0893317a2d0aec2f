/*
 * Ties the parts of the template to the button and the manager. A tap opens the page, the panel
 * turns the start and end of its slides into statuses of the button, the spinner squeezes and
 * widens it, and the anchor places its container. Calls run both ways: the button starts slides
 * and spins, and the parts answer through SetCurrentStatus and SetVisible. The button's checks
 * against overlapping slides rest on those answers.
 */
#include "promo/moreapps/MoreAppsButtonParts.h"

#include "core/log/Vevovov.h"
#include "core/singletons/CoreServices.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "input/touch/TouchManager.h"
#include "promo/moreapps/MoreAppsButton.h"
#include "promo/moreapps/MoreAppsManager.h"
#include "shell/services/IAdvertisements.h"

using namespace Engine;
using Status = MoreAppsButton::Status;

static EnumMembers MembersOf(MoreAppsButtonUIPanel::eSlideAxis) {
    return {{"HORIZONTAL", 0}, {"VERTICAL", 1}};
}
static EnumMembers MembersOf(MoreAppsUIAnchorScale::eScreenPosition) {
    return {{"TOP_LEFT", 0},   {"TOP_RIGHT", 1}, {"BOTTOM_RIGHT", 2}, {"BOTTOM_LEFT", 3},
            {"RIGHT_EDGE", 4}, {"LEFT_EDGE", 5}, {"TOP_EDGE", 6},     {"BOTTOM_EDGE", 7}};
}

// --- The tap

void MoreAppsUIButton::Describe(Class<MoreAppsUIButton>& type) {
    type.Base<UIButton>();
}

void MoreAppsUIButton::OnButtonFire() {
    // While an ad is trying to show, the tap is dropped whole, before the base class hears of it.
    // Without an ad service the tap goes ahead.
    if (const auto* ads = CoreServices::Get<IAdvertisements>(); ads && ads->IsAttemptingToShowAd()) return;
    UIButton::OnButtonFire();
    MoreAppsManager::Instance().OpenMoreApps();
    TouchManager::Instance().CancelAllTouches();
}

// --- The slide

void MoreAppsButtonUIPanel::Describe(Class<MoreAppsButtonUIPanel>& type) {
    type.Base<UIPanel>().Field("customSlideAxis", &MoreAppsButtonUIPanel::m_CustomSlideAxis);
    type.Field("moreAppsButton", &MoreAppsButtonUIPanel::m_MoreAppsButton).Needed();
}

void MoreAppsButtonUIPanel::PrepareSlide(Vector2 offset) {
    const Vector3 way = GetHiddenPositionDiff();
    // The other axis is set to 0. Sliding horizontally, a way of (150, 40, 0) and an offset of
    // (20, 5) give (170, 0, 0).
    SetHiddenPositionDiff(m_CustomSlideAxis == eSlideAxis::VERTICAL ? Vector3(0.0f, way.y + offset.y, way.z)
                                                                    : Vector3(way.x + offset.x, 0.0f, way.z));
    // Names the base's version, so the button isn't told HIDDEN while it is still being set up.
    UIPanel::HideImmediate(false);
}

// A slide that another replaces reports its end first, so the new status comes after the base's work.
void MoreAppsButtonUIPanel::Show(bool playSFX, bool canPause, bool useUnscaledTime) {
    UIPanel::Show(playSFX, canPause, useUnscaledTime);
    m_MoreAppsButton->SetCurrentStatus(Status::SLIDING_IN);
    m_MoreAppsButton->SetVisible(false);
}

void MoreAppsButtonUIPanel::Hide(bool playSFX, bool canPause, bool useUnscaledTime) {
    UIPanel::Hide(playSFX, canPause, useUnscaledTime);
    m_MoreAppsButton->SetCurrentStatus(Status::SLIDING_OUT);
}

void MoreAppsButtonUIPanel::HideImmediate(bool stopAnimation) {
    UIPanel::HideImmediate(stopAnimation);
    m_MoreAppsButton->SetCurrentStatus(Status::HIDDEN);
}

void MoreAppsButtonUIPanel::InterpolationCompleteDelegate(SceneObject& animatedObj) {
    UIPanel::InterpolationCompleteDelegate(animatedObj);
    // Slides in both directions end here. IsHidden, read after the base's work, tells which it
    // was: false gives DISPLAYED and a visible button, true gives HIDDEN.
    m_MoreAppsButton->SetCurrentStatus(IsHidden() ? Status::HIDDEN : Status::DISPLAYED);
    m_MoreAppsButton->SetVisible(!IsHidden());
}

// --- The flip

void MoreAppsUISpinner::Describe(Class<MoreAppsUISpinner>& type) {
    using Self = MoreAppsUISpinner;
    type.Field("spinScaleThreshold", &Self::m_SpinScaleThreshold).Field("duration", &Self::m_Duration);
    type.Field("easeType", &Self::m_EaseType).Field("canPause", &Self::m_CanPause);
}

void MoreAppsUISpinner::OnCreated() {
    // The scale at creation is the one that each spin returns to, so a scale set on this object
    // later is lost at the next spin or stop.
    m_OriginalScale = GetTransform().GetLocalScale();
    m_MoreAppsButton = GetComponent<MoreAppsButton>();
    if (!m_MoreAppsButton) Vevovov::LogException(MoreAppsManager::DEBUG_TAG, "Cannot find component MoreAppsButton");
    m_Collider = GetComponent<BoxCollider>();
    if (m_Collider) m_ColliderSize = m_Collider->GetSize();
}

void MoreAppsUISpinner::OnLateUpdate() {
    const float width = GetTransform().GetLocalScale().x;
    // Widens the collider by as much as the object is squeezed. With an original scale of 1, a
    // collider 100 wide and a scale of 0.25, the size becomes 400, which again covers 100. A width
    // of 0 is left out, as it would divide by zero.
    if (m_Collider && width > 0.0f)
        m_Collider->SetSize({m_ColliderSize.x * m_OriginalScale.x / width, m_ColliderSize.y, m_ColliderSize.z});
}

void MoreAppsUISpinner::StartSpin() {
    // The threshold is a local scale in itself, not a share of the original: 0.15 means 0.15 for a
    // button of any width.
    ScaleTo({m_SpinScaleThreshold, m_OriginalScale.y, m_OriginalScale.z}, {this, &MoreAppsUISpinner::OnSqueezed});
}

void MoreAppsUISpinner::OnSqueezed(SceneObject&) {
    // This animation has just ended; forgetting it keeps ScaleTo from stopping it.
    m_CurrentAnimation = nullptr;
    // Passes no callback, so one spin reports SWITCH_ICON once.
    ScaleTo(m_OriginalScale, nullptr);
    if (m_MoreAppsButton) m_MoreAppsButton->SetCurrentStatus(Status::SWITCH_ICON);
}

void MoreAppsUISpinner::ScaleTo(Vector3 scale, InterpolationAnimation::InterpolationCompleteDelegate done) {
    if (m_CurrentAnimation) m_CurrentAnimation->StopAnimation(false);
    // Position and angles are given as they are now, so that the scale alone changes.
    m_CurrentAnimation = &InterpolationAnimation::InterpolateObject(
        GetObject(), GetTransform().GetLocalPosition(), GetTransform().GetLocalAngles(), scale, m_Duration, m_EaseType,
        std::move(done), m_CanPause, MoreAppsManager::Instance().UseUnscaledTime());
    m_CurrentAnimation->StartAnimation();
}

void MoreAppsUISpinner::StopSpin() {
    if (m_CurrentAnimation) m_CurrentAnimation->StopAnimation(false);
    m_CurrentAnimation = nullptr;
    // A stop in mid-squeeze would otherwise leave the button narrow for its next showing.
    GetTransform().SetLocalScale(m_OriginalScale);
}

// --- The corner

void MoreAppsUIAnchorScale::Describe(Class<MoreAppsUIAnchorScale>& type) {
    using Self = MoreAppsUIAnchorScale;
    type.Base<ScaleByDeviceScreenSize>().Field("screenPosition", &Self::m_ScreenPosition);
    type.Field("moreAppsButtonContainer", &Self::m_MoreAppsButtonContainer).Needed();
    type.Field("moreAppsButtonTransform", &Self::m_MoreAppsButtonTransform).Needed();
}

void MoreAppsUIAnchorScale::UpdateScale() {
    SetAnchorPoint();
    ScaleByDeviceScreenSize::UpdateScale();
}

void MoreAppsUIAnchorScale::SetAnchorPoint() {
    if (!m_MoreAppsButtonContainer || !m_MoreAppsButtonTransform)
        return Vevovov::LogError(MoreAppsManager::DEBUG_TAG,
                                 "MoreApps button and/or the container have not been set. Check the template and make "
                                 "sure they're set in the Editor.");
    // Towards the middle of the screen, in the order of eScreenPosition.
    constexpr Vector2 Inwards[] = {{1, -1}, {-1, -1}, {-1, 1}, {1, 1}, {-1, 0}, {1, 0}, {0, -1}, {0, 1}};
    const Vector2 inwards = Inwards[size_t(m_ScreenPosition)];
    const Transform& button = m_MoreAppsButtonTransform->GetTransform();
    // The button's scale serves as its size. At TOP_RIGHT a button of 200 by 100 puts the
    // container at (-100, -50); at RIGHT_EDGE it is (-100, 0), centred on the edge.
    const Vector3 half = button.GetLocalScale() * 0.5f;
    m_MoreAppsButtonContainer->GetTransform().SetLocalPosition(
        {inwards.x * half.x, inwards.y * half.y, button.GetPosition().z});
}
