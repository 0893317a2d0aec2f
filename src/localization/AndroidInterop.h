#pragma once

#include "localization/locales/Locale.h"

// What the phone knows of languages.
class AndroidInterop {
public:
    // Asked anew each time. None if the phone says nothing that makes sense.
    static std::optional<Locale> CurrentLocale();
    static std::string FormatCurrency(const Locale& locale, double value);
};
