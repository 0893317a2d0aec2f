#include "steps/transfer/TransferSceneSetups.h"

#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"

void BowlTransferSceneSetup::Describe(Engine::Class<BowlTransferSceneSetup>& type) {
    type.Base<SceneSetup>();
    type.Field("bowlFromAnchor", &BowlTransferSceneSetup::m_BowlFromAnchor).Needed();
    type.Field("bowlToAnchor", &BowlTransferSceneSetup::m_BowlToAnchor).Needed();
}

void SpoonTransferSceneSetup::Describe(Engine::Class<SpoonTransferSceneSetup>& type) {
    type.Base<SceneSetup>();
    type.Field("receiverAnchor", &SpoonTransferSceneSetup::m_ReceiverAnchor).Needed();
    type.Field("giverAnchor", &SpoonTransferSceneSetup::m_GiverAnchor).Needed();
}
