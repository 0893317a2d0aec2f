/*
 * Gathers the overrides of the entries whose requirements are met and hands them to the
 * configuration as one table; data that isn't a list is ignored.
 */
#include "config/filters/ConfigurationFilter.h"

#include "config/FilterableConfiguration.h"

using Engine::List;
using Engine::Table;

void ConfigurationFilter::Process(FilterableConfiguration& configuration, const JsonValue& data) {
    if (const auto* entries = data.Get<List>()) configuration.SetOverrides(GetOverrides(*entries));
}

Table ConfigurationFilter::GetOverrides(const List& entries) {
    Table result;
    for (const JsonValue& item : entries) {
        const auto* entry = item.Get<Table>();
        if (!entry || !AreRequirementsMet(*entry)) continue;
        const JsonValue* member = entry->Find(OVERRIDES);
        const auto* overrides = member ? member->Get<Table>() : nullptr;
        if (!overrides) continue;
        // If two matching entries set the same key, the later one in the list wins.
        for (const auto& [key, value] : *overrides)
            if (!key.empty()) result.Set(key, value);
    }
    return result;
}

bool AnyAllFilter::AreRequirementsMet(const Table& entry) {
    const auto find = [&entry](const char* key) -> const List* {
        const JsonValue* member = entry.Find(key);
        const auto* list = member ? member->Get<List>() : nullptr;
        // An empty list counts as absent.
        return list && !list->empty() ? list : nullptr;
    };
    const List* any = find(AnyAllFilterKeys().ANY_KEY);
    const List* all = find(AnyAllFilterKeys().ALL_KEY);
    // An entry with neither list is not met; with one, that one decides; with both, both must
    // hold.
    return (any || all) && (!any || IsAnyValid(*any)) && (!all || IsAllValid(*all));
}
