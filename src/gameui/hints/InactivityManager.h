#pragma once
// Knows what the player can act on in the present step, and lets a random one of them call for attention at a time.

#include "core/singletons/Singleton.h"

#include <vector>

class InactivityObject;
namespace Engine {
class SceneObject;
}

class InactivityManager : public Singleton<InactivityManager> {
public:
    // Only what has an InactivityObject counts. Twice doubles its chance.
    void AddInactivityObject(Engine::SceneObject& object);
    void RemoveInactivityObject(Engine::SceneObject& object);
    void ClearList() { m_ListOfObjects.clear(); }

    // One of those that are active now; after each prompt it chooses again.
    void StartInactivityObject();
    void StopAllInactivityObjects();

private:
    void OnPromptOver();

    std::vector<Engine::Ref<InactivityObject>> m_ListOfObjects;
    bool m_IsActive = false;
};
