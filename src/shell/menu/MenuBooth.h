#pragma once
// A booth of the main menu comes alive: its friend waves while it stands in the middle, and a finger makes it wobble.

#include "engine/scene/Component.h"
#include "shell/menu/Wobble.h"

#include <string>

namespace Engine {
class ClipPlayer;
template <class T>
class Class;
} // namespace Engine

class MenuBooth : public Engine::Component {
public:
    static void Describe(Engine::Class<MenuBooth>& type);

    void SetChosen(bool isChosen);
    void Squash() { m_Wobble.Start(); }

protected:
    void OnStarted() override;
    void OnUpdate() override;

private:
    void Rehearse();

    std::string m_ChosenClip = "Wave", m_OtherClip = "Rest";
    Engine::Ref<Engine::ClipPlayer> m_Friend;
    Engine::Ref<Engine::SceneObject> m_Stall;
    Engine::Vector3 m_StallScale;
    Wobble m_Wobble;
};
