#pragma once
// Counts how the maker's film and the intro were seen. Other films aren't counted.

#include <string_view>

class NativeMoviePlayerTelemetry {
public:
    static constexpr const char *MAKER_FILM = "ZuvekSplashScreen", *INTRO_FILM = "Intro";

    static void OnPlaybackStarted(std::string_view videoFileName);
    static void OnPlaybackCompleted(std::string_view videoFileName);
    static void OnPlaybackSkipped(std::string_view videoFileName);
};
