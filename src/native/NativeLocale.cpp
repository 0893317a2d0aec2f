/*
 * Asks the phone for the country and turns to the locale only when the answer is an empty text.
 */
#include "native/NativeLocale.h"

#include "engine/phone/SystemInfo.h"
#include "native/Utils.h"

std::optional<std::string> NativeLocale::GetCountryCode() {
    std::optional<std::string> country = Utils::GetUserCountry();
    if (!country || !country->empty()) return country;
    const std::string locale = Engine::SystemInfo::GetLocale();
    // "en_US" gives "en"; without an underscore the whole locale is returned.
    return locale.substr(0, locale.find('_'));
}
