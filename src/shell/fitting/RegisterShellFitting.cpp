/*
 * Registers the components that fit cameras and objects to the screen with the engine, each under
 * a string name. The names are written out by hand beside the types, so renaming a class does not
 * change its registered name.
 */
#include "engine/data/Describe.h"
#include "shell/fitting/AdjustContentClipping.h"
#include "shell/fitting/CameraSetup.h"
#include "shell/fitting/GameScene.h"
#include "shell/fitting/ManagedCamera.h"
#include "shell/fitting/RepositionToResizeCam.h"
#include "shell/fitting/ResizeColliderToScreen.h"
#include "shell/fitting/ScaleByDeviceScreenSize.h"
#include "shell/fitting/ScaleToDevice.h"
#include "shell/fitting/ScaleToRatio.h"
#include "shell/fitting/ScaleToResolution.h"
#include "shell/fitting/WorldSpaceMask.h"
#include "shell/fitting/ZuvekUICanvasSetup.h"

void RegisterShellFitting() {
    Engine::ClassRegistry registry;
    registry.Add<ManagedCamera>("ManagedCamera");
    registry.Add<CameraSetup>("CameraSetup");
    registry.Add<ZuvekUICanvasSetup>("ZuvekUICanvasSetup");
    // A type need not declare a Describe() of its own to be added: neither GameScene nor
    // ScaleToRatio does.
    registry.Add<GameScene>("GameScene");
    registry.Add<WorldSpaceMask>("WorldSpaceMask");
    registry.Add<WorldSpaceMaskApplianceIcons>("WorldSpaceMaskApplianceIcons");
    registry.Add<AdjustContentClipping>("AdjustContentClipping");
    registry.Add<RepositionToResizeCam>("RepositionToResizeCam");
    registry.Add<ResizeColliderToScreen>("ResizeColliderToScreen");
    // Its list entries, ScaleByDeviceScreenSizeData, have their own Describe() but are not added
    // here.
    registry.Add<ScaleByDeviceScreenSize>("ScaleByDeviceScreenSize");
    registry.Add<ScaleToDevice>("ScaleToDevice");
    registry.Add<ScaleToRatio>("ScaleToRatio");
    registry.Add<ScaleToResolution>("ScaleToResolution");
}
