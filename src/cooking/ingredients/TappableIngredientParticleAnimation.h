#pragma once
// The show of a shaker: it turns over and waits, and each tap on its prop plays the add clip once.

#include "cooking/ingredients/animations/ParticleAnimation.h"
#include "core/pause/StoppableRoutine.h"

class TappableIngredientParticleAnimation : public ParticleAnimation {
public:
    // What its observers are told after each shake.
    enum class eTappableIngredientParticleAnimationAction { AddAnimationEnded = 0 };

    void OnNotify(ISubject& subject, const Engine::Value& args) override;
    void UpdateToNextState(eAddIngredientState nextState) override;

protected:
    void OnAnimationClipEnd(const std::string& animationName) override;

private:
    bool m_AllTapDone = false;
};

// The same with a series of sounds for each shake.
class SaltParticleAnimation : public TappableIngredientParticleAnimation {
public:
    static void Describe(Engine::Class<SaltParticleAnimation>& type);

protected:
    void OnAddAnimationStarted() override;

private:
    Engine::Routine PlaySounds();

    std::vector<std::shared_ptr<Engine::AudioClip>> m_SFX;
    float m_SFXStartDelay = 0.0f, m_SFXOffset = 0.0f; // seconds before the first, and between two
    StoppableRoutine m_SFXCoroutine;
};
