#pragma once
// Plays the clips of one animated sprite: the one that is set, or the first at or below its object.

#include "graphics/animations/BaseAnimation.h"

class ZuvekAnimatedSprite;

class ZuvekAnimation : public BaseAnimation {
public:
    static void Describe(Engine::Class<ZuvekAnimation>& type);

    void Play() override; // the first clip
    void Play(const std::string& animationName) override;
    void Stop() override;

protected:
    void OnCreated() override;
    void OnDestroyed() override;
    virtual void OnZuvekAnimationEnded(ZuvekAnimatedSprite& sprite, int clipId);

private:
    Engine::Ref<ZuvekAnimatedSprite> m_AnimationObject;
};
