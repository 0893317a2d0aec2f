/*
 * Converts between engine ticks and Unix time by shifting by the ticks of 1970, and cuts long
 * spans down to whole months or years.
 */
#include "core/extensions/DateTimeExtensions.h"

using Engine::DateTime;

static constexpr int64_t TicksPerMillisecond = DateTime::TicksPerSecond / 1000;
static constexpr double SecondsPerDay = 86400.0;

static int64_t Epoch() {
    static const int64_t ticks = DateTime(1970, 1, 1).Ticks();
    return ticks;
}

DateTime DateTimeExtensions::FromUnixTime(int64_t seconds) {
    return DateTime(Epoch() + seconds * DateTime::TicksPerSecond);
}

DateTime DateTimeExtensions::FromUnixTimeMilli(int64_t milliseconds) {
    return DateTime(Epoch() + milliseconds * TicksPerMillisecond);
}

int64_t DateTimeExtensions::ToUnixTime(DateTime dateTime) {
    // The division drops the fraction towards zero: 1.5 seconds before 1970 gives -1, not -2.
    return (dateTime.Ticks() - Epoch()) / DateTime::TicksPerSecond;
}

int TimeSpanExtensions::GetTotalMonths(double span) {
    // Months have their mean Gregorian length, 365.2425 / 12 days: 60 days give 1, 61 give 2.
    return int(span / SecondsPerDay / 30.436875f);
}

int TimeSpanExtensions::GetTotalYears(double span) {
    return int(span / SecondsPerDay / 365.2425f);
}
