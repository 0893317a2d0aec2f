/*
 * Picks a first step when the screen opens, then works through message and gate until it triggers
 * the next scene or quits the game. m_Next holds the pending step: OnUpdate takes it once the flow
 * is free and this view is on top. Each step writes its successor before it opens its dialog, so
 * the successor waits until that dialog has closed.
 */
#include "ads/screens/AdvertisementWarningView.h"

#include "ads/AdvertisementHelper.h"
#include "engine/app/Application.h"
#include "engine/data/Describe.h"
#include "parents/gate/AgeGateBuilder.h"
#include "save/SaveManager.h"
#include "shell/flow/DialogBuilder.h"
#include "shell/flow/FlowManager.h"

#include <utility>

using WarningAction = AdvertisementAdConfig::eWarningViewAction;

namespace {

constexpr int TextSize = 32;

// Tells only whether a year is saved; its value isn't looked at.
bool IsBirthYearKnown() {
    return SaveManager::Instance().ContainsKey(AgeGate::BIRTHYEAR_SAVE_KEY);
}

WarningAction GetWarningViewAction() {
    return AdvertisementHelper::Configuration().WarningViewAction;
}

} // namespace

void AdvertisementWarningView::Describe(Engine::Class<AdvertisementWarningView>& type) {
    using Self = AdvertisementWarningView;
    type.Base<View>().Field("nextSceneActionKey", &Self::m_NextSceneActionKey);
    type.Field("isLoadedSingly", &Self::m_IsLoadedSingly).Field("dialogMessageKey", &Self::m_DialogMessageKey);
}

Engine::Event<>& AdvertisementWarningView::OnDidPassAdWarningView() {
    static Engine::Static<Engine::Event<>> event;
    return *event;
}

void AdvertisementWarningView::OnViewOpened() {
    View::OnViewOpened();
    m_Next = FindFirstStep();
}

AdvertisementWarningView::Next AdvertisementWarningView::FindFirstStep() {
    // Asked once per opening, since the question itself counts the occasion.
    if (!AdvertisementHelper::ShouldShowAdvertisementWarning()) return Next::Leave;
    switch (GetWarningViewAction()) {
    case WarningAction::AGE_GATE:
    case WarningAction::AGE_GATE_MESSAGE_BOX:
        // The age is asked only where the country's gate is enabled and no year is saved.
        // Otherwise IsUnderage decides: the underage get the message, the others go straight on.
        if (AdvertisementHelper::IsAdvertisementMixedAudienceGateEnabledByCountry() && !IsBirthYearKnown())
            return Next::Gate;
        return AdvertisementHelper::IsUnderage() ? Next::Message : Next::Leave;
    case WarningAction::MESSAGE_BOX:
    case WarningAction::MESSAGE_BOX_AGE_GATE:
        return Next::Message;
    default:
        return Next::Leave;
    }
}

void AdvertisementWarningView::OnUpdate() {
    if (FlowManager::Instance().IsBusy() || FlowManager::Instance().CurrentView() != this) return;
    // Taking the step leaves Nothing behind, so it runs once; the step itself may then set a new
    // one.
    switch (std::exchange(m_Next, Next::Nothing)) {
    case Next::Message:
        return ShowAdvertisementMessageBox(GetWarningViewAction());
    case Next::Gate:
        return ShowAdvertisementAgeGate();
    case Next::Leave:
        return TriggerNextSceneFlowAction();
    case Next::Nothing:
        return;
    }
}

void AdvertisementWarningView::ShowAdvertisementMessageBox(WarningAction viewAction) {
    // Only MESSAGE_BOX_AGE_GATE leads from the message to the gate, and not once a birth year is
    // saved. That also keeps a message shown after the gate from opening the gate again.
    m_Next = viewAction == WarningAction::MESSAGE_BOX_AGE_GATE && !IsBirthYearKnown() ? Next::Gate : Next::Leave;
    DialogBuilder dialog;
    dialog.IsLocalized = true;
    dialog.MessageText = m_DialogMessageKey;
    dialog.ConfirmButtonText = "CONFIRM_BUTTON_MSG";
    dialog.TextSizeOverride = TextSize;
    // Closing the dialog puts this view on top again, and OnUpdate then takes m_Next.
    dialog.Confirmed().Add({this, [] { FlowManager::Instance().TriggerAction(FlowManager::FLOW_ACTION_CLOSE); }});
    dialog.ShowDialog();
}

void AdvertisementWarningView::ShowAdvertisementAgeGate() {
    m_Next = Next::Leave; // also if the gate can't be opened
    AgeGateBuilder gate;
    gate.ChallengeType = AdvertisementHelper::Configuration().ChallengeType;
    gate.FlowAction = AdvertisementHelper::GetFlowAction();
    gate.FullScreenCloseButtonEnabled = AdvertisementHelper::FullScreenCloseButtonEnabled();
    gate.MaxAttempts = 1;
    gate.SaveBirthYear = true;
    gate.ShowResultMessage = gate.ShowLeavingAgeGate = false;
    // The title is missing only for an AGE challenge under an action other than AGE_GATE.
    gate.ShowTitle =
        gate.ChallengeType != AgeGate::eChallengeType::AGE || GetWarningViewAction() == WarningAction::AGE_GATE;
    gate.Closed().Add(this, &AdvertisementWarningView::OnAgeGateClosed);
    gate.ShowAgeGate();
}

void AdvertisementWarningView::OnAgeGateClosed(AgeGate::eResult result) {
    const bool isPassed = result == AgeGate::eResult::SUCCESS;
    // Cancelling leaves the saved value as it was, but still counts as not passed below, and so
    // may also quit the game.
    if (result != AgeGate::eResult::CANCELLED) SaveManager::Instance().Save(PASSED_AGEGATE_KEY, isPassed);
    // Both branches replace the Leave that was set before the gate opened; if neither applies, it
    // stands.
    if (isPassed && AdvertisementHelper::ShouldShowMessageBoxAfterAgeGate() && AdvertisementHelper::IsUnderage()) {
        m_Next = Next::Message;
    } else if (!isPassed && AdvertisementHelper::ShouldExitOnAgeGateFailure()) {
        // Keeps OnUpdate from going on to the next scene in frames that still run before the game
        // ends.
        m_Next = Next::Nothing;
        Engine::Application::Quit();
    }
}

void AdvertisementWarningView::TriggerNextSceneFlowAction() {
    // Listeners are told before the scene change is asked for.
    OnDidPassAdWarningView().Raise();
    FlowManager::Instance().TriggerAction(m_NextSceneActionKey, {}, {},
                                          m_IsLoadedSingly ? Engine::LoadMode::Single : Engine::LoadMode::Additive);
}
