/*
 * Ties the view's opening and closing to those of the pause panel: the base sequences go on only
 * once the panel reports, through OnNotify, that it is open or shut. While the popup is up it
 * takes over the back button, and it hands the earlier handler back when closing starts. A panel
 * event, the back key and a panel that shut itself all trigger the flow's close action, and
 * OnPanelClosed then finishes the job.
 */
#include "recipes/pause/PausePopupView.h"

#include "audio/sound/AudioManager.h"
#include "core/singletons/CoreServices.h"
#include "engine/data/Describe.h"
#include "gameui/buttons/UIButton.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "recipes/pause/PausePanel.h"
#include "save/SaveManager.h"
#include "shell/services/IAdvertisements.h"
#include "telemetry/Telemetry.h"

void PausePopupView::Describe(Engine::Class<PausePopupView>& type) {
    // Only the panel is needed, and the code below uses it unchecked. The button and the sprite
    // may be left out, so they are tested before use.
    type.Base<View>().Field("pausePanel", &PausePopupView::m_PausePanel).Needed();
    type.Field("voiceOverButton", &PausePopupView::m_VoiceOverButton);
    type.Field("disableVoiceOverSprite", &PausePopupView::m_DisableVoiceOverSprite);
}

// --- Opening and closing: both wait for the panel

void PausePopupView::StartOpeningSequence() {
    m_PausePanel->Open();
    if (auto* advertisements = CoreServices::Get<IAdvertisements>()) advertisements->PreloadAdvertisement("HomeButton");
    FlowManager& flow = FlowManager::Instance();
    // Saved before the next line replaces it, because StartClosingSequence puts it back.
    m_OldBackButtonPressed = flow.OnBackButtonPressed();
    flow.SetOnBackButtonPressed({this, &PausePopupView::OnAndroidBackButtonPressed});
}

void PausePopupView::StartClosingSequence() {
    FlowManager::Instance().SetOnBackButtonPressed(m_OldBackButtonPressed);
    // A panel that is already shut has sent its CLOSED, so waiting for another one could leave the
    // popup open.
    if (m_PausePanel->GetState() == SidePanel::eState::CLOSED)
        OnPanelClosed();
    else
        m_PausePanel->Close();
}

void PausePopupView::OnPanelClosed() {
    const bool isLeaving = m_PausePanel->IsHomeButtonPressed();
    if (isLeaving) SetParameter("STEP_NAVIGATION_KEY", "QUIT_STEP");
    if (!m_IsClosedByKey) Telemetry::InGamePause(isLeaving ? "Home" : "Cancel");
    View::StartClosingSequence();
}

void PausePopupView::Close() {
    FlowManager::Instance().TriggerAction(FlowManager::FLOW_ACTION_CLOSE);
}

void PausePopupView::OnAndroidBackButtonPressed() {
    m_IsClosedByKey = true;
    // Cleared so that a second press during closing doesn't trigger the action again.
    FlowManager::Instance().SetOnBackButtonPressed(nullptr);
    Close();
}

void PausePopupView::OnNotify(ISubject& subject, const Engine::Value& args) {
    View::OnNotify(subject, args);
    if (m_VoiceOverButton && m_VoiceOverButton->IsFired(subject, args)) return SwitchVoices();
    if (&subject != static_cast<ISubject*>(m_PausePanel.Get())) return;
    if (args.Is<PausePanel::ePanelEvent>()) {
        Close();
    } else if (args == Engine::Value(SidePanel::eState::OPENED)) {
        View::StartOpeningSequence();
    } else if (args == Engine::Value(SidePanel::eState::CLOSED)) {
        // While CLOSING, this answers the Close call in StartClosingSequence.
        if (State() == eStateId::CLOSING)
            OnPanelClosed();
        else
            Close(); // the panel was closed by a button of its own
    }
}

// --- Voices

void PausePopupView::SwitchVoices() {
    AudioManager& audio = AudioManager::Instance();
    const bool isOn = !audio.IsVOEnabled();
    audio.EnableVO(isOn);
    SaveManager::Instance().SetVOSFXOn(isOn);
    // Comes after EnableVO, because the mark is read back from the audio manager.
    RefreshVoiceOverMark();
    Telemetry::InGamePause(isOn ? "SoundOn" : "SoundOff");
}

void PausePopupView::RefreshVoiceOverMark() {
    if (m_DisableVoiceOverSprite && !AudioManager::IsInstanceNull())
        m_DisableVoiceOverSprite->GetObject().SetActive(!AudioManager::Instance().IsVOEnabled());
}
