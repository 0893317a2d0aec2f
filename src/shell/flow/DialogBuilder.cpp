#include "shell/flow/DialogBuilder.h"

#include "shell/flow/FlowManager.h"

DialogBuilder::DialogBuilder() : m_Events(std::make_shared<Events>()) {}

void DialogBuilder::AddButton(std::string_view text, Engine::Callback<> action) {
    if (!text.empty() && action && !m_DynamicButtons.Has(text)) m_DynamicButtons.Set(text, std::move(action));
}

// Tells whoever listens when the dialog calls, also those that came later. The callback keeps the events.
Engine::Value DialogBuilder::Relay(Engine::Event<> Events::*event) const {
    return Engine::Callback<>(m_Events.get(), [events = m_Events, event] { (*events.*event).Raise(); });
}

Engine::Table DialogBuilder::CreateFlowParameters() const {
    Engine::Table parameters = {
        {"DYNAMIC_BUTTONS", m_DynamicButtons},
        {"IS_BACKGROUND_BUTTON_ENABLED", IsBackgroundButtonEnabled},
        {"IS_OVERLAY_ENABLED", IsOverlayEnabled},
        {"IS_LOCALIZED", IsLocalized},
        {"IS_CLOSE_BUTTON_ACTIVE", IsCloseButtonActive},
        {"IS_INTERNET_ENABLED", IsInternetEnabled},
        {"IS_CONFIRM_BUTTON_ENABLED", !m_Events->confirmed.IsEmpty() || !ConfirmButtonText.empty()},
        {"IS_CANCEL_BUTTON_ENABLED", !m_Events->cancelled.IsEmpty() || !CancelButtonText.empty()},
        {"CANCELLED_ACTION", Relay(&Events::cancelled)},
        {"CLOSED_ACTION", Relay(&Events::closed)},
        {"CONFIRMED_ACTION", Relay(&Events::confirmed)},
        {"OPENED_ACTION", Relay(&Events::opened)},
        {"NO_BUTTON", CancelButtonText},
        {"YES_BUTTON", ConfirmButtonText},
        {"MESSAGE", MessageText},
        {"SCROLLABLE_MESSAGE", ScrollMessageText},
        {"TITLE", TitleText},
        {"TEXT_SIZE_OVERRIDE", TextSizeOverride},
    };
    for (const auto& [key, value] : FlowParameters)
        parameters.Set(key, value);
    return parameters;
}

void DialogBuilder::ShowDialog() const {
    if (!FlowManager::IsInstanceNull() && !FlowAction.empty())
        FlowManager::Instance().TriggerAction(FlowAction, CreateFlowParameters());
}
