#pragma once
// The life of all objects: who is started, updated and destroyed when. Driven by the frame loop, once for each run.

#include "engine/base/Event.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"

#include <string_view>

namespace Engine {

class World {
public:
    // The phases of a frame, in this order.
    static void RunStarts();
    static void RunUpdates();
    static void RunPhysicsSteps();
    static void RunRoutines(WaitPhase phase);
    static void RunLateUpdates();
    static void DestroyGoing();

    static void TellPause(bool isPaused);
    // For what is no component; after these.
    static Event<bool>& PauseTold();
    static void TellFocus(bool hasFocus);
    // Quit hooks, then everything is destroyed. Nothing new should be made from here on: ask IsQuitting().
    static void Quit();
    static bool IsQuitting();

    // Runs OnCameraRendered on the components beside a camera.
    static void TellCameraRendered(SceneObject& object);

    static void TellLoaded(Component& component);
    static void TellParentChanged(SceneObject& object, Keep keep);
    static void TellChildrenChanged(SceneObject& object);

    static int CountObjects();
    // The last frame in which a component came to life or anything was destroyed.
    static int64_t GetLastChange();
    // The live scenes as indented text, for developers.
    static std::string Print();

private:
    friend class Component;
    friend class Scene;
    friend class Scenes;
    friend class SceneObject;
    friend void Destroy(SceneObject* object);
    friend void Destroy(Component* component);
    friend void DestroyNow(SceneObject* object);
    friend void DestroyNow(Component* component);

    static void SwitchOn(Component& component);
    static void SwitchOff(Component& component);
    static void EndLife(SceneObject& object);
    static void EndLife(Component& component);
    static RoutineHandle Start(Component& owner, Routine routine, std::string_view name);
    static void Stop(Component& owner, const Object* routine);
    static void StopByName(Component& owner, std::string_view name);
    static void StopAll(Component& owner);
    template <class Visit>
    static void ForEachRoutineOf(Component& owner, Visit visit);
};

template <class T>
std::vector<T*> Scenes::FindAll() {
    std::vector<T*> found;
    for (Scene* scene : GetAll())
        for (const auto& object : scene->GetObjects())
            object->CollectInChildren(found, Inactive::LeftOut);
    return found;
}
template <class T>
T* Scenes::FindFirst() {
    for (Scene* scene : GetAll())
        for (const auto& object : scene->GetObjects())
            if (T* found = object->GetComponentInChildren<T>(Inactive::LeftOut)) return found;
    return nullptr;
}

} // namespace Engine
