#include "shell/RegisterShell.h"

#include "engine/data/Describe.h"
#include "shell/ModuleInitializer.h"

void RegisterShell() {
    Engine::ClassRegistry registry;
    registry.Add<ScriptableInitializer>("ScriptableInitializer");
    registry.Add<ModuleInitializer>("ModuleInitializer");
    registry.Add<ModuleSettings>("ModuleSettings");
    registry.Add<PlatformSpecificModuleSettings>("PlatformSpecificModuleSettings");
    registry.Add<FrameworkSettings>("FrameworkSettings");
}
