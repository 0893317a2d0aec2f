/*
 * Messages go out as a flow action with the text as parameter, so during another change one is
 * refused or queued, and the caller isn't told.
 */
#include "shell/flow/GenericFunctions.h"

#include "core/singletons/CoreServices.h"
#include "localization/locales/ILocalizationService.h"
#include "shell/flow/FlowManager.h"
#include "shell/flow/GameConstants.h"

void GenericFunctions::ShowMessageBox(std::string_view message) {
    FlowManager::Instance().TriggerAction(GameConstants::FLOW_GO_TO_MESSAGE_BOX_POPUP,
                                          {{GameConstants::MESSAGE_BOX_TEXT_KEY, message}});
}

void GenericFunctions::ShowNoWifiPopup() {
    constexpr const char* Key = "NO_INTERNET2_POPUP_MSG_2";
    const auto* localization = CoreServices::Get<ILocalizationService>();
    // Without the service the bare key is shown.
    ShowMessageBox(localization ? localization->GetText(Key, Key) : Key);
}
