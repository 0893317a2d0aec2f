#pragma once
// A language with, perhaps, a script and a region: "en", "fr-CA", "zh-Hant-TW". A value that never changes; copy it
// freely. Two locales are the same when their IDs are.

#include <optional>
#include <string>
#include <string_view>

// Codes are written in capitals, as the lists of "Configs/Localization/" have them; an empty one isn't set.
struct Language {
    std::string Name;
    std::string Alpha2;  // ISO 639-1
    std::string Alpha3B; // ISO 639-2/B
    std::string Alpha3T; // ISO 639-2/T, only where it differs

    std::string GetTag() const;   // "en"
    std::string ToString() const; // for the log
    // By any code that is set here. The names don't count.
    bool Equals(const Language& other) const;
};

struct Region {
    std::string Name;
    std::string Alpha2; // ISO 3166-1
    std::string Alpha3;
    std::string Numeric; // UN M49: "_419"

    std::string GetTag() const;   // "CA", "419"; empty for no region
    std::string ToString() const; // for the log
    bool Equals(const Region& other) const;
};

struct Script {
    std::string Name;
    std::string Alpha4; // ISO 15924

    std::string GetTag() const;   // "Hans"; empty for no script
    std::string ToString() const; // for the log
    bool Equals(const Script& other) const { return Alpha4 == other.Alpha4; }
};

class Locale {
public:
    // None unless the text begins with a language code of two letters. Parts that mean nothing are left out.
    static std::optional<Locale> Parse(std::string_view value);
    Locale(const Language& language, const Region& region, const Script& script);

    const std::string& ID() const { return m_ID; }
    const Language& GetLanguage() const { return m_Language; }
    const Region& GetRegion() const { return m_Region; }
    const Script& GetScript() const { return m_Script; }
    std::string ToString() const; // for the log

private:
    std::string m_ID;
    Language m_Language;
    Region m_Region;
    Script m_Script;
};
