#pragma once
// The title, with its tune and the game's name in the player's language. It goes on when a button is pressed, or by
// itself.

#include "shell/flow/View.h"

class UIButton;
class ZuvekSprite;
namespace Engine {
class ClipPlayer;
}

class TitleScreenView : public View {
public:
    static constexpr const char* NEXT_SCENE_ACTION = "GO_TO_INTRO";
    static constexpr const char* APP_LOGO_PREFIX = "AppTitleLogo_";
    static void Describe(Engine::Class<TitleScreenView>& type);

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnCreated() override;
    void OnUpdate() override;
    void StartOpeningSequence() override;
    void StartClosingSequence() override;

private:
    Engine::Routine Leave();

    // Observed through the list of subjects.
    Engine::Ref<UIButton> m_SkipButton, m_ContinueButton;
    float m_TimeBeforeSkip = 1.8f; // seconds
    bool m_IsSkipping = false;     // its time is up
    Engine::Ref<ZuvekSprite> m_TitleLogo;
    std::string m_Music;
    Engine::Ref<Engine::ClipPlayer> m_LeavingAnimation; // the next screen waits for its end
};
