#include "engine/data/Describe.h"
#include "steps/transfer/BowlTransferStepView.h"
#include "steps/transfer/SpoonTransferStepView.h"
#include "steps/transfer/TransferSceneSetups.h"

void RegisterStepsTransfer() {
    Engine::ClassRegistry registry;
    registry.Add<BowlTransferStepView>("BowlTransferStepView");
    registry.Add<BowlTransferSceneSetup>("BowlTransferSceneSetup");
    registry.Add<SpoonTransferRecipeStep>("SpoonTransferRecipeStep");
    registry.Add<SpoonTransferStepView>("SpoonTransferStepView");
    registry.Add<SpoonTransferSceneSetup>("SpoonTransferSceneSetup");
}
