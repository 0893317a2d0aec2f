#pragma once

#include <optional>
#include <string>

class NativeLocale {
public:
    // Of the device's region, or the device's language if it has no region. None if the phone doesn't say.
    static std::optional<std::string> GetCountryCode();
};
