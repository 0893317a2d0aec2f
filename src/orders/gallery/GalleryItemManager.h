#pragma once
// The player's last twenty creations, the oldest first, as they lie in the gallery's folder. Made when it is first
// asked for. Wherever a change of the files is cut short, the next start finds every earlier creation.

#include "core/singletons/Singleton.h"
#include "engine/base/Value.h"
#include "orders/gallery/GalleryItemData.h"

class GalleryItemManager : public Singleton<GalleryItemManager> {
public:
    static constexpr int OVERRIDE_DEFAULT_NB_ITEMS = 20;
    using Items = std::vector<std::unique_ptr<GalleryItemData>>;

    void Initialize() override { Load(); }

    const Items& GalleryItems() const { return m_GalleryItemsData; }
    int CountItems() const { return int(m_GalleryItemsData.size()); }
    GalleryItemData* GetGalleryItem(int itemIndex) const; // none outside
    static int GetNbTotalItems() { return OVERRIDE_DEFAULT_NB_ITEMS; }

    // The sheet stands among the parameters, under GalleryItemData::RECIPE_KEY. In a full gallery the oldest makes
    // room. False, with a line in the log, if the disk refuses: the gallery is then as it was.
    bool AddToGallery(const Engine::Texture& thumbnail, const Engine::Table& parameters);
    bool RemoveFromGallery(int itemIndex);
    void ResetGallery();
    // Lets go of the photos in memory.
    void CleanGallery();

private:
    void Load();
    void RemoveSurplus();
    // Gives every item the number of its place, as far as the disk allows.
    void ReorderItems();

    Items m_GalleryItemsData;
};
