/*
 * Ties the settings' field names to a localized font's members, and tests whether it stands in for
 * another font.
 */
#include "localization/LocalizedFont.h"

#include "engine/data/Describe.h"
#include "engine/graphics/text/Font.h"

#include <algorithm>

void LocalizedFont::Describe(Engine::Class<LocalizedFont>& type) {
    type.Field("font", &LocalizedFont::m_Font)
        .Field("offset", &LocalizedFont::m_Offset)
        .Field("scale", &LocalizedFont::m_Scale)
        .Field("locales", &LocalizedFont::m_Locales)
        .Field("replacedFonts", &LocalizedFont::m_ReplacedFonts);
}

bool LocalizedFont::Replaces(const Engine::Font* font) const {
    // An empty list accepts even null; otherwise null matches nothing, and fonts are compared by
    // address.
    return m_ReplacedFonts.empty() ||
           (font && std::any_of(m_ReplacedFonts.begin(), m_ReplacedFonts.end(),
                                [=](const auto& replaced) { return replaced.get() == font; }));
}
