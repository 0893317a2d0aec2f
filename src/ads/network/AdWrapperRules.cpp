// Whether a network may show an ad at a place just now.

#include "ads/network/AdWrapper.h"

#include "ads/AdvertisementConsole.h"
#include "ads/AdvertisementHelper.h"
#include "ads/AdvertisementHelperConfiguration.h"
#include "ads/network/AdService.h"
#include "ads/network/AdUtils.h"
#include "core/singletons/CoreServices.h"
#include "native/ZuvekInternetReachability.h"
#include "save/IUserPreferences.h"

#include <algorithm>
#include <functional>

using AdEntry = AdConfig::AdEntry;

namespace {

// A null line means that the flag is named in the log but adds nothing to ExplainRefusal.
struct Refusal {
    int flag;
    const char* name;
    const char* line; // of the location and the prefix
};

// Names and lines come out in the order of these rows. NameFlags and ExplainRefusal look only
// here, so a new flag needs a row or its refusal goes unexplained.
constexpr Refusal Refusals[] = {
    {AdWrapper::ADVERTISEMENT_DISABLED, "ADVERTISEMENT_DISABLED", "Disabled"},
    {AdWrapper::INTERNET_UNREACHABLE, "INTERNET_UNREACHABLE", "Internet not Reachable"},
    {AdWrapper::FIRST_LAUNCH_CHECK_FAILED, "FIRST_LAUNCH_CHECK_FAILED", "Location {0} failed not first launch"},
    {AdWrapper::SHOW_BEFORE_FREE_LOOP_FAILED, "SHOW_BEFORE_FREE_LOOP_FAILED",
     "Location {0} failed free loop not completed"},
    {AdWrapper::NO_ADS_IN_LOCATION_ENABLED, "NO_ADS_IN_LOCATION_ENABLED", "Location {0} does not have any Ads Enabled"},
    {AdWrapper::LOCATION_PREFIX_UNDEFINED, "LOCATION_PREFIX_UNDEFINED",
     "Location {0} exists but does not have the Location Prefix {1} defined"},
    {AdWrapper::PROMO_TOGGLE_DISABLED, "PROMO_TOGGLE_DISABLED",
     "Location {0} exists but Advertisements are disabled by PROMO_TOGGLE and Location is not Whitelisted (add "
     "isWhitelisted = true to location config see: AdConfig)"},
    {AdWrapper::GLOBAL_TIMER_FAILED, "GLOBAL_TIMER_FAILED",
     "Location {0} failed Global Timer Check (LastInterstitialTime time is < InterstitialsTimeInterval."},
    {AdWrapper::FREQUENCY_CHECK_FAILED, "FREQUENCY_CHECK_FAILED", "Location {0} failed Frequency check"},
    {AdWrapper::AD_SERVICE_TIMER_FAILED, "AD_SERVICE_TIMER_FAILED", "Location {0} failed Ad Service Timer Check"},
    {AdWrapper::AD_TIMER_FAILED, "AD_TIMER_FAILED",
     "Location {0} failed Ad Timer Check (TIMED_LOCATIONS contains Locations, time is < SecondsBetweenInterstitial."},
    {AdWrapper::REQUIRED_KEY_CHECK_FAILED, "REQUIRED_KEY_CHECK_FAILED", "Location {0} failed Required Keys check."},
    {AdWrapper::CONDITIONAL_LOCATION_SHOWN, "CONDITIONAL_LOCATION_SHOWN", nullptr},
};

// A result of 130 is 2 + 128 and gives "INTERNET_UNREACHABLE, GLOBAL_TIMER_FAILED".
std::string NameFlags(int result) {
    std::string names;
    for (const Refusal& refusal : Refusals)
        if (result & refusal.flag) names.append(names.empty() ? "" : ", ").append(refusal.name);
    return names;
}

// The limit itself passes: 30 seconds are enough for an interval of 30. A time of 0.0, for never
// shown, lies so far back that ordinary intervals pass. If the device's clock was set back, the
// difference can be negative, and then not even an interval of 0 passes.
bool HavePassed(int seconds, double since) {
    return AdUtils::GetSecondsSinceDisplayed(since) >= seconds;
}

bool Names(const std::vector<std::string>& names, const std::string& name) {
    return std::ranges::count(names, name) > 0;
}

} // namespace

// Asks without showing: the ads that pass land in a local list and are dropped with it.
AdWrapper::eShowInterstitialResult
AdWrapper::CanShowInterstitial(const std::string& location, const std::string& locationPrefix, int frequency) const {
    AdEntries entries;
    return CanShowInterstitial(location, locationPrefix, entries, frequency);
}

AdWrapper::eShowInterstitialResult AdWrapper::CanShowInterstitial(const std::string& location,
                                                                  const std::string& locationPrefix,
                                                                  AdEntries& listOfAds, int frequency) const {
    listOfAds = GetEnabledEntries(location);
    // Both sets of rules run whatever the other finds, since | doesn't stop early. A disabled
    // network asked for an unknown location thus gets at least 1 | 16 = 17, and the log names both
    // reasons.
    const int result = ServiceRules() | LocationRules(locationPrefix, listOfAds, frequency);
    if (result == SUCCESS)
        AdvertisementConsole::LogSuccess("{0}, CanShowInterstitial : SUCCESS", m_ModuleKey);
    else
        AdvertisementConsole::LogError("{0}, CanShowInterstitial : {1}", m_ModuleKey, NameFlags(result));
    // The flags go up to 8192, so the enum can hold values up to 16383 and the cast fits any mix
    // of them.
    return eShowInterstitialResult(result);
}

// Gathers every broken rule instead of stopping at the first, so that one log line tells the whole
// state of the network.
int AdWrapper::ServiceRules() const {
    const AdWrapperConfiguration& own = *m_Configuration;
    AdService* worked = AdvertisementHelper::CurrentProcessingAdService();
    int result = SUCCESS;
    if (!own.Enabled) result |= ADVERTISEMENT_DISABLED;
    if (!ZuvekInternetReachability::Instance().IsInternetReachable()) result |= INTERNET_UNREACHABLE;
    if (m_IsFirstLaunch && !own.InterstitialsFirstRun) result |= FIRST_LAUNCH_CHECK_FAILED;
    // IsFreeLoopCompleted hands back something to call, hence the second pair of brackets. It
    // isn't asked at all when the network may show ads before that point.
    if (!own.ShowAdsBeforeFreeLoop && !AdvertisementHelper::IsFreeLoopCompleted()())
        result |= SHOW_BEFORE_FREE_LOOP_FAILED;
    if (!HavePassed(AdvertisementHelper::Configuration().SecondsBetweenInterstitials,
                    AdvertisementHelper::LastShownTime()))
        result |= GLOBAL_TIMER_FAILED;
    // With no service being processed there is no last time to measure from, and this rule is left
    // out.
    if (worked && !HavePassed(own.InterstitialsTimeInterval, worked->Listener().AdInfo().LastShownTime))
        result |= AD_SERVICE_TIMER_FAILED;
    return result;
}

// Each rule narrows the list for the next, and the one that empties it names the refusal. Say ads
// are switched off and this is attempt 2, with A whitelisted at frequency 3 and B not whitelisted
// at frequency 1: the toggle drops B, the frequency drops A, and the answer is
// FREQUENCY_CHECK_FAILED.
int AdWrapper::LocationRules(const std::string& locationPrefix, AdEntries& listOfAds, int frequency) const {
    // Not a mere question: it erases the ads that fail and then tells whether none is left.
    // std::not_fn also takes member pointers, which is why &AdEntry::IsWhiteListed can be passed
    // as it is.
    const auto noneIs = [&](auto passes) {
        std::erase_if(listOfAds, std::not_fn(passes));
        return listOfAds.empty();
    };
    if (listOfAds.empty()) return NO_ADS_IN_LOCATION_ENABLED;
    if (!locationPrefix.empty()) {
        AdvertisementConsole::LogInfo("Requested location Prefix : {0}", locationPrefix);
        // An ad without a prefix serves any request, while a request without a prefix skips this
        // rule and keeps ads that have one.
        if (noneIs([&](const AdEntry& ad) { return ad.LocationPrefix.empty() || ad.LocationPrefix == locationPrefix; }))
            return LOCATION_PREFIX_UNDEFINED;
    }
    const auto* preferences = CoreServices::Get<IUserPreferences>();
    // The filter comes last in the condition because it erases: while advertisements are enabled,
    // or when no preferences service is there, ads that aren't whitelisted must stay in the list.
    if (preferences && !preferences->AdvertisementsEnabled() && noneIs(&AdEntry::IsWhiteListed))
        return PROMO_TOGGLE_DISABLED;
    if (IsBlockedByCondition() && noneIs(&AdEntry::IsWhiteListed)) return CONDITIONAL_LOCATION_SHOWN;
    if (noneIs([&](const AdEntry& ad) { return FrequencyCheck(ad, frequency); })) return FREQUENCY_CHECK_FAILED;
    if (noneIs([&](const AdEntry& ad) { return TimerCheck(ad); })) return AD_TIMER_FAILED;
    return noneIs(&AdEntry::CheckRequiredKeys) ? REQUIRED_KEY_CHECK_FAILED : SUCCESS;
}

// "No ad here after there was one there."
bool AdWrapper::IsBlockedByCondition() const {
    // A rule concerns this network if its ServicesToCheck is empty or names it, and this moment if
    // the location being shown is among those to skip. One earlier show at one of its checked
    // locations is then enough to block.
    for (const auto& rule : AdvertisementHelper::Configuration().ConditionalLocations) {
        if (!rule.ServicesToCheck.empty() && !Names(rule.ServicesToCheck, m_ModuleKey)) continue;
        if (!Names(rule.SkipDisplayForTheseLocations, AdvertisementHelper::LocationBeingShown())) continue;
        for (const std::string& location : rule.LocationsCheckedForCondition)
            if (AdvertisementStatusHandler::DidShowAdAtLocation(location, rule.ServicesToCheck)) return true;
    }
    return false;
}

bool AdWrapper::FrequencyCheck(const AdEntry& ad, int attemptFrequency) {
    // -1 lets each attempt pass and 0 none; testing for 0 first also keeps the remainder from
    // dividing by zero. A frequency of 3 passes attempts 3, 6 and 9.
    return ad.PaidFrequency == -1 || (ad.PaidFrequency != 0 && attemptFrequency % ad.PaidFrequency == 0);
}

bool AdWrapper::TimerCheck(const AdEntry& ad) const {
    const double* last = m_LocationTimer.Find(ad.Location);
    // A location with no noted time passes, and that test must come first because last is null
    // then. With a time of 1000 and an interval of 60 seconds, 1059 fails and 1060 passes.
    return !last || Names(m_Configuration->IgnoreTimeLocations, ad.Location) ||
           HavePassed(ad.SecondsBetweenInterstitials, *last);
}

// Each line begins with a line break, so the reasons stand below the module key in the caller's
// warning. In the texts {0} is the location and {1} the prefix. A result of
// CONDITIONAL_LOCATION_SHOWN alone gives an empty string.
std::string AdWrapper::ExplainRefusal(int result, const std::string& location, const std::string& locationPrefix) {
    std::string lines;
    for (const Refusal& refusal : Refusals)
        if ((result & refusal.flag) && refusal.line)
            lines += "\n" + Engine::Text::Format(refusal.line, location, locationPrefix);
    return lines;
}
