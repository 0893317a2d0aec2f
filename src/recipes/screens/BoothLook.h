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

protected:
    void OnCreated() override;

private:
    Engine::Ref<UIButton> m_Button;
    Engine::Ref<Engine::ClipPlayer> m_Animation; // "Watch" and "Laugh"
};
