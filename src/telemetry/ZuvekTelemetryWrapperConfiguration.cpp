#include "telemetry/ZuvekTelemetryWrapperConfiguration.h"

#include "telemetry/TelemetryServiceManager.h"

namespace {

constexpr int SixtyDays = 60 * 86400;

// What isn't a text is left out.
std::vector<std::string> ReadTexts(const JSONFile& json, const char* key) {
    std::vector<std::string> texts;
    const JsonValue* member = json.Values().Find(key);
    if (const auto* list = member ? member->Get<Engine::List>() : nullptr)
        for (const JsonValue& item : *list)
            if (const auto* text = item.Get<std::string>()) texts.push_back(*text);
    return texts;
}

} // namespace

void ZuvekTelemetryWrapperConfiguration::LoadFromJsonFile(const JSONFile& json) {
    m_IsWhitelistEnabled = json.GetBoolValue("UseTelemetryWhitelist", true);
    m_IsSearchAdAttributesEnabled = json.GetBoolValue("EnableSearchAdsAttributes", false);
    m_IsEventNameCollectionEnabled = false;
    m_TimerCutoff = json.GetIntValue("TimerCutoff", SixtyDays);
    m_EventsWhitelist.clear();
    for (const std::string& name : ReadTexts(json, "WhitelistedEvents"))
        if (!name.empty()) m_EventsWhitelist.emplace(Engine::Text::Trimmed(name));
    TelemetryServiceManager::UpdateActiveServices(ReadTexts(json, "ListOfServices"),
                                                  !json.ContainsKey("ListOfServices"));
}
