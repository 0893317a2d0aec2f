#pragma once
// What a tap on a photo in the gallery's tray does. Placed in the gallery's scene, with the tray among its subjects.

#include "engine/base/Callback.h"
#include "gameui/buttons/UIButton.h"
#include "input/scrolling/ItemManager.h"

class GalleryItemData;
class GalleryScrollDataCellItem;

// Lies over one photo.
class GalleryItemButton : public UIButton {
public:
    static void Describe(Engine::Class<GalleryItemButton>& type);
    GalleryScrollDataCellItem* GetCellItem() const { return m_CellItem.Get(); }

private:
    Engine::Ref<GalleryScrollDataCellItem> m_CellItem;
};

class GalleryTray : public ItemManager {
public:
    static void Describe(Engine::Class<GalleryTray>& type);

    Engine::Callback<GalleryItemData&> m_OnGalleryItemTapAction;

protected:
    void OnButtonFire(UIButton& button) override;
    virtual void OnGalleryItemTap(GalleryItemData& galleryItem) { m_OnGalleryItemTapAction(galleryItem); }
};

// Opens the photo's recipe sheet.
class CustomGalleryTray : public GalleryTray {
public:
    static constexpr const char* GO_TO_KID_RECIPE = "GO_TO_KID_GALLERY_RECIPE_SHEET";
    static constexpr const char* GO_TO_RECIPE = "GO_TO_GALLERY_RECIPE_SHEET";
    static constexpr const char* FROM_GALLERY = "GALLERY";
    static void Describe(Engine::Class<CustomGalleryTray>& type);

    // The photo whose sheet was shown last; the gallery comes back to it.
    static GalleryItemData* GetLastOpened();

protected:
    void OnGalleryItemTap(GalleryItemData& galleryItem) override;
};
