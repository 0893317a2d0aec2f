/*
 * Turns a dialog's fields, buttons and listeners into a table of flow parameters and triggers the
 * action that leads to the dialog's view. The view gets callbacks instead of the builder; each
 * raises one of the shared events, which therefore outlive the builder.
 */
#include "shell/flow/DialogBuilder.h"

#include "engine/canvas/RectTransform.h"
#include "shell/flow/FlowManager.h"

DialogBuilder::DialogBuilder() : m_Events(std::make_shared<Events>()) {}

void DialogBuilder::AddButton(std::string_view text, Engine::Callback<> action) {
    if (!text.empty() && action && !m_DynamicButtons.Has(text)) m_DynamicButtons.Set(text, std::move(action));
}

void DialogBuilder::AddContent(Engine::RectTransform* content) {
    if (content) m_DynamicContent.push_back(content);
}

// Tells whoever listens when the dialog calls, also those that came later. The callback keeps the events.
Engine::Value DialogBuilder::Relay(Engine::Event<> Events::* event) const {
    return Engine::Callback<>(m_Events.get(), [events = m_Events, event] { (*events.*event).Raise(); });
}

Engine::Table DialogBuilder::CreateFlowParameters() const {
    // The confirm and cancel flags are settled here. A listener added later still hears the call,
    // but it no longer enables a button that had neither listener nor text.
    Engine::Table parameters = {
        {Keys::STYLE, Style},
        {Keys::DYNAMIC_BUTTONS, m_DynamicButtons},
        {Keys::DYNAMIC_CONTENT, m_DynamicContent},
        {Keys::IS_BACKGROUND_BUTTON_ENABLED, IsBackgroundButtonEnabled},
        {Keys::IS_OVERLAY_ENABLED, IsOverlayEnabled},
        {Keys::IS_LOCALIZED, IsLocalized},
        {Keys::IS_CLOSE_BUTTON_ACTIVE, IsCloseButtonActive},
        {Keys::IS_INTERNET_ENABLED, IsInternetEnabled},
        {Keys::IS_CONFIRM_BUTTON_ENABLED, !m_Events->confirmed.IsEmpty() || !ConfirmButtonText.empty()},
        {Keys::IS_CANCEL_BUTTON_ENABLED, !m_Events->cancelled.IsEmpty() || !CancelButtonText.empty()},
        {Keys::CANCELLED_ACTION, Relay(&Events::cancelled)},
        {Keys::CLOSED_ACTION, Relay(&Events::closed)},
        {Keys::CONFIRMED_ACTION, Relay(&Events::confirmed)},
        {Keys::OPENED_ACTION, Relay(&Events::opened)},
        {Keys::NO_BUTTON, CancelButtonText},
        {Keys::YES_BUTTON, ConfirmButtonText},
        {Keys::MESSAGE, MessageText},
        {Keys::SCROLLABLE_MESSAGE, ScrollMessageText},
        {Keys::TITLE, TitleText},
        {Keys::TEXT_SIZE_OVERRIDE, TextSizeOverride},
    };
    // These win over the flow graph as well, since TriggerAction adds an action's own parameters
    // only for keys that are missing.
    for (const auto& [key, value] : FlowParameters)
        parameters.Set(key, value);
    return parameters;
}

void DialogBuilder::ShowDialog() const {
    TriggerFlowAction(FlowAction, CreateFlowParameters());
}

void DialogBuilder::TriggerFlowAction(std::string_view action, const Engine::Table& parameters) {
    // The answer is dropped: during a change the action waits only if its node allows queuing, and
    // otherwise the dialog doesn't appear.
    if (!FlowManager::IsInstanceNull() && !action.empty()) FlowManager::Instance().TriggerAction(action, parameters);
}
