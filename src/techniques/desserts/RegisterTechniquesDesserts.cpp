#include "engine/data/Describe.h"
#include "techniques/desserts/BerryDoughnuts.h"
#include "techniques/desserts/DonutMold.h"

void RegisterTechniquesDesserts() {
    Engine::ClassRegistry registry;
    registry.Add<DonutMold>("DonutMold");
    registry.Add<BerryDoughnuts>("BerryDoughnuts");
}
