#include "audio/films/NativeMoviePlayerTelemetry.h"

#include "telemetry/ZuvekTelemetry.h"

static void LogTelemetryEvent(std::string_view videoFileName, std::string_view what,
                              const TelemetryParameters& parameters) {
    if (videoFileName == "ZuvekSplashScreen")
        ZuvekTelemetry::LogEvent("Intro.Zuvek_" + std::string(what), parameters);
    else if (videoFileName == "Intro")
        ZuvekTelemetry::LogEvent("Intro.Game_" + std::string(what), parameters);
}

void NativeMoviePlayerTelemetry::OnPlaybackStarted(std::string_view videoFileName) {
    LogTelemetryEvent(videoFileName, "Started", {});
}
void NativeMoviePlayerTelemetry::OnPlaybackCompleted(std::string_view videoFileName) {
    LogTelemetryEvent(videoFileName, "Completed", {{"result", "not skipped"}});
}
void NativeMoviePlayerTelemetry::OnPlaybackSkipped(std::string_view videoFileName) {
    LogTelemetryEvent(videoFileName, "Completed", {{"result", "skipped"}});
}
