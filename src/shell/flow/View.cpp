/*
 * Leads a screen through its states and passes each step on. A step that opens, closes or moves
 * the focus stores its parameters, tells the observers, then the components, and starts a
 * sequence. Here the sequences end at once, while a derived view may end them later. The end of a
 * sequence sets the final state and reports to the flow manager before the components hear of it.
 * Telemetry runs from opening to closing.
 */
#include "shell/flow/View.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "shell/flow/FlowManager.h"
#include "shell/flow/ViewComponent.h"
#include "telemetry/TelemetryContext.h"
#include "telemetry/ZuvekTelemetry.h"

void View::Describe(Engine::Class<View>& type) {
    type.Base<SubjectObserver>();
}

void View::OnCreated() {
    m_StateId = eStateId::CLOSED;
    m_IsLoading = InitialLoadingState();
    m_ViewComponents.clear();
    // Components on inactive objects are collected as well, so they get every step even if they
    // are switched on later.
    for (ViewComponent* component : GetComponentsInChildren<ViewComponent>(Engine::Inactive::Included)) {
        m_ViewComponents.emplace_back(component);
        component->SetCurrentView(this);
    }
}

Engine::Value View::GetParameter(std::string_view parameterKey) const {
    const Engine::Value* value = m_Parameters.Find(parameterKey);
    return value ? *value : Engine::Value();
}

// An observer that fails must not keep the view from reporting the end of its sequence.
void View::Enter(eStateId state) {
    m_StateId = state;
    try {
        NotifyObservers(m_Parameters);
    } catch (...) {
        Engine::Log::CurrentException("An observer of the view " + m_Key);
    }
}

// The parameters are stored before the observers are told, so GetParameter already answers with
// the new ones while they run.
void View::Enter(eStateId state, const Parameters& parameters) {
    m_Parameters = parameters;
    Enter(state);
}

// The two packs are deduced apart: the method's signature may say const Parameters& where the call
// yields plain Parameters, and a single pack would not compile. The call goes through a pointer to
// a virtual method, so overrides are reached.
template <class... Arguments, class... Given>
void View::Forward(void (ViewComponent::*what)(Arguments...), const Given&... arguments) {
    // By index and with the size read anew each round, so a list that changes during a call leaves
    // no broken iterator. Components that are gone are skipped.
    for (size_t i = 0; i < m_ViewComponents.size(); ++i)
        if (ViewComponent* component = m_ViewComponents[i].Get()) (component->*what)(arguments...);
}

// Neither the state nor the stored parameters change yet; both follow in OnViewLoaded.
void View::OnViewLoading(const Parameters& parameters) {
    Forward(&ViewComponent::OnViewLoading, parameters);
}

void View::OnViewLoaded(const Parameters& parameters) {
    Enter(eStateId::LOADED, parameters);
    Forward(&ViewComponent::OnViewLoaded, parameters);
    // These keys are set last, so during the calls above FromViewKey and FromActionKey still give
    // the former values.
    m_FromViewKey = FlowManager::Instance().LastActiveViewKey();
    m_FromActionKey = FlowManager::Instance().LastUsedActionKey();
}

// Unless a derived view delays the end, the state goes from OPENING to OPENED before this returns.
// Code after a call must not count on finding OPENING.
void View::OpenView(const Parameters& parameters) {
    Enter(eStateId::OPENING, parameters);
    Forward(&ViewComponent::OpenView, parameters);
    StartOpeningSequence();
}

void View::GainFocus(const Parameters& parameters) {
    Enter(eStateId::OPENING, parameters);
    Forward(&ViewComponent::GainFocus, parameters);
    StartFocusGainingSequence();
}

void View::CloseView(const Parameters& parameters) {
    Enter(eStateId::CLOSING, parameters);
    Forward(&ViewComponent::CloseView, parameters);
    StartClosingSequence();
}

void View::LoseFocus(const Parameters& parameters) {
    Enter(eStateId::FOCUS_LOSING, parameters);
    Forward(&ViewComponent::LoseFocus, parameters);
    StartFocusLosingSequence();
}

void View::HandleAction(std::string_view action, const Parameters& parameters) {
    Forward(&ViewComponent::HandleAction, action, parameters);
}

bool View::OnTriggerAction(std::string_view action, const Parameters& parameters) {
    bool isAllowed = true;
    for (const auto& component : m_ViewComponents) // all are asked, also after one has refused
        if (component && !component->OnTriggerAction(action, parameters)) isAllowed = false;
    // A view without components allows every action.
    return isAllowed;
}

void View::StartOpeningSequence() {
    Forward(&ViewComponent::StartOpeningSequence);
    OnViewOpened();
}

void View::StartFocusGainingSequence() {
    Forward(&ViewComponent::StartFocusGainingSequence);
    OnFocusGain();
}

void View::StartClosingSequence() {
    Forward(&ViewComponent::StartClosingSequence);
    OnViewClosed();
}

void View::StartFocusLosingSequence() {
    Forward(&ViewComponent::StartFocusLosingSequence);
    OnFocusLost();
}

void View::OnViewOpened() {
    // Enter without parameters keeps those that OpenView has stored, and the observers get them a
    // second time.
    Enter(eStateId::OPENED);
    FlowManager::Instance().OnViewOpenedOrFocusGained();
    Forward(&ViewComponent::OnViewOpened);

    const auto node = FlowManager::Instance().CurrentViewNode();
    // Without a node there is no context to name, so this opening starts no telemetry.
    if (!node) return;
    // Kept also when it isn't tracked: OnViewClosed asks this context, not the flow manager, whose
    // current node may be another one by then.
    m_TelemetryContext = std::make_shared<TelemetryContext>(node->ContextName, node->TrackTelemetry);
    if (!m_TelemetryContext->TrackTelemetry()) return;
    ZuvekTelemetry::StartContext(m_TelemetryContext);
    ZuvekTelemetry::StartTimedEvent(m_TelemetryContext->ContextName());
}

void View::OnFocusGain() {
    Enter(eStateId::OPENED);
    FlowManager::Instance().OnViewOpenedOrFocusGained();
    Forward(&ViewComponent::OnFocusGain);
}

void View::OnViewClosed() {
    Enter(eStateId::CLOSED);
    // A view may close after the flow manager has gone, so its instance is tested first. It is
    // handed the stored parameters, with whatever SetParameter has added while closing.
    if (!FlowManager::IsInstanceNull()) FlowManager::Instance().OnViewClosedOrFocusLost(m_Parameters);
    Forward(&ViewComponent::OnViewClosed);

    if (!m_TelemetryContext || !m_TelemetryContext->TrackTelemetry()) return;
    // Ends in the reverse order of the start: first the timed event, then the context around it.
    // The name must be the one the event was started with.
    ZuvekTelemetry::EndTimedEvent(m_TelemetryContext->ContextName());
    ZuvekTelemetry::EndContext();
}

// Telemetry isn't touched here: a view that only loses focus keeps its context and timed event
// until it closes.
void View::OnFocusLost() {
    Enter(eStateId::FOCUS_LOST);
    if (!FlowManager::IsInstanceNull()) FlowManager::Instance().OnViewClosedOrFocusLost(m_Parameters);
    Forward(&ViewComponent::OnFocusLost);
}
