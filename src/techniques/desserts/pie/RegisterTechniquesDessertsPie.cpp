/*
 * Enters the pie's classes in the engine's class registry, each under a text name that matches its
 * C++ name. It creates no pie and loads no template: it only ties names to types.
 */
#include "engine/data/Describe.h"
#include "techniques/desserts/pie/FruitJuice.h"
#include "techniques/desserts/pie/FruitSpoonAndBowl.h"
#include "techniques/desserts/pie/MixedFruits.h"
#include "techniques/desserts/pie/SweetFruitPie.h"
#include "techniques/desserts/pie/SweetFruitPieShapeLoader.h"
#include "techniques/desserts/pie/SweetFruitPieStages.h"

void RegisterTechniquesDessertsPie() {
    Engine::ClassRegistry registry;
    // The text is a literal of its own, so renaming a class in C++ leaves its registered name as
    // it was. Whatever looks the class up by that text depends on it.
    registry.Add<FruitJuice>("FruitJuice");
    registry.Add<MixedFruits>("MixedFruits");
    registry.Add<SpoonBowlFruits>("SpoonBowlFruits");
    registry.Add<FruitTransferAnchor>("FruitTransferAnchor");
    registry.Add<FruitSpoonTransferAnimation>("FruitSpoonTransferAnimation");
    registry.Add<FruitSpoonAndBowl>("FruitSpoonAndBowl");
    registry.Add<SweetFruitPieShape>("SweetFruitPieShape");
    registry.Add<SweetFruitPieShapeLoader>("SweetFruitPieShapeLoader");
    registry.Add<SweetFruitPieCuttableDough>("SweetFruitPieCuttableDough");
    registry.Add<SweetPieMixingBowl>("SweetPieMixingBowl");
    registry.Add<SweetFruitPieTransferPlate>("SweetFruitPieTransferPlate");
    registry.Add<SweetFruitPieRecipeItem>("SweetFruitPieRecipeItem");
    registry.Add<SweetFruitPieBakingItem>("SweetFruitPieBakingItem");
    registry.Add<SweetFruitPie>("SweetFruitPie");
}
