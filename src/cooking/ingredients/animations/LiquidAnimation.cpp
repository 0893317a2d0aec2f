/*
 * Runs a coloured stream while a bottle adds its liquid. The colour is put on once at the start;
 * the adding phase plays the stream, and its end or a stop of the show halts it. In between, each
 * update fits the stream's length to the surface in the bowl, if a splash is set and a surface is
 * found.
 */
#include "cooking/ingredients/animations/LiquidAnimation.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/Transform.h"
#include "graphics/animations/CycleAnimation.h"

using namespace Engine;

void LiquidAnimation::Describe(Class<LiquidAnimation>& type) {
    type.Base<IngredientAnimation>()
        .Field("liquidColor", &LiquidAnimation::m_LiquidColor)
        .Field("liquidCycleAnimation", &LiquidAnimation::m_LiquidCycleAnimation)
        .Field("splash", &LiquidAnimation::m_Splash);
}

void LiquidAnimation::OnStarted() {
    IngredientAnimation::OnStarted();
    if (!m_LiquidCycleAnimation) m_LiquidCycleAnimation = GetComponentInChildren<CycleAnimation>(Inactive::Included);
    if (m_LiquidCycleAnimation) SetLiquidColor(m_LiquidColor, m_LiquidCycleAnimation->GetObject());
}

void LiquidAnimation::OnUpdate() {
    IngredientAnimation::OnUpdate();
    if (m_CurrentState == eAddIngredientState::ADDING && m_LiquidCycleAnimation && m_Splash) ReachSurface();
}

// The stream is stretched; its splash keeps its shape.
void LiquidAnimation::ReachSurface() {
    // A surface level with the top or above it would give a factor of zero or less, and a stream
    // without length would be divided by, so the scales stay as they are then.
    const std::optional<float> surface = FindSurfaceHeight();
    Transform& stream = m_LiquidCycleAnimation->GetTransform();
    const float top = stream.GetPosition().y, length = top - m_Splash->GetPosition().y;
    if (!surface || *surface >= top || length <= 0.0f) return;
    const auto stretch = [](Transform& transform, float factor) {
        const Vector3 scale = transform.GetLocalScale();
        transform.SetLocalScale({scale.x, scale.y * factor, scale.z});
    };
    // With the top at y 10, the splash at 6 and the surface at 2, the length of 4 must become 8:
    // the stream is scaled by 2 and the splash, its child, by 0.5, which cancels out. In the next
    // frame both factors are 1.
    stretch(stream, (top - *surface) / length);
    stretch(*m_Splash, length / (top - *surface));
}

void LiquidAnimation::SetLiquidColor(Color color, SceneObject& object) {
    // A sprite that was never shown gets its material only now.
    const bool wasActive = object.IsActiveSelf();
    object.SetActive(true);
    for (Renderer* renderer : object.GetComponentsInChildren<Renderer>(Inactive::Included))
        if (Material* material = renderer->GetMaterial()) material->SetColor(color);
    // Only the object's own flag was changed, so putting it back hides a stream that was hidden
    // before.
    object.SetActive(wasActive);
}

void LiquidAnimation::StopAnimation() {
    // Stopped here in any state, because BreakOffAdding acts only while the prop turns in or adds.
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
    // A turn broken off after 0.5 of 2 seconds, with a way back of 1 second, gives (1 - 0.25) * 1
    // = 0.75. An old length of zero has no share to mirror, so the new turn begins at 0.
    return oldLength > 0.0f ? (1.0f - elapsed / oldLength) * newLength : 0.0f;
}
