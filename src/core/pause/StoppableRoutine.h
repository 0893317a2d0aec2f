#pragma once
// A routine that stands still during the pause, if it is pausable, and that its owner can stop.
// BehaviourExtensions::StartStoppableRoutine(component, routine, isPausable) starts one; what it gives is a handle.

#include "engine/scene/Routine.h"

#include <memory>

namespace Engine {
class Component;
}

class StoppableRoutine {
public:
    StoppableRoutine() = default;
    StoppableRoutine(Engine::Component& component, Engine::Routine routine, bool isPausable);

    // It ends at its next step, also while it stands still.
    void Stop() {
        if (m_Stop) *m_Stop = true;
    }
    bool IsRunning() const { return m_Running.IsRunning(); }

private:
    static Engine::Routine Step(Engine::Routine routine, bool isPausable, std::shared_ptr<const bool> stop);

    std::shared_ptr<bool> m_Stop;
    Engine::RoutineHandle m_Running;
};
