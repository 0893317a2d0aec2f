#pragma once
// A prop from which a stream of particles runs while it adds, with the sound of pouring.

#include "cooking/ingredients/animations/IngredientAnimation.h"
#include "engine/base/Math.h"

#include <memory>

namespace Engine {
class AudioClip;
class ParticleSystem;
} // namespace Engine

class ParticleAnimation : public IngredientAnimation {
public:
    static void Describe(Engine::Class<ParticleAnimation>& type);

    static constexpr const char* PouringSoundTag = "PouringLiquid";

    void StartAnimation() override { UpdateToNextState(eAddIngredientState::PREPARE_ADDING); }
    void StopAnimation() override;
    void StartNextAnimation() override { BreakOffAdding(); }

    // Lets the particles live until they reach the bottom of the step's bowl. For an event of the prop's clip.
    virtual void CalculateParticleLifeTime();

protected:
    void OnUpdate() override;
    void OnDestroyed() override;
    void OnAddAnimationStarted() override;
    void OnAddAnimationEnded() override;
    // Zero if the step has no bowl.
    virtual Engine::Vector3 GetLowestPointInBowl() const;

    Engine::Ref<Engine::ParticleSystem> m_Particles;

private:
    void ReachSurface();

    // Silent without the loop.
    std::shared_ptr<Engine::AudioClip> m_AddAnimationSFXStart, m_AddAnimationSFXLoop, m_AddAnimationSFXEnd;
    // What rises where the stream lands. With it, the stream ends on what is in a bowl that is seen from the side.
    Engine::Ref<Engine::ParticleSystem> m_Dust;
    float m_LandsAfter = 0.0f; // the share of a particle's life that passes before the bowl begins to fill
    float m_TimeToLand = 0.0f;
};
