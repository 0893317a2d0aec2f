/*
 * Builds the telemetry events of ads, sends them to ZuvekTelemetry, and keeps the watched counts
 * in the save. GetTelemetryEvent settles the service names, then either packs everything into a
 * dotted event name or attaches it as parameters. LogWithErrorCode takes the second form, adds the
 * code and hands the event to LogEvent. The secondary service is state shared through
 * AdvertisementHelper, and the parameter form clears it, so the order in which events are built
 * matters.
 */
#include "ads/network/AdvertisementTelemetry.h"

#include "ads/AdvertisementConsole.h"
#include "ads/AdvertisementHelper.h"
#include "ads/network/AdService.h"
#include "save/SaveManager.h"
#include "shell/flow/FlowManager.h"
#include "shell/flow/View.h"
#include "telemetry/ZuvekTelemetry.h"

namespace Text = Engine::Text;

namespace {

std::string OrUnknown(const std::string& name) {
    return name.empty() ? "UNKNOWN" : name;
}

TelemetryEvent MakeEvent(std::string_view name) {
    // Without a flow manager or a current view, "view" is still sent, but empty.
    const View* view = FlowManager::IsInstanceNull() ? nullptr : FlowManager::Instance().CurrentView();
    TelemetryEvent event(name);
    event.AddParameter("view", view ? view->GetObject().GetName() : "");
    event.AddParameter("custom", "True");
    return event;
}

const char* GetCountKey(AdConfig::AdType type) {
    switch (type) {
    case AdConfig::AdType::Reward:
        return "REWARD_WATCHED_COUNT";
    case AdConfig::AdType::Video:
        return "VIDEO_WATCHED_COUNT";
    case AdConfig::AdType::Interstitial:
        return "INTERSTITIAL_WATCHED_COUNT";
    default:
        return nullptr;
    }
}

} // namespace

TelemetryEvent AdvertisementTelemetry::GetTelemetryEvent(const AdTelemetryData& data) {
    const std::string name = OrUnknown(data.EventName), type = Text::Upper(data.AdEntry.Type);
    // A prompt is credited to the service that last succeeded, whatever the caller named; the
    // caller's name counts only if there is none.
    const AdService* last = name == AD_PROMPT ? AdvertisementHelper::LastSuccessfullAdService() : nullptr;
    const std::string service = last ? last->ServiceName() : OrUnknown(data.ServiceName);
    // A copy, because the parameter form clears the original below and still needs the value
    // afterwards.
    const std::string secondary = AdvertisementHelper::SecondaryAdService();

    if (!data.IncludeMediationData) {
        // Name "SHOW", type "Video", location "Menu", service "A" and secondary "B" give
        // "SHOW.VIDEO.MENU.A.B"; without a secondary the name ends at "A".
        const std::string dotted = Text::Format("{0}.{1}.{2}.{3}{4}", name, type, Text::Upper(data.AdEntry.Location),
                                                service, secondary.empty() ? "" : "." + secondary);
        AdvertisementConsole::LogSuccess("Ad Telemetry event: {0}", dotted);
        return MakeEvent(dotted);
    }
    AdvertisementHelper::SetSecondaryAdService("");
    TelemetryEvent event = MakeEvent(name);
    // With a secondary, the service is the mediator and the secondary the provider; without one,
    // the service itself is the provider.
    if (!secondary.empty()) event.AddParameter("mediationService", service);
    event.AddParameter("ad_type", type);
    event.AddParameter("provider", secondary.empty() ? service : secondary);
    event.AddParameter("location_name", data.AdEntry.Location);
    if (!data.AdDuration.empty()) event.AddParameter("duration", data.AdDuration);
    return event;
}

void AdvertisementTelemetry::LogEvent(const TelemetryEvent& telemetryEvent) {
    AdvertisementConsole::LogInfo("Ad Telemetry event: {0}", telemetryEvent.EventName());
    ZuvekTelemetry::LogEvent(telemetryEvent, true);
}

void AdvertisementTelemetry::LogWithErrorCode(const char* eventName, const AdConfig::AdEntry& entry,
                                              const std::string& serviceName, std::string_view code) {
    TelemetryEvent event = GetTelemetryEvent({eventName, entry, serviceName, true});
    event.AddParameter("error_code", code);
    LogEvent(event);
}

void AdvertisementTelemetry::SaveAdCount(AdConfig::AdType type) {
    // A type without a key isn't counted, but the user properties are still updated. The first ad
    // of a type loads 0 and saves 1.
    if (const char* key = GetCountKey(type)) {
        const int count = SaveManager::Instance().Load(key, 0) + 1;
        SaveManager::Instance().Save(key, count);
        ZuvekTelemetry::SetUserProperty(key, std::optional(Text::From(count)));
    }
    ZuvekTelemetry::UpdateUserProperties();
}
