#pragma once
// Makes the kitchen that of the booth whose dish is cooked. Scenes of steps own both.

#include "core/observers/ISubject.h"
#include "engine/scene/Component.h"

namespace Engine {
template <class T>
class Class;
class ClipPlayer;
} // namespace Engine

// Gives the sprite beside it the booth's colour.
class BoothTint : public Engine::Component {
public:
    static void Describe(Engine::Class<BoothTint>& type);

protected:
    void OnCreated() override;
};

// The friend whose booth it is looks over the counter, and takes part in the step. In the kitchen of a recipe without a
// booth there is none.
class BoothFriend : public Engine::Component, public IObserver {
public:
    static void Describe(Engine::Class<BoothFriend>& type);
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnCreated() override;
    void OnStarted() override;

private:
    void Laugh();
    // While an oven or a freezer hides him, he looks over that.
    void Climb(bool isHidden);

    Engine::Ref<Engine::ClipPlayer> m_Animation; // "Watch" and "Laugh"
    bool m_LaughsAtOnce = false;                 // at a dish that is served
    float m_ClimbHeight = 0.0f;                  // in a step whose appliance hides him
    bool m_IsUp = false;
};
