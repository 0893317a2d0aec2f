#pragma once
// Writes one line of a CSV file for each timer that it is given. Owned by a TimedEventsManager.

#include "engine/base/Object.h"

#include <string>

class TelemetryTimer;

class TimedEventsLogger : public Engine::Object {
public:
    explicit TimedEventsLogger(std::string fileName) : m_LogFileName(std::move(fileName)) {}

    bool IsEnabled() const { return m_IsEnabled; }
    void SetEnabled(bool isEnabled) { m_IsEnabled = isEnabled; }
    std::string LogFilePath() const;

    void LogEvent(const TelemetryTimer& timer);
    static void AppendToLogFile(const std::string& path, const TelemetryTimer& timer);
    void DeleteLogFile() const;

private:
    bool m_IsEnabled = true;
    std::string m_LogFileName;
};
