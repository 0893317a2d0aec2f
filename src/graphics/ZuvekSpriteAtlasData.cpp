/*
 * Reads a sprite atlas from XML and answers which mesh and material a sprite has at the resolution
 * that suits the screen. Read gives each sprite name one id across all resolutions, so an id from
 * FindSprite works with any of them. The resolution is chosen when first asked for and then kept.
 * A screen change drops that choice, and if the new one differs, the sprites that use this atlas
 * are refreshed.
 */
#include "graphics/ZuvekSpriteAtlasData.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/graphics/Screen.h"
#include "engine/platform/Xml.h"
#include "engine/scene/World.h"
#include "graphics/ZuvekSprite.h"

#include <algorithm>
#include <filesystem>

namespace Text = Engine::Text;
using Engine::Vector2;
using Engine::Vector3;

namespace {

// Words that aren't numbers are left out, which shortens the list: "1 2 x 4" gives three numbers,
// and Read refuses an odd count of coordinates.
std::vector<float> ReadNumbers(std::string_view text) {
    std::vector<float> numbers;
    for (std::string_view word : Text::Split(text, ' '))
        if (auto number = Text::ToFloat(word)) numbers.push_back(*number);
    return numbers;
}

float ReadNumber(const Engine::XmlElement& element, const char* attribute, float otherwise) {
    return Text::ToFloat(element.Attribute(attribute, "")).value_or(otherwise);
}

} // namespace

const Engine::ResourceKind ZuvekSpriteAtlasData::Kind = {
    "atlas", {".atlas"}, [](const std::string& file) -> std::shared_ptr<Engine::Resource> { return Read(file); }};

ZuvekSpriteAtlasData::ZuvekSpriteAtlasData() {
    Engine::Screen::Changed().Add(this, &ZuvekSpriteAtlasData::OnScreenChanged);
}

std::shared_ptr<ZuvekSpriteAtlasData> ZuvekSpriteAtlasData::Read(const std::string& file) {
    auto text = Engine::Resources::ReadFile(file);
    auto document = text ? Engine::XmlDocument::Parse(std::move(*text), file) : nullptr;
    // A file that can't be read or parsed gives null, as do the mesh errors further down: an atlas
    // is loaded whole or not at all.
    if (!document) return nullptr;
    // Pages are named in the content's own paths, which begin behind its folder.
    std::string folder = std::filesystem::path(file).parent_path().string();
    // With the root "content", the folder "content/ui" becomes "ui", and the page "a.png" is
    // listed as "ui/a".
    for (const std::string& root : Engine::Resources::GetFolders())
        if (folder.starts_with(root + '/')) folder.erase(0, root.size() + 1);

    std::shared_ptr<ZuvekSpriteAtlasData> atlas(new ZuvekSpriteAtlasData);
    const Engine::XmlElement top = document->Root();
    atlas->m_AtlasName = top.Attribute("name", "");
    for (const Engine::XmlElement& resolution : top.Children("resolution")) {
        AtlasDataResolution& made = atlas->m_Resolutions.emplace_back(ReadNumber(resolution, "scale", 1.0f));
        // Pages are counted from 0 in each resolution, but the materials share one list. After a
        // resolution with two pages, page 1 of the next is material 2 + 1 = 3.
        const size_t firstPage = atlas->m_Materials.size();
        std::vector<Vector2> sizes;
        for (const Engine::XmlElement& page : resolution.Children("page")) {
            const std::string image = page.Attribute("image", "");
            atlas->m_Materials.push_back(folder + '/' + image.substr(0, image.rfind('.')));
            sizes.push_back({ReadNumber(page, "width", 1.0f), ReadNumber(page, "height", 1.0f)});
        }
        for (const Engine::XmlElement& sprite : resolution.Children("sprite")) {
            SpriteData data;
            data.name = sprite.Attribute("name", "");
            const auto page = size_t(ReadNumber(sprite, "page", 0.0f));
            const auto vertices = ReadNumbers(sprite.Attribute("vertices", ""));
            const auto texels = ReadNumbers(sprite.Attribute("texels", ""));
            // Both lists hold x and y in turn, so they must be equally long and even; the loop
            // below relies on it.
            if (page >= sizes.size() || vertices.size() != texels.size() || vertices.size() % 2 != 0) {
                Engine::Log::Error("{0}: the sprite '{1}' doesn't fit its page or its own mesh.", file, data.name);
                return nullptr;
            }
            for (size_t i = 0; i < vertices.size(); i += 2) {
                data.vertices.push_back({vertices[i], vertices[i + 1]});
                // Texels become fractions of the page, with y turned round: 64 on a page 256 high
                // gives 1 - 0.25 = 0.75.
                data.uvs.push_back({texels[i] / sizes[page].x, 1.0f - texels[i + 1] / sizes[page].y});
            }
            for (float index : ReadNumbers(sprite.Attribute("triangles", ""))) {
                // The sign is tested first, as a negative number can't be turned into size_t.
                if (index < 0.0f || size_t(index) >= data.vertices.size()) {
                    Engine::Log::Error("{0}: the sprite '{1}' has a triangle without its corners.", file, data.name);
                    return nullptr;
                }
                data.indices.push_back(uint32_t(index));
            }
            data.material = atlas->m_Materials[firstPage + page];

            // A name already known from another resolution keeps its id; a new one gets the next
            // free number.
            int id = atlas->FindSprite(data.name);
            if (id < 0) {
                id = atlas->GetSpriteCount();
                atlas->m_Sprites.push_back(data.name);
                atlas->m_Ids.clear(); // the names may have moved
                for (int i = 0; i <= id; ++i)
                    atlas->m_Ids[atlas->m_Sprites[i]] = i;
            }
            // The list only grows: id 4 makes a list of three into five, and the gap at 3 stays an
            // empty sprite until it is filled, if ever. A name that comes twice in one resolution
            // keeps its later data.
            made.m_SpriteDataList.resize(std::max<size_t>(made.m_SpriteDataList.size(), size_t(id) + 1));
            made.m_SpriteDataList[id] = std::move(data);
        }
    }
    return atlas;
}

// The -1 for an unknown name may be passed on to GetSpriteDataByIndex, which answers with an empty
// sprite.
int ZuvekSpriteAtlasData::FindSprite(std::string_view name) const {
    auto found = m_Ids.find(name);
    return found == m_Ids.end() ? -1 : found->second;
}

bool ZuvekSpriteAtlasData::HasMaterial(std::string_view path) const {
    return std::find(m_Materials.begin(), m_Materials.end(), path) != m_Materials.end();
}

int ZuvekSpriteAtlasData::GetCurrentResolutionIndex() const {
    if (m_CurrentResolutionIndex >= 0) return m_CurrentResolutionIndex;
    const float screenScale = ZuvekSprite::GetScreenScale();
    int best = int(m_Resolutions.size()) - 1;
    // This expects the largest scale first. With 2, 1 and 0.5 on a screen of 1.5 it goes from the
    // last to index 1 and stops at 2. A screen below all scales gets the last; without resolutions
    // the result is -1.
    for (int i = best; i >= 0 && screenScale >= m_Resolutions[i].GetScale(); --i)
        best = i;
    return m_CurrentResolutionIndex = best;
}

const SpriteData& ZuvekSpriteAtlasData::GetSpriteDataByIndex(int index) const {
    return GetSpriteDataByIndex(int(m_Resolutions.size()) - 1, index);
}

const SpriteData& ZuvekSpriteAtlasData::GetSpriteDataByIndex(int resolution, int index) const {
    // Static, so the reference stays valid after the return.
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
    m_CurrentResolutionIndex = -1;
    // If no resolution had been chosen yet, there is nothing to renew, and the choice waits for
    // the next request.
    if (before < 0 || GetCurrentResolutionIndex() == before) return;
    for (ZuvekSprite* sprite : Engine::Scenes::FindAll<ZuvekSprite>())
        if (sprite->GetAtlasData().get() == this) sprite->Refresh(false);
}
