#pragma once
// Speaks on the main menu: a greeting, the name of the chosen treat, and an invitation when nothing happens for a
// while. A component of the menu's screen.

#include "audio/voice/VOController.h"
#include "core/timing/Timer.h"
#include "engine/scene/Component.h"

#include <string>

namespace Engine {
template <class T>
class Class;
}

class MainMenuVoiceOverControler : public Engine::Component {
public:
    static constexpr float IDLE_TIMEOUT = 20.0f; // seconds
    static void Describe(Engine::Class<MainMenuVoiceOverControler>& type) {}

    // What is said when a dish is chosen.
    static VOController::sVOInfo GetNameOf(const std::string& boothId);

    // A line with an end has ended.
    Engine::Event<> OnVOFinished;

    void PlayOnMenuFirstOpenedVO();
    void PlayOnReturnToMenuVO();
    void PlayOnRecipeCompletedVO();
    // A booth was chosen, and its name isn't over yet.
    bool ClickedOnBooth() const { return m_ClickedOnBooth; }

protected:
    void OnCreated() override;
    void OnUpdate() override { m_InactivityTimer.Update(); }
    void OnDestroyed() override;

private:
    void OnBoothSelected(const std::string& selectedBoothId);
    void ResetInactivityTimer() { m_InactivityTimer.Restart(); }
    void OnInactivity();
    void OnFinishPlayingVO();

    Timer m_InactivityTimer{IDLE_TIMEOUT};
    bool m_ClickedOnBooth = false;
};
