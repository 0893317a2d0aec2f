/*
 * Keeps a ratio from 0 to 1 and moves a handle between two bounds to match. Touches, the two step
 * buttons, the initial ratio and SetCurrentValue all end in SetRatio, which clamps, places the
 * handle and tells the observers. Places are single numbers along the slider's own x or y axis,
 * found by FindPlace.
 */
#include "gameui/buttons/UISlider.h"

#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIButton.h"
#include "input/touch/GameCameras.h"

void UISlider::Describe(Engine::Class<UISlider>& type) {
    type.Base<SubjectObserver>().Field("slider", &UISlider::m_Slider).Needed();
    type.Field("minBound", &UISlider::m_MinBound).Needed().Field("maxBound", &UISlider::m_MaxBound).Needed();
    type.Field("minButton", &UISlider::m_MinButton).Field("maxButton", &UISlider::m_MaxButton);
    type.Field("minValue", &UISlider::m_MinValue).Field("maxValue", &UISlider::m_MaxValue);
    type.Field("valueVelocity", &UISlider::m_ValueVelocity).Field("initialRatio", &UISlider::m_InitialRatio);
    type.Field("touchPriority", &UISlider::m_TouchPriority).Field("swallowsTouches", &UISlider::m_SwallowsTouches);
    type.Field("useMultiTouches", &UISlider::m_UseMultiTouches).Field("camera", &UISlider::m_Camera);
    type.Field("isHorizontal", &UISlider::m_IsHorizontal);
}

void UISlider::OnCreated() {
    m_TouchableComponent = std::make_unique<TouchableComponent>(*this, m_SwallowsTouches);
    m_TouchableComponent->RegisterTouchComponent(m_TouchPriority);
    m_TouchableComponent->GetTouchHandler().SetHandleMultipleTouch(m_UseMultiTouches);
    if (!m_Camera) m_Camera = GameCameras::GetInterface();
    // The step buttons work as a pair: with just one of them set, neither is connected.
    if (m_MinButton && m_MaxButton) {
        m_MinButton->ButtonDownResponse.Add(this, &UISlider::OnMinButtonDown);
        m_MaxButton->ButtonDownResponse.Add(this, &UISlider::OnMaxButtonDown);
    }
    // Both ends are measured once, before the first SetRatio needs them. Bounds that move later
    // against the slider are not followed.
    m_MinPlace = FindPlace(m_MinBound->GetPosition());
    m_MaxPlace = FindPlace(m_MaxBound->GetPosition());
    SetRatio(m_InitialRatio);
}

void UISlider::OnDestroyed() {
    SubjectObserver::OnDestroyed();
    m_TouchableComponent.reset();
}

float UISlider::FindPlace(Engine::Vector3 point) const {
    // Measured in local space, so the slider itself may be moved or turned.
    const Engine::Vector3 local = GetTransform().ToLocal(point);
    return m_IsHorizontal ? local.x : local.y;
}

void UISlider::SetRatio(float ratio) {
    // Callers may pass values outside the range; a touch beyond a bound stops the handle there.
    m_Ratio = Engine::Clamp01(ratio);
    const float place = Engine::Lerp(m_MinPlace, m_MaxPlace, m_Ratio), depth = m_Slider->GetLocalPosition().z;
    m_Slider->SetPosition(
        GetTransform().ToWorld({m_IsHorizontal ? place : 0.0f, m_IsHorizontal ? 0.0f : place, depth}));
    NotifyObservers(CurrentValue());
}

void UISlider::SetCurrentValue(float value) {
    // With a range of 10 to 30, 15 gives 0.25, and 40 gives 1.5, which is clamped to 1. An empty
    // range gives 0 in place of a division by zero.
    SetRatio(m_MaxValue == m_MinValue ? 0.0f : (value - m_MinValue) / (m_MaxValue - m_MinValue));
}

bool UISlider::OnTouchBegan(const TouchEvent& evt) {
    UpdateRatio(evt);
    return true;
}

void UISlider::UpdateRatio(const TouchEvent& evt) {
    // Bounds at the same place leave no length to divide by, so the touch changes nothing.
    if (m_MinPlace == m_MaxPlace) return;
    // With ends at -2 and 2, a touch at 1 gives 3 / 4 = 0.75. Ends in reverse order work too, as
    // both differences change sign.
    SetRatio((FindPlace(m_Camera->ScreenToWorld(evt.position)) - m_MinPlace) / (m_MaxPlace - m_MinPlace));
}

void UISlider::OnMinButtonDown() {
    // No check for the ends is needed, since SetRatio clamps the step.
    SetRatio(m_Ratio - m_ValueVelocity * Engine::Time::Delta());
}

void UISlider::OnMaxButtonDown() {
    SetRatio(m_Ratio + m_ValueVelocity * Engine::Time::Delta());
}
