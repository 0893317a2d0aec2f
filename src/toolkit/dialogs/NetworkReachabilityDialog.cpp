/*
 * Asks the reachability service, then either runs the caller's callback or builds a localized
 * dialog with one button. Closing goes through the flow graph, and the caller's second callback
 * hangs on the dialog's Closed event.
 */
#include "toolkit/dialogs/NetworkReachabilityDialog.h"

#include "native/ZuvekInternetReachability.h"
#include "shell/flow/DialogBuilder.h"
#include "shell/flow/FlowManager.h"

bool NetworkReachabilityDialog::EvaluateConnectivity(const Engine::Callback<>& onNetworkReachable,
                                                     const Engine::Callback<>& onNetworkUnreachable) {
    // Asked once and kept, so the result matches the branch taken even if the connection changes
    // during the callback.
    const bool isReachable = IsNetworkReachable();
    isReachable ? onNetworkReachable() : ShowNetworkUnreachable(onNetworkUnreachable);
    return isReachable;
}

bool NetworkReachabilityDialog::IsNetworkReachable() {
    return ZuvekInternetReachability::Instance().IsInternetReachable();
}

void NetworkReachabilityDialog::ShowNetworkUnreachable(const Engine::Callback<>& onClosed) {
    DialogBuilder dialog;
    dialog.IsLocalized = true;
    dialog.TitleText = "NO_INTERNET2_POPUP_MSG";
    dialog.MessageText = "NO_INTERNET2_POPUP_MSG_2";
    dialog.ConfirmButtonText = "CONFIRM_BUTTON_MSG";
    // The dialog's buttons only report, so confirming has to trigger the close action itself.
    dialog.Confirmed().Add(+[] { DialogBuilder::TriggerFlowAction(FlowManager::FLOW_ACTION_CLOSE); });
    dialog.Closed().Add(onClosed);
    dialog.ShowDialog();
}
