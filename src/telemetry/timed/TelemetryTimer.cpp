/*
 * Adds up unscaled frame time for one named activity while it is started, and turns the timer into
 * a table and back for storage. Update has to run once a frame. Stopping keeps the sum, so
 * Start(false) goes on from it, while Start(true) begins at 0. The parameters stay JSON text and
 * are decoded at each request.
 */
#include "telemetry/timed/TelemetryTimer.h"

#include "config/json/ZuvekJson.h"
#include "core/pause/PauseManager.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "telemetry/ZuvekTelemetry.h"

#include <map>

namespace Text = Engine::Text;

void TelemetryTimer::Start(bool reset) {
    if (reset) Reset();
    m_IsStarted = true;
}

void TelemetryTimer::Reset() {
    m_AccumulatedTime = 0.0f;
    m_IsStarted = false;
}

void TelemetryTimer::Update() {
    // A pause of the game holds back only a timer that was told to heed it.
    if (!m_IsStarted || (m_IsHandlingPauseManager && PauseManager::Instance().IsPaused())) return;
    const float delta = Engine::Time::UnscaledDelta();
    // With 12.5 gathered, a frame of 0.02 gives 12.52, while one of 30 leaves 12.5 and sends the
    // debug event. Exactly 1.0 still counts.
    if (delta <= 1.0f) {
        m_AccumulatedTime += delta;
        return;
    }
    ZuvekTelemetry::LogEvent("DEBUG.Timer.DeltaTime", {{"AccumulatedTime", Text::From(m_AccumulatedTime)},
                                                       {"UnscaledDeltaTime", Text::From(delta)},
                                                       {"EventName", m_EventName}});
}

Engine::Table TelemetryTimer::ToHashtable() const {
    // Whether the timer runs isn't stored, so one made from this table stands still until Start.
    return {{"EVENT_NAME", m_EventName},
            {"ACCUMULATED_TIME", double(m_AccumulatedTime)},
            {"PARAMETERS_JSON", m_ParametersJson},
            {"EVENT_ID", m_EventId}};
}

void TelemetryTimer::FromHashtable(const Engine::Table& table) {
    if (const auto* name = table.Find("EVENT_NAME")) m_EventName = name->Or<std::string>("");
    if (const auto* time = table.Find("ACCUMULATED_TIME")) m_AccumulatedTime = float(time->Or(0.0));
    if (const auto* json = table.Find("PARAMETERS_JSON")) m_ParametersJson = json->Or<std::string>("");
    if (const auto* id = table.Find("EVENT_ID")) m_EventId = id->Or<std::string>("");
}

TelemetryParameters TelemetryTimer::ParametersDictionary() const {
    TelemetryParameters parameters;
    for (const auto& [key, value] : ZuvekJsonExtensions::hashtableFromJson(m_ParametersJson))
        if (!value.IsNone()) parameters.Set(key, value.Or<std::string>(""));
    return parameters;
}

std::string TelemetryTimer::ParametersString() const {
    const Engine::Table parameters = ZuvekJsonExtensions::hashtableFromJson(m_ParametersJson);
    std::string all;
    // The std::map sorts by key, so the text doesn't depend on the table's own order.
    for (const auto& [key, value] : std::map<std::string, Engine::Value>(parameters.begin(), parameters.end()))
        if (key != EVENT_ID_PARAMETER_KEY)
            all += Text::Format("{0}{1}: {2}", all.empty() ? "" : "; ", key, value.Or<std::string>(""));
    return all;
}
