/*
 * Turns the loosely typed tables of an ad configuration into entries and back, and compares an
 * entry's required keys with the saved game. ForEachField is the one list that pairs names with
 * members. Reading and writing both walk it, and the type of each member picks its Read overload,
 * so a member left out there is neither read nor written.
 */
#include "ads/network/AdConfig.h"

#include "ads/AdvertisementConsole.h"
#include "core/extensions/ValueConversion.h"
#include "save/SaveManager.h"

#include <algorithm>

using AdEntry = AdConfig::AdEntry;
using Engine::Value;

namespace {

void Read(const Value& value, std::string& field) {
    field = value.Or<std::string>("");
}
void Read(const Value& value, Engine::Table& field) {
    field = value.Or(Engine::Table());
}
void Read(const Value& value, int& field) {
    field = value.IsNone() || value == Value("") ? 0 : ValueConversion::ToInt(value);
}
void Read(const Value& value, bool& field) {
    // Stricter than the other overloads: the text "true" raises here instead of becoming false.
    if (!value.Is<bool>()) ValueConversion::FailCast();
    field = value.Or(false);
}

template <class Entry, class Visit>
void ForEachField(Entry& entry, Visit visit) {
    visit("Enabled", entry.Enabled);
    visit("LocationPrefix", entry.LocationPrefix);
    visit("Location", entry.Location);
    visit("Id", entry.Id);
    visit("Orientation", entry.Orientation);
    visit("Type", entry.Type);
    visit("UseAgeGate", entry.UseAgeGate);
    visit("IsWhiteListed", entry.IsWhiteListed);
    visit("PaidFrequency", entry.PaidFrequency);
    visit("SecondsBetweenInterstitials", entry.SecondsBetweenInterstitials);
    visit("ShowCloseButton", entry.ShowCloseButton);
    visit("CloseAutomatically", entry.CloseAutomatically);
    visit("UseBumperPage", entry.UseBumperPage);
    visit("ConfigLocation", entry.ConfigLocation);
    visit("CanSmallClick", entry.CanSmallClick);
    visit("Priority", entry.Priority);
    visit("RequiredKeys", entry.RequiredKeys);
}

// The fallbacks differ from what is wanted: a value of another type must not pass for it.
bool IsSavedAs(const std::string& key, const Value& wanted) {
    SaveManager& saves = SaveManager::Instance();
    if (!saves.ContainsKey(key) || wanted.IsNone()) return false;
    // Wanted true is loaded with the fallback false, and the other way round, so only a saved
    // boolean can match.
    if (const bool* flag = wanted.Get<bool>()) return saves.Load(key, !*flag) == *flag;
    const std::string text = ValueConversion::ToText(wanted);
    if (wanted.Is<std::string>() && !text.empty() && saves.Load(key, "") == text) return true;
    // A number's complement never equals it: for a wanted 5 the fallback is -6. The wanted value
    // goes by its text, so "5" also matches a saved whole number 5.
    if (const auto number = Engine::Text::ToInt(text); number && saves.Load(key, ~*number) == *number) return true;
    const auto number = Engine::Text::ToFloat(text);
    return number && saves.Load(key, *number == 0.0f ? 1.0f : 0.0f) == *number;
}

} // namespace

Engine::EnumMembers MembersOf(AdConfig::AdType) {
    return {{"None", 0}, {"Interstitial", 1}, {"Video", 2}, {"Banner", 3}, {"Reward", 4}};
}

AdEntry AdEntry::FromHashtable(const Value& value) {
    AdEntry entry;
    const auto* table = value.Get<Engine::Table>();
    if (!table) {
        AdvertisementConsole::LogWarning("Hashtable expected for parameter 'table'. Different type was received.");
        return entry;
    }
    ForEachField(entry, [&](const char* key, auto& field) {
        // A missing member keeps its default, but one that is present without a usable text
        // replaces it: "Location" then becomes empty, not "Default".
        if (const Value* member = table->Find(key)) Read(*member, field);
    });
    return entry;
}

std::vector<Engine::Table::Entry> AdEntry::ToList() const {
    std::vector<Engine::Table::Entry> pairs;
    ForEachField(*this, [&](const char* key, const auto& field) { pairs.emplace_back(key, field); });
    return pairs;
}

Engine::Table AdEntry::ToHashtable() const {
    return Engine::Table(ToList());
}

bool AdEntry::CheckRequiredKeys() const {
    // Without required keys this is true.
    return std::ranges::all_of(RequiredKeys, [](const auto& pair) { return IsSavedAs(pair.first, pair.second); });
}
