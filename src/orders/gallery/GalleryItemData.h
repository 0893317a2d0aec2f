#pragma once
// One creation in the gallery: its photo and its recipe sheet, two files that bear its number. Owned by the
// GalleryItemManager. It exists as long as its photo does, so the photo is always written last and moved last.

#include "engine/base/Object.h"
#include "input/trays/IGallery.h"
#include "orders/gallery/CompletedRecipeData.h"

#include <optional>

class GalleryItemData : public Engine::Object, public IGalleryItem {
public:
    static constexpr const char* THUMBNAIL_FILE_PATH = "Thumbnail_{0}.png";
    static constexpr const char* RECIPE_FILE_PATH = "Recipe_{0}.rcp";
    static constexpr const char* RECIPE_KEY = "RECIPE";

    static std::string GetGalleryPath();
    // The number of the item whose photo has this name; none for any other file.
    static std::optional<int> ReadItemIndex(std::string_view fileName);

    explicit GalleryItemData(int itemIndex) : m_ItemIndex(itemIndex) {} // touches no file

    int ItemIndex() const { return m_ItemIndex; }
    bool Exist() const;

    // The photo: small for a frame, and kept; whole for the sheet. None if its file is broken.
    std::shared_ptr<Engine::Texture> LoadThumbnail() override;
    std::shared_ptr<Engine::Texture> LoadPhoto() const;
    // Read when it is first asked for.
    const CompletedRecipeData& RecipeData() const;
    std::string GetSpecialOrderFriend() const override { return RecipeData().SpecialOrderFriend(); }
    void CleanThumbnail() { m_Thumbnail = nullptr; }

    // --- For the manager. False, with a line in the log, if the disk refuses: the item is then as it was.

    [[nodiscard]] bool Save(const Engine::Texture& thumbnail, const CompletedRecipeData* recipe);
    [[nodiscard]] bool RenameItem(int newItemIndex); // it lasts once the folder is flushed
    [[nodiscard]] bool DeleteItem();

private:
    static std::string GetPath(const char* pattern, int itemIndex);
    std::shared_ptr<Engine::Texture> LoadPicture(int mostHeight) const;

    int m_ItemIndex;
    std::shared_ptr<Engine::Texture> m_Thumbnail;
    mutable std::optional<CompletedRecipeData> m_RecipeData;
};
