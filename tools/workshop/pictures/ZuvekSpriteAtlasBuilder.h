// All that one atlas is built from and with, and the pages that came of it. Made anew for each atlas.
#pragma once

#include "tools/workshop/pictures/AtlasBuilderResolution.h"
#include "tools/workshop/pictures/ZuvekSpriteAtlasBuildSettings.h"
#include "tools/workshop/pictures/ZuvekSpriteAtlasBuilderTextureInfo.h"

namespace Workshop {

class ZuvekSpriteAtlasBuilder : public AtlasBuildOptions {
public:
    using TextureList = ZuvekSpriteAtlasBuilderTextureListContainer;

    /** Gives it a resolution if it has none, and lets its settings count. */
    void Initialize();
    /** Settings that don't count yet are taken over from the older fields below. */
    void CheckSettingsFormat();
    void OnBeforeSerialize() { CheckSettingsFormat(); }
    void OnAfterDeserialize() {}
    /** One line for each page. */
    std::string ToString() const;

    TextureList& TextureInfoContainer() { return m_TextureInfoContainer; }
    std::vector<TextureList>& TextureGroupInfoContainers() { return m_TextureGroupInfoContainers; }
    std::vector<AtlasBuilderResolution>& Resolutions() { return m_Resolutions; }
    ZuvekSpriteAtlasBuildSettings& Settings() { return m_Settings; }

    // The result where there is but one resolution; the atlas maker notes its pages in Resolutions(). Files are paths.
    int FinalAtlasWidth() const { return m_FinalAtlasWidth; }
    void SetFinalAtlasWidth(int width) { m_FinalAtlasWidth = width; }
    int FinalAtlasHeight() const { return m_FinalAtlasHeight; }
    void SetFinalAtlasHeight(int height) { m_FinalAtlasHeight = height; }
    float FinalAtlasWastage() const { return m_FinalAtlasWastage; }
    void SetFinalAtlasWastage(float wastage) { m_FinalAtlasWastage = wastage; }
    const std::string& AtlasData() const { return m_AtlasData; }
    void SetAtlasData(const std::string& path) { m_AtlasData = path; }
    int NumberOfAtlases() const { return int(m_AtlasTextures.size()); }
    std::vector<std::string> m_AtlasMaterials;
    std::vector<std::string> m_AtlasTextures;

    // Where builders had their settings before Settings() came.
    eShaderType m_ShaderType = eShaderType::BLEND_ALPHA;
    std::string m_CustomShader;
    bool m_FixBilinearFiltering = true;
    int m_BilinearFilteringPassCount = 1;
    float m_ScaleFactor = 1;
    ePackingAlgorithm m_PackAlgorithms = ePackingAlgorithm::BOTTOM_LEFT_RULE;
    bool m_UsePVRTC_ExtraPadding = false;
    int m_PVRTC_ExtraPadding = DEFAULT_PVRTC_EXTRA_PADDING;
    bool m_UseDicing = false;
    bool m_NormalizeVertices = false;
    int m_MaxVerticesCount = DEFAULT_MAX_VERTICES_COUNT;
    bool m_DetectIdentical = false;
    float m_ColorTolerance = DEFAULT_COLOR_TOLERANCE;
    float m_AlphaTolerance = DEFAULT_ALPHA_TOLERANCE;
    bool m_CanCreateMultipleAtlases = true;
    eTextureCompression m_AtlasCompression = eTextureCompression::UNCOMPRESSED;
    bool m_AutoSyncFiles = true;
    bool m_UseResolutionInName = true;

private:
    TextureList m_TextureInfoContainer;
    std::vector<TextureList> m_TextureGroupInfoContainers = std::vector<TextureList>(1);
    std::vector<AtlasBuilderResolution> m_Resolutions;
    ZuvekSpriteAtlasBuildSettings m_Settings;
    int m_FinalAtlasWidth = 0;
    int m_FinalAtlasHeight = 0;
    float m_FinalAtlasWastage = 0;
    std::string m_AtlasData;
};

} // namespace Workshop
