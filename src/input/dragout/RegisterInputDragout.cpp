/*
 * Enters the drag-out classes into an Engine::ClassRegistry under text names that match their C++
 * identifiers.
 */
#include "engine/data/Describe.h"
#include "input/dragout/CustomDraggableItemContainerManager.h"
#include "input/dragout/CustomDraggableScrollItemController.h"
#include "input/dragout/DraggableItemContainer.h"
#include "input/dragout/DraggableItemContainerManager.h"
#include "input/dragout/DraggableItemManager.h"
#include "input/dragout/DraggableScrollDataItem.h"
#include "input/dragout/DraggableScrollItemController.h"
#include "input/dragout/DraggableScrollItemControllerModuleExample.h"

// The game's own variants are entered beside the general classes, under names of their own, so
// both kinds stay available. The interfaces IStickerStage and ITrayPiece are left out; being
// abstract, they can't be created themselves. A class that is added to this folder needs its own
// line here to be registered.
void RegisterInputDragout() {
    Engine::ClassRegistry registry;
    registry.Add<DraggableScrollDataItem>("DraggableScrollDataItem");
    registry.Add<DraggableItemContainer>("DraggableItemContainer");
    registry.Add<DraggableItemContainerManager>("DraggableItemContainerManager");
    registry.Add<CustomDraggableItemContainerManager>("CustomDraggableItemContainerManager");
    registry.Add<DraggableScrollItemController>("DraggableScrollItemController");
    registry.Add<CustomDraggableScrollItemController>("CustomDraggableScrollItemController");
    registry.Add<DraggableItemManager>("DraggableItemManager");
    registry.Add<DraggableScrollItemControllerModuleExample>("DraggableScrollItemControllerModuleExample");
}
