#include "engine/canvas/SpriteAtlas.h"

#include "engine/base/Log.h"
#include "engine/graphics/Material.h"

#include <pugixml.hpp>

#include <sstream>

namespace Engine {

namespace {

Vector2 ReadPair(const pugi::xml_node& node, const char* name) {
    std::istringstream text(node.attribute(name).value());
    text.imbue(std::locale::classic());
    Vector2 pair;
    text >> pair.x >> pair.y;
    return pair;
}

// A file's path below the content folders, without its extension.
std::string PathOf(const std::string& file) {
    for (const std::string& folder : Resources::GetFolders())
        if (file.starts_with(folder + '/')) return file.substr(folder.size() + 1, file.rfind('.') - folder.size() - 1);
    return {};
}

} // namespace

const ResourceKind SpriteAtlas::Kind = {"sprite atlas", {".atlas"}, &SpriteAtlas::Read};

std::shared_ptr<SpriteAtlas> SpriteAtlas::Open(const std::string& file) {
    return Resources::Load<SpriteAtlas>(PathOf(file));
}

std::shared_ptr<Resource> SpriteAtlas::Read(const std::string& file) {
    pugi::xml_document document;
    const pugi::xml_parse_result result = document.load_file(file.c_str());
    // The first resolution is the finest one.
    const pugi::xml_node resolution = document.child("atlas").child("resolution");
    const float scale = resolution.attribute("scale").as_float();
    if (!result || scale <= 0.0f) {
        Log::Error("{0}: {1}.", file, result ? "it holds no resolution with a scale" : result.description());
        return nullptr;
    }
    auto atlas = std::make_shared<SpriteAtlas>();
    std::vector<Vector2> pageSizes;
    const std::string path = PathOf(file), folder = path.substr(0, path.rfind('/') + 1);
    for (const pugi::xml_node page : resolution.children("page")) {
        const std::string image = page.attribute("image").value();
        atlas->m_Pages.push_back(Resources::Load<Material>(folder + image.substr(0, image.rfind('.'))));
        pageSizes.emplace_back(page.attribute("width").as_float(), page.attribute("height").as_float());
    }
    for (const pugi::xml_node sprite : resolution.children("sprite")) {
        const int page = sprite.attribute("page").as_int(-1);
        const Vector2 original = ReadPair(sprite, "original"), offset = ReadPair(sprite, "offset");
        const std::string name = sprite.attribute("name").value();
        if (page < 0 || page >= int(pageSizes.size()) || !atlas->m_Pages[page] || original.x <= 0 || original.y <= 0) {
            Log::Error("{0}: the sprite '{1}' has no size or stands on no page.", file, name);
            continue;
        }
        // The file counts from the upper left corner.
        const Vector2 pageSize = pageSizes[page], pivot = ReadPair(sprite, "pivot");
        auto fromBelow = [&](Vector2 corner, Vector2 size, Vector2 whole) -> Rect {
            return {corner.x / whole.x, 1.0f - (corner.y + size.y) / whole.y, size.x / whole.x, size.y / whole.y};
        };
        const Vector2 size{sprite.attribute("width").as_float(), sprite.attribute("height").as_float()};
        const Vector2 corner{sprite.attribute("x").as_float(), sprite.attribute("y").as_float()};
        atlas->m_Entries.push_back({name,
                                    page,
                                    {fromBelow(corner, size, pageSize),
                                     fromBelow(offset, size, original),
                                     original / scale,
                                     {pivot.x / original.x, 1.0f - pivot.y / original.y}}});
    }
    return atlas;
}

std::shared_ptr<Sprite> SpriteAtlas::MakeSprite(std::string_view name) const {
    for (const Entry& entry : m_Entries)
        if (entry.name == name) return std::make_shared<Sprite>(name, m_Pages[entry.page], entry.placement);
    return nullptr;
}

} // namespace Engine
