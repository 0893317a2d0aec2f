/*
 * Turns the start and the end of a film into telemetry events. The film's file name picks the
 * prefix, and a skipped film logs the same Completed event as one seen through, told apart by the
 * result parameter.
 */
#include "audio/films/NativeMoviePlayerTelemetry.h"

#include "telemetry/ZuvekTelemetry.h"

static void LogTelemetryEvent(std::string_view videoFileName, std::string_view what,
                              const TelemetryParameters& parameters) {
    // The name has to match exactly: "Intro" with "Started" becomes Intro.Game_Started.
    if (videoFileName == NativeMoviePlayerTelemetry::MAKER_FILM)
        ZuvekTelemetry::LogEvent("Intro.Zuvek_" + std::string(what), parameters);
    else if (videoFileName == NativeMoviePlayerTelemetry::INTRO_FILM)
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
