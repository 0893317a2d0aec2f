// The resolutions that an atlas is built in, with the pages that came of each. They belong to the atlas's builder.
#pragma once

#include <cmath>
#include <string>
#include <vector>

namespace Workshop {

class AssetResolution {
public:
    static constexpr int DEFAULT_TEXTURE_MAXIMUM_SIZE = 1024;
    static constexpr int DEFAULT_DICING_SIZE = 64;

    /** Pixels for one world unit; what isn't above 0 changes nothing. */
    float Scale() const { return m_Scale; }
    void SetScale(float scale) { m_Scale = scale > 0 ? scale : m_Scale; }
    /** The longest side of a page. */
    int MaxAtlasSize() const { return m_MaxAtlasSize; }
    void SetMaxAtlasSize(int size) { m_MaxAtlasSize = size; }
    /** The side of the tiles that pictures are cut into; what isn't above 1 changes nothing. */
    int DicingSize() const { return m_DicingSize; }
    void SetDicingSize(int size) { m_DicingSize = size > 1 ? size : m_DicingSize; }
    bool IsEnabled() const { return m_IsEnabled; }
    void SetIsEnabled(bool isEnabled) { m_IsEnabled = isEnabled; }

    /** Below 0 if this one comes first, as the larger one does. */
    int CompareTo(const AssetResolution& other) const { return (m_Scale < other.m_Scale) - (m_Scale > other.m_Scale); }
    bool operator==(const AssetResolution& other) const { return m_Scale == other.m_Scale; }
    std::string ToString() const; ///< "@2x"

private:
    float m_Scale = 1;
    int m_MaxAtlasSize = DEFAULT_TEXTURE_MAXIMUM_SIZE;
    int m_DicingSize = DEFAULT_DICING_SIZE;
    bool m_IsEnabled = true;
};

/** One page. */
class AtlasBuilderResolutionAtlas {
public:
    AtlasBuilderResolutionAtlas(float wastage, int width, int height)
        : m_Wastage(wastage), m_Width(width), m_Height(height) {}

    float Wastage() const { return m_Wastage; } ///< percent of it that no picture takes
    int Width() const { return m_Width; }
    int Height() const { return m_Height; }
    std::string ToString() const; ///< "512 x 256, 12.50% of wastage"

private:
    float m_Wastage;
    int m_Width;
    int m_Height;
};

class AtlasBuilderResolution : public AssetResolution {
public:
    std::vector<AtlasBuilderResolutionAtlas>& Atlases() { return m_Atlases; }
    const std::vector<AtlasBuilderResolutionAtlas>& Atlases() const { return m_Atlases; }
    /** How much of it was taken over from the last time; 0 where that can't be told. */
    float Reuse() const { return std::isnan(m_Reuse) ? 0 : m_Reuse; }
    void SetReuse(float reuse) { m_Reuse = reuse; }
    /** The source pictures in it, and those of each group by themselves. */
    std::vector<std::string>& Textures() { return m_Textures; }
    std::vector<std::vector<std::string>>& TextureGroups() { return m_TextureGroups; }
    bool IsFoldout = false; ///< whether it is shown opened

private:
    std::vector<AtlasBuilderResolutionAtlas> m_Atlases;
    float m_Reuse = 0;
    std::vector<std::string> m_Textures;
    std::vector<std::vector<std::string>> m_TextureGroups;
};

} // namespace Workshop
