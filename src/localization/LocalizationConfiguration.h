#pragma once
// Which languages the game speaks, which one is the standard, and where a language goes for what it lacks.
// Owned by the localization service. It owns the texts that replace others, and passes their changes on as its own.

#include "config/SwrveDynamicConfiguration.h"
#include "localization/locales/Locale.h"

#include <vector>

// Texts by key, by the exact ID of a locale. They beat those in the game's own files.
class OverridesConfiguration : public SwrveDynamicConfiguration {
public:
    std::string Key() const override { return "LocalizationOverrides"; }
    // None if there are none for it.
    const Engine::Table* Get(std::string_view localeID) const;

protected:
    void LoadFromJsonFile(const JSONFile& json) override { m_Content = json.Values(); }

private:
    Engine::Table m_Content;
};

class LocalizationConfiguration : public SwrveDynamicConfiguration {
public:
    std::string Key() const override { return "Localization"; }

    const std::optional<Locale>& DefaultLocale() const { return m_DefaultLocale; }
    const std::vector<Locale>& SupportedLocales() const { return m_SupportedLocales; }
    bool IsSupported(const Locale& locale) const;

    // The locale itself, then where to look next for what it lacks.
    std::vector<Locale> GetFallbacks(const Locale& locale) const;
    const Engine::Table* GetOverrides(const Locale& locale) const { return m_Overrides->Get(locale.ID()); }

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void LoadFromJsonFile(const JSONFile& json) override;

private:
    using TagMap = Engine::OrderedMap<std::string>;
    void OnOverridesUpdated(DynamicConfiguration* overrides) { InvokeUpdatedEvent(this); }

    std::optional<Locale> m_DefaultLocale;
    std::vector<Locale> m_SupportedLocales;
    std::optional<TagMap> m_LocaleFallbacks; // none: the locale's own parts aren't tried either
    TagMap m_CustomFallbacks;
    std::shared_ptr<OverridesConfiguration> m_Overrides;
};
