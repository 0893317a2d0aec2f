#pragma once
// Measures how long named activities last, also across the game's end: what a run leaves open, the next one reports.
// Owned by whoever wants such timers; it works for as long as it lives.

#include "engine/base/Event.h"
#include "telemetry/timed/TelemetryTimer.h"
#include "telemetry/timed/TimedEventsLogger.h"

#include <memory>

class TimedEventsManager : public Engine::Object {
public:
    static constexpr const char* DEBUG_TAG = "TimedEventsManager";
    static constexpr const char* DEFAULT_SAVE_MANAGER_KEY = "TimedTelemetryEvents";
    static constexpr float DEFAULT_AUTO_SAVE_INTERVAL = 5.0f;
    using Timers = Engine::OrderedMap<std::shared_ptr<TelemetryTimer>>;

    explicit TimedEventsManager(std::string_view saveManagerKey = DEFAULT_SAVE_MANAGER_KEY);

    // One that runs is ended first. One that ended below the threshold goes on, with its first parameters.
    void StartTimedEvent(std::string_view eventName, TelemetryParameters parameters = {});
    void EndTimedEvent(std::string_view eventName, const TelemetryParameters& parameters = {});
    // Reports it. One that runs begins anew, one that stands is forgotten.
    void FlushTimedEvent(std::string_view eventName);
    void RemoveTimedEvent(std::string_view eventName) { m_EventTimers.Remove(eventName); }
    void FlushSavedTimers();
    void ClearTimers();

    void SaveTimers(std::string_view key, const Timers& timers) const;
    // None of them if the text doesn't match its digest.
    Timers LoadTimers(std::string_view key) const;
    static std::string SerializeEventTimers(const Timers& timers);
    static Timers DeserializeEventTimers(std::string_view json);

    std::string GetSessionId() const;
    std::string GetEventId(std::string_view sessionId);
    static std::string GetParametersString(const TelemetryParameters& parameters);
    static std::string GetMD5HashString(std::string_view input);

    TimedEventsLogger& Logger() { return m_Logger; }
    bool IsLoggingEnabled() const { return m_Logger.IsEnabled(); }
    void SetLoggingEnabled(bool isEnabled) { m_Logger.SetEnabled(isEnabled); }

    bool IsDebugEnabled = false;
    bool IsHandlingPauseManager = false;
    bool IsPaused = false;
    // In seconds; 0 switches the two for flushing off.
    float AutoSaveInterval = DEFAULT_AUTO_SAVE_INTERVAL;
    float AutoFlushInterval = 0.0f;
    float FlushThreshold = 0.0f;

    Engine::Event<const TelemetryTimer&> OnEventEnded;
    Engine::Event<> OnLoadValidationFailed;

private:
    void Update();
    void UpdateTimers();
    std::string TimerValidationHashKey() const { return m_SaveManagerKey + "Validation"; }
    static std::string TimerValidationHashSalt();
    template <class... Arguments>
    void DebugLog(std::string_view format, const Arguments&... arguments) const;

    std::string m_SaveManagerKey;
    TimedEventsLogger m_Logger;
    int64_t m_InitializationTime; // in ticks
    std::string m_SessionId;
    Timers m_EventTimers;
    std::vector<std::string> m_ThresholdedTimers;
    float m_AutoSaveTimer = 0.0f, m_AutoFlushTimer = 0.0f;
    int m_EventCount = 0;
};
