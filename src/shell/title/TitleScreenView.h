#pragma once
// The title, with the game's name in the player's language. It goes on when a button is pressed, or by itself.

#include "shell/flow/View.h"

class UIButton;
class ZuvekSprite;

class TitleScreenView : public View {
public:
    static constexpr const char* NEXT_SCENE_ACTION = "GO_TO_INTRO";
    static constexpr const char* APP_LOGO_PREFIX = "AppTitleLogo_";
    static void Describe(Engine::Class<TitleScreenView>& type);

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnCreated() override;
    void OnUpdate() override;
    void StartClosingSequence() override;

private:
    // Observed through the list of subjects.
    Engine::Ref<UIButton> m_SkipButton, m_ContinueButton;
    float m_TimeBeforeSkip = 1.8f; // seconds
    bool m_IsSkipping = false;     // its time is up
    Engine::Ref<ZuvekSprite> m_TitleLogo;
};
