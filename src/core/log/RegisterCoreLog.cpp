/*
 * Registers this folder's component with the engine under its class name.
 */
#include "core/log/DisplayDebugButtons.h"
#include "engine/data/Describe.h"

void RegisterCoreLog() {
    Engine::ClassRegistry registry;
    registry.Add<DisplayDebugButtons>("DisplayDebugButtons");
}
