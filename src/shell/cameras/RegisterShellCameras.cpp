/*
 * Registers the camera manager and the two camera assets with the engine, each under its name as a
 * string.
 */
#include "engine/data/Describe.h"
#include "shell/cameras/CameraManager.h"
#include "shell/cameras/CameraSizeCalculator.h"
#include "shell/cameras/SceneCameraSetup.h"

void RegisterShellCameras() {
    Engine::ClassRegistry registry;
    registry.Add<CameraManager>("CameraManager");
    registry.Add<CameraAspect>("CameraAspect");
    registry.Add<SceneCameraSetup>("SceneCameraSetup");
}
