/*
 * Chooses one active object from the list at random and lets it prompt; when that prompt reports
 * its end, OnPromptOver chooses again.
 */
#include "gameui/hints/InactivityManager.h"

#include "engine/base/Random.h"
#include "engine/scene/SceneObject.h"
#include "gameui/hints/InactivityObject.h"

#include <algorithm>

void InactivityManager::AddInactivityObject(Engine::SceneObject& object) {
    if (auto* inactivity = object.GetComponent<InactivityObject>()) m_ListOfObjects.emplace_back(inactivity);
}

void InactivityManager::RemoveInactivityObject(Engine::SceneObject& object) {
    const auto found =
        std::ranges::find(m_ListOfObjects, Engine::Ref<InactivityObject>(object.GetComponent<InactivityObject>()));
    // Only the first match goes, so an object that was added twice stays in the list once.
    if (found != m_ListOfObjects.end()) m_ListOfObjects.erase(found);
}

void InactivityManager::StartInactivityObject() {
    StopAllInactivityObjects();
    m_IsActive = true;
    std::vector<InactivityObject*> candidates;
    for (const auto& one : m_ListOfObjects)
        if (one->GetObject().IsActive()) candidates.push_back(one.Get());
    if (candidates.empty()) return;
    InactivityObject& chosen = *candidates[size_t(Engine::Random::Range(0, int(candidates.size())))];
    chosen.SetOnAnimationOver({this, &InactivityManager::OnPromptOver});
    chosen.StartInactivityAnimation();
}

void InactivityManager::StopAllInactivityObjects() {
    m_IsActive = false;
    // Refs that have become empty go first, because the loops here and in StartInactivityObject
    // use each entry unchecked.
    std::erase_if(m_ListOfObjects, [](const auto& one) { return !one; });
    for (const auto& one : m_ListOfObjects)
        one->StopAnimation();
}

void InactivityManager::OnPromptOver() {
    // The flag keeps a prompt that ends after StopAllInactivityObjects from starting a new round.
    if (m_IsActive) StartInactivityObject();
}
