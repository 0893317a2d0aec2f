/*
 * Moves an indicator between two anchors and blends the track's colour by the same ratio, 0 for
 * off and 1 for on. A change of value starts a tween that feeds Interpolate, while PlaceIndicator
 * jumps straight to the end, on enabling and for a change that comes before the switch is
 * initialized. Both paths stop a running tween first, so that an old slide cannot work against the
 * new state.
 */
#include "toolkit/widgets/ZUIToggleSwitch.h"

#include "engine/animation/FloatTweens.h"
#include "engine/canvas/RectTransform.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "toolkit/widgets/ZUIImage.h"
#include "toolkit/widgets/effects/SoundButtonEffect.h"

void ZUIToggleSwitch::Describe(Engine::Class<ZUIToggleSwitch>& type) {
    type.Base<ZUIToggle>();
    type.Field("background", &ZUIToggleSwitch::m_Background).Field("foreground", &ZUIToggleSwitch::m_Foreground);
    type.Field("offPositionAnchor", &ZUIToggleSwitch::m_OffPositionAnchor);
    type.Field("onPositionAnchor", &ZUIToggleSwitch::m_OnPositionAnchor);
    type.Field("stateIndicator", &ZUIToggleSwitch::m_StateIndicator).Field("easeType", &ZUIToggleSwitch::m_EaseType);
    type.Field("animationDuration", &ZUIToggleSwitch::m_AnimationDuration);
}

void ZUIToggleSwitch::OnCreated() {
    ZUIToggle::OnCreated();
    m_WasOnAtCreation = IsOn();
    // Lets every toggle of a group on this same object be off at once.
    if (auto* group = GetComponent<Engine::ToggleGroup>()) group->SetAllowSwitchOff(true);
}

void ZUIToggleSwitch::OnEnabled() {
    ZUIToggle::OnEnabled();
    PlaceIndicator(); // it may have been flipped while it was hidden
}

void ZUIToggleSwitch::OnStarted() {
    // Created off and still off now, the next change slides. Created off but on by now, the flag
    // is false, and the next change jumps into place and sets it.
    m_IsInitialized = IsOn() == m_WasOnAtCreation;
}

void ZUIToggleSwitch::SetStyle(const ZUIStylePointer& style) {
    ZUIToggle::SetStyle(style);
    if (!style) return;
    if (ZUIStyleResource::ShouldStyleBackground(GetActiveStyleMask())) {
        m_BackgroundColorActive = style->ToggleSwitchColors().normal;
        // The style's disabled colour serves as the track's colour for off.
        m_BackgroundColorInactive = style->ToggleSwitchColors().disabled;
        if (m_Foreground) m_Foreground->SetColor(style->NeutralColor());
        // Shows the new colours without waiting for a change; the indicator stays where it is.
        ColorTrack(IsOn() ? 1.0f : 0.0f);
    }
    SoundButtonEffect::FillFromStyle(GetObject(), *style, GetActiveStyleMask());
}

void ZUIToggleSwitch::OnValueChanged(bool isOn) {
    ZUIToggle::OnValueChanged(isOn);
    // The exchange hands back the old flag and sets it, so at most one change is placed at once
    // before the others slide.
    if (!std::exchange(m_IsInitialized, true)) return PlaceIndicator();
    if (!m_StateIndicator) return;
    const float end = IsOn() ? 1.0f : 0.0f; // a listener may have flipped it back
    Engine::FloatTweens::Stop(*this);
    // Turning on runs from 1 - 1 = 0 to 1, and turning off from 1 to 0: the whole way each time,
    // whatever point a stopped slide had reached.
    Engine::FloatTweens::Start(*this, 1.0f - end, end, m_AnimationDuration, m_EaseType,
                               {this, &ZUIToggleSwitch::Interpolate});
}

void ZUIToggleSwitch::PlaceIndicator() {
    if (!m_StateIndicator) return;
    Engine::FloatTweens::Stop(*this);
    const auto& anchor = IsOn() ? m_OnPositionAnchor : m_OffPositionAnchor;
    // Without an anchor for this state the indicator goes to the origin.
    m_StateIndicator->GetTransform().SetPosition(anchor ? anchor->GetTransform().GetPosition() : Engine::Vector3());
    ColorTrack(IsOn() ? 1.0f : 0.0f);
}

void ZUIToggleSwitch::Interpolate(float ratio) {
    // Comes before the check, so the track still changes its colour where an anchor is missing.
    ColorTrack(ratio);
    if (!m_StateIndicator || !m_OffPositionAnchor || !m_OnPositionAnchor) return;
    m_StateIndicator->GetTransform().SetPosition(Lerp(m_OffPositionAnchor->GetTransform().GetPosition(),
                                                      m_OnPositionAnchor->GetTransform().GetPosition(), ratio));
}

void ZUIToggleSwitch::ColorTrack(float ratio) {
    if (m_Background && ZUIStyleResource::ShouldStyleBackground(GetActiveStyleMask()))
        m_Background->SetColor(Lerp(m_BackgroundColorInactive, m_BackgroundColorActive, ratio));
}
