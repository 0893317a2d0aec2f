/*
 * Filters events by a whitelist, passes them to the active services and keeps them for services
 * that are still awaited. LogEvent records the name, checks it, repairs it and hands the event
 * over; a disabled service queues it itself. When an awaited service is announced, OnServiceAdded
 * replays what was kept, so Initialize has to run before that service is added. Timed events skip
 * these queues, and user properties go straight to TelemetryServiceManager. The stack of contexts
 * stands apart: ending a context logs the events it holds.
 */
#include "telemetry/ZuvekTelemetry.h"

#include "core/singletons/CoreServices.h"
#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/platform/Files.h"
#include "localization/locales/ILocalizationService.h"
#include "telemetry/ITelemetryInterstitials.h"
#include "telemetry/TelemetryContext.h"
#include "telemetry/TelemetryEvent.h"
#include "telemetry/TelemetryServiceManager.h"
#include "telemetry/ZuvekTelemetryWrapperConfiguration.h"
#include "telemetry/attribution/GooglePlayTelemetry.h"

#include <algorithm>

namespace {

constexpr const char* DEBUG_KEY = "DEBUG";
constexpr const char* TYPE_KEY = "TYPE";
constexpr const char* UNKNOWN = "UNKNOWN";

struct sQueuedEvent {
    std::string m_EventName;
    TelemetryParameters m_Parameters;
};

struct State {
    bool isInitialized = false;
    std::shared_ptr<ZuvekTelemetryWrapperConfiguration> configuration;
    std::vector<std::shared_ptr<TelemetryContext>> contexts;
    // Events are kept for the services that are still to come.
    std::vector<std::string> uninitializedServices = {"Amplitude"};
    // Shared by all awaited services, and emptied when the last of them arrives.
    std::vector<sQueuedEvent> queuedEvents;
    Engine::Table eventNames; // and whether each passed the whitelist by
    std::optional<GooglePlayTelemetry> googlePlay;
};
Engine::Static<State> s_State;

void LoadLoggedEvents() {
    const auto text = Engine::Files::Read(ZuvekTelemetry::GetTelemetryEventsFilePath());
    try {
        // The file's names take the place of those in memory. If parsing throws, nothing is
        // assigned.
        if (text) s_State->eventNames = ZuvekJsonExtensions::hashtableFromJson(*text);
    } catch (const JsonFormatError&) { // the record begins anew
    }
}

// Called before the whitelist is applied, so names that are then refused are recorded too. A
// repeated name overwrites its flag, and the whole table is written each time.
void SaveEventNames(std::string_view eventName, bool ignoreWhitelist) {
    if (!ZuvekTelemetry::Configuration().IsEventNameCollectionEnabled()) return;
    s_State->eventNames.Set(eventName, ignoreWhitelist);
    Engine::Files::WriteInBackground(ZuvekTelemetry::GetTelemetryEventsFilePath(),
                                     ZuvekJson::jsonEncode(s_State->eventNames, true).value_or(""));
}

bool IsEventWhitelisted(std::string_view eventName, bool ignoreWhitelist) {
    const auto& configuration = ZuvekTelemetry::Configuration();
    return ignoreWhitelist || !configuration.IsWhitelistEnabled() ||
           configuration.EventsWhitelist().contains(eventName);
}

// "A..B" lacks a part, and becomes "A.UNKNOWN.B".
std::string RepairName(std::string_view eventName) {
    // Only neighbouring dots need repair: ".A" has a single one and is returned unchanged.
    if (eventName.find("..") == std::string_view::npos) return std::string(eventName);
    std::string repaired;
    for (std::string_view part : Engine::Text::Split(eventName, '.')) {
        repaired += part.empty() ? UNKNOWN : part;
        repaired += '.';
    }
    // The loop puts a dot after the last part too, so "A.UNKNOWN.B." loses its final one here.
    repaired.pop_back();
    return repaired;
}

void HandOver(TelemetryService& service, std::string_view eventName, const TelemetryParameters& parameters) {
    // CanLogEvent isn't asked for a disabled service; LogPendingEventAndFlush asks it when the
    // queue is sent.
    if (!service.IsEnabled())
        service.QueueEvent(eventName, parameters);
    else if (service.CanLogEvent(eventName))
        service.LogEvent(eventName, parameters);
}

void OfferInterstitial(std::string_view eventName, std::string_view source) {
    if (auto* interstitials = CoreServices::Get<ITelemetryInterstitials>())
        interstitials->ShowTelemetryInterstitial(eventName, source);
}

// A service that was awaited gets all events that came before it.
void OnServiceAdded(TelemetryService& service) {
    State& state = *s_State;
    // Erasing the name makes the replay happen once for each awaited name. With "Amplitude" as the
    // only entry, the list is then empty and LogEvent stops keeping events.
    if (std::erase(state.uninitializedServices, service.Name()) == 0) return;
    // A copy, so the loop below holds even if a service logs events of its own while it receives
    // these.
    auto events = state.queuedEvents;
    if (state.uninitializedServices.empty()) state.queuedEvents.clear();
    // An awaited service that isn't active gets nothing, and if it was the last one awaited, the
    // kept events are gone.
    for (const auto& active : TelemetryServiceManager::ListOfServices())
        if (active.get() == &service)
            for (const sQueuedEvent& queued : events)
                HandOver(service, queued.m_EventName, queued.m_Parameters);
}

void OnLocaleUpdated(const Locale& locale) {
    // The locale itself isn't needed: the update makes changing properties find their values
    // again.
    TelemetryServiceManager::UpdateUserProperties();
}

} // namespace

void ZuvekTelemetry::Initialize() {
    if (s_State->isInitialized) return;
    // Set first, so that a call made from within the steps below returns at once.
    s_State->isInitialized = true;
    TelemetryServiceManager::ServiceAdded().Add(&OnServiceAdded);
    // Looked up only here, so localization has to be registered by now for locale changes to be
    // followed.
    if (auto* localization = CoreServices::Get<ILocalizationService>())
        localization->LocaleUpdated().Add(&OnLocaleUpdated);
    LoadLoggedEvents();
    s_State->googlePlay.emplace().LogInstallReferrerDetails();
}

void ZuvekTelemetry::LogEvent(std::string_view eventName, const TelemetryParameters& parameters, bool ignoreWhitelist) {
    SaveEventNames(eventName, ignoreWhitelist);
    // The whitelist is asked for the name as given, before the repair: "A..B" and not
    // "A.UNKNOWN.B". A refused event still offers an interstitial.
    if (!IsEventWhitelisted(eventName, ignoreWhitelist)) return OfferInterstitial(eventName, "LogEvent");
    const std::string name = RepairName(eventName);
    for (const auto& service : TelemetryServiceManager::ListOfServices())
        HandOver(*service, name, parameters);
    // Kept in addition to being handed over: the active services have it already, and the awaited
    // ones get it when they arrive.
    if (!s_State->uninitializedServices.empty()) s_State->queuedEvents.push_back({name, parameters});
    OfferInterstitial(name, "LogEvent");
}

void ZuvekTelemetry::LogEvent(const TelemetryEvent& telemetryEvent, bool ignoreWhitelist) {
    LogEvent(telemetryEvent.EventName(), telemetryEvent.GetParameters(), ignoreWhitelist);
}

void ZuvekTelemetry::LogDebug(std::string_view typeName, TelemetryParameters parameters) {
    // LogDebug("Shop") logs "DEBUG" with "TYPE" set to "Shop"; a type the caller has put in stays.
    if (!parameters.Has(TYPE_KEY)) parameters.Set(TYPE_KEY, std::string(typeName));
    LogEvent(DEBUG_KEY, parameters, true);
}

void ZuvekTelemetry::StartTimedEvent(std::string_view eventName, const TelemetryParameters& parameters,
                                     bool ignoreWhitelist) {
    SaveEventNames(eventName, ignoreWhitelist);
    // Goes to all registered services without HandOver, so neither IsEnabled nor CanLogEvent is
    // asked here and nothing is kept for awaited services.
    if (IsEventWhitelisted(eventName, ignoreWhitelist)) TelemetryServiceManager::StartTimedEvent(eventName, parameters);
    OfferInterstitial(eventName, "StartTimedEvent");
}

void ZuvekTelemetry::EndTimedEvent(std::string_view eventName, const TelemetryParameters& parameters,
                                   bool ignoreWhitelist) {
    SaveEventNames(eventName, ignoreWhitelist);
    if (IsEventWhitelisted(eventName, ignoreWhitelist)) TelemetryServiceManager::EndTimedEvent(eventName, parameters);
    OfferInterstitial(eventName, "EndTimedEvent");
}

void ZuvekTelemetry::StartContext(std::shared_ptr<TelemetryContext> telemetryContext) {
    // Must not be null, because EndContext and GetFullContext use the entries without a test.
    s_State->contexts.push_back(std::move(telemetryContext));
}

void ZuvekTelemetry::EndContext() {
    if (s_State->contexts.empty()) return;
    // Logged while it is still on the stack, so GetFullContext includes it during that time. The
    // copy keeps it alive until the end of this method.
    const auto ended = s_State->contexts.back();
    ended->LogEvents();
    // Erased by value and not by position, which holds even if logging has put another context on
    // top. A context that was started twice loses both entries.
    std::erase(s_State->contexts, ended);
}

void ZuvekTelemetry::ClearContext() {
    // Unlike EndContext, this drops the contexts without logging their events.
    s_State->contexts.clear();
}

std::shared_ptr<TelemetryContext> ZuvekTelemetry::GetCurrentContext() {
    if (!s_State->contexts.empty()) return s_State->contexts.back();
    Engine::Log::Error("There is no context on the stack");
    return nullptr;
}

std::string ZuvekTelemetry::GetFullContext() {
    std::string all;
    for (const auto& context : s_State->contexts)
        all += context->ContextName() + ".";
    return all;
}

void ZuvekTelemetry::SetUserProperty(std::string_view key, const std::optional<std::string>& value) {
    TelemetryServiceManager::SetUserProperty(key, value);
}
void ZuvekTelemetry::SetUserProperty(std::string_view key, std::function<std::optional<std::string>()> value) {
    TelemetryServiceManager::SetUserProperty(key, std::move(value));
}
void ZuvekTelemetry::SetUserProperties(const TelemetryParameters& properties) {
    TelemetryServiceManager::SetUserProperties(properties);
}
void ZuvekTelemetry::AddUserProperty(std::string_view key, const TelemetryParameters& parameters) {
    TelemetryServiceManager::AddUserProperty(key, parameters);
}
void ZuvekTelemetry::AppendUserProperty(std::string_view key, const TelemetryParameters& parameters) {
    TelemetryServiceManager::AppendUserProperty(key, parameters);
}
void ZuvekTelemetry::UpdateUserProperties() {
    TelemetryServiceManager::UpdateUserProperties();
}

std::string ZuvekTelemetry::GetTelemetryEventsFilePath() {
    return Engine::Folders::Persistent() + "/TelemetryEvents.json";
}

int ZuvekTelemetry::GetTotalEventCounts() {
    // Counts different names, not events: a name logged twice counts once.
    return int(s_State->eventNames.Size());
}

ZuvekTelemetryWrapperConfiguration& ZuvekTelemetry::Configuration() {
    auto& configuration = s_State->configuration;
    if (!configuration) {
        // Stored before Load runs, so a nested call gets this object instead of making another and
        // loading without end.
        configuration = DynamicConfiguration::Create<ZuvekTelemetryWrapperConfiguration>();
        configuration->Load(); // what this logs asks for the configuration again
    }
    return *configuration;
}
