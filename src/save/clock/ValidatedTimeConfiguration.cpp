/*
 * Reads the clock's margin of trust and its refresh interval from a JSON configuration, with
 * defaults for what is missing.
 */
#include "save/clock/ValidatedTimeConfiguration.h"

#include "core/extensions/HashtableExtensions.h"
#include "engine/data/Describe.h"

void ValidatedTimeConfiguration::Describe(Engine::Class<ValidatedTimeConfiguration>& type) {
    type.Base<SwrveDynamicConfiguration>();
}

void ValidatedTimeConfiguration::LoadFromJsonFile(const JSONFile& json) {
    m_ErrorMargin = ToTimeSpan(GetRootObject<Engine::Table>(json, "ErrorMargin"), DefaultErrorMargin);
    m_RefreshInterval = HashtableExtensions::GetValue<int>(json.Values(), "RefreshInterval", DefaultRefreshInterval);
}

// One hour and 30 minutes give (1 * 60 + 30) * 60 = 5400 seconds. Absent parts count as 0, so an
// empty table gives 0; only a missing table gives the default.
double ValidatedTimeConfiguration::ToTimeSpan(const Engine::Table* table, double otherwise) {
    if (!table) return otherwise;
    const auto part = [table](const char* key) { return double(HashtableExtensions::GetValue<int>(*table, key, 0)); };
    return ((part("Days") * 24 + part("Hours")) * 60 + part("Minutes")) * 60 + part("Seconds");
}
