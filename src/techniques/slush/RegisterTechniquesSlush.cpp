#include "engine/data/Describe.h"
#include "techniques/slush/BrainFreezeMeter.h"
#include "techniques/slush/SlushBowl.h"
#include "techniques/slush/SlushCanvas.h"
#include "techniques/slush/SlushContainer.h"
#include "techniques/slush/SlushContainerBowl.h"
#include "techniques/slush/SlushItemAnchor.h"
#include "techniques/slush/SlushLineMovementController.h"
#include "techniques/slush/SlushMachineBowl.h"
#include "techniques/slush/SlushMachineController.h"
#include "techniques/slush/SlushMixture.h"
#include "techniques/slush/SlushOutputController.h"
#include "techniques/slush/SlushTopController.h"

void RegisterTechniquesSlush() {
    Engine::ClassRegistry registry;
    registry.Add<SlushMachineBowl>("SlushMachineBowl");
    registry.Add<SlushContainerBowl>("SlushContainerBowl");
    registry.Add<SlushContainerBowlContentController>("SlushContainerBowlContentController");
    registry.Add<SlushContainerDynamicLiquidMixure>("SlushContainerDynamicLiquidMixure");

    registry.Add<SlushMachineController>("SlushMachineController");
    registry.Add<SlushContainer>("SlushContainer");
    registry.Add<SlushLineController>("SlushLineController");
    registry.Add<SlushLineMovementController>("SlushLineMovementController");
    registry.Add<SlushOutputController>("SlushOutputController");
    registry.Add<TavrinSlushOutputController>("TavrinSlushOutputController");

    registry.Add<SlushBowl>("SlushBowl");
    registry.Add<SlushCanvas>("SlushCanvas");
    registry.Add<SlushMixture>("SlushMixture");
    registry.Add<TavrinSlushMixture>("TavrinSlushMixture");
    registry.Add<SlushTopController>("SlushTopController");
    registry.Add<TavrinSlushTopController>("TavrinSlushTopController");
    registry.Add<SlushTopEventCaller>("SlushTopEventCaller");
    registry.Add<SlushItemAnchor>("SlushItemAnchor");
    registry.Add<BrainFreezeMeter>("BrainFreezeMeter");
}
