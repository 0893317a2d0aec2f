/*
 * Holds the pause flag and tells two groups of each change: listeners of the static events and
 * registered PausableComponents. Pause goes event, flag, components; Resume runs the same steps
 * backwards, so components are told while the flag reads true.
 */
#include "core/pause/PauseManager.h"

#include "core/pause/PausableComponent.h"

#include <algorithm>

Engine::Event<>& PauseManager::Paused() {
    static Engine::Static<Engine::Event<>> paused;
    return *paused;
}

Engine::Event<>& PauseManager::Resumed() {
    static Engine::Static<Engine::Event<>> resumed;
    return *resumed;
}

void PauseManager::Pause() {
    // A second Pause does nothing, so one Resume ends them all.
    if (m_IsPaused) return;
    Paused().Raise();
    m_IsPaused = true;
    TellListeners(&PausableComponent::PauseBegin);
}

void PauseManager::Resume() {
    if (!m_IsPaused) return;
    TellListeners(&PausableComponent::PauseEnd);
    m_IsPaused = false;
    Resumed().Raise();
}

void PauseManager::ApplicationPause(bool paused) {
    if (paused) {
        // If a panel has already paused the game, this notes true, Pause does nothing, and the
        // return leaves the game paused.
        m_IsPausedOnFocusLost = m_IsPaused;
        Pause();
    } else if (!m_IsPausedOnFocusLost) {
        Resume();
    }
}

void PauseManager::RegisterListener(PausableComponent& pausable) {
    m_Listeners.emplace_back(&pausable);
}

void PauseManager::UnregisterListener(PausableComponent& pausable) {
    // Takes out one entry only; a component registered twice stays listed once.
    auto found = std::ranges::find(m_Listeners, Engine::Ref<PausableComponent>(&pausable));
    if (found != m_Listeners.end()) m_Listeners.erase(found);
}

void PauseManager::Clear() {
    Singleton::Clear();
    ClearAll();
}

// The list is live: who registers meanwhile is told too, and one that unregisters itself makes the next one miss this.
void PauseManager::TellListeners(void (PausableComponent::*what)()) {
    // An index stays valid when a registration makes the vector grow.
    for (size_t i = 0; i < m_Listeners.size(); ++i)
        if (PausableComponent* listener = m_Listeners[i].Get()) (listener->*what)();
}
