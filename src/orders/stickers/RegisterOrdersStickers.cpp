#include "engine/data/Describe.h"
#include "orders/stickers/StickerGameManager.h"
#include "orders/stickers/StickerTabController.h"
#include "orders/stickers/creations/CreationPersistencyManager.h"
#include "orders/stickers/creations/StickerGameModuleExample.h"
#include "orders/stickers/decorating/DecoratingSceneSetup.h"
#include "orders/stickers/decorating/DecoratingStepView.h"
#include "orders/stickers/decorating/DecoratingStickerOnStageManager.h"
#include "orders/stickers/decorating/DecorationRecipeStepListener.h"
#include "orders/stickers/decorating/StickerEffects.h"
#include "orders/stickers/decorating/StickerOnColliderManager.h"

void RegisterOrdersStickers() {
    Engine::ClassRegistry registry;
    registry.Add<Sticker>("Sticker");
    registry.Add<StickerDeletionArea>("StickerDeletionArea");
    registry.Add<DroppedItem>("DroppedItem");
    registry.Add<StickerOnStageManager>("StickerOnStageManager");
    registry.Add<StickerGameManager>("StickerGameManager");
    registry.Add<StickerTab>("StickerTab");
    registry.Add<StickerTabController>("StickerTabController");
    registry.Add<CreationPersistencyManager>("CreationPersistencyManager");
    registry.Add<StickerGameModuleExample>("StickerGameModuleExample");
    registry.Add<DecoratingRecipeStep>("DecoratingRecipeStep");
    registry.Add<DecoratingSceneSetup>("DecoratingSceneSetup");
    registry.Add<DecoratingStepView>("DecoratingStepView");
    registry.Add<DecoratingStickerOnStageManager>("DecoratingStickerOnStageManager");
    registry.Add<StickerOnColliderManager>("StickerOnColliderManager");
    registry.Add<DecorationRecipeStepListener>("DecorationRecipeStepListener");
    registry.Add<SpokenDecorationListener>("SpokenDecorationListener");
    registry.Add<StickerEffects>("StickerEffects");
}
