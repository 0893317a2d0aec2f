#pragma once
// Time and small conversions for the advertising. Its times are whole Unix seconds by the device's clock.

#include "ads/network/AdConfig.h"
#include "core/extensions/ValueConversion.h"
#include "engine/platform/DateTime.h"

#include <cmath>
#include <exception>

class AdExtensions {
public:
    static double TruncateDouble(double value) { return std::trunc(value); }

    // None for a type that nobody knows.
    static AdConfig::AdType AdType(const AdConfig::AdEntry& adEntry) {
        AdConfig::AdType type;
        return StringExtensions::TryParse(adEntry.Type, false, type) ? type : AdConfig::AdType::None;
    }

    template <class T>
    static T ConvertTo(const Engine::Value& value) {
        try {
            return value.Is<T>() ? *value.Get<T>() : ValueConversion::To<T>(value);
        } catch (...) {
            std::throw_with_nested(std::runtime_error("Convert exception"));
        }
    }
};

class AdUtils {
public:
    static double GetUnixTimestamp() { return std::trunc(Engine::DateTime::Utc().UnixSeconds()); }
    static Engine::DateTime FromUnixTimeStamp(double timestamp) { return Engine::DateTime::FromUnixSeconds(timestamp); }
    static double GetSecondsSinceDisplayed(double lastShownTime) { return GetUnixTimestamp() - lastShownTime; }
};
