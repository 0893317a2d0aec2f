#pragma once
// An atlas as canvas images need it: where its sprites stand on which page. Shared through the resource cache.

#include "engine/canvas/Sprite.h"

#include <vector>

namespace Engine {

class SpriteAtlas final : public Resource {
public:
    static const ResourceKind Kind;
    // By its file; none, with an error in the log, if it can't be used.
    static std::shared_ptr<SpriteAtlas> Open(const std::string& file);

    // None if there is no sprite of this name.
    std::shared_ptr<Sprite> MakeSprite(std::string_view name) const;

private:
    static std::shared_ptr<Resource> Read(const std::string& file);

    struct Entry {
        std::string name;
        int page;
        Sprite::Placement placement;
    };
    std::vector<std::shared_ptr<Material>> m_Pages;
    std::vector<Entry> m_Entries;
};

} // namespace Engine
