/*
 * Reads an atlas in the resolution chosen for the screen's scale and makes sprites from it by
 * name. Open turns a file path into a resource name, Read fills the pages and entries, and
 * MakeSprite looks them up.
 */
#include "engine/canvas/SpriteAtlas.h"

#include "engine/graphics/device/AtlasFile.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Screen.h"

namespace Engine {

const ResourceKind SpriteAtlas::Kind = {"sprite atlas", {".atlas"}, &SpriteAtlas::Read};

std::shared_ptr<SpriteAtlas> SpriteAtlas::Open(const std::string& file) {
    // Folder Assets and file Assets/UI/Tray.atlas give the name UI/Tray.
    for (const std::string& folder : Resources::GetFolders())
        if (file.starts_with(folder + '/'))
            return Resources::Load<SpriteAtlas>(file.substr(folder.size() + 1, file.rfind('.') - folder.size() - 1));
    return nullptr;
}

std::shared_ptr<Resource> SpriteAtlas::Read(const std::string& file) {
    const auto content = AtlasFile::Read(file);
    if (!content) return nullptr;
    const auto& resolution =
        content->resolutions[AtlasFile::ChooseResolution(content->resolutions, Screen::GetScale())];
    auto atlas = std::make_shared<SpriteAtlas>();
    // A page that fails to load keeps its empty place, so that the sprites' page numbers stay
    // right; the sprites on it are left out below.
    for (const std::string& page : resolution.pages)
        atlas->m_Pages.push_back(Resources::Load<Material>(page));
    for (const AtlasFile::Sprite& sprite : resolution.sprites)
        if (atlas->m_Pages[size_t(sprite.page)])
            atlas->m_Entries.push_back(
                {sprite.name, sprite.page, {sprite.onPage, sprite.inPicture, sprite.size, sprite.pivot}});
    return atlas;
}

std::shared_ptr<Sprite> SpriteAtlas::MakeSprite(std::string_view name) const {
    // Of two entries with one name, the first wins.
    for (const Entry& entry : m_Entries)
        if (entry.name == name) return std::make_shared<Sprite>(name, m_Pages[entry.page], entry.placement);
    return nullptr;
}

} // namespace Engine
