/*
 * Asks before resetting: both answers close the dialog's flow, and only confirming also runs the
 * actions handed to the handler.
 */
#include "parents/preferences/ResetHandler.h"

#include "shell/flow/DialogBuilder.h"

SettingsFunctionHandler::SettingsFunctionHandler(const std::vector<Engine::Callback<>>& actions) {
    for (const auto& action : actions)
        Actions.Add(action);
}

void ResetHandler::ShowConfirmationPrompt() {
    DialogBuilder dialog;
    dialog.IsLocalized = true;
    dialog.CancelButtonText = "CANCEL_BUTTON_MSG";
    dialog.ConfirmButtonText = "CONFIRM_BUTTON_MSG";
    dialog.MessageText = "RESET_ALL_CONFIRM_MSG";
    dialog.Cancelled().Add(&ResetHandler::TriggerCloseFlowAction);
    dialog.Confirmed().Add(&ResetHandler::TriggerCloseFlowAction);
    // Bound to this object, so the handler has to outlive the open dialog. The callbacks are added
    // before the dialog is shown.
    dialog.Confirmed().Add(this, &ResetHandler::InvokeActions);
    dialog.ShowDialog();
}

void ResetHandler::TriggerCloseFlowAction() {
    DialogBuilder::TriggerFlowAction("CLOSE");
}
