#include "cooking/ingredients/animations/LiquidAnimation.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "graphics/animations/CycleAnimation.h"

using namespace Engine;

void LiquidAnimation::Describe(Class<LiquidAnimation>& type) {
    type.Base<IngredientAnimation>()
        .Field("liquidColor", &LiquidAnimation::m_LiquidColor)
        .Field("liquidCycleAnimation", &LiquidAnimation::m_LiquidCycleAnimation);
}

void LiquidAnimation::OnStarted() {
    IngredientAnimation::OnStarted();
    if (!m_LiquidCycleAnimation) m_LiquidCycleAnimation = GetComponentInChildren<CycleAnimation>(Inactive::Included);
    if (m_LiquidCycleAnimation) SetLiquidColor(m_LiquidColor, m_LiquidCycleAnimation->GetObject());
}

void LiquidAnimation::SetLiquidColor(Color color, SceneObject& object) {
    // A sprite that was never shown gets its material only now.
    const bool wasActive = object.IsActiveSelf();
    object.SetActive(true);
    for (Renderer* renderer : object.GetComponentsInChildren<Renderer>(Inactive::Included))
        if (Material* material = renderer->GetMaterial()) material->SetColor(color);
    object.SetActive(wasActive);
}

void LiquidAnimation::StopAnimation() {
    if (m_LiquidCycleAnimation) m_LiquidCycleAnimation->Stop();
    BreakOffAdding();
}

void LiquidAnimation::OnAddAnimationStarted() {
    IngredientAnimation::OnAddAnimationStarted();
    // The owner may have ended the phase as soon as it heard of it.
    if (m_LiquidCycleAnimation && m_CurrentState == eAddIngredientState::ADDING) m_LiquidCycleAnimation->Play();
}

void LiquidAnimation::OnAddAnimationEnded() {
    IngredientAnimation::OnAddAnimationEnded();
    if (m_LiquidCycleAnimation) m_LiquidCycleAnimation->Stop();
}

float LiquidAnimation::GetMirroredTime(float elapsed, float oldLength, float newLength) const {
    return oldLength > 0.0f ? (1.0f - elapsed / oldLength) * newLength : 0.0f;
}
