// What one atlas is built with, and what came of it: its resolutions and their pages. Made anew for each atlas.
#pragma once

#include "tools/workshop/pictures/ZuvekSpriteAtlasBuildSettings.h"

#include <compare>
#include <vector>

namespace Workshop {

class AssetResolution {
public:
    static constexpr int DEFAULT_TEXTURE_MAXIMUM_SIZE = 1024;

    /** Pixels for one world unit. */
    float Scale() const { return m_Scale; }
    void SetScale(float scale) { m_Scale = scale > 0 ? scale : m_Scale; }
    /** The larger one comes first. */
    std::partial_ordering operator<=>(const AssetResolution& other) const { return other.m_Scale <=> m_Scale; }
    bool operator==(const AssetResolution& other) const { return m_Scale == other.m_Scale; }
    std::string ToString() const; ///< "@2x"

    int MaxAtlasSize = DEFAULT_TEXTURE_MAXIMUM_SIZE; ///< the longest side of a page

private:
    float m_Scale = 1;
};

/** One page. */
struct AtlasBuilderResolutionAtlas {
    std::string ToString() const; ///< "512 x 256, 12.50% of wastage"

    float Wastage = 0; ///< percent of it that no picture takes
    int Width = 0, Height = 0;
};

struct AtlasBuilderResolution : AssetResolution {
    std::vector<AtlasBuilderResolutionAtlas> Atlases;
};

struct ZuvekSpriteAtlasBuilder {
    /** One line for each page. */
    std::string ToString() const;

    ZuvekSpriteAtlasBuildSettings Settings;
    std::vector<AtlasBuilderResolution> Resolutions;
};

/** Below 0 if the first name comes first: leaf2 before leaf10, and otherwise as in a dictionary. */
int NaturalSort(const std::string& first, const std::string& second);

} // namespace Workshop
