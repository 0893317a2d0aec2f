#pragma once
// What the game's components ask of one another beyond the engine's own searches.

#include "core/pause/StoppableRoutine.h"
#include "engine/scene/SceneObject.h"

class BehaviourExtensions {
public:
    // Pausable: it stands still while the game is paused.
    static StoppableRoutine StartStoppableRoutine(Engine::Component& component, Engine::Routine routine,
                                                  bool isPausable = true) {
        return StoppableRoutine(component, std::move(routine), isPausable);
    }

    // The nearest enabled one above the component's object. If all are switched off, what the topmost object has.
    template <class T>
    static T* GetComponentInParent(const Engine::Component& component) {
        T* found = nullptr;
        for (auto* above = component.GetObject().GetParent(); above; above = above->GetParent()) {
            found = above->GetComponent<T>();
            if (found && found->IsEnabled()) break;
        }
        return found;
    }
};
