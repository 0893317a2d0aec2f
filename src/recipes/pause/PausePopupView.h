#pragma once
// The popup of the pause. It opens and closes with its panel, and tells the step below whether the player wants to go
// home.

#include "shell/flow/FlowManager.h"
#include "shell/flow/View.h"

class PausePanel;
class UIButton;
class ZuvekSprite;

class PausePopupView : public View {
public:
    static void Describe(Engine::Class<PausePopupView>& type);

    void OnNotify(ISubject& subject, const Engine::Value& args) override;
    void OnAndroidBackButtonPressed();

protected:
    void OnCreated() override { RefreshVoiceOverMark(); }
    void StartOpeningSequence() override;
    void StartClosingSequence() override;

private:
    void OnPanelClosed();
    void SwitchVoices();
    void RefreshVoiceOverMark();
    static void Close();

    Engine::Ref<PausePanel> m_PausePanel;
    Engine::Ref<UIButton> m_VoiceOverButton;
    Engine::Ref<ZuvekSprite> m_DisableVoiceOverSprite; // seen while voices are off
    FlowManager::BackButtonPressed m_OldBackButtonPressed;
    bool m_IsClosedByKey = false; // analytics hear only of buttons
};
