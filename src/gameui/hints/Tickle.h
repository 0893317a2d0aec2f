#pragma once
// Answers a finger, for the fun of it: the thing wobbles, sounds, and plays a clip if there is a player beside it.
// The finger belongs to whoever else wants it.

#include "engine/scene/Component.h"
#include "gameui/hints/Wobble.h"
#include "input/touch/TappableComponent.h"

#include <memory>

namespace Engine {
class AudioClip;
template <class T>
class Class;
} // namespace Engine

class Tickle : public Engine::Component, public ITappable {
public:
    static void Describe(Engine::Class<Tickle>& type);
    bool OnTapped(const TouchEvent& evt) override;

protected:
    void OnCreated() override;
    void OnUpdate() override;
    void OnDestroyed() override { m_TappableComponent.reset(); }

private:
    Engine::Ref<Engine::SceneObject> m_Wobbling; // its own object unless set
    Engine::Vector3 m_Amount{0.1f, -0.13f, 0.0f}; // of its scale
    Engine::Vector3 m_Scale;
    Wobble m_Wobble;
    std::shared_ptr<Engine::AudioClip> m_SFX;
    std::string m_Clip, m_NextClip; // the second one goes on after the first
    std::unique_ptr<TappableComponent> m_TappableComponent;
};
