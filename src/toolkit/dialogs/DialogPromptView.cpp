/*
 * Fills a dialog from the parameters named by DialogBuilder's keys: callbacks, buttons, texts and
 * extra content, in that order, when the view is loaded. The opened and closed callbacks then run
 * from the matching steps of the view's life. A dialog that depends on the internet registers for
 * status changes on loading, and each change writes its message anew from the stored request;
 * closing ends the registration.
 */
#include "toolkit/dialogs/DialogPromptView.h"

#include "core/singletons/CoreServices.h"
#include "engine/base/Text.h"
#include "engine/canvas/RectTransform.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "localization/locales/ILocalizationService.h"
#include "native/HardwareManager.h"
#include "native/ZuvekInternetReachability.h"
#include "shell/flow/DialogBuilder.h"
#include "shell/flow/FlowManager.h"
#include "toolkit/widgets/ZUIButton.h"
#include "toolkit/widgets/ZUIText.h"
#include "toolkit/widgets/ZUITextContent.h"

using Engine::Callback;
using Keys = DialogBuilder::Keys;

// The dialog's parts are optional, so an empty reference is passed over.
static void SetActive(const Engine::Ref<Engine::SceneObject>& object, bool isActive) {
    if (object) object->SetActive(isActive);
}

void DialogPromptView::Describe(Engine::Class<DialogPromptView>& type) {
    using Self = DialogPromptView;
    type.Base<ZUIView>()
        .Field("backgroundButton", &Self::m_BackgroundButton)
        .Field("closeButton", &Self::m_CloseButton);
    type.Field("cancelButton", &Self::m_CancelButton).Field("confirmButton", &Self::m_ConfirmButton);
    type.Field("message", &Self::m_Message).Field("messageContainer", &Self::m_MessageContainer);
    type.Field("title", &Self::m_Title).Field("titleContainer", &Self::m_TitleContainer);
    type.Field("scrollableMessage", &Self::m_ScrollableMessage);
    type.Field("scrollableMessageContainer", &Self::m_ScrollableMessageContainer);
    type.Field("buttonsContainer", &Self::m_ButtonsContainer).Field("overlay", &Self::m_Overlay);
    type.Field("shouldCloseOnFocusGain", &Self::m_ShouldCloseOnFocusGain);
}

// --- Its life

void DialogPromptView::OnCreated() {
    ZUIView::OnCreated();
    // ShowText leaves a text alone if its parameter is empty, so words authored in the scene would
    // stay visible without this.
    for (ZUIText* text : {m_CancelButton ? m_CancelButton->Text() : nullptr,
                          m_ConfirmButton ? m_ConfirmButton->Text() : nullptr, m_Message.Get(), m_Title.Get()})
        if (text) text->SetValue(""); // one with a key gets its words back
}

void DialogPromptView::OnViewLoaded(const Parameters& parameters) {
    ZUIView::OnViewLoaded(parameters);
    // Has to come before the set-up steps, as ShowText and IsLocalized read from it.
    m_Request = parameters;
    TakeCallbacks();
    SetUpButtons();
    SetUpContent();
    if (GetParameterValue<bool>(Keys::IS_INTERNET_ENABLED))
        ZuvekInternetReachability::Instance().RegisterCallback({this, &DialogPromptView::OnInternetStatusChanged});
}

void DialogPromptView::OnViewOpened() {
    ZUIView::OnViewOpened();
    m_Opened();
}

void DialogPromptView::OnFocusGain() {
    ZUIView::OnFocusGain();
    // With the flag set, the dialog closes if the view last active isn't the one that FromViewKey
    // names.
    if (m_ShouldCloseOnFocusGain && FlowManager::Instance().LastActiveViewKey() != FromViewKey()) CloseView();
}

void DialogPromptView::CloseView() {
    DialogBuilder::TriggerFlowAction(FlowManager::FLOW_ACTION_CLOSE);
}

void DialogPromptView::OnViewClosed() {
    ZUIView::OnViewClosed();
    m_Closed.Raise();
    // The test avoids calling Instance when there is none, as can happen while the game shuts
    // down. A dialog that never registered passes through here too.
    if (!ZuvekInternetReachability::IsInstanceNull())
        ZuvekInternetReachability::Instance().UnRegisterCallback({this, &DialogPromptView::OnInternetStatusChanged});
}

void DialogPromptView::TakeCallbacks() {
    // Cancelled and closed are events, so the request's callback joins those already there.
    // Confirmed and opened are single callbacks, replaced only if the request brings one.
    m_Cancelled.Add(GetParameter(Keys::CANCELLED_ACTION).Or(Callback<>()));
    m_Closed.Add(GetParameter(Keys::CLOSED_ACTION).Or(Callback<>()));
    m_Confirmed = GetParameter(Keys::CONFIRMED_ACTION).Or(m_Confirmed);
    m_Opened = GetParameter(Keys::OPENED_ACTION).Or(m_Opened);
}

// --- Buttons

void DialogPromptView::SetUpButtons() {
    if (m_BackgroundButton) m_BackgroundButton->SetEnabled(GetParameterValue<bool>(Keys::IS_BACKGROUND_BUTTON_ENABLED));
    const bool hasCancel = GetParameterValue<bool>(Keys::IS_CANCEL_BUTTON_ENABLED);
    const bool hasConfirm = GetParameterValue<bool>(Keys::IS_CONFIRM_BUTTON_ENABLED);
    const auto dynamicButtons = GetParameterValue<Engine::Table>(Keys::DYNAMIC_BUTTONS);
    // The close and background buttons don't count here: the container is hidden if there is no
    // cancel, confirm or dynamic button.
    SetActive(m_ButtonsContainer, hasCancel || hasConfirm || !dynamicButtons.IsEmpty());
    for (const auto& [text, action] : dynamicButtons) // while the confirm button is as it was authored
        AddDynamicButton(text, action.Or(Callback<>()));
    // Has to follow the copying: without a confirm button in the request, that button is hidden
    // below, and copies made afterwards would be hidden with it.
    SetUpButton(m_CancelButton.Get(), hasCancel, Keys::NO_BUTTON, &DialogPromptView::OnCancelButtonReleased);
    SetUpButton(m_ConfirmButton.Get(), hasConfirm, Keys::YES_BUTTON, &DialogPromptView::OnConfirmButtonReleased);
    SetUpButton(m_CloseButton.Get(), GetParameterValue<bool>(Keys::IS_CLOSE_BUTTON_ACTIVE), "",
                &DialogPromptView::OnCloseButtonReleased);
}

void DialogPromptView::AddDynamicButton(const std::string& text, const Callback<>& action) {
    if (!m_ConfirmButton) return;
    Engine::SceneObject& copy = m_ConfirmButton->GetObject().Copy(m_ConfirmButton->GetObject().GetParent());
    copy.SetName(text + "Button");
    // Used without a test, because the copied object is the one that holds the confirm button.
    ZUIButton& button = *copy.GetComponent<ZUIButton>();
    // The action is captured by value, since the table it comes from lives only until SetUpButtons
    // returns.
    button.Released.Add({this, [action](IZUIButton&) { action(); }});
    SetText(button.Text(), text, IsLocalized(m_Request));
}

void DialogPromptView::SetUpButton(ZUIButton* button, bool isShown, const char* textKey,
                                   void (DialogPromptView::*released)(IZUIButton&)) {
    if (!button) return;
    button->GetObject().SetActive(isShown);
    ShowText(button->Text(), textKey);
    // Removing the handler first keeps it from being added twice, and so from running twice per
    // release, if the view is loaded again.
    button->Released.Remove(this, released);
    button->Released.Add(this, released);
}

// --- Texts

void DialogPromptView::SetUpContent() {
    SetActive(m_MessageContainer, ShowText(m_Message.Get(), Keys::MESSAGE));
    SetActive(m_TitleContainer, ShowText(m_Title.Get(), Keys::TITLE));
    const std::string scrollable = GetFlowParameterText(m_Request, Keys::SCROLLABLE_MESSAGE);
    SetActive(m_ScrollableMessageContainer, !scrollable.empty());
    // Gets finished words rather than a key, so a localized text is looked up here and not through
    // SetText.
    if (m_ScrollableMessage)
        m_ScrollableMessage->SetValue(IsLocalized(m_Request) ? GetLocalizedText(scrollable) : scrollable);
    // Comes after the message, because it looks at the message's words and may switch on the
    // container that was switched off above for lack of them.
    AddDynamicContent();
    SetActive(m_Overlay, GetParameterValue<bool>(Keys::IS_OVERLAY_ENABLED));
}

void DialogPromptView::AddDynamicContent() {
    if (!m_MessageContainer) return;
    for (const auto& content : GetParameterValue<DialogBuilder::Contents>(Keys::DYNAMIC_CONTENT)) {
        if (!content) continue;
        // An empty message is hidden, so that the container shows the added content alone.
        if (m_Message && m_Message->Value().empty()) m_Message->GetObject().SetActive(false);
        m_MessageContainer->SetActive(true); // also without a message
        // The content keeps its local placement under the new parent, not its former place in the
        // scene. It then takes on the dialog's style, except for parts that are inactive.
        content->GetObject().SetParent(m_MessageContainer.Get(), Engine::Keep::Local);
        for (IZUIStylable* stylable : content->GetComponentsInChildren<IZUIStylable>(Engine::Inactive::LeftOut))
            stylable->SetStyle(m_Style);
    }
}

// Tells whether the parameter has words, even if text is null, because SetUpContent shows or hides
// the container by the answer.
bool DialogPromptView::ShowText(ZUIText* text, const char* key) {
    const std::string value = GetFlowParameterText(m_Request, key);
    if (value.empty()) return false;
    SetText(text, value, IsLocalized(m_Request));
    const int size = GetParameterValue<int>(Keys::TEXT_SIZE_OVERRIDE);
    // On a phone an override of -1 gives PHONE_TEXT_SIZE and one of 40 gives 40. Tablets keep the
    // size as authored.
    if (text && !HardwareManager::Instance().IsTablet()) text->SetMaxSize(size < 0 ? PHONE_TEXT_SIZE : size);
    return true;
}

bool DialogPromptView::IsLocalized(const Parameters& parameters) {
    const Engine::Value* value = parameters.Find(Keys::IS_LOCALIZED);
    // Without the parameter, texts are taken as plain words, not as keys.
    return value && value->Or(false);
}

std::string DialogPromptView::GetFlowParameterText(const Parameters& parameters, std::string_view key) {
    const Engine::Value* value = parameters.Find(key);
    // A line break may arrive as the two characters backslash and n, which become a real one here.
    // A missing parameter gives an empty text.
    return value ? Engine::Text::Replaced(value->Or(std::string()), "\\n", "\n") : "";
}

std::string DialogPromptView::GetLocalizedText(std::string_view key, std::string_view defaultValue) {
    const auto* service = CoreServices::Get<ILocalizationService>();
    // Without a localization service, or for an empty key, the default value is the answer.
    return service && !key.empty() ? service->GetText(key, defaultValue) : std::string(defaultValue);
}

// Nothing of the last text stays: neither its words, for a key that is unknown, nor its key.
void DialogPromptView::SetText(ZUIText* text, std::string_view value, bool isLocalizationKey) {
    if (!text) return;
    text->SetValue(isLocalizationKey ? "" : value);
    text->SetLocalizationKey(isLocalizationKey ? value : "");
}

// --- The internet

void DialogPromptView::OnInternetStatusChanged(bool isReachable) {
    constexpr float LargerCloseButton = 1.25f;
    // Begins with the request's message at each change, not with the words on show, or the warning
    // would pile up with each loss of the connection and stay after its return.
    std::string message = GetFlowParameterText(m_Request, Keys::MESSAGE);
    if (IsLocalized(m_Request)) message = GetLocalizedText(message);
    if (!isReachable) message = GetLocalizedText(NO_INTERNET_POPUP_MSG_KEY) + "\n\n" + message;
    // The message is already translated and may hold the warning too, so it is passed as plain
    // words, which also clears the text's key.
    SetText(m_Message.Get(), message, false);
    // A confirm button for which the request has no words is left as it is.
    if (m_ConfirmButton && !GetFlowParameterText(m_Request, Keys::YES_BUTTON).empty())
        m_ConfirmButton->SetInteractable(isReachable);
    // Offline the close button's graphic grows by a quarter, so 40 units become 50. The scale is
    // set outright, not multiplied, so repeated changes don't add up.
    const float scale = isReachable ? 1.0f : LargerCloseButton;
    if (m_CloseButton && m_CloseButton->GetTargetGraphic())
        m_CloseButton->GetTargetGraphic()->GetTransform().SetLocalScale({scale, scale, 1.0f});
}
