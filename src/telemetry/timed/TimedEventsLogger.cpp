/*
 * Appends a CSV line for each timer to a file in the persistent folder. TimedEventsManager
 * subscribes LogEvent to its OnEventEnded, so a line is written at each flush while logging is
 * enabled and the file has a name.
 */
#include "telemetry/timed/TimedEventsLogger.h"

#include "engine/base/Log.h"
#include "engine/platform/DateTime.h"
#include "engine/platform/Files.h"
#include "telemetry/timed/TelemetryTimer.h"

#include <fstream>

namespace Text = Engine::Text;

std::string TimedEventsLogger::LogFilePath() const {
    return Engine::Folders::Persistent() + "/" + m_LogFileName;
}

void TimedEventsLogger::LogEvent(const TelemetryTimer& timer) {
    if (!m_IsEnabled || m_LogFileName.empty()) return;
    Engine::Files::MakeFolder(Engine::Folders::Persistent());
    AppendToLogFile(LogFilePath(), timer);
}

void TimedEventsLogger::AppendToLogFile(const std::string& path, const TelemetryTimer& timer) {
    if (path.empty()) return;
    const Engine::DateTime now = Engine::DateTime::Local();
    std::string line;
    // Quoting each field and doubling its inner quotes keeps commas and quotes inside it: a "b", c
    // becomes "a ""b"", c".
    for (const std::string& field : {now.Format("yyyy/MM/dd"), now.Format("hh:mm:ss"), timer.EventName(),
                                     Text::From(timer.AccumulatedTime()), timer.EventId(), timer.ParametersString()})
        line += (line.empty() ? "\"" : ",\"") + Text::Replaced(field, "\"", "\"\"") + "\"";
    // Append mode creates a missing file. A failed opening makes the write fail too, so one test
    // covers both.
    std::ofstream file(path, std::ios::app);
    if (!(file << line << std::endl)) Engine::Log::Error("{0} can't be written.", path);
}

void TimedEventsLogger::DeleteLogFile() const {
    Engine::Files::Delete(LogFilePath());
}
