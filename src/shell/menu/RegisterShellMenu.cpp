/*
 * Enters the menu's eight classes in the engine's class registry, each under a text equal to its
 * class name.
 */
#include "engine/data/Describe.h"
#include "shell/menu/CurtainSign.h"
#include "shell/menu/EndlessBackground.h"
#include "shell/menu/MainMenuItemManager.h"
#include "shell/menu/MainMenuScrollData.h"
#include "shell/menu/MainMenuScrollItemController.h"
#include "shell/menu/MainMenuView.h"
#include "shell/menu/MainMenuVoiceOverControler.h"
#include "shell/menu/MenuBooth.h"

void RegisterShellMenu() {
    Engine::ClassRegistry registry;
    // The texts are separate from the C++ names: renaming a class doesn't change its text here,
    // odd spellings included.
    registry.Add<MainMenuVoiceOverControler>("MainMenuVoiceOverControler");
    registry.Add<MainMenuView>("MainMenuView");
    registry.Add<MainMenuItemManager>("MainMenuItemManager");
    registry.Add<MainMenuScrollData>("MainMenuScrollData");
    registry.Add<MainMenuScrollItemController>("MainMenuScrollItemController");
    registry.Add<MenuBooth>("MenuBooth");
    registry.Add<EndlessBackground>("EndlessBackground");
    registry.Add<CurtainSign>("CurtainSign");
}
