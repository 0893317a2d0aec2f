/*
 * Turns the server's JSON into the fields that the rest of the advertising reads. LoadFromJsonFile
 * is the way in and gives each setting a fallback, so an incomplete answer still leaves usable
 * values. The lists of services and the conditional rules have readers of their own, and the
 * MembersOf tables tie the enums to their texts. The switch for all ads has to stay the last field
 * set, since AdvertisementHelper asks it before starting work.
 */
#include "ads/AdvertisementHelperConfiguration.h"

#include "core/extensions/HashtableExtensions.h"
#include "engine/base/Log.h"

using Texts = std::vector<std::string>;
using Tables = HashtableExtensions;

namespace {

// Works on its own copy and hands that back. Service names are later compared letter by letter, so
// a network registered with small letters wouldn't match a name from here.
Texts InCapitals(Texts names) {
    for (std::string& name : names)
        name = Engine::Text::Upper(name);
    return names;
}

Texts ReadServices(const Engine::Table& table) {
    const Texts none = {"DefaultService"};
    const Engine::Value* services = table.Find("ListOfAdServices");
    // A missing key and a list both go on to GetTexts. A table under this key isn't read at all:
    // it logs an error, and the single fallback name stands in.
    if (!services || !services->Is<Engine::Table>())
        return InCapitals(Tables::GetTexts(table, "ListOfAdServices", none));
    Engine::Log::Error("ListOfAdservices changed from Hashtable to List, refer above link to fix it");
    return none;
}

} // namespace

// The numbers repeat the order of the enumerators in the header and must move with them:
// AGE_GATE_MESSAGE_BOX is 4 in both.
Engine::EnumMembers MembersOf(AdvertisementAdConfig::eWarningViewAction) {
    return {{"NONE", 0}, {"AGE_GATE", 1}, {"MESSAGE_BOX", 2}, {"MESSAGE_BOX_AGE_GATE", 3}, {"AGE_GATE_MESSAGE_BOX", 4}};
}

Engine::EnumMembers MembersOf(AdvertisementHelperConfiguration::PriorityType) {
    return {{"NONE", 0}, {"CYCLE", 1}, {"WATERFALL", 2}};
}

AdvertisementAdConfig::ConditionalRule
AdvertisementAdConfig::ConditionalRule::FromHashtable(const Engine::Table& table) {
    // A default rule supplies the fallbacks, so they are written down only in the header. The
    // values below must follow the order of the fields there: all three are lists of texts, and a
    // swap would still compile.
    const ConditionalRule empty;
    return {Tables::GetTexts(table, "LocationsCheckedForCondition", empty.LocationsCheckedForCondition),
            Tables::GetTexts(table, "SkipDisplayForTheseLocations", empty.SkipDisplayForTheseLocations),
            InCapitals(Tables::GetTexts(table, "ServicesToCheck", empty.ServicesToCheck))};
}

void AdvertisementHelperConfiguration::LoadFromJsonFile(const JSONFile& json) {
    const Engine::Table& table = json.Values();
    // The fallback's type also decides the type that is read, so an interval in fractions needs
    // 0.0 and not 0.
    const auto read = [&](const char* key, auto fallback) {
        const Engine::Value* value = table.Find(key);
        return Tables::GetValue(table, value && value->IsNone() ? "" : key, fallback); // null counts as missing
    };
    Enabled = false; // until all of it could be read
    SecondsBetweenInterstitials = read("SecondsBetweenInterstitials", 0);
    AdvertisementWarningEnabled = read("AdvertisementWarningEnabled", false);
    ChallengeType = read("ChallengeType", AgeGate::eChallengeType::DEFAULT);
    ExitOnAdvertisementAgeGateFail = read("ExitOnAdvertisementAgeGateFail", false);
    RemoveAdvertisementOnAgeGateFail = read("RemoveAdvertisementOnAgeGateFail", false);
    AdvertisementWarningShowOnce = read("AdvertisementWarningShowOnce", false);
    // The fallback of 1 lets every occasion through, as any count modulo 1 is 0.
    AdvertisementWarningFrequency = read("AdvertisementWarningFrequency", 1);
    AdServices = ReadServices(table);
    ListOfDisabledLocations = Tables::GetTexts(
        table, "ListOfDisabledLocations",
        {"Parent", "Generic_AllTabs", "Generic_Settings", "Generic_StoreBanner", "Generic_Store", "Generic_FAQ"});
    ListOfEnabledTelemetryLocations = Tables::GetTexts(table, "ListOfEnabledTelemetryLocations");
    FilterActions = read("FilterActions", Engine::Table());
    CheckCacheStatusEverySession = read("CheckCacheStatusEverySession", false);
    // A text that names no member ends up as WATERFALL, just like a missing key.
    if (!StringExtensions::TryParse(read("PriorityType", "WATERFALL"), true, AdPriorityType))
        AdPriorityType = PriorityType::WATERFALL;
    HourlyIntervalToCheckCacheStatus = read("HourlyIntervalToCheckCacheStatus", 0.0);
    AdulthoodAge = read("AdulthoodAge", IAdvertisements::DefaultAdulthoodAge);
    IntroAdvertisementTimeOutTime = read("IntroAdvertisementTimeOutTime", 5);
    if (const Engine::List rules = read("ConditionalLocations", Engine::List()); !rules.empty()) {
        // Cleared before filling, or a second load would append its rules to those of the first.
        ConditionalLocations.clear();
        // An entry that isn't a table is read as an empty one and so becomes a rule made of the
        // header's fallbacks.
        for (const Engine::Value& rule : rules)
            ConditionalLocations.push_back(
                AdvertisementAdConfig::ConditionalRule::FromHashtable(rule.Or(Engine::Table())));
    }
    WarningViewAction = read("WarningViewAction", AdvertisementAdConfig::eWarningViewAction::NONE);
    Enabled = read("Enabled", false);
}
