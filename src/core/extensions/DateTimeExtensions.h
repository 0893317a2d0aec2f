#pragma once
// Dates as seconds since the start of 1970, and long spans in months and years.

#include "engine/platform/DateTime.h"

class DateTimeExtensions {
public:
    static Engine::DateTime FromUnixTime(int64_t seconds);
    static Engine::DateTime FromUnixTimeMilli(int64_t milliseconds);
    static int64_t ToUnixTime(Engine::DateTime dateTime); // without its fraction
};

// Spans are seconds, as the difference of two dates gives them.
class TimeSpanExtensions {
public:
    static int GetTotalMonths(double span);
    static int GetTotalYears(double span);
};
