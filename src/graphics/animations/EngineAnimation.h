#pragma once
// Plays the clips of one clip player: the one that is set, or the first at or below its object.
// While the game is paused it tells of no end.

#include "graphics/animations/BaseAnimation.h"

namespace Engine {
class ClipPlayer;
}

class EngineAnimation : public BaseAnimation {
public:
    static void Describe(Engine::Class<EngineAnimation>& type);

    void Play() override; // the player's default clip
    void Play(const std::string& animationName) override;
    void Stop() override;

protected:
    void OnCreated() override;
    void OnUpdate() override;

private:
    Engine::Ref<Engine::ClipPlayer> m_AnimationObject;
};
