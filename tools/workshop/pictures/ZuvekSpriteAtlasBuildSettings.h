// How atlases are packed; content/source/art/AtlasSettings.json says where that differs from the defaults. A value.
#pragma once

#include "tools/workshop/pictures/AtlasBuilderResolution.h"

#include <array>
#include <cstdint>
#include <string>

namespace Workshop {

/** What can be chosen. The builder has it, too, since it once held the settings itself. */
struct AtlasBuildOptions {
    enum class eShaderType { PRE_MULTIPLIED_ALPHA, BLEND_ALPHA, CUSTOM };
    enum class eTextureCompression { UNCOMPRESSED, REDUCED_16BIT, COMPRESSED };
    enum class ePackingAlgorithm {
        BEST_AREA_FIT = 1,
        BEST_LONG_SIDE_FIT = 2,
        BEST_SHORT_SIDE_FIT = 4,
        BOTTOM_LEFT_RULE = 8
    };

    static constexpr int DEFAULT_PVRTC_EXTRA_PADDING = 9;
    static constexpr int DEFAULT_MAX_VERTICES_COUNT = 2;
    static constexpr float DEFAULT_COLOR_TOLERANCE = 0.02f;
    static constexpr float DEFAULT_ALPHA_TOLERANCE = 0.05f;
    static constexpr int DEFAULT_TEXTURE_MAXIMUM_SIZE = AssetResolution::DEFAULT_TEXTURE_MAXIMUM_SIZE;

    bool operator==(const AtlasBuildOptions&) const = default;
};

struct ZuvekSpriteAtlasBuildSettings : AtlasBuildOptions {
    static constexpr const char* DEBUG_TAG = "ZuvekSpriteAtlasBuildSettings";
    using Color32 = std::array<uint8_t, 4>; ///< red, green, blue, alpha

    /** An object with one member for each field. */
    static std::string SerializeToJson(const ZuvekSpriteAtlasBuildSettings& settings);
    /** Fields that it doesn't name stay. Throws SourceError for an unknown member, or one of another type. */
    static void DeserializeJson(const std::string& json, ZuvekSpriteAtlasBuildSettings& settingsToOverwrite);
    void CopyFrom(const ZuvekSpriteAtlasBuildSettings& other) { DeserializeJson(SerializeToJson(other), *this); }
    ZuvekSpriteAtlasBuildSettings Copy() const;
    static void LogError(const std::string& message);
    bool operator==(const ZuvekSpriteAtlasBuildSettings&) const = default;

    /** Free pixels around a picture, filled with its own edge. */
    int GetPadding() const;
    /** Throws SourceError if they ask for what the atlas maker can't do, such as dicing or compression. */
    void CheckSupported() const;

    eShaderType ShaderType = eShaderType::BLEND_ALPHA;
    std::string CustomShader;
    bool FixBilinearFiltering = true;
    int BilinearFilteringPassCount = 1;
    float ScaleFactor = 1;
    ePackingAlgorithm PackAlgorithms = ePackingAlgorithm::BOTTOM_LEFT_RULE;
    bool DiscardPaddedTransparency = true;
    bool UsePVRTC_ExtraPadding = false;
    int PVRTC_ExtraPadding = DEFAULT_PVRTC_EXTRA_PADDING;
    bool UseDicing = false;
    bool NormalizeVertices = false;
    int MaxVerticesCount = DEFAULT_MAX_VERTICES_COUNT;
    bool DetectIdentical = false;
    float ColorTolerance = DEFAULT_COLOR_TOLERANCE;
    float AlphaTolerance = DEFAULT_ALPHA_TOLERANCE;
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
