/*
 * Hooks an effect to the events of the UIButton on the same object and changes a target while the
 * button is held. The resting scale and position are recorded at creation, and both the pressed
 * and the released look are set from them as absolute values, so repeated events do not add up.
 */
#include "gameui/buttons/UIButtonEffect.h"

#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIButton.h"

void UIButtonEffect::Describe(Engine::Class<UIButtonEffect>& type) {
    type.Field("sceneObjectToEffect", &UIButtonEffect::m_SceneObjectToEffect);
}

void UIButtonEffect::OnCreated() {
    // Comes before the search for a button, because derived OnCreated methods use GetTarget even
    // when there is none.
    if (!m_SceneObjectToEffect) m_SceneObjectToEffect = &GetObject();
    auto* button = GetComponent<UIButton>();
    if (!button) return;
    button->ButtonCancelResponse.Add(this, &UIButtonEffect::OnButtonCancel);
    button->ButtonDownResponse.Add(this, &UIButtonEffect::OnButtonDown);
    button->ButtonFiredResponse.Add(this, &UIButtonEffect::OnButtonFire);
    // Up shares the handler of cancel. In the scale effects that leads to the virtual OnButtonUp,
    // so the most derived version restores everything.
    button->ButtonUpResponse.Add(this, &UIButtonEffect::OnButtonCancel);
}

Engine::Transform& UIButtonEffect::GetTarget() const {
    return m_SceneObjectToEffect->GetTransform();
}

void UIButtonScaleEffect::Describe(Engine::Class<UIButtonScaleEffect>& type) {
    type.Base<UIButtonEffect>().Field("downScale", &UIButtonScaleEffect::m_DownScale);
    type.Field("useScaleByFactor", &UIButtonScaleEffect::m_UseScaleByFactor);
    type.Field("scaleByFactor", &UIButtonScaleEffect::m_ScaleByFactor);
}

void UIButtonScaleEffect::OnCreated() {
    UIButtonEffect::OnCreated();
    m_InitialScale = GetTarget().GetLocalScale();
    // Replaces the described downScale: a resting scale of 2, 2, 1 with factor 0.5 gives 1, 1,
    // 0.5.
    if (m_UseScaleByFactor) m_DownScale = m_InitialScale * m_ScaleByFactor;
}

void UIButtonScaleEffect::OnButtonDown() {
    GetTarget().SetLocalScale(m_DownScale);
}

void UIButtonScaleEffect::OnButtonUp() {
    GetTarget().SetLocalScale(m_InitialScale);
}

void UIButtonScaleAndOffsetEffect::Describe(Engine::Class<UIButtonScaleAndOffsetEffect>& type) {
    type.Base<UIButtonScaleEffect>().Field("offset", &UIButtonScaleAndOffsetEffect::m_Offset);
}

void UIButtonScaleAndOffsetEffect::OnCreated() {
    UIButtonScaleEffect::OnCreated();
    // The base call above has already settled the target.
    m_InitialPosition = GetTarget().GetLocalPosition();
}

void UIButtonScaleAndOffsetEffect::OnButtonDown() {
    GetTarget().SetLocalPosition(m_InitialPosition + m_Offset);
    UIButtonScaleEffect::OnButtonDown();
}

void UIButtonScaleAndOffsetEffect::OnButtonUp() {
    GetTarget().SetLocalPosition(m_InitialPosition);
    UIButtonScaleEffect::OnButtonUp();
}
