#pragma once
// One state of a small machine made of components: what happens while it lasts, and which one follows.
// Its context runs it; it only says when it is done.

#include "core/observers/SubjectObserver.h"
#include "engine/base/Callback.h"

class Context;

class State : public SubjectObserver {
public:
    static void Describe(Engine::Class<State>& type);

    const std::string& StateId() const { return m_StateId; }
    const std::string& NextStateID() const { return m_NextStateID; }
    void SetNextStateID(std::string_view id) { m_NextStateID = id; }
    bool IsRunning() const { return m_IsRunning; }
    bool IsDone() const { return m_IsDone; }
    void SetDone(bool isDone) { m_IsDone = isDone; }

    void SetOnStateBegin(Engine::Callback<State&> callback) { m_OnStateBegin = std::move(callback); }
    // Called at its next end, and then forgotten.
    Engine::Callback<> OnStateDone;

    virtual Context* CurrentContext() const;
    virtual void AssignContext(Context* context);

    // Called by the context.
    virtual void OnBegin();
    virtual void OnEnd();
    virtual void UpdateState() {}
    virtual void LateUpdateState() {}
    virtual std::string GetNextStateId() const { return m_NextStateID; }

private:
    Engine::Callback<State&> m_OnStateBegin;
    bool m_IsRunning = false;
    bool m_IsDone = false;
    Engine::Ref<Context> m_CurrentContext;
    std::string m_NextStateID;
    std::string m_StateId;
};
