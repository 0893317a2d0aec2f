/*
 * Enters the dessert components into the engine's class registry, each under its own class name.
 * The names are plain strings, so renaming a class here leaves data that uses the old string
 * unmatched.
 */
#include "engine/data/Describe.h"
#include "techniques/desserts/BatterTint.h"
#include "techniques/desserts/BerryDoughnuts.h"
#include "techniques/desserts/ChosenIngredientTint.h"
#include "techniques/desserts/DonutMold.h"
#include "techniques/desserts/PowderMold.h"

void RegisterTechniquesDesserts() {
    Engine::ClassRegistry registry;
    registry.Add<DonutMold>("DonutMold");
    registry.Add<PowderMold>("PowderMold");
    registry.Add<BerryDoughnuts>("BerryDoughnuts");
    registry.Add<BatterTint>("BatterTint");
    registry.Add<ChosenIngredientTint>("ChosenIngredientTint");
}
