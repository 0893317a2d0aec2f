/*
 * Reads the telemetry settings from a JSON file, with defaults for missing keys, and then passes
 * the choice of active services to TelemetryServiceManager. The whitelists are replaced, so
 * loading again doesn't add to them.
 */
#include "telemetry/ZuvekTelemetryWrapperConfiguration.h"

#include "telemetry/TelemetryServiceManager.h"

namespace {

// In seconds: 60 * 86400 = 5,184,000.
constexpr int SixtyDays = 60 * 86400;

// What isn't a text is left out.
std::vector<std::string> ReadTexts(const JSONFile& json, const char* key) {
    std::vector<std::string> texts;
    const JsonValue* member = json.Values().Find(key);
    // A missing key, or one that holds no list, gives no texts.
    if (const auto* list = member ? member->Get<Engine::List>() : nullptr)
        for (const JsonValue& item : *list)
            if (const auto* text = item.Get<std::string>()) texts.push_back(*text);
    return texts;
}

void SetWhitelist(std::set<std::string, std::less<>>& whiteList, const std::vector<std::string>& names) {
    whiteList.clear();
    // Trimmed because the set compares names exactly; duplicates merge into one entry.
    for (const std::string& name : names)
        if (!name.empty()) whiteList.emplace(Engine::Text::Trimmed(name));
}

} // namespace

void ZuvekTelemetryWrapperConfiguration::LoadFromJsonFile(const JSONFile& json) {
    // On by default: without "WhitelistedEvents", only events that ignore the whitelist pass.
    m_IsWhitelistEnabled = json.GetBoolValue("UseTelemetryWhitelist", true);
    m_IsSearchAdAttributesEnabled = json.GetBoolValue("EnableSearchAdsAttributes", false);
    m_IsEventNameCollectionEnabled = false;
    m_TimerCutoff = json.GetIntValue("TimerCutoff", SixtyDays);
    SetWhitelist(m_EventsWhitelist, ReadTexts(json, "WhitelistedEvents"));

    IsConsoleEnabled = json.GetBoolValue("ShowConsoleWindow", false);
    IsServiceDebuggingEnabled = json.GetBoolValue("EnableServiceDebug", false);
    IsServiceLoggingEnabled = json.GetBoolValue("EnableServiceLogging", false);
    IsFlurryEnabled = json.GetBoolValue("EnableFlurryService", false);
    IsMixpanelEnabled = json.GetBoolValue("EnableMixpanelService", false);
    IsAppsFlyerWhitelistEnabled = json.GetBoolValue("UseTelemetryAppsFlyerWhitelist", true);
    AppNameLocalizationKey = json.GetStringValue("AppTitleLocalizationKey", "APP_TITLE");
    EmailRecipient = json.GetStringValue("EmailRecipient", "");
    SetWhitelist(AppsFlyerWhitelistedKeywords, ReadTexts(json, "AppsFlyerWhitelistedKeywords"));

    // A missing "ListOfServices" turns on all services, while an empty list turns on none.
    TelemetryServiceManager::UpdateActiveServices(ReadTexts(json, "ListOfServices"),
                                                  !json.ContainsKey("ListOfServices"));
}
