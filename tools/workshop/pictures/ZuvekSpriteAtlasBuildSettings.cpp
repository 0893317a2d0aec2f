/*
 * Writes atlas settings as JSON, reads them back and checks that they ask for nothing unsupported.
 * Both directions walk the same list of names and fields in ForEachField, and Write and Read
 * choose the form by the field's type. Copying goes through the JSON as well, so what is written
 * must read back as the same value.
 */
#include "tools/workshop/pictures/ZuvekSpriteAtlasBuildSettings.h"

#include "tools/workshop/base/SourceError.h"

#include <charconv>
#include <cstdio>
#include <iomanip>
#include <simdjson.h>
#include <sstream>
#include <utility>

namespace Workshop {

namespace {

using Settings = ZuvekSpriteAtlasBuildSettings;
constexpr const char* Channels[] = {"r", "g", "b", "a"};

// Calls visit with each name and field, in the order in which they are written. A new field has to
// be added here, too: otherwise it is neither written nor copied, and JSON that names it is
// refused.
template <class AnySettings, class Visit>
void ForEachField(AnySettings& settings, Visit visit) {
    visit("ShaderType", settings.ShaderType);
    visit("CustomShader", settings.CustomShader);
    visit("FixBilinearFiltering", settings.FixBilinearFiltering);
    visit("BilinearFilteringPassCount", settings.BilinearFilteringPassCount);
    visit("ScaleFactor", settings.ScaleFactor);
    visit("PackAlgorithms", settings.PackAlgorithms);
    visit("DiscardPaddedTransparency", settings.DiscardPaddedTransparency);
    visit("UsePVRTC_ExtraPadding", settings.UsePVRTC_ExtraPadding);
    visit("PVRTC_ExtraPadding", settings.PVRTC_ExtraPadding);
    visit("UseDicing", settings.UseDicing);
    visit("NormalizeVertices", settings.NormalizeVertices);
    visit("MaxVerticesCount", settings.MaxVerticesCount);
    visit("DetectIdentical", settings.DetectIdentical);
    visit("ColorTolerance", settings.ColorTolerance);
    visit("AlphaTolerance", settings.AlphaTolerance);
    visit("CanCreateMultipleAtlases", settings.CanCreateMultipleAtlases);
    visit("AtlasCompression", settings.AtlasCompression);
    visit("UseDithering", settings.UseDithering);
    visit("DiscardColor", settings.DiscardColor);
    visit("DiscardColorTolerance", settings.DiscardColorTolerance);
    visit("AutoSyncFiles", settings.AutoSyncFiles);
    visit("UseDiscardColor", settings.UseDiscardColor);
    visit("UseResolutionInName", settings.UseResolutionInName);
    visit("OverlapVertices", settings.OverlapVertices);
    visit("DeleteSourceTextures", settings.DeleteSourceTextures);
    visit("UseSpriteGroups", settings.UseSpriteGroups);
    visit("IsInitialized", settings.IsInitialized);
}

template <class T>
void Write(std::ostream& json, const T& value) {
    if constexpr (std::is_enum_v<T>) {
        // Enums are kept as their numbers: BOTTOM_LEFT_RULE is written as 8.
        json << int(value);
    } else if constexpr (std::is_same_v<T, std::string>) {
        json << std::quoted(value);
    } else if constexpr (std::is_same_v<T, Settings::Color32>) {
        // Gives {"r":255,"g":0,"b":255,"a":255}. Without the int a byte would be printed as a
        // character.
        for (size_t i = 0; i < value.size(); ++i)
            json << (i == 0 ? '{' : ',') << std::quoted(Channels[i]) << ':' << int(value[i]);
        json << '}';
    } else if constexpr (std::is_same_v<T, float>) {
        char text[32]; // the shortest that reads back as the same number
        json.write(text, std::to_chars(text, std::end(text), value).ptr - text);
    } else {
        json << std::boolalpha << value;
    }
}

template <class T>
void Read(simdjson::dom::element json, T& value) {
    if constexpr (std::is_same_v<T, Settings::Color32>) {
        // All four channels have to be there, since a missing one throws.
        for (size_t i = 0; i < value.size(); ++i)
            Read(json[Channels[i]], value[i]);
    } else if constexpr (std::is_same_v<T, std::string>) {
        value = std::string_view(json);
    } else if constexpr (std::is_same_v<T, bool>) {
        value = bool(json);
    } else if constexpr (std::is_same_v<T, float>) {
        // simdjson gives whole numbers as double, too, which is needed because a factor of 1 is
        // written without a point.
        value = float(double(json));
    } else if constexpr (std::is_enum_v<T>) {
        int number = 0;
        Read(json, number);
        value = T(number);
    } else {
        const int64_t number = json;
        // Refuses what the field can't hold: 300 for a colour channel throws rather than becoming
        // 44.
        if (!std::in_range<T>(number)) throw simdjson::simdjson_error(simdjson::NUMBER_OUT_OF_RANGE);
        value = T(number);
    }
}

} // namespace

std::string Settings::SerializeToJson(const Settings& settings) {
    std::ostringstream json;
    // The first member is preceded by the brace, each later one by a comma, as the exchange below
    // swaps them.
    char before = '{';
    ForEachField(settings, [&](const char* name, const auto& value) {
        json << std::exchange(before, ',') << std::quoted(name) << ':';
        Write(json, value);
    });
    return json.str() + '}';
}

void Settings::DeserializeJson(const std::string& json, Settings& settingsToOverwrite) {
    // The members read below point into the parser's memory, so it has to live as long as the
    // loop.
    simdjson::dom::parser parser;
    // Names what is being read for the error message; it stays like this if the text can't be
    // parsed at all or holds no object.
    std::string place = "the settings";
    try {
        for (const simdjson::dom::key_value_pair member : simdjson::dom::object(parser.parse(json))) {
            place = '"' + std::string(member.key) + '"';
            bool isKnown = false;
            // The fields differ in type, so the name is compared with each instead of being looked
            // up. Members are stored at once: those read before a failure stay changed, and of two
            // with the same name the last counts.
            ForEachField(settingsToOverwrite, [&](const char* name, auto& value) {
                if (member.key != name) return;
                isKnown = true;
                Read(member.value, value);
            });
            if (!isKnown) throw SourceError(place + " is no setting of atlases.");
        }
    } catch (const simdjson::simdjson_error& error) {
        throw SourceError(place + " can't be read. " + error.what());
    }
}

Settings Settings::Copy() const {
    Settings copy;
    copy.CopyFrom(*this);
    return copy;
}

void Settings::LogError(const std::string& message) {
    std::fprintf(stderr, "%s: %s\n", DEBUG_TAG, message.c_str());
}

int Settings::GetPadding() const {
    // The defaults give 1 + 0 = 1 pixel; with UsePVRTC_ExtraPadding they give 1 + 9 = 10.
    return (FixBilinearFiltering ? BilinearFilteringPassCount : 0) + (UsePVRTC_ExtraPadding ? PVRTC_ExtraPadding : 0);
}

void Settings::CheckSupported() const {
    // Starts from the defaults and takes over only what may differ, so any other changed field
    // makes the comparison fail, and so does a new one without further code here.
    Settings supported;
    supported.FixBilinearFiltering = FixBilinearFiltering;
    // A negative count becomes 0 here, no longer equals the original and is refused as well.
    supported.BilinearFilteringPassCount = std::max(BilinearFilteringPassCount, 0);
    supported.UsePVRTC_ExtraPadding = UsePVRTC_ExtraPadding;
    supported.PVRTC_ExtraPadding = std::max(PVRTC_ExtraPadding, 0);
    supported.CanCreateMultipleAtlases = CanCreateMultipleAtlases;
    supported.IsInitialized = IsInitialized;
    if (supported != *this)
        throw SourceError("Of the settings of atlases only the paddings and CanCreateMultipleAtlases can be changed.");
}

} // namespace Workshop
