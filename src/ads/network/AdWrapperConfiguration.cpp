/*
 * Turns the server's answer for one ad network into typed settings. Single values that the answer
 * leaves out go back to the fallbacks given here, while lists that it leaves out keep what they
 * held. Locations are read apart from the rest, since they may come in more than one shape.
 */
#include "ads/network/AdWrapperConfiguration.h"

#include "core/extensions/HashtableExtensions.h"
#include "core/log/Vevovov.h"

void AdWrapperConfiguration::LoadFromJsonFile(const JSONFile& json) {
    const Engine::Table& table = json.Values();
    const auto read = [&](const char* key, auto fallback) {
        return HashtableExtensions::GetValue(table, key, fallback);
    };
    // An answer without this key turns the network off, even if an earlier one had turned it on.
    Enabled = read("Enabled", false);
    SDKPrimaryID = read("SDKPrimaryID", "");
    SDKSecondaryID = read("SDKSecondaryID", "");
    TestModeEnabled = read("TestModeEnabled", false);
    PreloadRequired = read("PreloadRequired", true);
    PreloadOnInitialize = read("PreloadOnInitialize", false);
    ShowAdsBeforeFreeLoop = read("ShowAdsBeforeFreeLoop", false);
    UseAdvertisementButton = read("UseAdvertisementButton", false);

    // The right spelling wins when both are there; the old one is read only in its absence.
    const bool isSpeltRight = table.Has("InterstitialsFirstRun");
    InterstitialsFirstRun = read(isSpeltRight ? "InterstitialsFirstRun" : "IntersitialsFirstRun", false);
    if (!isSpeltRight)
        Engine::Log::Warning(
            "One of your AdWrapper configs (AppLovin, Chartboost, MoPub, Vungle) is using the old, "
            "incorrect spelling of 'IntersitialsFirstRun'. Please correct it to 'InterstitialsFirstRun'.");

    InterstitialsTimeInterval = read("InterstitialsTimeInterval", 0);
    AdHandlerWaitTime = read("AdHandlerWaitTime", 10);
    AdHandlerCleanupTimer = read("AdHandlerCleanupTimer", 30);
    if (const Engine::Value* locations = table.Find("Locations")) ReadLocations(*locations);
    AlwaysShowLocations = HashtableExtensions::GetTexts(table, "AlwaysShowLocations", AlwaysShowLocations);
    IgnoreTimeLocations = HashtableExtensions::GetTexts(table, "IgnoreTimeLocations", IgnoreTimeLocations);
    IgnoreFrequencies = HashtableExtensions::GetTexts(table, "IgnoreFrequencies", IgnoreFrequencies);
    Parameters = HashtableExtensions::GetTexts(table, "Parameters", Parameters);
}

// A value of none gives one default entry, but an empty list gives no entries. A table gives an
// entry for each of its values and drops their names; anything else is read as an empty table and
// leaves no locations.
void AdWrapperConfiguration::ReadLocations(const Engine::Value& locations) {
    AdEntries entries;
    if (locations.IsNone()) {
        entries.emplace_back();
    } else if (const auto* list = locations.Get<Engine::List>()) {
        for (const Engine::Value& item : *list)
            entries.push_back(AdConfig::AdEntry::FromHashtable(item));
    } else {
        Vevovov::LogError("Change your ad service locations from Hashtable to Arraylist");
        for (const auto& [name, item] : locations.Or(Engine::Table()))
            entries.push_back(AdConfig::AdEntry::FromHashtable(item));
    }
    // The new list takes over only when it is complete, so Locations stays whole if reading an
    // item throws.
    Locations = std::move(entries);
}
