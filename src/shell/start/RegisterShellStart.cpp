/*
 * Registers the start-up components, the game's own step and the two shell modules with their
 * settings. Their bases ModuleSettings and ScriptableInitializer are registered in
 * RegisterShellModules. The names are literals, independent of the class names.
 */
#include "engine/data/Describe.h"
#include "shell/start/AppInitializer.h"
#include "shell/start/AppLauncher.h"
#include "shell/start/ShellModules.h"
#include "shell/start/TavrinInitializer.h"

void RegisterShellStart() {
    Engine::ClassRegistry registry;
    registry.Add<AppInitializer>("AppInitializer");
    registry.Add<TavrinInitializer>("TavrinInitializer");
    registry.Add<FlowManagerSettings>("FlowManagerSettings");
    registry.Add<FlowManagerInitializer>("FlowManagerInitializer");
    registry.Add<CameraManagerSettings>("CameraManagerSettings");
    registry.Add<CameraManagerInitializer>("CameraManagerInitializer");
    registry.Add<AppLauncher>("AppLauncher");
}
