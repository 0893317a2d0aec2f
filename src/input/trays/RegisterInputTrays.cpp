/*
 * Adds the tray classes to the class registry, each under a string spelled like its type. The
 * compiler checks the type but not the string, so a slip in a name still builds. Many of these
 * names also stand in RegisterTrays, so a renamed class has to be changed in both.
 */
#include "engine/data/Describe.h"
#include "input/trays/CustomGalleryScrollData.h"
#include "input/trays/CustomTrayController.h"
#include "input/trays/GalleryScrollData.h"
#include "input/trays/IcingScrollDataItem.h"
#include "input/trays/InGameScrollData.h"
#include "input/trays/KabobScrollData.h"
#include "input/trays/LockedScrollData.h"
#include "input/trays/NearestEntry.h"
#include "input/trays/SpecialOrderScrollData.h"
#include "input/trays/SprinklesDataItem.h"
#include "input/trays/TrayController.h"
#include "input/trays/TrayDataController.h"
#include "input/trays/TraySlots.h"
#include "input/trays/WishHint.h"

void RegisterInputTrays() {
    Engine::ClassRegistry registry;
    registry.Add<InGameScrollData>("InGameScrollData");
    registry.Add<LockedScrollData>("LockedScrollData");
    registry.Add<KabobScrollData>("KabobScrollData");
    registry.Add<SpecialOrderScrollData>("SpecialOrderScrollData");
    registry.Add<GalleryScrollData>("GalleryScrollData");
    registry.Add<CustomGalleryScrollData>("CustomGalleryScrollData");
    // These two build on entry classes that this function does not add; their inherited fields
    // come in through Base in their own Describe.
    registry.Add<IcingScrollDataItem>("IcingScrollDataItem");
    registry.Add<SprinklesDataItem>("SprinklesDataItem");
    // The cell is one entry of the gallery's list, and the cell item is a single photo within it.
    registry.Add<GalleryScrollDataCell>("GalleryScrollDataCell");
    registry.Add<GalleryScrollDataCellItem>("GalleryScrollDataCellItem");
    registry.Add<CustomGalleryScrollDataCellItem>("CustomGalleryScrollDataCellItem");
    registry.Add<TrayDataController>("TrayDataController");
    registry.Add<TraySlots>("TraySlots");
    // It declares no Describe of its own: its wanted place comes from where it stands when
    // created, not from data.
    registry.Add<NearestEntry>("NearestEntry");
    registry.Add<WishHint>("WishHint");
    registry.Add<TrayController>("TrayController");
    registry.Add<CustomTrayController>("CustomTrayController");
}
