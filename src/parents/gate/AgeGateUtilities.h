#pragma once
// What all parts of the gate ask of the rest of the game, with the answers for when nobody is there.

#include <string>
#include <string_view>

class AgeGateUtilities {
public:
    static std::string GetLocalizedText(std::string_view key, std::string_view defaultValue);
    // A missing translation shows its key.
    static std::string GetLocalizedText(std::string_view key) { return GetLocalizedText(key, key); }

    static int GetAdulthoodAge();
    static bool IsUnderage();
    // Saves it, and lets the advertisements judge the player anew.
    static void SaveBirthYear(int year);
};
