/*
 * Asks a Java class of the platform for the phone's locale and for formatted prices, and brings
 * withdrawn language codes up to date before the tag is parsed.
 */
#include "localization/AndroidInterop.h"

#include "engine/phone/Java.h"

namespace {
constexpr const char* JAVA_CLASS_NAME = "com.Zuvek.Localization.Localization";

// Java still uses codes that were withdrawn long ago.
constexpr std::pair<std::string_view, std::string_view> LANGUAGE_CODE_SUBSTITUTIONS[] = {
    {"in-", "id-"}, {"iw-", "he-"}, {"ji-", "yi-"}};
} // namespace

std::optional<Locale> AndroidInterop::CurrentLocale() {
    std::string tag = Engine::JavaClass(JAVA_CLASS_NAME).Call<std::string>("getLocaleID");
    // The hyphen is part of the match: "iw-IL" becomes "he-IL", but a longer code that merely
    // begins with the same letters is left as it is.
    for (const auto& [old, present] : LANGUAGE_CODE_SUBSTITUTIONS)
        if (tag.starts_with(old)) tag.replace(0, old.size(), present);
    return Locale::Parse(tag);
}

std::string AndroidInterop::FormatCurrency(const Locale& locale, double value) {
    return Engine::JavaClass(JAVA_CLASS_NAME).Call<std::string>("formatCurrency", locale.ID(), value);
}
