#pragma once
// The three stages as clips of a clip player.

#include "graphics/animations/CycleAnimation.h"

namespace Engine {
class ClipPlayer;
}

class EngineCycleAnimation : public CycleAnimation {
public:
    static void Describe(Engine::Class<EngineCycleAnimation>& type);

    using CycleAnimation::Play;
    void Play(const std::string& animationName) override; // one stage
    // Goes to the end at once.
    void Stop() override;
    bool IsPlaying() const override;
    bool IsPlaying(const std::string& animationName) const override;

protected:
    void OnCreated() override;
    void OnUpdate() override;

private:
    Engine::Ref<Engine::ClipPlayer> m_Animation;
};
