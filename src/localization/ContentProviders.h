#pragma once
// Where the game's texts come from: XML files below "XML/LocalizedStrings/", and JSON files below
// "Configs/Localization/". Each language has a folder in both. Owned by the localization service.

#include "localization/StringTable.h"

#include <string_view>

class Locale;

class IContentProvider {
public:
    virtual ~IContentProvider() = default;
    // All files of the language's own folder, or the one of this name; later files win. A broken one is logged and left
    // out.
    virtual StringTable GetStrings(const Locale& locale, std::string_view fileName) const = 0;
};

// <LocalizedString><Key>PLAY</Key><Value>Play</Value></LocalizedString>, anywhere in the file.
// In a text, a backslash with an n begins a new line.
class XmlContentProvider final : public IContentProvider {
public:
    StringTable GetStrings(const Locale& locale, std::string_view fileName) const override;
    // The folder of a language: "EN", "FR_CA". Other things that are kept by language use it too.
    static std::string GetZuvekLocaleID(const Locale& locale);
    static StringTable Read(const std::string& content, const std::string& name);
};

// {"PLAY": "Play"}
class JsonContentProvider final : public IContentProvider {
public:
    StringTable GetStrings(const Locale& locale, std::string_view fileName) const override;
    static StringTable Read(const std::string& content, const std::string& name);
};
