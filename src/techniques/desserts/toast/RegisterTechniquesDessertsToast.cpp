/*
 * Enters the French toast, its assemble controller and its bread slices in the engine's class
 * registry, under names equal to their C++ names.
 */
#include "engine/data/Describe.h"
#include "techniques/desserts/toast/StuffedFrenchToast.h"
#include "techniques/desserts/toast/StuffedFrenchToastBread.h"

void RegisterTechniquesDessertsToast() {
    Engine::ClassRegistry registry;
    registry.Add<StuffedFrenchToast>("StuffedFrenchToast");
    registry.Add<StuffedFrenchToastAssembleController>("StuffedFrenchToastAssembleController");
    registry.Add<StuffedFrenchToastBread>("StuffedFrenchToastBread");
}
