/*
 * Registers the cooking props, their recipe step and the egg and shaker animations with the
 * engine's class registry, each under a string equal to its class name. Nothing is created here,
 * and the classes from the animations folder are not in the list.
 */
#include "cooking/ingredients/AddIngredientsRecipeStep.h"
#include "cooking/ingredients/DroppableIngredient.h"
#include "cooking/ingredients/EggAnimation.h"
#include "cooking/ingredients/EggSlideAnimation.h"
#include "cooking/ingredients/FoodColoringIngredientObject.h"
#include "cooking/ingredients/IngredientEgg.h"
#include "cooking/ingredients/IngredientObject.h"
#include "cooking/ingredients/MeltingIngredientObject.h"
#include "cooking/ingredients/MeltingTiltableIngredientObject.h"
#include "cooking/ingredients/TappableIngredientObject.h"
#include "cooking/ingredients/TappableIngredientParticleAnimation.h"
#include "cooking/ingredients/TappableParticleIngredientObject.h"
#include "cooking/ingredients/TiltableIngredientObject.h"
#include "engine/data/Describe.h"

void RegisterCookingIngredients() {
    Engine::ClassRegistry registry;
    // The compiler does not compare the string with the class, so renaming a class leaves its
    // registered name as it was. Whatever refers to the old string keeps matching until the string
    // is changed too.
    registry.Add<AddIngredientsRecipeStep>("AddIngredientsRecipeStep");
    registry.Add<IngredientObject>("IngredientObject");
    registry.Add<TiltableIngredientObject>("TiltableIngredientObject");
    // Declared together with TiltableIngredientObject, which is why it has no include of its own.
    registry.Add<UnitTiltableIngredientObject>("UnitTiltableIngredientObject");
    registry.Add<TappableIngredientObject>("TappableIngredientObject");
    registry.Add<TappableParticleIngredientObject>("TappableParticleIngredientObject");
    registry.Add<TappableIngredientParticleAnimation>("TappableIngredientParticleAnimation");
    // Comes from the header of TappableIngredientParticleAnimation, its base class.
    registry.Add<SaltParticleAnimation>("SaltParticleAnimation");
    registry.Add<MeltingIngredientObject>("MeltingIngredientObject");
    registry.Add<NonMeltingTappableIngredientObject>("NonMeltingTappableIngredientObject");
    registry.Add<MeltingTiltableIngredientObject>("MeltingTiltableIngredientObject");
    registry.Add<IngredientEgg>("IngredientEgg");
    registry.Add<EggAnimation>("EggAnimation");
    registry.Add<EggSlideAnimation>("EggSlideAnimation");
    registry.Add<FoodColoringIngredientObject>("FoodColoringIngredientObject");
    registry.Add<DroppableIngredient>("DroppableIngredient");
}
