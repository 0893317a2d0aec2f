// How atlases are packed; content/source/art/AtlasSettings.json says where that differs from the defaults. A value.
#pragma once

#include <array>
#include <string>

namespace Workshop {

struct ZuvekSpriteAtlasBuildSettings {
    enum class eShaderType { PRE_MULTIPLIED_ALPHA, BLEND_ALPHA, CUSTOM };
    enum class eTextureCompression { UNCOMPRESSED, REDUCED_16BIT, COMPRESSED };
    enum class ePackingAlgorithm {
        BEST_AREA_FIT = 1,
        BEST_LONG_SIDE_FIT = 2,
        BEST_SHORT_SIDE_FIT = 4,
        BOTTOM_LEFT_RULE = 8
    };
    using Color32 = std::array<int, 4>;

    /** An object with one member for each field. */
    static std::string SerializeToJson(const ZuvekSpriteAtlasBuildSettings& settings);
    /** Fields that it doesn't name stay. Throws SourceError for an unknown member, or one of another type. */
    static void DeserializeJson(const std::string& json, ZuvekSpriteAtlasBuildSettings& settingsToOverwrite);
    bool operator==(const ZuvekSpriteAtlasBuildSettings&) const = default;

    /** Free pixels around a picture, filled with its own edge. */
    int GetPadding() const;
    /** Throws SourceError if they ask for what the atlas maker can't do, such as dicing or compression. */
    void CheckSupported() const;

    eShaderType ShaderType = eShaderType::BLEND_ALPHA;
    std::string CustomShader;
    bool FixBilinearFiltering = true;
    int BilinearFilteringPassCount = 1;
    double ScaleFactor = 1;
    ePackingAlgorithm PackAlgorithms = ePackingAlgorithm::BOTTOM_LEFT_RULE;
    bool DiscardPaddedTransparency = true;
    bool UsePVRTC_ExtraPadding = false;
    int PVRTC_ExtraPadding = 9;
    bool UseDicing = false;
    bool NormalizeVertices = false;
    int MaxVerticesCount = 2;
    bool DetectIdentical = false;
    double ColorTolerance = 0.02;
    double AlphaTolerance = 0.05;
    bool CanCreateMultipleAtlases = true;
    eTextureCompression AtlasCompression = eTextureCompression::UNCOMPRESSED;
    bool UseDithering = false;
    Color32 DiscardColor = {255, 0, 255, 255};
    Color32 DiscardColorTolerance = {};
    bool AutoSyncFiles = true;
    bool UseDiscardColor = false;
    bool UseResolutionInName = true;
    bool OverlapVertices = true;
    bool DeleteSourceTextures = false;
    bool UseSpriteGroups = false;
    bool IsInitialized = false;
};

} // namespace Workshop
