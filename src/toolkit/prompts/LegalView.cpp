/*
 * A step in the flow that shows the legal notice if it is due and then triggers the action named
 * in its parameters. Confirming and closing both lead to GoOn, but only confirming is saved.
 */
#include "toolkit/prompts/LegalView.h"

#include "shell/flow/DialogBuilder.h"
#include "shell/flow/FlowManager.h"
#include "toolkit/prompts/LegalPopupConfiguration.h"
#include "toolkit/prompts/LegalPromptView.h"
#include "toolkit/prompts/LegalRequirements.h"

void LegalView::OnViewOpened() {
    View::OnViewOpened();
    // Loaded again before the check, so that the decision and the dialog rest on the same values.
    if (auto* configuration = LegalRequirementsInitializer::Configuration()) configuration->Load();
    m_ActionKey = GetParameter(NEXT_ACTION_KEY).Or(std::string());
    LegalRequirementsManager::ShouldShowPopup() ? ShowNotice() : GoOn();
}

void LegalView::ShowNotice() {
    // Not null here: ShouldShowPopup has returned true, which it does only with a configuration.
    LegalPopupConfiguration* configuration = LegalRequirementsInitializer::Configuration();
    DialogBuilder dialog;
    dialog.FlowAction = ACTION_KEY;
    dialog.IsLocalized = true;
    dialog.TitleText = configuration->TitleKey();
    dialog.MessageText = configuration->MessageKey();
    dialog.IsCloseButtonActive = configuration->ShowCloseButton();
    // Passed as a pointer, which LegalPromptView reads back under the same key; the configuration
    // lives for the whole run.
    dialog.FlowParameters.Set(LegalPromptView::CONFIG_KEY, configuration);
    dialog.Closed().Add(this, &LegalView::GoOn);
    dialog.Confirmed().Add(this, &LegalView::OnConfirmed);
    LegalPopupTelemetry::LogEvent(LegalPopupTelemetry::Events::POPUP_SHOWN);
    dialog.ShowDialog();
}

void LegalView::OnConfirmed() {
    LegalRequirementsManager::SaveLastShown();
    GoOn();
}

void LegalView::GoOn() {
    // Confirming and then closing can call this twice. The exchange empties the key on first use,
    // so the next action isn't triggered again; while the flow manager is busy the key is kept for
    // a later call.
    if (!FlowManager::Instance().IsBusy()) DialogBuilder::TriggerFlowAction(std::exchange(m_ActionKey, {}));
}
