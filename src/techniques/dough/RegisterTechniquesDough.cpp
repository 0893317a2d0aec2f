#include "engine/data/Describe.h"
#include "techniques/dough/CrimpMechanic.h"
#include "techniques/dough/DoughCutterTool.h"
#include "techniques/dough/RollableDough.h"
#include "techniques/dough/RollingController.h"
#include "techniques/dough/RollingPin.h"

void RegisterTechniquesDough() {
    Engine::ClassRegistry registry;
    registry.Add<RollableDough>("RollableDough");
    registry.Add<RollingPin>("RollingPin");
    registry.Add<RollingController>("RollingController");
    registry.Add<DoughCutterTool>("DoughCutterTool");
    registry.Add<CrimpMechanic>("CrimpMechanic");
}
