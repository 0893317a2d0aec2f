#include "engine/data/Describe.h"
#include "orders/gallery/BakingPhotoManager.h"
#include "orders/gallery/CustomFinalStepView.h"
#include "orders/gallery/GalleryBooth.h"
#include "orders/gallery/GalleryThumbnail.h"
#include "orders/gallery/GalleryTray.h"
#include "orders/gallery/GalleryView.h"
#include "orders/gallery/SheetPaper.h"
#include "orders/gallery/StickerAlbumView.h"
#include "orders/gallery/StickerStudioView.h"

void RegisterOrdersGallery() {
    Engine::ClassRegistry registry;
    registry.Add<BakingPhotoManager>("BakingPhotoManager");

    registry.Add<FinalRecipeStep>("FinalRecipeStep");
    registry.Add<CustomFinalRecipeStep>("CustomFinalRecipeStep");
    registry.Add<FinalStepView>("FinalStepView");
    registry.Add<CustomFinalStepView>("CustomFinalStepView");
    registry.Add<SheetPaper>("SheetPaper");

    registry.Add<GalleryBooth>("GalleryBooth");
    registry.Add<GalleryThumbnail>("GalleryThumbnail");
    registry.Add<GalleryView>("GalleryView");
    registry.Add<CustomGalleryView>("CustomGalleryView");
    registry.Add<GalleryTray>("GalleryTray");
    registry.Add<CustomGalleryTray>("CustomGalleryTray");
    registry.Add<GalleryItemButton>("GalleryItemButton");
    registry.Add<StickerStudioView>("StickerStudioView");
    registry.Add<StickerAlbumView>("StickerAlbumView");
}
