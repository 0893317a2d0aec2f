// The source pictures of an atlas, and the order of their names. They belong to the atlas's builder.
#pragma once

#include <functional>
#include <regex>
#include <string>
#include <vector>

namespace Workshop {

/** One source picture. */
class ZuvekSpriteAtlasBuilderTextureInfo {
public:
    enum class eSpriteAnchor {
        TOP_LEFT,
        TOP_CENTER,
        TOP_RIGHT,
        MIDDLE_LEFT,
        MIDDLE_CENTER,
        MIDDLE_RIGHT,
        BOTTOM_LEFT,
        BOTTOM_CENTER,
        BOTTOM_RIGHT,
        CUSTOM
    };

    explicit ZuvekSpriteAtlasBuilderTextureInfo(const std::string& texturePath) { SetTexturePath(texturePath); }

    const std::string& TexturePath() const { return m_TexturePath; }
    /** Names it, too: "Textures/cup_01.png" is "cup_01". */
    void SetTexturePath(const std::string& texturePath);
    const std::string& Name() const { return m_Name; }
    void SetName(const std::string& name) { m_Name = name; }
    eSpriteAnchor Anchor() const { return m_Anchor; }
    void SetAnchor(eSpriteAnchor anchor) { m_Anchor = anchor; }
    /** Where it is if the anchor is CUSTOM. */
    float CustomAnchorX() const { return m_CustomAnchorX; }
    void SetCustomAnchorX(float x) { m_CustomAnchorX = x; }
    float CustomAnchorY() const { return m_CustomAnchorY; }
    void SetCustomAnchorY(float y) { m_CustomAnchorY = y; }
    bool OverlapVertices() const { return m_OverlapVertices; }
    void SetOverlapVertices(bool overlap) { m_OverlapVertices = overlap; }
    bool IsEmpty() const { return m_IsEmpty; }
    void SetIsEmpty(bool isEmpty) { m_IsEmpty = isEmpty; }

private:
    std::string m_TexturePath;
    std::string m_Name;
    eSpriteAnchor m_Anchor = eSpriteAnchor::MIDDLE_CENTER;
    float m_CustomAnchorX = 0;
    float m_CustomAnchorY = 0;
    bool m_OverlapVertices = false;
    bool m_IsEmpty = false;
};

class ZuvekSpriteAtlasBuilderTextureListContainer {
public:
    using TextureInfo = ZuvekSpriteAtlasBuilderTextureInfo;
    using Predicate = std::function<bool(const TextureInfo&)>;

    TextureInfo& operator[](int index) { return m_TextureInfos.at(size_t(index)); }
    int Count() const { return int(m_TextureInfos.size()); }
    bool Contains(const std::string& path) const;
    void Add(const std::string& path) { m_TextureInfos.emplace_back(path); }
    void AddTextureInfo(const TextureInfo& info) { m_TextureInfos.push_back(info); }
    void Clear() { m_TextureInfos.clear(); }
    void RemoveRange(int index, int count);
    void RemoveAt(int index) { RemoveRange(index, 1); }
    /** -1 if there is none. */
    int FindIndex(const Predicate& predicate) const;
    /** Only the first one. */
    void Remove(const Predicate& predicate);
    void SortByName();
    void SetOverlapForAll(bool overlap);

    /** Below 0 if the first name comes first: leaf2 before leaf10, and otherwise as in a dictionary. */
    static int NaturalSort(const std::string& first, const std::string& second);
    /** The runs of a name as one text, with zeros before each number until it is as long as the zeros given. */
    static std::string GetNaturalString(const std::vector<std::string>& matches, const std::string& zeros);
    /** By their names. One without a name comes first. */
    static int CompareTextureName(const TextureInfo& first, const TextureInfo& second);

private:
    static const std::regex m_Regex; ///< a run of digits, or of anything else

    std::vector<TextureInfo> m_TextureInfos;
};

} // namespace Workshop
