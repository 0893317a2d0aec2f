/*
 * Registers the pause panel and its popup with the engine by class name.
 */
#include "engine/data/Describe.h"
#include "recipes/pause/PausePanel.h"
#include "recipes/pause/PausePopupView.h"

void RegisterRecipesPause() {
    Engine::ClassRegistry registry;
    registry.Add<PausePanel>("PausePanel");
    registry.Add<PausePopupView>("PausePopupView");
}
