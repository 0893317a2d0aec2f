/*
 * Registers the transfer classes under text names, in one group for pouring and one for spoons.
 * Each string repeats its class name, so renaming a class does not change the name it is
 * registered under.
 */
#include "cooking/transfer/BowlAndSpoon.h"
#include "cooking/transfer/BowlTransferController.h"
#include "cooking/transfer/BowlTransferRecipeStep.h"
#include "cooking/transfer/SpoonBowl.h"
#include "cooking/transfer/SpoonTransferAnchor.h"
#include "cooking/transfer/SpoonTransferAnimation.h"
#include "cooking/transfer/TransferPlate.h"
#include "engine/data/Describe.h"

void RegisterCookingTransfer() {
    Engine::ClassRegistry registry;
    // By pouring
    registry.Add<BowlTransferRecipeStep>("BowlTransferRecipeStep");
    registry.Add<BowlTransferController>("BowlTransferController");

    // By spoon
    registry.Add<BowlAndSpoon>("BowlAndSpoon");
    registry.Add<SpoonTransferAnimation>("SpoonTransferAnimation");
    // The base is registered beside its subclasses: its hooks are empty and not abstract, so it
    // can serve as a plain bowl.
    registry.Add<SpoonBowl>("SpoonBowl");
    registry.Add<SpoonBowlBlender>("SpoonBowlBlender");
    registry.Add<SpoonBowlBatter>("SpoonBowlBatter");
    registry.Add<TransferPlate>("TransferPlate");
    registry.Add<SpoonTransferAnchor>("SpoonTransferAnchor");
    registry.Add<SpoonTransferAnchorAnimation>("SpoonTransferAnchorAnimation");
    registry.Add<SpoonTransferAnchorSprite>("SpoonTransferAnchorSprite");
}
