#pragma once
// Plays full-screen films: a film has a screen of its own in the flow, which this front opens and leaves.

#include "engine/base/Callback.h"

#include <memory>
#include <string>

class VideoResource;

class NativeMoviePlayer {
public:
    // Also the folder of the films, and the name of the film screen's object.
    static constexpr const char* MODULE_KEY = "NativeMoviePlayer";
    static constexpr const char* FLOW_ACTION_PLAY_MOVIE_ACTION_KEY = "PLAY_MOVIE";
    using MovieEvent = Engine::Callback<const std::string&>;

    // While the flow is busy nothing is played. The callback is told when the film's screen is closed.
    static void Play(const std::shared_ptr<VideoResource>& resource, const MovieEvent& movieEventCallback = nullptr);
    // Leaves the film's screen, if it is to trigger what comes after the film.
    static void Stop(bool triggerFlow);
    static bool IsPlaying();

    // Whether the latest film ended by being skipped.
    static bool LastMovieSkipped();
    static void SetLastMovieSkipped(bool isSkipped);
};
