/*
 * Fills the scene from the view's parameters on loading: the message first, then each button with
 * its label, visibility and click handler. A click looks up the matching callback among the
 * parameters and calls it. Message, buttons and labels may each be missing from the scene.
 */
#include "toolkit/dialogs/PlainDialogView.h"

#include "core/singletons/CoreServices.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/TextGraphic.h"
#include "engine/data/Describe.h"
#include "localization/locales/ILocalizationService.h"

void PlainDialogView::Describe(Engine::Class<PlainDialogView>& type) {
    type.Base<View>()
        .Field("message", &PlainDialogView::m_Message)
        .Field("confirm", &PlainDialogView::m_Confirm)
        .Field("cancel", &PlainDialogView::m_Cancel);
}

void PlainDialogView::OnViewLoaded(const Parameters& parameters) {
    View::OnViewLoaded(parameters);
    if (m_Message) m_Message->SetText(GetText("MESSAGE"));
    SetUpButton(m_Confirm.Get(), "YES_BUTTON", "IS_CONFIRM_BUTTON_ENABLED", &PlainDialogView::OnConfirmed);
    SetUpButton(m_Cancel.Get(), "NO_BUTTON", "IS_CANCEL_BUTTON_ENABLED", &PlainDialogView::OnCancelled);
}

// The parameter's text doubles as the localization key. It is returned as it stands if there is no
// service or IS_LOCALIZED isn't set; a missing parameter gives an empty text.
std::string PlainDialogView::GetText(const char* key) const {
    const std::string text = GetParameter(key).Or(std::string());
    const auto* localization = CoreServices::Get<ILocalizationService>();
    return localization && GetParameter("IS_LOCALIZED").Or(false) ? localization->GetText(text, text) : text;
}

void PlainDialogView::SetUpButton(Engine::Button* button, const char* textKey, const char* isEnabledKey,
                                  void (PlainDialogView::*clicked)()) {
    if (!button) return;
    // A button whose parameter is missing is hidden, so a dialog has to ask for each button it
    // wants.
    button->GetObject().SetActive(GetParameter(isEnabledKey).Or(false));
    button->Clicked.Add(this, clicked);
    // The search includes inactive objects because the button may just have been switched off.
    if (auto* label = button->GetComponentInChildren<Engine::TextGraphic>(Engine::Inactive::Included))
        label->SetText(GetText(textKey));
}

void PlainDialogView::Call(const char* actionKey) const {
    GetParameter(actionKey).Or(Engine::Callback<>())();
}
