/*
 * Turns each event and its parameters into one line on the standard output, with the same helper
 * for all three kinds of call.
 */
#include "telemetry/PrintingTelemetryService.h"

#include <cstdio>

namespace {
// An event "Pause" with the parameter result=Home becomes "event  Pause  result=Home".
void Print(const char* what, std::string_view eventName, const TelemetryParameters& parameters) {
    std::string line = what + std::string(eventName);
    for (const auto& [key, value] : parameters)
        line += "  " + key + "=" + value;
    std::printf("%s\n", line.c_str());
    // Flushed at once, so that the line shows even if the output is buffered or the game stops
    // abruptly.
    std::fflush(stdout);
}
} // namespace

void PrintingTelemetryService::LogEvent(std::string_view eventName, const TelemetryParameters& parameters) {
    Print("event  ", eventName, parameters);
}
void PrintingTelemetryService::StartTimedEvent(std::string_view eventName, const TelemetryParameters& parameters) {
    Print("start  ", eventName, parameters);
}
void PrintingTelemetryService::EndTimedEvent(std::string_view eventName, const TelemetryParameters& parameters) {
    Print("end    ", eventName, parameters);
}
