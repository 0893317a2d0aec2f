/*
 * Reads an atlas file into records that sprites look up by id and resolution. Read first gathers
 * the names of all resolutions, so that an id means the same picture in each, and then fills one
 * list of records for each scale. Lookups go from name to id to record and end at an empty record
 * if something is missing. When the screen changes, the atlas works out its resolution again and
 * refreshes its sprites if that differs.
 */
#include "graphics/sprites/ZuvekSpriteAtlasData.h"

#include "engine/graphics/device/AtlasFile.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Screen.h"
#include "engine/scene/World.h"
#include "graphics/sprites/ZuvekSprite.h"

#include <algorithm>

const Engine::ResourceKind ZuvekSpriteAtlasData::Kind = {
    "atlas", {".atlas"}, [](const std::string& file) -> std::shared_ptr<Engine::Resource> { return Read(file); }};

// Private, so that atlases come from Read alone. It registers its own address, so an atlas has to
// stay where it was made.
ZuvekSpriteAtlasData::ZuvekSpriteAtlasData() {
    Engine::Screen::Changed().Add(this, &ZuvekSpriteAtlasData::OnScreenChanged);
}

std::shared_ptr<ZuvekSpriteAtlasData> ZuvekSpriteAtlasData::Read(const std::string& file) {
    auto content = Engine::AtlasFile::Read(file);
    if (!content) return nullptr;
    std::shared_ptr<ZuvekSpriteAtlasData> atlas(new ZuvekSpriteAtlasData);
    atlas->m_AtlasName = content->name;
    // Ids follow the first appearance: with a and b in one resolution and b and c in the next, a
    // is 0, b is 1 and c is 2.
    for (const auto& resolution : content->resolutions)
        for (const auto& sprite : resolution.sprites)
            if (std::find(atlas->m_Sprites.begin(), atlas->m_Sprites.end(), sprite.name) == atlas->m_Sprites.end())
                atlas->m_Sprites.push_back(sprite.name);
    // The keys of m_Ids are views of the strings in m_Sprites, so that list mustn't grow or change
    // from here on.
    for (size_t i = 0; i < atlas->m_Sprites.size(); ++i) // the names no longer move
        atlas->m_Ids[atlas->m_Sprites[i]] = int(i);

    for (auto& resolution : content->resolutions) {
        // Found out once: sprites choose anew with every picture of an animation, and mustn't look for files then.
        for (std::string& page : resolution.pages)
            if (!Engine::Resources::Exists<Engine::Material>(page)) page.clear();
        AtlasDataResolution& made = atlas->m_Resolutions.emplace_back(resolution.scale);
        // One record for each id, also for pictures that this resolution lacks; those stay empty,
        // and ChooseResolution passes over them.
        made.m_SpriteDataList.resize(atlas->m_Sprites.size());
        atlas->m_Materials.insert(atlas->m_Materials.end(), resolution.pages.begin(), resolution.pages.end());
        for (auto& sprite : resolution.sprites)
            made.m_SpriteDataList[size_t(atlas->FindSprite(sprite.name))] = {
                sprite.name, std::move(sprite.vertices), std::move(sprite.coordinates), std::move(sprite.triangles),
                resolution.pages[size_t(sprite.page)]};
    }
    atlas->GetCurrentResolutionIndex(); // known from now on, so that a change is noticed
    return atlas;
}

int ZuvekSpriteAtlasData::FindSprite(std::string_view name) const {
    auto found = m_Ids.find(name);
    return found == m_Ids.end() ? -1 : found->second;
}

bool ZuvekSpriteAtlasData::HasMaterial(std::string_view path) const {
    // Missing pages stand in the list as empty paths, which mustn't match a material without a
    // path.
    return !path.empty() && std::find(m_Materials.begin(), m_Materials.end(), path) != m_Materials.end();
}

int ZuvekSpriteAtlasData::GetCurrentResolutionIndex() const {
    if (m_CurrentResolutionIndex >= 0) return m_CurrentResolutionIndex;
    const float screenScale = ZuvekSprite::GetScreenScale();
    int best = int(m_Resolutions.size()) - 1;
    // Relies on the order from largest to smallest. With scales 4, 2 and 1, a screen of 3 gets
    // index 1 and one of 0.5 keeps the default, index 2.
    for (int i = best; i >= 0 && screenScale >= m_Resolutions[i].GetScale(); --i)
        best = i;
    return m_CurrentResolutionIndex = best;
}

const SpriteData& ZuvekSpriteAtlasData::GetSpriteDataByIndex(int index) const {
    return GetSpriteDataByIndex(int(m_Resolutions.size()) - 1, index);
}

const SpriteData& ZuvekSpriteAtlasData::GetSpriteDataByIndex(int resolution, int index) const {
    // Static, so that the returned reference stays valid after the call.
    static const SpriteData none;
    if (resolution < 0 || resolution >= int(m_Resolutions.size())) return none;
    const auto& list = m_Resolutions[resolution].GetSpriteDataList();
    return index >= 0 && index < int(list.size()) ? list[index] : none;
}

const SpriteData& ZuvekSpriteAtlasData::GetCurrentResolutionSpriteDataByIndex(int index) const {
    return GetSpriteDataByIndex(GetCurrentResolutionIndex(), index);
}

void ZuvekSpriteAtlasData::OnScreenChanged() {
    const int before = m_CurrentResolutionIndex;
    // Forgotten first, or GetCurrentResolutionIndex would only return the old value.
    m_CurrentResolutionIndex = -1;
    // With scales 2 and 1, a change from 2 to 3 stays at index 0 and rebuilds nothing.
    if (before < 0 || GetCurrentResolutionIndex() == before) return;
    for (ZuvekSprite* sprite : Engine::Scenes::FindAll<ZuvekSprite>())
        if (sprite->GetAtlasData().get() == this) sprite->Refresh(false);
}
