/*
 * Lets the routine go on once no pause is on.
 */
#include "core/pause/WaitIfPaused.h"

#include "core/pause/PauseManager.h"

bool WaitIfPaused::IsOver() {
    return PauseManager::IsInstanceNull() || !PauseManager::Instance().IsPaused();
}
