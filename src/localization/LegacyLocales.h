#pragma once
// What older versions of the game called their languages, in saves and data: numbers, and names such as "FR_CA".

#include <optional>
#include <string>
#include <string_view>

class LegacyLocaleUtility {
public:
    // "FR_CA" gives "fr-CA". None for a blank text.
    static std::optional<std::string> GetProperLanguageString(std::string_view oldLanguageId);
    static bool IsLegacyLanguageCode(std::string_view language);
};

class LocaleUpdateInitializer {
public:
    // Takes over the language that an older version saved. Once: true when it did.
    static bool SetLocaleUponVersionUpdate();
};
