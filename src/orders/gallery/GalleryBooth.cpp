/*
 * Fills the frames with photos of the gallery's newest items, and moves them on to newer ones when
 * the frames' clips say so. m_Offset links the two stages: loading sets it to 1 or 0, the first
 * swap puts it back to 0, and SetThumbnail uses it to tell a frame's place from an item's.
 * StartNewThumbnailAnimation therefore comes after OnViewLoaded.
 */
#include "orders/gallery/GalleryBooth.h"

#include "engine/data/Describe.h"
#include "orders/gallery/GalleryItemManager.h"
#include "orders/gallery/GalleryThumbnail.h"
#include "orders/gallery/RecipeGallerySaver.h"
#include "recipes/run/RecipeManager.h"

void GalleryBooth::Describe(Engine::Class<GalleryBooth>& type) {
    type.Base<ViewComponent>().Field("lastRecipeThumbnails", &GalleryBooth::m_LastRecipeThumbnails).Needed();
}

// Once for each visit: the carousel switches the booth on and off in the midst of swipes, where no file is to be read.
void GalleryBooth::OnViewLoaded(const Parameters& parameters) {
    if (GalleryItemManager::Instance().CountItems() == 0) return;
    const Engine::Value* end = parameters.Find(RecipeManager::RECIPE_END_EVENT_KEY);
    const bool isDishFinished = end && *end == Engine::Value(RecipeManager::eEndEvents::FINISHED);
    m_Offset = isDishFinished && !RecipeGallerySaver::HasLostDish() ? 1 : 0;
    for (int i = 0; i < int(m_LastRecipeThumbnails.size()); ++i)
        SetThumbnail(i + m_Offset);
}

// With three frames, one item and an offset of 1, the calls ask for 1, 2 and 3. None of these
// exists, so frames 1 and 2 are switched off, while frame 0 stays active without a photo. It must,
// since only active frames pop.
void GalleryBooth::SetThumbnail(int thumbnailIndex) {
    const GalleryItemManager& gallery = GalleryItemManager::Instance();
    if (GalleryItemData* item = gallery.GetGalleryItem(gallery.CountItems() - 1 - thumbnailIndex)) {
        m_LastRecipeThumbnails[size_t(thumbnailIndex - m_Offset)]->Show(item->LoadThumbnail());
        item->CleanThumbnail(); // the frame holds it, for as long as the fair is shown
    } else if (thumbnailIndex < int(m_LastRecipeThumbnails.size())) {
        m_LastRecipeThumbnails[size_t(thumbnailIndex)]->GetObject().SetActive(false);
    }
}

void GalleryBooth::StartNewThumbnailAnimation(Engine::Callback<> onThumbnailAnimationComplete) {
    if (onThumbnailAnimationComplete) m_OnAllThumbnailAnimationsComplete = std::move(onThumbnailAnimationComplete);
    for (int i = 0; i < int(m_LastRecipeThumbnails.size()); ++i)
        if (GalleryThumbnail& frame = *m_LastRecipeThumbnails[size_t(i)]; frame.GetObject().IsActive())
            frame.Pop(i, {this, &GalleryBooth::SetThumnailAfterAnimation},
                      {this, &GalleryBooth::OnThumbnailAnimationComplete});
}

void GalleryBooth::SetThumnailAfterAnimation(int index) {
    m_Offset = 0;
    SetThumbnail(index);
}

// Each frame that pops ends here. The first takes the callback with it, so that it runs once.
void GalleryBooth::OnThumbnailAnimationComplete() {
    std::exchange(m_OnAllThumbnailAnimationsComplete, nullptr)();
}
