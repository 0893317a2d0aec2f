/*
 * Turns the language marks of old saves and data into today's tags: numbers by a table, names by
 * cutting them at the underscore and changing their case. A saved number is handed to the
 * localization service, both as the current and as the preferred locale. It needs the save manager
 * and that service to be there already.
 */
#include "localization/LegacyLocales.h"

#include "core/singletons/CoreServices.h"
#include "engine/base/Text.h"
#include "localization/locales/ILocalizationService.h"
#include "localization/locales/ReferenceData.h"
#include "save/SaveManager.h"

namespace Text = Engine::Text;

namespace {

constexpr const char* SavedLanguageKey = "LOCALIZATION_LANGUAGE";
// Lies below the table's first index, so it names no language.
constexpr int NothingSaved = -1;

// By the old number.
constexpr const char* LegacyLanguageCodes[] = {
    "af", "ar", "eu", "be", "bg", "ca", "zh", "cs", "da", "nl", "en",      "et",      "fo", "fi", "fr",
    "de", "el", "he", "hu", "is", "id", "it", "ja", "ko", "lv", "lt",      "nn",      "pl", "pt", "ro",
    "ru", "hr", "sk", "sl", "es", "sv", "th", "tr", "uk", "vi", "zh-Hans", "zh-Hant", "xx"};

// The position in the table is the saved number, so no entry may move: 10 gives "en" and 41 gives
// "zh-Hant". The last index is 42, so 61 and 62 are answered apart; other numbers outside the
// table give an empty text.
const char* FindLegacyTag(int number) {
    if (number == 61) return "ms";
    if (number == 62) return "hi";
    return number >= 0 && number < int(std::size(LegacyLanguageCodes)) ? LegacyLanguageCodes[number] : "";
}

} // namespace

bool LocaleUpdateInitializer::SetLocaleUponVersionUpdate() {
    if (SaveManager::IsInstanceNull() || !SaveManager::Instance().ContainsKey(SavedLanguageKey)) return false;
    SaveManager& saves = SaveManager::Instance();
    const auto locale = Locale::Parse(FindLegacyTag(saves.Load(SavedLanguageKey, NothingSaved)));
    auto* localization = CoreServices::Get<ILocalizationService>();
    if (!locale || !localization) return false;
    localization->SetLocale(*locale);
    localization->SetPreferredLocale(locale);
    // Removed last: if the tag can't be parsed or the service is absent, the key stays in the save
    // for another attempt.
    saves.Remove(SavedLanguageKey);
    return true;
}

std::optional<std::string> LegacyLocaleUtility::GetProperLanguageString(std::string_view oldLanguageId) {
    if (Text::Trimmed(oldLanguageId).empty()) return std::nullopt;
    const std::string id = Text::Lower(oldLanguageId);
    auto has = [&](std::string_view part) { return id.find(part) != std::string::npos; };
    // These come before the general rule, which would make "es-LA" of "es_la" and "zh-HANS" of
    // "zh_hans".
    if (has("es") && has("la")) return "es-419";
    if (has("zh")) return has("hans") ? "zh-Hans" : has("hant") ? "zh-Hant" : "zh";
    const auto parts = Text::Split(id, '_');
    return parts.size() < 2 ? id : std::string(parts[0]) + "-" + Text::Upper(parts[1]);
}

bool LegacyLocaleUtility::IsLegacyLanguageCode(std::string_view language) {
    // Without an underscore, find gives npos and the whole text is taken as the code.
    const Language code{.Alpha2 = std::string(language.substr(0, language.find('_')))};
    return code.Alpha2.size() == 2 && ReferenceData::Get().Has(code);
}
