/*
 * Checks the names of languages in JSON content that has been read already, walking down through
 * lists and tables of any depth. CheckLanguages picks one of two ways by the file's name. In
 * Localization.json the tags themselves must be proper ones. In other files the keys of tables by
 * language must be among the languages the game supports.
 */
#include "tools/check_content/Languages.h"

#include "config/UrlMap.h"
#include "localization/LocalizationConfiguration.h"
#include "tools/check_content/Faults.h"

using namespace Engine;

namespace {

// The names in "Localization" itself. From there a way may also lead on from languages that the game doesn't speak.
void CheckTags(const std::string& file, const Value& content, Faults& faults) {
    const auto check = [&](const std::string& tag) {
        const auto locale = Locale::Parse(tag);
        // The tag must also be spelled just as the locale writes itself, because keys are compared
        // with these IDs letter by letter further down.
        if (!locale || locale->ID() != tag) faults.Add(file, tag, "there is no language '" + tag + "'");
    };
    if (const auto* tag = content.Get<std::string>()) check(*tag);
    if (const auto* list = content.Get<List>())
        for (const Value& item : *list)
            CheckTags(file, item, faults);
    if (const auto* table = content.Get<Table>())
        for (const auto& [key, value] : *table) {
            // Both sides of an entry name languages: the key is one, and the value is one or holds
            // more of them.
            check(key);
            CheckTags(file, value, faults);
        }
}

// A table by language has one of them or "DEFAULT" among its keys; one by store may have that, too.
void CheckKeys(const std::string& file, const Value& content, const LocalizationConfiguration& localization,
               Faults& faults) {
    using Stores = PlatformSpecificUrl::Platforms;
    static constexpr std::string_view Others[] = {UrlMap::DEFAULT_KEY, Stores::AMAZON, Stores::GOOGLEPLAY,
                                                  Stores::IOS,         Stores::TVOS,   Stores::SAMSUNG};
    if (const auto* list = content.Get<List>())
        for (const Value& item : *list)
            CheckKeys(file, item, localization, faults);
    const auto* table = content.Get<Table>();
    if (!table) return;
    const auto isSpoken = [&](const std::string& key) {
        return std::ranges::count(localization.SupportedLocales(), key, &Locale::ID) > 0;
    };
    // Nothing marks a table as one by language, so it is told by its keys. If the game speaks
    // "en", a table with "en" and "xx" counts and "xx" is reported. One with only "width" and
    // "height" is left alone, but its values are still searched.
    const bool isByLanguage = table->Has(UrlMap::DEFAULT_KEY) ||
                              std::ranges::any_of(*table, [&](const auto& member) { return isSpoken(member.first); });
    for (const auto& [key, value] : *table) {
        if (isByLanguage && !isSpoken(key) && !std::ranges::count(Others, key))
            faults.Add(file, key, "the game has no language '" + key + "'");
        CheckKeys(file, value, localization, faults);
    }
}

} // namespace

void CheckLanguages(const std::string& file, const Value& content, const LocalizationConfiguration& localization,
                    Faults& faults) {
    // The slash makes sure that the whole file name matches, not just its end.
    if (!file.ends_with("/Localization.json")) return CheckKeys(file, content, localization, faults);
    // Only these four members hold tags, and one that is absent is passed over.
    for (const char* member : {"DefaultLocale", "SupportedLocales", "LocaleFallbacks", "CustomFallbacks"})
        if (const Value* tags = content.Get<Table>()->Find(member)) CheckTags(file, *tags, faults);
}
