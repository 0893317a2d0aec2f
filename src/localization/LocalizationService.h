#pragma once
// Chooses the game's language and keeps its texts. Made by the start-up, and owned by CoreServices for the whole run.

#include "engine/base/Object.h"
#include "localization/LocalizedFont.h"
#include "localization/StringTable.h"
#include "localization/locales/ILocalizationService.h"

#include <map>
#include <memory>

class DynamicConfiguration;
class LocalizationConfiguration;

class LocalizationService : public Engine::Object, public ILocalizationService {
public:
    // Of two fonts for the same language the later one counts.
    explicit LocalizationService(const std::vector<LocalizedFont>& fonts);
    ~LocalizationService() override;

    Engine::Event<const Locale&>& LocaleUpdated() override { return m_LocaleUpdated; }
    const Locale* GetLocale() const override { return m_Locale ? &*m_Locale : nullptr; }
    void SetLocale(const Locale& locale) override;
    void SetPreferredLocale(const std::optional<Locale>& locale) override;
    std::optional<Locale> GetDefaultLocale() const override;
    const std::vector<Locale>& GetSupportedLocales() const override;
    std::optional<Locale> GetSystemLocale() const override;
    std::vector<Locale> GetFallbacks(const Locale& locale) const override;
    const LocalizedFont* GetFont(const Locale& locale, const Engine::Font* font) const override;
    std::string GetText(std::string_view key, std::string_view defaultValue) const override;
    std::string FormatCurrency(const Locale& locale, double value) const override;

private:
    void OnConfigurationUpdated(DynamicConfiguration* configuration) { Refresh(); }
    // Chooses anew: what the player wished, else the device's language, else the standard.
    void Refresh();
    std::optional<Locale> FindSupported(const Locale& locale) const;
    StringTable LoadContent(const Locale& locale) const;

    Engine::Event<const Locale&> m_LocaleUpdated;
    std::map<std::string, LocalizedFont> m_Fonts; // by the locale's tag in small letters
    std::optional<Locale> m_Locale;
    StringTable m_Content;
    bool m_UsesTypewriterFont = false; // for Hindi only
    std::shared_ptr<LocalizationConfiguration> m_Configuration;
};
