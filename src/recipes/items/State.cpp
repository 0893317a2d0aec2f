#include "recipes/items/State.h"

#include "engine/data/Describe.h"
#include "recipes/items/Context.h"

void State::Describe(Engine::Class<State>& type) {
    type.Base<SubjectObserver>().Field("stateId", &State::m_StateId).Field("nextStateID", &State::m_NextStateID);
}

Context* State::CurrentContext() const {
    return m_CurrentContext.Get();
}

void State::AssignContext(Context* context) {
    m_CurrentContext = context;
}

void State::OnBegin() {
    m_OnStateBegin(*this);
    m_IsRunning = true;
    m_IsDone = false;
}

void State::OnEnd() {
    m_IsRunning = false;
    std::exchange(OnStateDone, nullptr)();
}
