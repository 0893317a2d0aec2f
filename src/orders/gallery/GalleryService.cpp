/*
 * Passes each call on to the class that does the work: the item manager for the items, the saver
 * for a finished dish, the photo manager for pictures. It holds no state of its own, and one
 * object is registered under both interfaces.
 */
#include "orders/gallery/GalleryService.h"

#include "core/singletons/CoreServices.h"
#include "orders/gallery/BakingPhotoManager.h"
#include "orders/gallery/GalleryItemManager.h"
#include "orders/gallery/RecipeGallerySaver.h"
#include "shell/flow/View.h"

void GalleryService::Offer() {
    const auto service = std::make_shared<GalleryService>();
    CoreServices::Set<IGallery>(service);
    CoreServices::Set<IRecipeGallery>(service);
}

int GalleryService::CountItems() const {
    return GalleryItemManager::Instance().CountItems();
}

IGalleryItem* GalleryService::GetItem(int index) const {
    return GalleryItemManager::Instance().GetGalleryItem(index);
}

void GalleryService::SaveToGallery(View& view, Engine::Callback<> onSaved) {
    RecipeGallerySaver::SaveToGallery(view, std::move(onSaved));
}

bool GalleryService::HasLostDish() const {
    return RecipeGallerySaver::HasLostDish();
}

void GalleryService::TakeRecipePhoto() {
    BakingPhotoManager::Instance().TakeRecipePhoto();
}

void GalleryService::TakeDessertPhoto(View& view) {
    view.StartRoutine(BakingPhotoManager::Instance().TakeDessertPhoto());
}

// A finished picture is handed out once: the flag is cleared on the way, so the next call gives
// false until it is set again. On false, photo is left as it was.
bool GalleryService::CollectDessertPhoto(std::shared_ptr<Engine::Texture>& photo) {
    BakingPhotoManager& photos = BakingPhotoManager::Instance();
    if (!photos.DoneTakingPicture()) return false;
    photos.SetDoneTakingPicture(false);
    photo = photos.DessertPhoto();
    return true;
}
