#pragma once
// Makes the kitchen that of the booth whose dish is cooked. Scenes of steps own both.

#include "engine/scene/Component.h"

class UIButton;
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

// The friend whose booth it is looks over the counter. In the kitchen of a recipe without a booth there is none.
class BoothFriend : public Engine::Component {
public:
    static void Describe(Engine::Class<BoothFriend>& type);

    // When he is tapped, and when a step is done.
    void Laugh();
    // While an oven or a freezer hides him, he looks over that.
    void Climb(bool isHidden);

protected:
    void OnCreated() override;
    void OnStarted() override;

private:
    Engine::Ref<UIButton> m_Button;
    Engine::Ref<Engine::ClipPlayer> m_Animation; // "Watch" and "Laugh"
    bool m_LaughsAtOnce = false;                 // at a dish that is served
    float m_ClimbHeight = 0.0f;                  // in a step whose appliance hides him
    bool m_IsUp = false;
};
