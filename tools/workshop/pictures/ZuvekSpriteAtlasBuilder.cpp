/*
 * Decides which settings of a builder count and lists its finished pages as text. IsInitialized is
 * the switch: while it is unset, CheckSettingsFormat fills Settings() from the older fields, and
 * afterwards those are no longer read. Whichever of Initialize and CheckSettingsFormat runs first
 * therefore settles it.
 */
#include "tools/workshop/pictures/ZuvekSpriteAtlasBuilder.h"

namespace Workshop {

void ZuvekSpriteAtlasBuilder::Initialize() {
    // Resolutions that are already there stay, and a second call adds none.
    if (m_Resolutions.empty()) m_Resolutions.emplace_back();
    m_Settings.IsInitialized = true;
}

void ZuvekSpriteAtlasBuilder::CheckSettingsFormat() {
    if (m_Settings.IsInitialized) return;
    // Settings without an older field, such as UseDithering, keep their value.
    m_Settings.ShaderType = m_ShaderType;
    m_Settings.CustomShader = m_CustomShader;
    m_Settings.FixBilinearFiltering = m_FixBilinearFiltering;
    m_Settings.BilinearFilteringPassCount = m_BilinearFilteringPassCount;
    m_Settings.ScaleFactor = m_ScaleFactor;
    m_Settings.PackAlgorithms = m_PackAlgorithms;
    m_Settings.UsePVRTC_ExtraPadding = m_UsePVRTC_ExtraPadding;
    m_Settings.PVRTC_ExtraPadding = m_PVRTC_ExtraPadding;
    m_Settings.UseDicing = m_UseDicing;
    m_Settings.NormalizeVertices = m_NormalizeVertices;
    m_Settings.MaxVerticesCount = m_MaxVerticesCount;
    m_Settings.DetectIdentical = m_DetectIdentical;
    m_Settings.ColorTolerance = m_ColorTolerance;
    m_Settings.AlphaTolerance = m_AlphaTolerance;
    m_Settings.CanCreateMultipleAtlases = m_CanCreateMultipleAtlases;
    m_Settings.AtlasCompression = m_AtlasCompression;
    m_Settings.AutoSyncFiles = m_AutoSyncFiles;
    m_Settings.UseResolutionInName = m_UseResolutionInName;
    m_Settings.IsInitialized = true;
}

std::string ZuvekSpriteAtlasBuilder::ToString() const {
    std::string text;
    // A resolution without pages gives no line.
    for (const AtlasBuilderResolution& resolution : m_Resolutions)
        for (const AtlasBuilderResolutionAtlas& page : resolution.Atlases())
            text += resolution.ToString() + ": " + page.ToString() + '\n';
    return text;
}

} // namespace Workshop
