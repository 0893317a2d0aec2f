#pragma once
// A date with its time of day, in ticks of 100 nanoseconds since the start of the year 1.
// It doesn't know its zone: whoever takes one from Utc() or Local() remembers which.

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

class DateTime {
public:
    static constexpr int64_t TicksPerSecond = 10'000'000;
    static constexpr int64_t TicksPerDay = 86'400 * TicksPerSecond;

    constexpr DateTime() = default; // the earliest one
    constexpr explicit DateTime(int64_t ticks) : m_Ticks(ticks) {}
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);

    // By the device's clock, which the player can set as he likes.
    static DateTime Utc();
    static DateTime Local();
    static DateTime FromUnixSeconds(double seconds);
    DateTime UtcToLocal() const;

    int64_t Ticks() const { return m_Ticks; }
    double UnixSeconds() const;
    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const;
    int Minute() const;
    int Second() const;
    int DayOfWeek() const; // 0 is Sunday

    DateTime operator+(double seconds) const { return DateTime(m_Ticks + int64_t(seconds * TicksPerSecond)); }
    DateTime operator-(double seconds) const { return *this + -seconds; }
    double operator-(DateTime earlier) const { return double(m_Ticks - earlier.m_Ticks) / TicksPerSecond; }
    auto operator<=>(const DateTime&) const = default;

    // yyyy MM dd HH (24 hours) hh (12 hours) mm ss, ddd and MMM for English names; all else stands for itself.
    // The same in every language of the machine.
    std::string Format(std::string_view pattern) const;
    // None unless the text has exactly this form and names a day that exists.
    static std::optional<DateTime> Parse(std::string_view text, std::string_view pattern);

    // For tests: as if the device's clock had been set forwards or back by this much.
    static void ShiftDeviceClock(double seconds);
    // For runs that must be the same every time: from now on it stands still at this moment.
    static void StopDeviceClock(DateTime moment);

private:
    int64_t m_Ticks = 0;
};

} // namespace Engine
