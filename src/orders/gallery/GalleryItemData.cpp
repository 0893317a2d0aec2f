#include "orders/gallery/GalleryItemData.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/graphics/device/ImageLoading.h"
#include "engine/graphics/device/Texture.h"
#include "engine/platform/Files.h"
#include "graphics/effects/ImageManager.h"

using namespace Engine;

std::string GalleryItemData::GetGalleryPath() {
    return Folders::Persistent() + "/Gallery";
}

std::string GalleryItemData::GetPath(const char* pattern, int itemIndex) {
    return GetGalleryPath() + "/" + Text::Format(pattern, itemIndex);
}

std::optional<int> GalleryItemData::ReadItemIndex(std::string_view fileName) {
    constexpr size_t MostDigits = 6; // so that the next number is always one, too
    const size_t first = fileName.find('_') + 1, digits = fileName.find('.') - first;
    const auto index = digits <= MostDigits ? Text::ToInt(fileName.substr(first, digits)) : std::nullopt;
    return index && *index >= 0 && Text::Format(THUMBNAIL_FILE_PATH, *index) == fileName ? index : std::nullopt;
}

bool GalleryItemData::Exist() const {
    return Files::Exists(GetPath(THUMBNAIL_FILE_PATH, m_ItemIndex));
}

std::shared_ptr<Texture> GalleryItemData::LoadThumbnail() {
    constexpr int MostHeight = 400; // sharp in the largest frame, and a quarter of the photo's memory
    if (!m_Thumbnail) m_Thumbnail = LoadPicture(MostHeight);
    return m_Thumbnail;
}

std::shared_ptr<Texture> GalleryItemData::LoadPhoto() const {
    return LoadPicture(ImageLoading::AnyHeight);
}

// Decoded in the background: the gallery asks for twenty at once, and shows only the first ones.
std::shared_ptr<Texture> GalleryItemData::LoadPicture(int mostHeight) const {
    const std::string path = GetPath(THUMBNAIL_FILE_PATH, m_ItemIndex);
    std::string error;
    auto loading = ImageLoading::Start(path, error, mostHeight);
    if (!loading) {
        Log::Error("{0}: {1}.", path, error);
        return nullptr;
    }
    const auto picture = std::make_shared<Texture>(std::move(loading));
    picture->SetFilter(TextureFilter::Mipmaps); // some frames are far smaller
    return picture;
}

const CompletedRecipeData& GalleryItemData::RecipeData() const {
    if (!m_RecipeData) m_RecipeData.emplace(GetPath(RECIPE_FILE_PATH, m_ItemIndex));
    return *m_RecipeData;
}

bool GalleryItemData::Save(const Texture& thumbnail, const CompletedRecipeData* recipe) {
    const std::string sheet = GetPath(RECIPE_FILE_PATH, m_ItemIndex);
    // A save that was cut short may have left a sheet with this number.
    if (!(recipe ? recipe->Save(sheet) : Files::Delete(sheet))) return false;
    if (ImageManager::SaveTextureToDisk(GetGalleryPath(), Text::Format(THUMBNAIL_FILE_PATH, m_ItemIndex), thumbnail) ||
        Exist())
        return true;
    Files::Delete(sheet);
    return false;
}

// Cut short between its two moves, it is finished by the same call at the next start.
bool GalleryItemData::RenameItem(int newItemIndex) {
    if (newItemIndex == m_ItemIndex) return true;
    const std::string oldSheet = GetPath(RECIPE_FILE_PATH, m_ItemIndex);
    const std::string newSheet = GetPath(RECIPE_FILE_PATH, newItemIndex);
    const bool hasSheet = Files::Exists(oldSheet);
    if (hasSheet && !Files::Rename(oldSheet, newSheet)) return false;
    if (!Files::Rename(GetPath(THUMBNAIL_FILE_PATH, m_ItemIndex), GetPath(THUMBNAIL_FILE_PATH, newItemIndex))) {
        if (hasSheet) Files::Rename(newSheet, oldSheet);
        return false;
    }
    m_ItemIndex = newItemIndex;
    return true;
}

bool GalleryItemData::DeleteItem() {
    if (!Files::Delete(GetPath(THUMBNAIL_FILE_PATH, m_ItemIndex)) && Exist()) return false;
    Files::Delete(GetPath(RECIPE_FILE_PATH, m_ItemIndex));
    return true;
}
