/*
 * Registers the bowl, piece and dessert components with the engine under fixed names, base classes
 * ahead of those that derive from them. The names are plain strings, so renaming a class in C++
 * doesn't change the name it is registered under.
 */
#include "cooking/bowls/Bowl.h"
#include "cooking/bowls/BowlContentController.h"
#include "cooking/bowls/Dessert.h"
#include "cooking/bowls/GenericBowl.h"
#include "cooking/bowls/GlassBowl.h"
#include "cooking/bowls/SpecialIngredient.h"
#include "engine/data/Describe.h"

void RegisterCookingBowls() {
    Engine::ClassRegistry registry;
    registry.Add<GenericBowl>("GenericBowl");
    registry.Add<Bowl>("Bowl");
    registry.Add<SmoothieBowl>("SmoothieBowl");
    registry.Add<GlassBowl>("GlassBowl");
    registry.Add<BowlContentController>("BowlContentController");
    registry.Add<SpecialIngredient>("SpecialIngredient");
    registry.Add<MeltingSpecialIngredient>("MeltingSpecialIngredient");
    registry.Add<EggSpecialIngredient>("EggSpecialIngredient");
    registry.Add<Dessert>("Dessert");
}
