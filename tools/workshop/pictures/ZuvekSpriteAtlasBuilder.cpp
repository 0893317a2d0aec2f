#include "tools/workshop/pictures/ZuvekSpriteAtlasBuilder.h"

#include <algorithm>
#include <cctype>
#include <cstdio>

namespace Workshop {

namespace {

/** In small letters, with zeros before each number to make it so long. */
std::string GetNaturalString(const std::string& name, size_t digits) {
    std::string key;
    for (size_t i = 0; i < name.size();) {
        const size_t length = std::min(name.find_first_not_of("0123456789", i), name.size()) - i;
        if (length == 0)
            key += char(std::tolower(static_cast<unsigned char>(name[i++])));
        else
            key += std::string(digits - length, '0') + name.substr(i, length);
        i += length;
    }
    return key;
}

} // namespace

std::string AssetResolution::ToString() const {
    char text[32];
    std::snprintf(text, sizeof text, "@%gx", m_Scale);
    return text;
}

std::string AtlasBuilderResolutionAtlas::ToString() const {
    char text[64];
    std::snprintf(text, sizeof text, "%d x %d, %.2f%% of wastage", Width, Height, Wastage);
    return text;
}

std::string ZuvekSpriteAtlasBuilder::ToString() const {
    std::string text;
    for (const AtlasBuilderResolution& resolution : Resolutions)
        for (const AtlasBuilderResolutionAtlas& page : resolution.Atlases)
            text += resolution.ToString() + ": " + page.ToString() + '\n';
    return text;
}

int NaturalSort(const std::string& first, const std::string& second) {
    const size_t digits = std::max(first.size(), second.size());
    const int order = GetNaturalString(first, digits).compare(GetNaturalString(second, digits));
    return order != 0 ? order : second.compare(first); // small letters before capitals
}

} // namespace Workshop
