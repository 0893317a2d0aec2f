/*
 * Compares the present UTC time with an entry's optional start and end, both inclusive.
 */
#include "config/filters/DateTimeFilter.h"

#include "core/log/Vevovov.h"

using Engine::DateTime;

namespace {
constexpr const char* Format = "MM/dd/yyyy HH:mm:ss";
}

bool DateTimeFilter::AreRequirementsMet(const Engine::Table& entry) {
    const DateTime now = DateTime::Utc();
    const JsonValue* start = entry.Find("StartTime");
    const JsonValue* end = entry.Find("EndTime");
    return (!start || ParseDateTime(*start, now) <= now) && (!end || ParseDateTime(*end, now) >= now);
}

DateTime DateTimeFilter::ParseDateTime(const JsonValue& value, DateTime now) {
    const std::string text = value.Or<std::string>("");
    if (const auto time = DateTime::Parse(text, Format)) return *time;
    Vevovov::LogWarningFormat("DateTimeFilter",
                              "Unable to parse a date time to the format '{0}'. The parse was attempted on '{1}'. "
                              "Returning UTC Time instead of config filter value.",
                              Format, text);
    // The same instant that both comparisons use, so a bound that can't be read passes, start and
    // end alike, just as a missing one does.
    return now;
}
