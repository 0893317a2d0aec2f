#include "engine/data/Describe.h"
#include "recipes/run/PausePanelController.h"
#include "recipes/run/RecipeManager.h"

void RegisterRecipesRun() {
    Engine::ClassRegistry registry;
    registry.Add<PausePanelController>("PausePanelController");
    registry.Add<RecipeManager>("RecipeManager");
}
