#include "cooking/transfer/SpoonTransferAnchor.h"
#include "cooking/transfer/TransferPlate.h"
#include "engine/data/Describe.h"

void RegisterCookingTransfer() {
    Engine::ClassRegistry registry;
    registry.Add<TransferPlate>("TransferPlate");
    registry.Add<SpoonTransferAnchor>("SpoonTransferAnchor");
    registry.Add<SpoonTransferAnchorAnimation>("SpoonTransferAnchorAnimation");
    registry.Add<SpoonTransferAnchorSprite>("SpoonTransferAnchorSprite");
}
