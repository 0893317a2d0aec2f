/*
 * Adds the two classes of the assembling step to the class registry, each under its own name.
 */
#include "engine/data/Describe.h"
#include "techniques/dough/assembling/Assemblable.h"
#include "techniques/dough/assembling/AssembleController.h"

void RegisterTechniquesDoughAssembling() {
    Engine::ClassRegistry registry;
    registry.Add<Assemblable>("Assemblable");
    registry.Add<AssembleController>("AssembleController");
}
