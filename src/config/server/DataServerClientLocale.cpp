/*
 * Keeps a code in memory in front of the saved game, with "XX" standing for one that is not known.
 */
#include "config/server/DataServerClientLocale.h"

#include "save/SaveManager.h"

std::string DataServerClientLocale::Get(std::string& held, const char* key) {
    // An unknown code is looked up again on each call, so asking before SaveManager exists does no
    // lasting harm.
    if (held.empty() || IsUnknownCountryCode(held)) {
        held = SaveManager::IsInstanceNull() ? "" : SaveManager::Instance().Load(key, CountryCodes::UNKNOWN);
        if (held.empty()) held = CountryCodes::UNKNOWN;
    }
    return held;
}

void DataServerClientLocale::Set(std::string& held, const char* key, std::string_view code) {
    const std::string known(code.empty() ? CountryCodes::UNKNOWN : code);
    if (known != held && !SaveManager::IsInstanceNull()) SaveManager::Instance().Save(key, known);
    held = known;
}
