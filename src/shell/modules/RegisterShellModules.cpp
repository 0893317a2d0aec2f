/*
 * Registers the base classes of modules and their settings under fixed names. The names are
 * literals, so renaming a class leaves its registered name as it was.
 */
#include "engine/data/Describe.h"
#include "shell/modules/FrameworkSettings.h"
#include "shell/modules/ModuleInitializer.h"
#include "shell/modules/ModuleSettings.h"
#include "shell/modules/ScriptableInitializer.h"

void RegisterShellModules() {
    Engine::ClassRegistry registry;
    registry.Add<ScriptableInitializer>("ScriptableInitializer");
    registry.Add<ModuleInitializer>("ModuleInitializer");
    registry.Add<ModuleSettings>("ModuleSettings");
    registry.Add<PlatformSpecificModuleSettings>("PlatformSpecificModuleSettings");
    registry.Add<FrameworkSettings>("FrameworkSettings");
}
