#pragma once
// The game's one pause: on while a panel, an advertisement or another page lies over play. It doesn't nest.
// Three rules hold, and all are relied on: who listens to the events stops with them, who asks IsPaused stands still
// from frame to frame, and everything else (the engine's clock too) runs on.

#include "core/singletons/Singleton.h"
#include "engine/base/Event.h"

#include <vector>

class PausableComponent;

class PauseManager : public Singleton<PauseManager> {
public:
    // Both are raised while the flag reads false. They need no manager and outlive one.
    static Engine::Event<>& Paused();
    static Engine::Event<>& Resumed();

    bool IsPaused() const { return m_IsPaused; }
    void Pause();
    void Resume();
    // For the application's way to the background and back: what was paused before stays paused.
    void ApplicationPause(bool paused);

    // Registered twice is told twice.
    void RegisterListener(PausableComponent& pausable);
    void UnregisterListener(PausableComponent& pausable);
    void ClearAll() { m_Listeners.clear(); }
    void Clear() override;

private:
    void TellListeners(void (PausableComponent::*what)());

    std::vector<Engine::Ref<PausableComponent>> m_Listeners;
    bool m_IsPaused = false;
    bool m_IsPausedOnFocusLost = false;
};
