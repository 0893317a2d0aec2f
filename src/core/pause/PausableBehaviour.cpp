/*
 * Subscribes while enabled and unsubscribes when disabled; a subclass that overrides either method
 * has to call this one as well.
 */
#include "core/pause/PausableBehaviour.h"

#include "core/pause/PauseManager.h"

void PausableBehaviour::OnEnabled() {
    PauseManager::Paused().Add(this, &PausableBehaviour::OnPaused);
    PauseManager::Resumed().Add(this, &PausableBehaviour::OnResumed);
}

void PausableBehaviour::OnDisabled() {
    PauseManager::Paused().Remove(this, &PausableBehaviour::OnPaused);
    PauseManager::Resumed().Remove(this, &PausableBehaviour::OnResumed);
}
