#pragma once
// The one place from which the whole game gets its texts and its language: CoreServices::Get<ILocalizationService>().
// Until it is there, callers use the default text that they would pass in.

#include "engine/base/Event.h"
#include "localization/locales/Locale.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

class LocalizedFont;
namespace Engine {
class Font;
}

class ILocalizationService {
public:
    virtual ~ILocalizationService() = default;

    // Raised after each choice, also when the same language is chosen again, or only texts have changed.
    virtual Engine::Event<const Locale&>& LocaleUpdated() = 0;

    // None until a first one could be chosen.
    virtual const Locale* GetLocale() const = 0;
    // Takes the nearest one that the game speaks. Doesn't save the choice.
    virtual void SetLocale(const Locale& locale) = 0;
    // What the player chose, for the next start. Doesn't change the present language.
    virtual void SetPreferredLocale(const std::optional<Locale>& locale) = 0;

    virtual std::optional<Locale> GetDefaultLocale() const = 0;
    virtual const std::vector<Locale>& GetSupportedLocales() const = 0;
    // The device's own. None if it says nothing that makes sense.
    virtual std::optional<Locale> GetSystemLocale() const = 0;

    // The locale, then where to look next: for texts, voices, films, pictures.
    virtual std::vector<Locale> GetFallbacks(const Locale& locale) const = 0;
    // What takes this font's place in that language; none if it stays.
    virtual const LocalizedFont* GetFont(const Locale& locale, const Engine::Font* font) const = 0;
    virtual std::string GetText(std::string_view key, std::string_view defaultValue) const = 0;
    virtual std::string FormatCurrency(const Locale& locale, double value) const = 0;
};
