#include "cooking/ingredients/DroppableIngredient.h"
#include "cooking/ingredients/EggSlideAnimation.h"
#include "engine/data/Describe.h"

void RegisterCookingIngredients() {
    Engine::ClassRegistry registry;
    registry.Add<DroppableIngredient>("DroppableIngredient");
    registry.Add<EggSlideAnimation>("EggSlideAnimation");
}
