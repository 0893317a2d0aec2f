// What depends on who plays, and where: age, country, the warning before ads, the parents' switch.

#include "ads/AdvertisementHelperConfiguration.h"
#include "ads/AdvertisementHelperState.h"
#include "ads/network/AdWrapper.h"
#include "config/server/DataServerClient.h"
#include "core/extensions/HashtableExtensions.h"
#include "engine/platform/DateTime.h"
#include "parents/gate/AgeGateInitializer.h"
#include "save/SaveManager.h"

#include <algorithm>
#include <utility>

using WarningAction = AdvertisementAdConfig::eWarningViewAction;

int AdvertisementHelper::AdulthoodAge() {
    return Configuration().AdulthoodAge;
}

// Only calendar years are subtracted, so the month of birth plays no part. A missing year falls
// back to the current one, which gives age 0. With an adult age of 16, a birth year of 2008 makes
// 16 in 2024, which is no longer underage.
bool AdvertisementHelper::IsUnderage() {
    const int year = Engine::DateTime::Local().Year();
    return year - SaveManager::Instance().Load(AgeGate::BIRTHYEAR_SAVE_KEY, year) < AdulthoodAge();
}

// Saves today's answer as a snapshot. It has to be called again whenever the birth year or the
// adult age may have changed, as happens after an answer of the server.
void AdvertisementHelper::UpdateUnderageStatus() {
    SaveManager::Instance().Save(AgeGate::UNDERAGE_SAVE_KEY, IsUnderage());
}

bool AdvertisementHelper::IsUnknownCountryCode(std::string_view countryCode) {
    return countryCode.empty() || DataServerClientLocale::IsUnknownCountryCode(countryCode);
}

// Another country has other laws: the family is asked anew.
void AdvertisementHelper::CheckCountryChange(const std::string& newCountry) {
    // An unknown code touches neither the state nor the save, so the last known country stays the
    // one to compare with.
    if (IsUnknownCountryCode(newCountry)) return;
    SaveManager& saves = SaveManager::Instance();
    // Takes the old country and puts the new one in its place in one step. On a first run
    // Initialize has filled in the current country as the old one, so nothing counts as changed.
    const std::string last = std::exchange(GetState().lastCountryInitialized, newCountry);
    if (!IsUnknownCountryCode(last) && last != newCountry) {
        ResetAttemptCount();
        // Without the birth year IsUnderage answers true until a year is given again. The underage
        // key is written anew by UpdateUnderageStatus, which the handler of the server's answer
        // calls after this check.
        for (const char* key : {AgeGate::BIRTHYEAR_SAVE_KEY, AgeGate::UNDERAGE_SAVE_KEY, WARNING_FREQUENCY})
            saves.Remove(key);
    }
    saves.Save(State::LAST_COUNTRY_INITIALIZED, newCountry);
}

bool AdvertisementHelper::ShouldShowAdvertisementWarning() {
    const AdvertisementHelperConfiguration& configuration = Configuration();
    if (!Initialized()) return false; // or a first start without the server would use up the one warning
    // Counted before the switch is looked at, so occasions with the warning turned off count too.
    const int count = IncreaseAttempt(WARNING_FREQUENCY);
    if (!configuration.AdvertisementWarningEnabled) return false;
    if (configuration.AdvertisementWarningShowOnce) return count == 1;
    // With a frequency of 3 the warning comes at counts 3, 6 and 9. Zero or less means no warning,
    // and testing that first also keeps the remainder from dividing by zero.
    return configuration.AdvertisementWarningFrequency > 0 && count % configuration.AdvertisementWarningFrequency == 0;
}

bool AdvertisementHelper::ShouldExitOnAgeGateFailure() {
    return Configuration().ExitOnAdvertisementAgeGateFail;
}

bool AdvertisementHelper::ShouldRemoveAdvertisementOnAgeGateFail() {
    return Configuration().RemoveAdvertisementOnAgeGateFail;
}

// This question and the two below each match a single value of WarningViewAction, so at most one
// of them is true. For NONE and AGE_GATE all three are false.
bool AdvertisementHelper::ShouldShowMessageBox() {
    return Configuration().WarningViewAction == WarningAction::MESSAGE_BOX;
}

bool AdvertisementHelper::ShouldShowAgeGateAfterMessageBox() {
    return Configuration().WarningViewAction == WarningAction::MESSAGE_BOX_AGE_GATE;
}

bool AdvertisementHelper::ShouldShowMessageBoxAfterAgeGate() {
    return Configuration().WarningViewAction == WarningAction::AGE_GATE_MESSAGE_BOX;
}

// Only the custom mixed audience type has a gate of its own here. Every other challenge type,
// DEFAULT included, goes to the ordinary age gate.
const char* AdvertisementHelper::GetFlowAction() {
    const bool isMixed = Configuration().ChallengeType == AgeGate::eChallengeType::CUSTOM_MIXED_AUDIENCE_GATE;
    return isMixed ? "GO_TO_MIXED_AUDIENCE_AGE_GATE" : "GO_TO_AGE_GATE";
}

bool AdvertisementHelper::FullScreenCloseButtonEnabled() {
    const AgeGateConfiguration* gate = AgeGateInitializer::Configuration();
    return gate && gate->FullScreenCloseButtonEnabled();
}

std::vector<std::string> AdvertisementHelper::CountriesFilteredByAction(std::string_view action) {
    const Engine::Value* filter = Configuration().FilterActions.Find(action);
    // A copy that must outlive the loop, because the pointer to the countries points into it. An
    // action that isn't configured ends as an empty list.
    const Engine::Table table = filter ? filter->Or(Engine::Table()) : Engine::Table();
    const Engine::Value* countries = table.Find("Countries");
    std::vector<std::string> codes;
    for (const Engine::Value& code : countries ? countries->Or(Engine::List()) : Engine::List())
        codes.push_back(code.Or<std::string>(""));
    return codes;
}

// The list of enabled countries wins: once it names a country, the disabled list is no longer
// asked. With only DE enabled, US gets false. With both lists empty the gate is on everywhere.
bool AdvertisementHelper::IsAdvertisementMixedAudienceGateEnabledByCountry() {
    const std::string country = DataServerClient::ClientCountryCode();
    if (const auto only = CountriesFilteredByAction("EnabledMixedAudienceAgeGate"); !only.empty())
        return std::ranges::count(only, country) > 0;
    return std::ranges::count(CountriesFilteredByAction("DisabledMixedAudienceAgeGate"), country) == 0;
}

// Asks all registered networks, even those that the configured list of services doesn't name.
bool AdvertisementHelper::IsUsing3rdPartySDK() {
    return std::ranges::any_of(RegisteredServices(),
                               [](const AdService* service) { return service->Advertisement().IsAdsSDK(); });
}

bool AdvertisementHelper::CanToggleAdvertisement() {
    if (!HasAdServicesInRegistry() || IsUsing3rdPartySDK()) return false;
    // Under the AGE challenge only adults may use the switch; under any other type everybody may.
    return Configuration().ChallengeType != AgeGate::eChallengeType::AGE || !IsUnderage();
}
