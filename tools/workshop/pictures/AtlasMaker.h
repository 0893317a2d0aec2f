// Draws the sprites of an atlas, each once, and packs them into pages with their description (docs/workshop.md).
#pragma once

#include "tools/workshop/base/Store.h"
#include "tools/workshop/pictures/Picture.h"
#include "tools/workshop/pictures/PictureSources.h"
#include "tools/workshop/pictures/ZuvekSpriteAtlasBuildSettings.h"

namespace Workshop {

class AtlasMaker {
public:
    /** Where drawn pictures are kept, each by itself: a changed sprite leaves the others of its atlas alone. */
    explicit AtlasMaker(std::filesystem::path cache, ZuvekSpriteAtlasBuildSettings settings = {})
        : m_Cache(std::move(cache)), m_Settings(std::move(settings)) {}
    /** Throws SourceError with the file's name if it has a fault. */
    static ZuvekSpriteAtlasBuildSettings ReadSettings(const std::filesystem::path& file);

    /** Draws what is missing, all of it together, so that every core has work to the end. */
    std::vector<std::string> Draw(std::vector<const SpriteSource*> sprites) const;

    /** The sources must live until the products are made. */
    Product Describe(const AtlasSource& atlas) const;
    Product Describe(const TextureSource& texture) const;

    /** One picture at the larger scale, with its place in the box it was drawn for. */
    struct Drawn {
        Picture picture;
        int x = 0;
        int y = 0;
    };
    Drawn Load(const SpriteSource& sprite) const;
    /** Pixels of such a picture for one world unit. */
    static double DensityOf(const SpriteSource& sprite);
    /** Hash of all that decides about the picture's pixels. */
    static std::string KeyOf(const SpriteSource& sprite);

private:
    std::filesystem::path FileOf(const SpriteSource& sprite) const;
    void DrawSprite(const SpriteSource& sprite) const;
    Picture Compose(const SpriteSource& sprite, double scale) const;
    void Make(const AtlasSource& atlas, const std::filesystem::path& folder) const;

    std::filesystem::path m_Cache;
    ZuvekSpriteAtlasBuildSettings m_Settings;
};

} // namespace Workshop
