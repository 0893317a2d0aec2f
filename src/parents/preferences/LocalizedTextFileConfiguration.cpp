/*
 * Keeps one text per locale ID and picks one when asked, so a change of language needs no new
 * load.
 */
#include "parents/preferences/LocalizedTextFileConfiguration.h"

#include "core/log/Vevovov.h"
#include "core/singletons/CoreServices.h"
#include "localization/locales/ILocalizationService.h"

std::string LocalizedTextFileConfiguration::Title() const {
    const auto* service = CoreServices::Get<ILocalizationService>();
    return service ? service->GetText(TitleLocalizationKey(), "") : "";
}

std::string LocalizedTextFileConfiguration::Text() const {
    const auto* service = CoreServices::Get<ILocalizationService>();
    // Without a service or a locale the ID is empty, and the text falls back to English with a
    // warning.
    const std::string locale = service && service->GetLocale() ? service->GetLocale()->ID() : "";
    // The whole ID has to match: "pt-BR" doesn't find an entry "pt".
    if (const std::string* text = m_Content.Find(locale)) return *text;
    Vevovov::LogWarningFormat(DEBUG_TAG, "No localized content found for \"{0}\"; defaulting to \"{1}\".", locale,
                              DEFAULT_LANGUAGE_CODE);
    if (const std::string* text = m_Content.Find(DEFAULT_LANGUAGE_CODE)) return *text;
    Engine::Log::Error("No content found for {0}", DEFAULT_LANGUAGE_CODE);
    return "";
}

void LocalizedTextFileConfiguration::LoadFromJsonFile(const JSONFile& json) {
    // Cleared before anything is read, so no language of an earlier file remains, even if the new
    // one is empty.
    m_Content.Clear();
    if (json.Values().IsEmpty()) Vevovov::LogErrorFormat(DEBUG_TAG, ERROR_LOG, Key());
    // A table without "Content" is still stored, as an empty text, and Text then returns that
    // instead of the English one.
    for (const auto& [locale, value] : json.Values())
        if (const auto* table = value.Get<Engine::Table>()) m_Content.Set(locale, ParseContent(*table));
}

std::string LocalizedTextFileConfiguration::ParseContent(const Engine::Table& table) {
    const JsonValue* lines = table.Find(CONTENT_KEY);
    std::string text;
    for (const JsonValue& line : lines ? lines->Or(Engine::List()) : Engine::List())
        text += line.Or(std::string()) + "\n";
    return text;
}
