/*
 * Keeps a moment as ticks of 100 nanoseconds since the first day of year 1, and turns it into
 * calendar parts, text and back. The parts are worked out on each call, the date through DayOf and
 * the time through SecondOfDay. The present comes from Utc, which takes the device's clock or a
 * stopped moment and adds a shift that the whole program shares; Local builds on it. Format and
 * Parse cut their patterns with the same WordAt, so they agree on what is a word and what is plain
 * text.
 */
#include "engine/platform/DateTime.h"

#include "engine/base/Static.h"

#include <array>
#include <chrono>
#include <cstdio>
#include <ctime>

namespace Engine {

namespace {

using namespace std::chrono;

constexpr sys_days FirstDay{year{1} / January / 1};
// The first day lies before 1970, so its count of days is negative; the minus makes this the ticks
// from year 1 to 1970.
constexpr int64_t UnixStart = -int64_t(FirstDay.time_since_epoch().count()) * DateTime::TicksPerDay;

constexpr std::array<const char*, 7> DayNames = {"Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"};
constexpr std::array<const char*, 12> MonthNames = {"Jan", "Feb", "Mar", "Apr", "May", "Jun",
                                                    "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"};
// Longer words stand before those that they begin with.
constexpr std::array<std::string_view, 9> Words = {"yyyy", "MMM", "MM", "ddd", "dd", "HH", "hh", "mm", "ss"};

Static<double> s_Shift;
Static<std::optional<DateTime>> s_Stopped;

sys_days DayOf(int64_t ticks) {
    // Division rounds towards 0, so a moment before year 1 needs one day less: tick -1 belongs to
    // day -1, not to day 0.
    const int64_t day = ticks / DateTime::TicksPerDay - (ticks % DateTime::TicksPerDay < 0);
    return FirstDay + days(day);
}
year_month_day DateOf(int64_t ticks) {
    return year_month_day(DayOf(ticks));
}
int SecondOfDay(int64_t ticks) {
    // The rest is negative before year 1; a whole day added makes tick -1 the second 86399 of its
    // day.
    const int64_t rest = ticks % DateTime::TicksPerDay;
    return int((rest < 0 ? rest + DateTime::TicksPerDay : rest) / DateTime::TicksPerSecond);
}

// Empty if the pattern begins with none of the words; the callers then take one character as it
// stands.
std::string_view WordAt(std::string_view pattern) {
    for (const std::string_view word : Words)
        if (pattern.starts_with(word)) return word;
    return {};
}

std::string Padded(int number, int digits) {
    char text[16];
    std::snprintf(text, sizeof text, "%0*d", digits, number);
    return text;
}

} // namespace

// The time isn't checked here, only in Parse: a second of 90 runs on into the next minute.
DateTime::DateTime(int year, int month, int day, int hour, int minute, int second) {
    const sys_days date{std::chrono::year(year) / month / day};
    m_Ticks = (date - FirstDay).count() * TicksPerDay + (hour * 3600LL + minute * 60 + second) * TicksPerSecond;
}

DateTime DateTime::Utc() {
    // A stopped clock is still shifted.
    if (*s_Stopped) return **s_Stopped + *s_Shift;
    const auto now = system_clock::now().time_since_epoch();
    return DateTime(UnixStart + duration_cast<nanoseconds>(now).count() / 100) + *s_Shift;
}
void DateTime::StopDeviceClock(DateTime moment) {
    *s_Stopped = moment;
}
DateTime DateTime::Local() {
    return Utc().UtcToLocal();
}
DateTime DateTime::FromUnixSeconds(double seconds) {
    return DateTime(UnixStart) + seconds;
}
DateTime DateTime::UtcToLocal() const {
    // Whole seconds are enough to find the offset; the fraction survives because the offset is
    // added to the ticks.
    const time_t seconds = (m_Ticks - UnixStart) / TicksPerSecond;
    tm local{};
    if (!localtime_r(&seconds, &local)) return *this;
    // The offset is the one in force at that moment, so summer time counts.
    return DateTime(m_Ticks + local.tm_gmtoff * TicksPerSecond);
}

double DateTime::UnixSeconds() const {
    return double(m_Ticks - UnixStart) / TicksPerSecond;
}
int DateTime::Year() const {
    return int(DateOf(m_Ticks).year());
}
int DateTime::Month() const {
    return int(unsigned(DateOf(m_Ticks).month()));
}
int DateTime::Day() const {
    return int(unsigned(DateOf(m_Ticks).day()));
}
int DateTime::Hour() const {
    return SecondOfDay(m_Ticks) / 3600;
}
int DateTime::Minute() const {
    return SecondOfDay(m_Ticks) / 60 % 60;
}
int DateTime::Second() const {
    return SecondOfDay(m_Ticks) % 60;
}
int DateTime::DayOfWeek() const {
    // Counts from Sunday as 0, the order of DayNames.
    return int(weekday(DayOf(m_Ticks)).c_encoding());
}

std::string DateTime::Format(std::string_view pattern) const {
    std::string text;
    while (!pattern.empty()) {
        const std::string_view word = WordAt(pattern);
        if (word == "yyyy") text += Padded(Year(), 4);
        if (word == "MMM") text += MonthNames[Month() - 1];
        if (word == "MM") text += Padded(Month(), 2);
        if (word == "ddd") text += DayNames[DayOfWeek()];
        if (word == "dd") text += Padded(Day(), 2);
        if (word == "HH") text += Padded(Hour(), 2);
        // Hours of a 12-hour clock: 0 and 12 give 12, 13 gives 1.
        if (word == "hh") text += Padded((Hour() + 11) % 12 + 1, 2);
        if (word == "mm") text += Padded(Minute(), 2);
        if (word == "ss") text += Padded(Second(), 2);
        if (word.empty()) text += pattern[0];
        pattern.remove_prefix(word.empty() ? 1 : word.size());
    }
    return text;
}

std::optional<DateTime> DateTime::Parse(std::string_view text, std::string_view pattern) {
    // What the pattern doesn't mention keeps these values: "HH:mm" gives a time on the first day
    // of year 1.
    int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0;
    while (!pattern.empty()) {
        const std::string_view word = WordAt(pattern);
        const size_t length = word.empty() ? 1 : word.size();
        // Each word takes exactly as many characters as it has itself, so "dd" needs "05" and
        // refuses "5".
        if (text.size() < length) return std::nullopt;
        const std::string_view piece = text.substr(0, length);
        if (word.empty()) {
            if (piece != pattern.substr(0, 1)) return std::nullopt;
        } else if (word == "MMM" || word == "ddd") {
            int found = 0;
            for (size_t i = 0; i < 12 && word == "MMM"; ++i)
                if (piece == MonthNames[i]) found = month = int(i) + 1;
            for (size_t i = 0; i < 7 && word == "ddd"; ++i)
                if (piece == DayNames[i]) found = 1;
            if (!found) return std::nullopt;
        } else {
            int number = 0;
            for (const char digit : piece) {
                if (digit < '0' || digit > '9') return std::nullopt;
                // Four digits at most, so this can't overflow.
                number = number * 10 + digit - '0';
            }
            (word == "yyyy" ? year
             : word == "MM" ? month
             : word == "dd" ? day
             : word == "mm" ? minute
             : word == "ss" ? second
                            : hour) = number;
        }
        text.remove_prefix(length);
        pattern.remove_prefix(length);
    }
    const bool isTime = hour < 24 && minute < 60 && second < 60;
    const year_month_day date = std::chrono::year(year) / month / day;
    // Refuses text left over behind the pattern, and dates that don't exist, such as 30 February.
    if (!text.empty() || !isTime || year < 1 || !date.ok()) return std::nullopt;
    return DateTime(year, month, day, hour, minute, second);
}

// Shifts add up: 60 and then -60 leaves the clock as it was.
void DateTime::ShiftDeviceClock(double seconds) {
    *s_Shift += seconds;
}

} // namespace Engine
