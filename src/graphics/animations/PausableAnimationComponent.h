#pragma once
// Freezes the clip that plays beside it while the game is paused, and gives it its own speed back.

#include "core/pause/PausableComponent.h"
#include "engine/scene/Component.h"

#include <memory>

namespace Engine {
class ClipPlayer;
}

class PausableAnimationComponent : public Engine::Component, public IPausable {
public:
    static void Describe(Engine::Class<PausableAnimationComponent>& type);

    void OnPause() override;
    void OnResume() override;

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    Engine::Ref<Engine::ClipPlayer> m_Animation;
    std::unique_ptr<PausableComponent> m_PausableComponent;
    float m_PlayableSpeed = 1.0f;
    std::string m_CurrentAnimationName; // empty: nothing was frozen
};
