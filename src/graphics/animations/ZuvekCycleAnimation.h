#pragma once
// The three stages as clips of an animated sprite: poured liquids, steam, flames.

#include "graphics/animations/CycleAnimation.h"

class ZuvekAnimatedSprite;

class ZuvekCycleAnimation : public CycleAnimation {
public:
    static void Describe(Engine::Class<ZuvekCycleAnimation>& type);

    using CycleAnimation::Play;
    void Play(const std::string& animationName) override; // one stage
    // Goes to the end at once.
    void Stop() override;
    bool IsPlaying() const override { return !m_CurrentAnimation.empty(); }
    bool IsPlaying(const std::string& animationName) const override {
        return IsPlaying() && m_CurrentAnimation == animationName;
    }

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    void OnZuvekAnimationCompleted(ZuvekAnimatedSprite& sprite, int clipId);
    void StopListening();

    Engine::Ref<ZuvekAnimatedSprite> m_Animation;
};
