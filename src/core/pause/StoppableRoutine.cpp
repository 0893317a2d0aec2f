/*
 * Wraps a routine in another, Step, which advances it by hand and so can hold it back or drop it
 * between two steps.
 */
#include "core/pause/StoppableRoutine.h"

#include "core/pause/PauseManager.h"
#include "engine/scene/Component.h"

// m_Stop must stay declared before m_Running, because Step is given a copy of it.
StoppableRoutine::StoppableRoutine(Engine::Component& component, Engine::Routine routine, bool isPausable)
    : m_Stop(std::make_shared<bool>(false)),
      m_Running(component.StartRoutine(Step(std::move(routine), isPausable, m_Stop))) {}

Engine::Routine StoppableRoutine::Step(Engine::Routine routine, bool isPausable, std::shared_ptr<const bool> stop) {
    while (!*stop) {
        // Without a manager nothing counts as paused.
        const bool standsStill = isPausable && !PauseManager::IsInstanceNull() && PauseManager::Instance().IsPaused();
        if (!standsStill && !routine.Advance()) co_return;
        // After a pause the last wait is waited for once more.
        if (Engine::Wait* wait = routine.GetWait())
            co_await Engine::Again(*wait);
        else
            co_await Engine::NextFrame();
    }
}
