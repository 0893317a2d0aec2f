/*
 * Registers the ingredient animations under the names by which the registry knows them, with
 * IngredientAnimation first.
 */
#include "cooking/ingredients/animations/BowlParticleAnimation.h"
#include "cooking/ingredients/animations/IngredientDropAnimation.h"
#include "cooking/ingredients/animations/LiquidAnimation.h"
#include "cooking/ingredients/animations/LiquidDropsAnimation.h"
#include "cooking/ingredients/animations/PowderAnimation.h"
#include "cooking/ingredients/animations/SpoonAnimation.h"
#include "engine/data/Describe.h"

void RegisterCookingIngredientsAnimations() {
    Engine::ClassRegistry registry;
    // The name is a string of its own, so renaming a class doesn't change it. IngredientAnimation
    // and GenericDropIngredientAnimation have no include of their own here; the headers of classes
    // derived from them bring them in.
    registry.Add<IngredientAnimation>("IngredientAnimation");
    registry.Add<GenericDropIngredientAnimation>("GenericDropIngredientAnimation");
    registry.Add<IngredientDropAnimation>("IngredientDropAnimation");
    registry.Add<LiquidAnimation>("LiquidAnimation");
    registry.Add<LiquidDropsAnimation>("LiquidDropsAnimation");
    registry.Add<PowderAnimation>("PowderAnimation");
    registry.Add<SpoonAnimation>("SpoonAnimation");
    registry.Add<ParticleAnimation>("ParticleAnimation");
    registry.Add<BowlParticleAnimation>("BowlParticleAnimation");
}
