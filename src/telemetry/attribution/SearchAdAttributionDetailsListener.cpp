/*
 * Sets user properties about the advertisement from two sources that may come in either order: the
 * server's configuration, which sends the placeholders still in m_Untold, and the phone's JSON,
 * whose values are sent and struck from m_Untold. That shared set keeps a later server answer from
 * covering a real value with "Unknown". Both paths do nothing unless the configuration enables
 * search ad attributes.
 */
#include "telemetry/attribution/SearchAdAttributionDetailsListener.h"

#include "core/extensions/ValueConversion.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "telemetry/ZuvekTelemetry.h"
#include "telemetry/ZuvekTelemetryWrapperConfiguration.h"

using Engine::Log;

void SearchAdAttributionDetailsListener::Describe(Engine::Class<SearchAdAttributionDetailsListener>& type) {
    using Self = SearchAdAttributionDetailsListener;
    type.Base<SubjectObserver>()
        .Method("AdAttributionDetailsJson", &Self::AdAttributionDetailsJson)
        .Method("UserLimitedAdTracking", &Self::UserLimitedAdTracking);
}

void SearchAdAttributionDetailsListener::Initialize() {
    SingletonComponent::Initialize();
    auto& configuration = ZuvekTelemetry::Configuration();
    // An answer that came before the subscription below won't be raised again for it, so it is
    // handled here.
    if (configuration.DidReceiveServerResponse()) OnServerResponseReceived(&configuration);
    configuration.ServerResponseReceived.Add(this, &SearchAdAttributionDetailsListener::OnServerResponseReceived);
}

TelemetryParameters SearchAdAttributionDetailsListener::CreateUserProperties(const std::string& defaultValue) {
    TelemetryParameters properties;
    for (const char* key :
         {"iad-adgroup-id", "iad-adgroup-name", "iad-attributes-version", "iad-attribution", "iad-campaign-id",
          "iad-campaign-name", "iad-click-date", "iad-conversion-date", "iad-creative-id", "iad-creative-name",
          "iad-keyword", "iad-lineitem-id", "iad-lineitem-name", "iad-org-name"})
        properties.Set(key, defaultValue);
    return properties;
}

void SearchAdAttributionDetailsListener::OnServerResponseReceived(DynamicConfiguration*) {
    if (ZuvekTelemetry::Configuration().IsSearchAdAttributesEnabled()) ZuvekTelemetry::SetUserProperties(m_Untold);
}

void SearchAdAttributionDetailsListener::AdAttributionDetailsJson(const std::string& attributionJson) {
    // A message that comes while the attributes are switched off is dropped, not kept for a later
    // answer.
    if (attributionJson.empty() || !ZuvekTelemetry::Configuration().IsSearchAdAttributesEnabled())
        return Log::Information("Attribution Details were null!");
    JsonValue decoded;
    try {
        // On a format error decoded keeps its empty start value, so the test for a table below
        // catches broken JSON as well as JSON that isn't an object.
        decoded = ZuvekJson::jsonDecode(attributionJson);
    } catch (const JsonFormatError&) { // told below
    }
    const auto* versions = decoded.Get<Engine::Table>();
    if (!versions) return Log::Information("Could not decode attributionJason data");
    if (versions->Size() != 1)
        return Log::Information("Unknown Search Ad Attribution Data format: {0}", attributionJson);
    // The single entry's key is the version and its value the details: {"v": {"iad-keyword": "x"}}
    // sends iad-keyword as x and iad-attributes-version as v.
    const auto& [version, details] = *versions->begin();
    if (!details.Is<Engine::Table>()) return Log::Information("Attribution Data is null!");
    TakeDetails(version, *details.Get<Engine::Table>());
}

void SearchAdAttributionDetailsListener::TakeDetails(const std::string& version, const Engine::Table& details) {
    TelemetryParameters told;
    // Null and empty values are passed over, so their keys stay in m_Untold as "Unknown".
    for (const auto& [key, value] : details)
        if (!value.IsNone() && value != Engine::Value("")) told.Set(key, ValueConversion::ToText(value));
    told.Set("iad-attributes-version", version);
    for (const auto& [key, value] : told)
        m_Untold.Remove(key);
    ZuvekTelemetry::SetUserProperties(told);
}

void SearchAdAttributionDetailsListener::UserLimitedAdTracking(const std::string& adTrackingLimited) {
    ZuvekTelemetry::SetUserProperty("iad-adtracking-limited", std::optional(adTrackingLimited));
    Log::Information("SearchAdAttributionDetailsListener: User has limited ad tracking.");
}
