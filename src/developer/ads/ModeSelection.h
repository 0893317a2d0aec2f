#pragma once
// The first panel of the screen on which ads are tried out: who is testing, or straight on to the game.

#include "engine/scene/Component.h"

namespace Engine {
class Button;
class ClipPlayer;
} // namespace Engine

class ModeSelection : public Engine::Component {
public:
    enum class eUserType { NONE, QA, DEV };

    static void Describe(Engine::Class<ModeSelection>& type);

    eUserType UserType() const { return m_UserType; }
    // Makes way for the choice of a server.
    void SetUserType(eUserType userType);

protected:
    void OnCreated() override;

private:
    Engine::Ref<Engine::Button> m_QAMode, m_DevMode, m_LoadGame;
    Engine::Ref<Engine::ClipPlayer> m_DataserverPanel;
    eUserType m_UserType = eUserType::NONE;
};
