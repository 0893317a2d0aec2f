/*
 * Lets JSON content replace some of its own top-level values through named filters. ProcessFilters
 * orders the sections under "Filters" by priority and runs a filter object for those with content;
 * the filters hand their values to SetOverrides, which gathers them in m_Overrides, and
 * ApplyOverrides writes them into the content and reads the fields. This happens in Preprocess for
 * offered content and in ReloadOverrides for the present one. Both clear m_Overrides first, as it
 * would otherwise carry values over from an earlier run.
 */
#include "config/FilterableConfiguration.h"

#include "config/filters/DateTimeFilter.h"
#include "config/filters/FilterStatusHandler.h"
#include "config/filters/InternalDeviceFilter.h"
#include "config/filters/OSVersionFilter.h"
#include "config/filters/RegionFilter.h"
#include "config/filters/SaveManagerFilter.h"
#include "core/extensions/HashtableExtensions.h"
#include "core/log/Vevovov.h"
#include "engine/data/Describe.h"

#include <map>

using Engine::List;
using Engine::Table;

namespace {

constexpr const char* FiltersKey = "Filters";
constexpr const char* PriorityKey = "Priority";
constexpr const char* ContentKey = "Content";
constexpr const char* DebugTag = "FilterConfiguration";
// Serves the log message alone; the content gives the bare filter name.
constexpr const char* FilterNamespace = "ZodizOdodeda.Configurations.Filtering.";

// Points into the table under "Filters", which must stay unchanged until the sections have run;
// the overrides are written only afterwards.
struct Section {
    const std::string* filter;
    const JsonValue* data;
};

// The place that a section asked for, or the next free one below it.
int FreePriority(const std::map<int, Section>& sections, int wanted) {
    // Sections that ask for 5, 5 and 4, in that order, get 5, 4 and 3. As lower ones run first,
    // the earlier of two equals wins.
    while (sections.contains(wanted))
        --wanted;
    return wanted;
}

} // namespace

void FilterableConfiguration::Describe(Engine::Class<FilterableConfiguration>& type) {
    type.Base<DynamicConfiguration>();
}

void FilterableConfiguration::OnEnabled() {
    DynamicConfiguration::OnEnabled();
    FilterStatusHandler::RegisterCallback({this, &FilterableConfiguration::ReloadOverrides});
}
void FilterableConfiguration::OnDisabled() {
    DynamicConfiguration::OnDisabled();
    FilterStatusHandler::DeregisterCallback({this, &FilterableConfiguration::ReloadOverrides});
}

void FilterableConfiguration::Preprocess(JSONFile& json) {
    m_Overrides.Clear();
    ProcessFilters(json, *this);
    ApplyOverrides(json, m_Overrides);
}

void FilterableConfiguration::ReloadOverrides() {
    m_Overrides.Clear();
    JSONFile* content = CurrentContent();
    if (!content) return;
    ProcessFilters(*content, *this);
    ApplyOverrides(*content, m_Overrides);
}

void FilterableConfiguration::SetOverrides(const Table& overrides) {
    for (const auto& [key, value] : overrides)
        m_Overrides.Set(key, value);
}

void FilterableConfiguration::ApplyOverrides(JSONFile& json, const Table& overrides) {
    // An override replaces the whole member: a table under the same key is not merged.
    for (const auto& [key, value] : overrides)
        json.Values().Set(key, value);
    // Runs even without overrides, so in Reload the fields are read here and once more if the
    // content has changed.
    LoadFromJsonFile(json);
}

void FilterableConfiguration::ProcessFilters(const JSONFile& json, FilterableConfiguration& configuration) {
    const Table* filters = GetRootObject<Table>(json, FiltersKey);
    if (!filters) return;
    std::map<int, Section> sections; // in the order in which they run: the last one wins
    for (const auto& [name, value] : *filters) {
        if (name.empty() || value.IsNone()) continue;
        if (const auto* section = value.Get<Table>()) {
            const int wanted = HashtableExtensions::GetValue<int>(*section, PriorityKey, 0);
            sections[FreePriority(sections, wanted)] = {&name, section->Find(ContentKey)};
        } else {
            Vevovov::LogWarningFormat(DebugTag,
                                      "Old format of filter detected for JSON: {0}. This may still work but filter "
                                      "priorities or content could be wrong when dealing with multiple filters.",
                                      json.FileKey());
            // In the old form the value itself is the content, and it asks for priority 0.
            sections[FreePriority(sections, 0)] = {&name, &value};
        }
    }
    // The map goes from the lowest key up: if priorities 1 and 3 both override the same key, 3
    // comes last and its value stays.
    for (const auto& [priority, section] : sections) {
        // Made before the data is looked at, so that an unknown name is logged even when its
        // section has no content.
        const auto filter = CreateInstance(*section.filter);
        if (!section.data || section.data->IsNone()) continue;
        if (filter)
            filter->Process(configuration, *section.data);
        else
            Vevovov::LogErrorFormat(
                DebugTag,
                "The Filter Type '{0}' could not be found. This filter was requested by the json "
                "file '{1}'. You might have a spelling mistake in the filter name or an out of date "
                "module.",
                *section.filter, json.FileKey());
    }
}

// The match is exact, case included; a new filter needs its own line here to be found.
std::unique_ptr<IFilter> FilterableConfiguration::CreateInstance(std::string_view typeName) {
    if (typeName.empty()) return nullptr;
    if (typeName == "DateTimeFilter") return std::make_unique<DateTimeFilter>();
    if (typeName == "InternalDeviceFilter") return std::make_unique<InternalDeviceFilter>();
    if (typeName == "OSVersionFilter") return std::make_unique<OSVersionFilter>();
    if (typeName == "RegionFilter") return std::make_unique<RegionFilter>();
    if (typeName == "SaveManagerFilter") return std::make_unique<SaveManagerFilter>();
    Vevovov::LogExceptionFormat(DebugTag, "Invalid filter type: \"{0}\".", FilterNamespace + std::string(typeName));
    return nullptr;
}
