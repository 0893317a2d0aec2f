/*
 * Runs a stream of particles and a looping sound while a prop adds. The adding phase first fits
 * the particles' lifetime to the surface in the bowl, then works out when the stream lands; the
 * owner hears that adding has started at that moment, or at once if no delay is set. Updates keep
 * the stream on the surface and count down to the landing. The end of the phase stops both stream
 * and sound. Apart from this, a clip can have the lifetime worked out from the bottom of the bowl.
 */
#include "cooking/ingredients/animations/ParticleAnimation.h"

#include "audio/sound/AudioManager.h"
#include "cooking/bowls/Bowl.h"
#include "cooking/bowls/BowlContentController.h"
#include "core/pause/PauseManager.h"
#include "engine/base/Time.h"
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
        .Field("dust", &ParticleAnimation::m_Dust)
        .Field("landsAfter", &ParticleAnimation::m_LandsAfter)
        .Method("CalculateParticleLifeTime", &ParticleAnimation::CalculateParticleLifeTime);
}

void ParticleAnimation::OnDestroyed() {
    IngredientAnimation::OnDestroyed();
    if (m_Particles) m_Particles->Stop();
    // The loop may still be playing when the prop goes. The sound manager can be gone by then, so
    // that is checked first.
    if (m_AddAnimationSFXLoop && !AudioManager::IsInstanceNull())
        AudioManager::Instance().RemoveLoopingSFX(PouringSoundTag);
}

void ParticleAnimation::StopAnimation() {
    if (m_Particles) m_Particles->Stop();
    BreakOffAdding();
}

void ParticleAnimation::OnAddAnimationStarted() {
    // This comes first because it can change the lifetime from which the time to land is taken: a
    // lifetime of 0.8 and a share of 0.5 give 0.4 seconds.
    ReachSurface();
    m_TimeToLand = m_Particles ? m_LandsAfter * m_Particles->GetStartLifetime() : 0.0f;
    if (m_TimeToLand > 0.0f)
        PlayAnimationClip(m_AddAnimationName); // the owner hears of it when the stream has landed
    else
        IngredientAnimation::OnAddAnimationStarted();
    // The owner may have ended the phase as soon as it heard of it; nobody would stop the stream then.
    if (!m_Particles || m_CurrentState != eAddIngredientState::ADDING) return;
    m_Particles->SetEmitting(true);
    m_Particles->Play();
    if (m_AddAnimationSFXLoop)
        AudioManager::Instance().PlayLoopingSFX(PouringSoundTag, m_AddAnimationSFXStart, m_AddAnimationSFXLoop,
                                                m_AddAnimationSFXEnd, 1.0f, false);
}

void ParticleAnimation::OnUpdate() {
    IngredientAnimation::OnUpdate();
    if (m_CurrentState != eAddIngredientState::ADDING || PauseManager::Instance().IsPaused()) return;
    ReachSurface();
    if (m_TimeToLand <= 0.0f) return;
    m_TimeToLand -= Time::Delta();
    // Raised directly and not through the base's OnAddAnimationStarted, as the clip is already
    // playing. The time is then zero or less, so the event comes once in a phase; if the phase
    // ends sooner, it doesn't come.
    if (m_TimeToLand <= 0.0f) m_OnAddAnimationStarted.Raise();
}

// The particles, thrown downwards, live until they are there.
void ParticleAnimation::ReachSurface() {
    // Without dust no surface is looked for, and the lifetime stays as it was set.
    const std::optional<float> surface = m_Particles && m_Dust ? FindSurfaceHeight() : std::nullopt;
    if (!surface) return;
    const float depth = m_Particles->GetTransform().GetPosition().y - *surface;
    const float speed = m_Particles->GetStartSpeed(),
                pull = -ParticleSystem::WorldGravity.y * m_Particles->GetGravity();
    if (depth <= 0.0f || pull <= 0.0f) return;
    // The time t solves depth = speed * t + pull * t * t / 2. With speed 1, pull 10 and depth 1.2
    // it is (sqrt(1 + 24) - 1) / 10 = 0.4 seconds. The pull is counted downwards and must be above
    // zero, since it is the divisor.
    const float fallTime = (std::sqrt(speed * speed + 2.0f * pull * depth) - speed) / pull;
    m_Particles->SetStartLifetime(fallTime);
    // The dust's delay follows the fall only until the stream has landed; after that just its
    // height is kept up to date.
    if (m_TimeToLand > 0.0f) m_Dust->SetStartDelay(fallTime);
    const Vector3 place = m_Dust->GetTransform().GetPosition();
    m_Dust->GetTransform().SetPosition({place.x, *surface, place.z});
}

void ParticleAnimation::OnAddAnimationEnded() {
    IngredientAnimation::OnAddAnimationEnded();
    if (!m_Particles) return;
    m_Particles->Stop();
    // The loop is started only when there are particles, so the return above leaves no sound of
    // this prop running.
    if (m_AddAnimationSFXLoop) AudioManager::Instance().StopLoopingSFX(PouringSoundTag, false);
}

Vector3 ParticleAnimation::GetLowestPointInBowl() const {
    // The bowl comes from the current recipe step, not from m_Bowl.
    const RecipeManager& manager = RecipeManager::Instance();
    const RecipeStep* step = manager.GetCurrentRecipeStep();
    const Bowl* bowl =
        step ? manager.GetRecipeItem<Bowl>(step->RecipeStepBowl(""), BakingEnums::eComponentTypes::BOWL) : nullptr;
    return bowl ? bowl->GetBowlContentController()->GetBottomPosition() : Vector3();
}

void ParticleAnimation::CalculateParticleLifeTime() {
    const Vector3 lowest = GetLowestPointInBowl();
    const float pull = m_Particles ? ParticleSystem::WorldGravity.y * m_Particles->GetGravity() : 0.0f;
    // A zero point stands for no bowl, and a pull of zero can't be divided by. The lifetimes are
    // left alone in both cases.
    if (lowest == Vector3() || pull == 0.0f) return;
    const float depth = std::abs(m_Particles->GetTransform().GetPosition().y - lowest.y);
    const float lifetime = std::abs(std::sqrt(std::abs(m_Particles->GetStartSpeed() + 2.0f * pull * depth)) / pull);
    m_Particles->SetStartLifetime(lifetime);
    const SceneObject& emitter = m_Particles->GetObject();
    // Only direct children get the same lifetime, and those without a particle system are passed
    // over.
    for (int i = 0; i < emitter.CountChildren(); ++i)
        if (auto* child = emitter.GetChild(i)->GetComponent<ParticleSystem>()) child->SetStartLifetime(lifetime);
}
