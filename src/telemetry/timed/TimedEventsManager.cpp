/*
 * Keeps timers by event name, advances them from the update callback and raises OnEventEnded with
 * a copy when one is flushed. Ending an event, passing FlushThreshold, the auto flush and the
 * constructor all report through FlushTimedEvent. Meanwhile the map is saved as JSON with a digest
 * beside it, so that the next run can load and report what this one left open. The session id
 * begins each event id given here and so tells this run's saved timers from an earlier run's.
 */
#include "telemetry/timed/TimedEventsManager.h"

#include "config/json/ZuvekJson.h"
#include "core/log/Vevovov.h"
#include "core/pause/PauseManager.h"
#include "core/timing/UpdateRunner.h"
#include "engine/base/Time.h"
#include "engine/phone/SystemInfo.h"
#include "engine/platform/DateTime.h"
#include "engine/platform/Digests.h"
#include "engine/platform/Machine.h"
#include "save/SaveManager.h"
#include "telemetry/ZuvekTelemetry.h"
#include "telemetry/ZuvekTelemetryWrapperConfiguration.h"

#include <filesystem>

namespace Text = Engine::Text;

namespace {

// Counts this frame. True each time the interval is full.
bool IsDue(float& seconds, float interval) {
    seconds += Engine::Time::Delta();
    if (seconds < interval) return false;
    // The overshoot is dropped: with an interval of 5, 4.99 plus 0.02 is due and the next count
    // begins at 0, not 0.01.
    seconds = 0.0f;
    return true;
}

} // namespace

template <class... Arguments>
void TimedEventsManager::DebugLog(std::string_view format, const Arguments&... arguments) const {
    // The key in front tells the lines of several managers apart.
    if (IsDebugEnabled)
        Vevovov::LogFormat(DEBUG_TAG, "[{0}] {1}", m_SaveManagerKey, Text::Format(format, arguments...));
}

// The session id is computed from m_InitializationTime, so that member has to stay declared before
// m_SessionId. The logger subscribes before the flush, or the timers left by the last run would be
// missing from its file.
TimedEventsManager::TimedEventsManager(std::string_view saveManagerKey)
    : m_SaveManagerKey(saveManagerKey), m_Logger(std::filesystem::path(saveManagerKey).replace_extension(".csv")),
      m_InitializationTime(Engine::DateTime::Local().Ticks()), m_SessionId(GetSessionId()) {
    UpdateRunner::UpdateCallback().Add(this, &TimedEventsManager::Update);
    OnEventEnded.Add(&m_Logger, &TimedEventsLogger::LogEvent);
    FlushSavedTimers();
}

void TimedEventsManager::Update() {
    // Stands before the pause test, so saving goes on during a pause while flushing and measuring
    // wait. An interval of 0 doesn't switch it off but saves at each update.
    if (IsDue(m_AutoSaveTimer, AutoSaveInterval)) SaveTimers(m_SaveManagerKey, m_EventTimers);
    if (IsPaused || (IsHandlingPauseManager && PauseManager::Instance().IsPaused())) return;
    if (AutoFlushInterval > 0.0f && IsDue(m_AutoFlushTimer, AutoFlushInterval)) FlushSavedTimers();
    UpdateTimers();
}

void TimedEventsManager::UpdateTimers() {
    // The names are gathered first and flushed after the loop, because a flush can remove entries
    // from the map and a listener can add some, which would disturb the walk over it.
    m_ThresholdedTimers.clear();
    for (const auto& [name, timer] : m_EventTimers) {
        timer->Update();
        if (FlushThreshold > 0.0f && timer->AccumulatedTime() > FlushThreshold) m_ThresholdedTimers.push_back(name);
    }
    for (const std::string& name : m_ThresholdedTimers)
        FlushTimedEvent(name);
}

// --- The timers

void TimedEventsManager::StartTimedEvent(std::string_view eventName, TelemetryParameters parameters) {
    if (eventName.empty()) return;
    // After this the name is normally free, unless its timer ended below the threshold; that one
    // is resumed with its time and id. With a threshold of 30 and a cutoff of 600, a timer at 20
    // goes on from 20, while one at 40 is reported and a new one starts at 0.
    EndTimedEvent(eventName);
    if (const auto* kept = m_EventTimers.Find(eventName)) {
        (*kept)->Start(false);
        return DebugLog("Resumed timed event \"{0}\" ({1})...", eventName, (*kept)->AccumulatedTime());
    }
    const std::string id = GetEventId(m_SessionId);
    // The id also goes into the parameters, so whoever reads them from the timer gets it along.
    // ParametersString leaves it out for the log.
    parameters.Set(TelemetryTimer::EVENT_ID_PARAMETER_KEY, id);
    auto timer = std::make_shared<TelemetryTimer>(eventName, ZuvekJsonExtensions::toJson(parameters).value_or(""));
    timer->SetEventId(id);
    timer->Start(true);
    m_EventTimers.Set(eventName, std::move(timer));
    DebugLog("Started timed event \"{0}\" ({1})", eventName, GetParametersString(parameters));
}

// Stops the timer, then chooses by its time: above the configured cutoff it is removed unreported,
// below the threshold it stays in the map for a later start, otherwise it is flushed. A threshold
// of 0 lets none stay. The cutoff is tested here only; a direct flush reports whatever time there
// is.
void TimedEventsManager::EndTimedEvent(std::string_view eventName, const TelemetryParameters&) {
    const auto* timer = m_EventTimers.Find(eventName);
    if (!timer) return;
    (*timer)->Stop();
    // Copied, since removing or flushing can destroy the timer before the log line needs its time.
    const float time = (*timer)->AccumulatedTime();
    if (const int cutoff = ZuvekTelemetry::Configuration().TimerCutoff(); time > float(cutoff)) {
        RemoveTimedEvent(eventName);
        Vevovov::LogErrorFormat(DEBUG_TAG, "Removed timed event {0} (over cutoff: {1} / {2}).", eventName, time,
                                cutoff);
    } else if (time < FlushThreshold) {
        DebugLog("Ended timed event \"{0}\" without flush (below threshold: {1} / {2}).", eventName, time,
                 FlushThreshold);
    } else {
        FlushTimedEvent(eventName);
        DebugLog("Ended timed event \"{0}\" ({1}).", eventName, time);
    }
}

void TimedEventsManager::FlushTimedEvent(std::string_view eventName) {
    const auto* found = m_EventTimers.Find(eventName);
    if (!found) return;
    const TelemetryTimer ended = **found; // a listener may start or end others, or this one again
    // The map is settled before the event is raised, so what a listener does to this name isn't
    // undone afterwards. A running timer goes on from 0 under the same id, so one id can be
    // reported more than once.
    if (ended.IsStarted())
        (*found)->Start(true);
    else
        RemoveTimedEvent(eventName);
    OnEventEnded.Raise(ended);
    DebugLog("Flushed timed event \"{0}\" ({1}).", ended.EventName(), ended.AccumulatedTime());
}

// Adds the stored timers to the map, flushes them all whatever the threshold, and saves what is
// left, so that the next load doesn't bring back the reported ones. Loaded timers aren't started,
// so their flush removes them.
void TimedEventsManager::FlushSavedTimers() {
    // This manager's own were saved while they ran, and may have been reported since.
    for (const auto& [name, timer] : LoadTimers(m_SaveManagerKey))
        if (!m_EventTimers.Has(name) && !timer->EventId().starts_with(m_SessionId)) m_EventTimers.Set(name, timer);
    if (!m_EventTimers.IsEmpty()) DebugLog("Flushing {0} timed events...", m_EventTimers.Size());
    // Walks a copy of the map, as each flush may change the original.
    for (const auto& [name, timer] : Timers(m_EventTimers))
        FlushTimedEvent(name);
    SaveTimers(m_SaveManagerKey, m_EventTimers);
}

void TimedEventsManager::ClearTimers() {
    m_EventTimers.Clear();
    SaveTimers(m_SaveManagerKey, m_EventTimers);
}

// --- What is stored

void TimedEventsManager::SaveTimers(std::string_view key, const Timers& timers) const {
    const std::string json = SerializeEventTimers(timers);
    if (!json.empty()) SaveManager::Instance().Save(key, json);
    // LoadTimers refuses a text whose digest differs, so the two have to be written together. A
    // change to the salt or the digest would make it refuse the timers saved before.
    SaveManager::Instance().Save(TimerValidationHashKey(), GetMD5HashString(TimerValidationHashSalt() + json));
    for (const auto& [name, timer] : timers)
        DebugLog("Saved timed event \"{0}\" ({1}).", name, timer->AccumulatedTime());
    if (!timers.IsEmpty()) DebugLog("Saved {0} timed events.", timers.Size());
}

TimedEventsManager::Timers TimedEventsManager::LoadTimers(std::string_view key) const {
    const std::string json = SaveManager::Instance().Load(key, "");
    // Nothing stored is no failure: it returns before the digest is tested, and
    // OnLoadValidationFailed isn't raised.
    if (json.empty()) return {};
    const std::string digest = SaveManager::Instance().Load(TimerValidationHashKey(), "");
    if (!Text::EqualsIgnoringCase(digest, GetMD5HashString(TimerValidationHashSalt() + json))) {
        DebugLog("Failed to load timed events.");
        ZuvekTelemetry::LogDebug("Failed to load timed events. Invalid hash.");
        OnLoadValidationFailed.Raise();
        return {};
    }
    Timers timers = DeserializeEventTimers(json);
    for (const auto& [name, timer] : timers)
        DebugLog("Loaded timed event \"{0}\" ({1}).", name, timer->AccumulatedTime());
    if (!timers.IsEmpty()) DebugLog("Loaded {0} timed events.", timers.Size());
    return timers;
}

std::string TimedEventsManager::SerializeEventTimers(const Timers& timers) {
    Engine::Table table;
    for (const auto& [name, timer] : timers)
        table.Set(name, timer->ToHashtable());
    return ZuvekJsonExtensions::toJson(table).value_or("");
}

TimedEventsManager::Timers TimedEventsManager::DeserializeEventTimers(std::string_view json) {
    Timers timers;
    // Entries that aren't tables are skipped. The entry's key serves as the event name if the
    // table lacks one.
    for (const auto& [name, value] : ZuvekJsonExtensions::hashtableFromJson(json))
        if (const auto* table = value.Get<Engine::Table>())
            timers.Set(name, std::make_shared<TelemetryTimer>(name, ""))->FromHashtable(*table);
    return timers;
}

std::string TimedEventsManager::TimerValidationHashSalt() {
    return Engine::SystemInfo::GetApplicationPackage();
}

// --- Names

std::string TimedEventsManager::GetSessionId() const {
    return GetMD5HashString(Text::Format("{0}{1}", Engine::Machine::GetUniqueId(), m_InitializationTime));
}

std::string TimedEventsManager::GetEventId(std::string_view sessionId) {
    // For a session S the first two calls give S_0 and S_1. FlushSavedTimers relies on the session
    // id standing in front.
    return Text::Format("{0}_{1}", sessionId, m_EventCount++);
}

std::string TimedEventsManager::GetParametersString(const TelemetryParameters& parameters) {
    std::string all;
    for (const auto& [key, value] : parameters)
        all += Text::Format("{0}{1}: {2}", all.empty() ? "" : ", ", key, value);
    return all;
}

std::string TimedEventsManager::GetMD5HashString(std::string_view input) {
    return Text::Upper(Engine::Digests::ToHex(Engine::Digests::Md5(input)));
}
