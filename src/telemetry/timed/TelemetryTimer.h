#pragma once
// How long one named activity has lasted, in real seconds of play. Owned by a TimedEventsManager.

#include "telemetry/TelemetryParameters.h"

class TelemetryTimer {
public:
    static constexpr const char* EVENT_ID_PARAMETER_KEY = "EVENT_ID";

    TelemetryTimer(std::string_view eventName, std::string parametersJson)
        : m_EventName(eventName), m_ParametersJson(std::move(parametersJson)) {}

    void Start(bool reset);
    void Stop() { m_IsStarted = false; }
    void Reset();
    // A frame of more than a second isn't play: it is reported, not counted.
    void Update();

    // The stored form. What it lacks stays as it is.
    Engine::Table ToHashtable() const;
    void FromHashtable(const Engine::Table& table);

    TelemetryParameters ParametersDictionary() const;
    // "a: x; b: y", without the id.
    std::string ParametersString() const;

    const std::string& EventName() const { return m_EventName; }
    const std::string& ParametersJson() const { return m_ParametersJson; }
    const std::string& EventId() const { return m_EventId; }
    void SetEventId(std::string id) { m_EventId = std::move(id); }
    float AccumulatedTime() const { return m_AccumulatedTime; }
    bool IsStarted() const { return m_IsStarted; }
    bool IsHandlingPauseManager() const { return m_IsHandlingPauseManager; }
    void SetHandlingPauseManager(bool isHandling) { m_IsHandlingPauseManager = isHandling; }

private:
    std::string m_EventName, m_ParametersJson, m_EventId;
    float m_AccumulatedTime = 0.0f;
    bool m_IsStarted = false;
    bool m_IsHandlingPauseManager = false;
};
