#include "engine/data/Describe.h"
#include "techniques/ovens/BakingConventionnalTimerHandle.h"
#include "techniques/ovens/BakingConventionnalTimerVisual.h"
#include "techniques/ovens/Freezer.h"
#include "techniques/ovens/MoldInOven.h"
#include "techniques/ovens/OvenConvectionConventionnal.h"
#include "techniques/ovens/OvenConvectionFan.h"
#include "techniques/ovens/OvenConventionnal.h"
#include "techniques/ovens/OvenConventionnalCloseUp.h"
#include "techniques/ovens/OvenRustic.h"
#include "techniques/ovens/OvenSmokeRustic.h"
#include "techniques/ovens/OvenTrayVisibilityComponent.h"
#include "techniques/ovens/TimerLamps.h"

void RegisterTechniquesOvens() {
    Engine::ClassRegistry registry;
    registry.Add<OvenConventionnal>("OvenConventionnal");
    registry.Add<OvenConvectionConventionnal>("OvenConvectionConventionnal");
    registry.Add<OvenConvectionFan>("OvenConvectionFan");
    registry.Add<OvenConventionnalCloseUp>("OvenConventionnalCloseUp");
    registry.Add<BakingConventionnalTimerHandle>("BakingConventionnalTimerHandle");
    registry.Add<BakingConventionnalTimerVisual>("BakingConventionnalTimerVisual");
    registry.Add<TimerLamps>("TimerLamps");
    registry.Add<OvenTrayVisibilityComponent>("OvenTrayVisibilityComponent");
    registry.Add<Freezer>("Freezer");
    registry.Add<BlasterFreezer>("BlasterFreezer");
    registry.Add<FreezingItem>("FreezingItem");
    registry.Add<OvenRustic>("OvenRustic");
    registry.Add<ImprovedOvenRustic>("ImprovedOvenRustic");
    registry.Add<FreezerRustic>("FreezerRustic");
    registry.Add<ImprovedFreezerRustic>("ImprovedFreezerRustic");
    registry.Add<OvenSmokeRustic>("OvenSmokeRustic");
    registry.Add<MoldInOven>("MoldInOven");
}
