/*
 * Tells the engine's class registry about the shell's types, each under a text name that equals
 * its C++ class name. One call to RegisterShell adds them group by group: start-up, flow and
 * views, cameras, appliances, and last fitting, title and main menu. The function takes and
 * returns nothing, so its whole effect is what Add leaves behind once the local registry object is
 * gone.
 */
#include "shell/RegisterShell.h"

#include "engine/data/Describe.h"
#include "shell/fitting/AdjustContentClipping.h"
#include "shell/flow/AnimatedLoadingScreen.h"
#include "shell/appliances/ApplianceButtonEnhanced.h"
#include "shell/appliances/ApplianceMenu.h"
#include "shell/fitting/CameraComponents.h"
#include "shell/cameras/CameraManager.h"
#include "shell/title/ESRBTag.h"
#include "shell/flow/FlowManager.h"
#include "shell/title/PostSplashVideoScreen.h"
#include "shell/fitting/RepositionToResizeCam.h"
#include "shell/fitting/ResizeColliderToScreen.h"
#include "shell/fitting/ScaleByDeviceScreenSize.h"
#include "shell/fitting/ScaleToDevice.h"
#include "shell/fitting/ScaleToRatio.h"
#include "shell/fitting/ScaleToResolution.h"
#include "shell/cameras/SceneCameraSetup.h"
#include "shell/flow/ScreenBufferLoadingScreen.h"
#include "shell/start/ShellModules.h"
#include "shell/start/TavrinInitializer.h"
#include "shell/title/TitleScreenView.h"
#include "shell/flow/View.h"
#include "shell/flow/ViewComponent.h"
#include "shell/fitting/WorldSpaceMask.h"
#include "shell/menu/EndlessBackground.h"
#include "shell/menu/MainMenuItemManager.h"
#include "shell/menu/MainMenuScrollData.h"
#include "shell/menu/MainMenuScrollItemController.h"
#include "shell/menu/MainMenuView.h"
#include "shell/menu/MenuBooth.h"

void RegisterShell() {
    Engine::ClassRegistry registry;
    // The type in angle brackets and the string are unrelated to the compiler: a copied line in
    // which only one of them was changed would still build, and would put a class under another
    // one's name.
    registry.Add<ScriptableInitializer>("ScriptableInitializer");
    registry.Add<ModuleInitializer>("ModuleInitializer");
    registry.Add<ModuleSettings>("ModuleSettings");
    registry.Add<PlatformSpecificModuleSettings>("PlatformSpecificModuleSettings");
    registry.Add<FrameworkSettings>("FrameworkSettings");
    registry.Add<AppInitializer>("AppInitializer");
    registry.Add<TavrinInitializer>("TavrinInitializer");

    registry.Add<FlowManager>("FlowManager");
    registry.Add<FlowManagerSettings>("FlowManagerSettings");
    registry.Add<FlowManagerInitializer>("FlowManagerInitializer");
    // Bases stand ahead of the classes that name them in their Describe: View ahead of
    // ApplianceMenu, LoadingScreen ahead of ScreenBufferLoadingScreen.
    registry.Add<View>("View");
    registry.Add<ViewComponent>("ViewComponent");
    registry.Add<LoadingScreen>("LoadingScreen");
    registry.Add<AnimatedLoadingScreen>("AnimatedLoadingScreen");
    registry.Add<ScreenBufferLoadingScreen>("ScreenBufferLoadingScreen");

    registry.Add<CameraManager>("CameraManager");
    registry.Add<CameraManagerSettings>("CameraManagerSettings");
    registry.Add<CameraManagerInitializer>("CameraManagerInitializer");
    registry.Add<CameraAspect>("CameraAspect");
    // CameraManager loads a resource of this type when it is created, and leaves the view sizes
    // alone if it gets none.
    registry.Add<SceneCameraSetup>("SceneCameraSetup");
    registry.Add<ManagedCamera>("ManagedCamera");
    registry.Add<CameraSetup>("CameraSetup");
    registry.Add<ZuvekUICanvasSetup>("ZuvekUICanvasSetup");
    registry.Add<GameScene>("GameScene");

    // RegisterShellAppliances registers the two menus and the two buttons under the same names, so
    // a rename has to be made in both functions.
    registry.Add<ApplianceMenu>("ApplianceMenu");
    registry.Add<CustomApplianceMenu>("CustomApplianceMenu");
    registry.Add<ApplianceButton>("ApplianceButton");
    registry.Add<ApplianceButtonEnhanced>("ApplianceButtonEnhanced");
    registry.Add<WorldSpaceMask>("WorldSpaceMask");
    // ApplianceButtonEnhanced::SetMask adds this one in code, to the sprites of a loaded animation
    // that have a material.
    registry.Add<WorldSpaceMaskApplianceIcons>("WorldSpaceMaskApplianceIcons");
    registry.Add<AdjustContentClipping>("AdjustContentClipping");

    registry.Add<ESRBTag>("ESRBTag");
    registry.Add<RepositionToResizeCam>("RepositionToResizeCam");
    registry.Add<ResizeColliderToScreen>("ResizeColliderToScreen");
    registry.Add<ScaleByDeviceScreenSize>("ScaleByDeviceScreenSize");
    registry.Add<ScaleToDevice>("ScaleToDevice");
    registry.Add<ScaleToRatio>("ScaleToRatio");
    registry.Add<ScaleToResolution>("ScaleToResolution");
    registry.Add<PostSplashVideoScreen>("PostSplashVideoScreen");
    registry.Add<TitleScreenView>("TitleScreenView");
    registry.Add<MainMenuView>("MainMenuView");
    registry.Add<MainMenuItemManager>("MainMenuItemManager");
    registry.Add<MainMenuScrollData>("MainMenuScrollData");
    registry.Add<MainMenuScrollItemController>("MainMenuScrollItemController");
    registry.Add<MenuBooth>("MenuBooth");
    registry.Add<EndlessBackground>("EndlessBackground");
}
