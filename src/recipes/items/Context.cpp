#include "recipes/items/Context.h"

#include "core/pause/PauseManager.h"
#include "engine/data/Describe.h"
#include "recipes/items/State.h"

void Context::Describe(Engine::Class<Context>& type) {
    type.Base<SubjectObserver>().Field("states", &Context::m_States);
}

void Context::AssignContextToAllStates() {
    std::erase_if(m_States, [](const auto& state) { return !state; });
    for (const auto& state : m_States)
        state->AssignContext(this);
}

State* Context::GetState(std::string_view stateId) const {
    for (const auto& state : m_States)
        if (state && state->StateId() == stateId) return state.Get();
    return nullptr;
}

void Context::SetCurrentState(std::string_view stateId) {
    const std::string id(stateId); // it may be the one that ends
    if (m_CurrentState) {
        m_CurrentState->OnEnd();
        m_PreviousStateId = m_CurrentState->StateId();
    }
    m_CurrentState = GetState(id);
    if (m_CurrentState) m_CurrentState->OnBegin();
}

void Context::OnUpdate() {
    if (PauseManager::Instance().IsPaused() || !m_CurrentState) return;
    if (m_CurrentState->IsDone()) SetCurrentState(m_CurrentState->GetNextStateId());
    if (m_CurrentState) m_CurrentState->UpdateState();
}

void Context::OnLateUpdate() {
    if (!PauseManager::Instance().IsPaused() && m_CurrentState) m_CurrentState->LateUpdateState();
}
