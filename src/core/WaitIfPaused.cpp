/*
 * A wait that ends when nothing is paused, or when no PauseManager exists.
 */
#include "core/WaitIfPaused.h"

#include "core/PauseManager.h"

bool WaitIfPaused::IsOver() {
    return PauseManager::IsInstanceNull() || !PauseManager::Instance().IsPaused();
}
