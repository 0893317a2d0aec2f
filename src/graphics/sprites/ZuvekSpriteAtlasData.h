#pragma once
// A sprite atlas as the workshop packs it: named pictures with ready-made meshes, once for each density of screen.
// Shared by all sprites that show its pictures.

#include "engine/base/Math.h"
#include "engine/resources/Resources.h"

#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

// One picture at one resolution.
struct SpriteData {
    std::string name;
    std::vector<Engine::Vector3> vertices; // in the sprite's own space, around its anchor
    std::vector<Engine::Vector2> uvs;      // one for each vertex
    std::vector<uint32_t> indices;         // three for each triangle
    std::string material;                  // path of the page's material; empty if picture or page are missing
};

class AtlasDataResolution {
public:
    explicit AtlasDataResolution(float scale = 1.0f) : m_Scale(scale) {}

    // 1 is made for a screen of 132 dots per inch, 2 for twice that.
    float GetScale() const { return m_Scale; }
    // By sprite id.
    const std::vector<SpriteData>& GetSpriteDataList() const { return m_SpriteDataList; }

private:
    friend class ZuvekSpriteAtlasData;
    float m_Scale;
    std::vector<SpriteData> m_SpriteDataList;
};

class ZuvekSpriteAtlasData final : public Engine::Resource {
public:
    static const Engine::ResourceKind Kind;

    // None, with an error in the log, for a file that doesn't hold an atlas. Its pages stand beside it.
    static std::shared_ptr<ZuvekSpriteAtlasData> Read(const std::string& file);

    const std::string& GetAtlasName() const { return m_AtlasName; }
    // A sprite's id is its place in this list.
    const std::vector<std::string>& GetSprites() const { return m_Sprites; }
    int GetSpriteCount() const { return int(m_Sprites.size()); }
    // -1 for a name that the atlas lacks.
    int FindSprite(std::string_view name) const;
    // Whether it belongs to one of the atlas's pages, of any resolution.
    bool HasMaterial(std::string_view path) const;

    // From the largest scale to the smallest. The last one is the default.
    const std::vector<AtlasDataResolution>& GetResolutions() const { return m_Resolutions; }
    // The largest scale that doesn't exceed the screen's, else the default; -1 without any.
    int GetCurrentResolutionIndex() const;
    // An empty record for an id or a resolution that isn't there.
    const SpriteData& GetSpriteDataByIndex(int index) const; // of the default resolution
    const SpriteData& GetSpriteDataByIndex(int resolution, int index) const;
    const SpriteData& GetCurrentResolutionSpriteDataByIndex(int index) const;

private:
    ZuvekSpriteAtlasData();
    void OnScreenChanged();

    std::string m_AtlasName;
    std::vector<std::string> m_Sprites;
    std::unordered_map<std::string_view, int> m_Ids;
    std::vector<std::string> m_Materials;
    std::vector<AtlasDataResolution> m_Resolutions;
    mutable int m_CurrentResolutionIndex = -1; // until the screen changes
};
