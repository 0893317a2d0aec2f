#include "cooking/ingredients/animations/ParticleAnimation.h"

#include "audio/sound/AudioManager.h"
#include "cooking/bowls/Bowl.h"
#include "cooking/bowls/BowlContentController.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/ParticleSystem.h"
#include "engine/scene/Transform.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/RecipeStep.h"

using namespace Engine;

void ParticleAnimation::Describe(Class<ParticleAnimation>& type) {
    type.Base<IngredientAnimation>()
        .Field("particles", &ParticleAnimation::m_Particles)
        .Field("addAnimationSFXStart", &ParticleAnimation::m_AddAnimationSFXStart)
        .Field("addAnimationSFXLoop", &ParticleAnimation::m_AddAnimationSFXLoop)
        .Field("addAnimationSFXEnd", &ParticleAnimation::m_AddAnimationSFXEnd)
        .Method("CalculateParticleLifeTime", &ParticleAnimation::CalculateParticleLifeTime);
}

void ParticleAnimation::OnDestroyed() {
    IngredientAnimation::OnDestroyed();
    if (m_Particles) m_Particles->Stop();
    if (m_AddAnimationSFXLoop && !AudioManager::IsInstanceNull())
        AudioManager::Instance().RemoveLoopingSFX(PouringSoundTag);
}

void ParticleAnimation::StopAnimation() {
    if (m_Particles) m_Particles->Stop();
    BreakOffAdding();
}

void ParticleAnimation::OnAddAnimationStarted() {
    IngredientAnimation::OnAddAnimationStarted();
    // The owner may have ended the phase as soon as it heard of it; nobody would stop the stream then.
    if (!m_Particles || m_CurrentState != eAddIngredientState::ADDING) return;
    m_Particles->SetEmitting(true);
    m_Particles->Play();
    if (m_AddAnimationSFXLoop)
        AudioManager::Instance().PlayLoopingSFX(PouringSoundTag, m_AddAnimationSFXStart, m_AddAnimationSFXLoop,
                                                m_AddAnimationSFXEnd, 1.0f, false);
}

void ParticleAnimation::OnAddAnimationEnded() {
    IngredientAnimation::OnAddAnimationEnded();
    if (!m_Particles) return;
    m_Particles->Stop();
    if (m_AddAnimationSFXLoop) AudioManager::Instance().StopLoopingSFX(PouringSoundTag, false);
}

Vector3 ParticleAnimation::GetLowestPointInBowl() const {
    const RecipeManager& manager = RecipeManager::Instance();
    const RecipeStep* step = manager.GetCurrentRecipeStep();
    const Bowl* bowl =
        step ? manager.GetRecipeItem<Bowl>(step->RecipeStepBowl(""), BakingEnums::eComponentTypes::BOWL) : nullptr;
    return bowl ? bowl->GetBowlContentController()->GetBottomPosition() : Vector3();
}

void ParticleAnimation::CalculateParticleLifeTime() {
    const Vector3 lowest = GetLowestPointInBowl();
    const float pull = m_Particles ? ParticleSystem::WorldGravity.y * m_Particles->GetGravity() : 0.0f;
    if (lowest == Vector3() || pull == 0.0f) return;
    const float depth = std::abs(m_Particles->GetTransform().GetPosition().y - lowest.y);
    const float lifetime = std::abs(std::sqrt(std::abs(m_Particles->GetStartSpeed() + 2.0f * pull * depth)) / pull);
    m_Particles->SetStartLifetime(lifetime);
    const SceneObject& emitter = m_Particles->GetObject();
    for (int i = 0; i < emitter.CountChildren(); ++i)
        if (auto* child = emitter.GetChild(i)->GetComponent<ParticleSystem>()) child->SetStartLifetime(lifetime);
}
