#include "engine/data/Describe.h"
#include "techniques/frying/DipAndFlipBowl.h"
#include "techniques/frying/DipAndFlipMovementController.h"
#include "techniques/frying/DipWobble.h"
#include "techniques/frying/DippingController.h"
#include "techniques/frying/DippingTool.h"
#include "techniques/frying/GrillAndFryMovementController.h"
#include "techniques/frying/GrillAndFryTongs.h"
#include "techniques/frying/GrillAppliance.h"
#include "techniques/frying/LiftedLook.h"

void RegisterTechniquesFrying() {
    Engine::ClassRegistry registry;
    registry.Add<FlippingMovementController>("FlippingMovementController");
    registry.Add<DipAndFlipMovementController>("DipAndFlipMovementController");
    registry.Add<DipAndFlipBowl>("DipAndFlipBowl");
    registry.Add<DipWobble>("DipWobble");
    registry.Add<DippingController>("DippingController");
    registry.Add<DippingTool>("DippingTool");
    registry.Add<GrillAndFryMovementController>("GrillAndFryMovementController");
    registry.Add<GrillAndFryTongs>("GrillAndFryTongs");
    registry.Add<GrillAppliance>("GrillAppliance");
    registry.Add<LiftedLook>("LiftedLook");
}
