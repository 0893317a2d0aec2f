/*
 * Formats a resolution's scale, which becomes part of the page images' names, and a page's
 * measurements; %g turns 2.0 into "@2x".
 */
#include "tools/workshop/pictures/AtlasBuilderResolution.h"

#include <cstdio>

namespace Workshop {

std::string AssetResolution::ToString() const {
    char text[32];
    std::snprintf(text, sizeof text, "@%gx", m_Scale);
    return text;
}

std::string AtlasBuilderResolutionAtlas::ToString() const {
    char text[64];
    std::snprintf(text, sizeof text, "%d x %d, %.2f%% of wastage", m_Width, m_Height, m_Wastage);
    return text;
}

} // namespace Workshop
