#pragma once
// Runs one of its states at a time, and goes to the next when that one says it is done. The scene lists the states;
// whoever uses it sets the first.

#include "core/observers/SubjectObserver.h"

class State;

class Context : public SubjectObserver {
public:
    static void Describe(Engine::Class<Context>& type);

    State* CurrentState() const { return m_CurrentState.Get(); }
    const std::string& PreviousStateId() const { return m_PreviousStateId; }

    // An id that no state has leaves it without one.
    virtual void SetCurrentState(std::string_view stateId);
    virtual void AssignContextToAllStates();
    virtual State* GetState(std::string_view stateId) const;

protected:
    void OnCreated() override { AssignContextToAllStates(); }
    void OnUpdate() override;
    void OnLateUpdate() override;

private:
    std::vector<Engine::Ref<State>> m_States;
    Engine::Ref<State> m_CurrentState;
    std::string m_PreviousStateId;
};
