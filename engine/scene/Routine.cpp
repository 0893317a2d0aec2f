/*
 * Runs a chain of nested coroutines as one routine. The root's promise notes the innermost
 * coroutine and the wait it has reached; Advance resumes that one until it waits or the root ends.
 * Awaiting another routine makes that one the innermost, and when it is done its outer one takes
 * over again.
 */
#include "engine/scene/Routine.h"

#include "engine/base/AsyncOperation.h"
#include "engine/base/Time.h"

namespace Engine {

Routine::~Routine() {
    if (m_Handle) m_Handle.destroy();
}

bool Routine::Advance() {
    if (!m_Handle || m_Handle.done()) return false;
    Promise& root = m_Handle.promise();
    if (!root.m_Innermost) root.m_Innermost = m_Handle;
    while (true) {
        root.m_Wait = nullptr;
        Handle current = root.m_Innermost;
        current.resume();
        if (root.m_Wait) {
            root.m_Wait->Begin();
            return true;
        }
        if (!current.done()) continue; // it awaits another routine, which begins at once
        if (current == m_Handle) {
            if (root.m_Exception) std::rethrow_exception(std::exchange(root.m_Exception, nullptr));
            return false;
        }
        // The outer one now resumes in await_resume, which throws on there what the inner one
        // threw, so the outer one can catch it.
        root.m_Innermost = current.promise().m_Outer;
    }
}

Wait* Routine::GetWait() const {
    return m_Handle ? m_Handle.promise().m_Wait : nullptr;
}

void RoutineAwaiter::await_suspend(Routine::Handle outer) {
    Routine::Promise& promise = inner.m_Handle.promise();
    promise.m_Root = outer.promise().m_Root;
    promise.m_Outer = outer;
    promise.m_Root->m_Innermost = inner.m_Handle;
}

void RoutineAwaiter::await_resume() {
    if (!inner.IsSet()) return;
    if (auto exception = std::exchange(inner.m_Handle.promise().m_Exception, nullptr))
        std::rethrow_exception(exception);
}

void Seconds::Begin() {
    // Counted from the start of the wait, not from construction, so a wait that is begun again
    // lasts its full time.
    end = Time::Game() + seconds;
}
bool Seconds::IsOver() {
    return Time::Game() >= end;
}
void RealSeconds::Begin() {
    end = Time::Real() + seconds;
}
bool RealSeconds::IsOver() {
    return Time::Real() >= end;
}
bool Finished::IsOver() {
    return !operation || operation->IsDone();
}

} // namespace Engine
