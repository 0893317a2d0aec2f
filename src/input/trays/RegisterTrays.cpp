/*
 * Adds the whole tray system to the class registry: lists, entries, cells, controllers and
 * managers, down to the tray itself. Each class goes in under a string spelled like its type,
 * which the compiler cannot compare with the type. The groups follow the layers, with general
 * classes ahead of the special ones.
 */
#include "input/trays/RegisterTrays.h"

#include "engine/data/Describe.h"
#include "input/dragout/CustomDraggableItemContainerManager.h"
#include "input/dragout/CustomDraggableScrollItemController.h"
#include "input/trays/CustomGalleryScrollData.h"
#include "input/trays/CustomTrayController.h"
#include "input/dragout/DraggableItemManager.h"
#include "input/dragout/DraggableScrollItemControllerModuleExample.h"
#include "input/trays/IcingScrollDataItem.h"
#include "input/trays/KabobScrollData.h"
#include "input/scrolling/ParallaxBackground.h"
#include "input/scrolling/ScrollItemAssetManager.h"
#include "input/scrolling/ScrollTouchController.h"
#include "input/trays/SpecialOrderScrollData.h"
#include "input/trays/SprinklesDataItem.h"
#include "input/trays/TrayDataController.h"
#include "developer/TrayDemonstration.h"

void RegisterTrays() {
    Engine::ClassRegistry registry;
    registry.Add<ScrollData>("ScrollData");
    // This class, the locked list and ScrollData have no include of their own here. They arrive
    // through KabobScrollData.h, so dropping that include would break these lines as well.
    registry.Add<InGameScrollData>("InGameScrollData");
    registry.Add<LockedScrollData>("LockedScrollData");
    registry.Add<KabobScrollData>("KabobScrollData");
    registry.Add<SpecialOrderScrollData>("SpecialOrderScrollData");
    registry.Add<GalleryScrollData>("GalleryScrollData");
    registry.Add<CustomGalleryScrollData>("CustomGalleryScrollData");

    registry.Add<ScrollDataItem>("ScrollDataItem");
    registry.Add<DraggableScrollDataItem>("DraggableScrollDataItem");
    // Icings build on the draggable entry, whereas sprinkles build directly on ScrollDataItem and
    // only bring a brush.
    registry.Add<IcingScrollDataItem>("IcingScrollDataItem");
    registry.Add<SprinklesDataItem>("SprinklesDataItem");
    registry.Add<GalleryScrollDataCell>("GalleryScrollDataCell");
    registry.Add<GalleryScrollDataCellItem>("GalleryScrollDataCellItem");
    registry.Add<CustomGalleryScrollDataCellItem>("CustomGalleryScrollDataCellItem");

    // Cells are what a tray listener receives; the entry behind one is reached through its
    // GetItem.
    registry.Add<ItemContainer>("ItemContainer");
    registry.Add<DraggableItemContainer>("DraggableItemContainer");
    registry.Add<DraggableItemContainerManager>("DraggableItemContainerManager");
    registry.Add<CustomDraggableItemContainerManager>("CustomDraggableItemContainerManager");

    registry.Add<BaseItemController>("BaseItemController");
    // The tray scrolls through this controller, and its cells are also what requests and hints are
    // matched against.
    registry.Add<ScrollItemController>("ScrollItemController");
    registry.Add<DraggableScrollItemController>("DraggableScrollItemController");
    registry.Add<CustomDraggableScrollItemController>("CustomDraggableScrollItemController");
    registry.Add<ScrollTouchController>("ScrollTouchController");
    registry.Add<ScrollItemAssetManager>("ScrollItemAssetManager");
    registry.Add<ParallaxObject>("ParallaxObject");
    registry.Add<ParallaxBackground>("ParallaxBackground");

    // ItemManager is the base of TrayController, which passes its creation, start, destruction and
    // notices on to it first.
    registry.Add<ItemManager>("ItemManager");
    registry.Add<DraggableItemManager>("DraggableItemManager");
    registry.Add<DraggableScrollItemControllerModuleExample>("DraggableScrollItemControllerModuleExample");
    // TrayController marks its reference to this one as needed, so the two belong together in a
    // scene.
    registry.Add<TrayDataController>("TrayDataController");
    registry.Add<TrayController>("TrayController");
    registry.Add<CustomTrayController>("CustomTrayController");
    // This one comes from the developer folder, yet it is added like the others, with no build
    // switch around it.
    registry.Add<TrayDemonstration>("TrayDemonstration");
}
