/*
 * Matches the client's country and region codes against the lists of an entry. Countries are
 * required, regions optional; a wildcard country decides at once, whatever the regions are.
 */
#include "config/filters/RegionFilter.h"

#include "config/server/DataServerClient.h"

#include <algorithm>

namespace {

const Engine::List* FindList(const Engine::Table& entry, std::string_view key) {
    const JsonValue* member = entry.Find(key);
    // A member of another kind counts as missing, which fails the entry for "Countries" but admits
    // every region for "Regions".
    return member ? member->Get<Engine::List>() : nullptr;
}
bool Contains(const Engine::List& list, const std::string& text) {
    return std::find(list.begin(), list.end(), JsonValue(text)) != list.end();
}

} // namespace

bool RegionFilter::AreRequirementsMet(const Engine::Table& entry) {
    const Engine::List* countries = FindList(entry, "Countries");
    if (!countries) return false;
    if (Contains(*countries, CountryCodes::WILDCARD)) return true;
    const std::string country = DataServerClient::ClientCountryCode();
    // An unknown country is met by the wildcard alone.
    if (DataServerClientLocale::IsUnknownCountryCode(country) || !Contains(*countries, country)) return false;
    const Engine::List* regions = FindList(entry, "Regions");
    return !regions || regions->empty() || Contains(*regions, DataServerClient::ClientRegionCode()) ||
           Contains(*regions, CountryCodes::WILDCARD);
}
