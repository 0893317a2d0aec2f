#pragma once

#include <string>

class Locale;

// Turns Hindi into the codes of an old typewriter font, for the case that the settings choose that font for Hindi.
// Every other font shows Hindi as it is written.
class HindiProcessor {
public:
    static constexpr const char* FontPath = "Fonts/hi/Kruti Dev 010 Regular (Shift-0xD000)";

    static bool IsSupported(const Locale& locale);
    // Placeholders such as {0} stay.
    static std::string Process(const std::string& value);
    // Back, as far as keys alone tell: signs that were moved stay where they are.
    static std::string Revert(const std::string& value);
};
