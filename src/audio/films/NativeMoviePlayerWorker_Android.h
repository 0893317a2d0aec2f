#pragma once
// The game's end of the bridge to the phone's film player. It remembers what it has told the player; both are made when
// they are first needed, and stay for the whole run.

#include "audio/films/VideoResource.h"

class NativeMoviePlayerWorker_Android {
public:
    // As the phone's player numbers them. The buttons differ in what they call "at start" and "always visible".
    enum class MoviePlayerVariables {
        SkipEnabled = 0,
        SkipToggleEnabled = 1, // always visible
        SkipVisible = 2,       // at start
        SkipOnException = 3,   // never sent
        UseFullscreenTransparentSkipButton = 4,
        ActionEnabled = 5,
        ActionToggleEnabled = 6, // at start
        ActionVisible = 7,       // always visible
        NativeControlsEnabled = 8,
        NativeControlsToggleEnabled = 9, // at start
        NativeControlsVisible = 10,      // always visible
        LoadFromDocuments = 11,
        UseSeparateAudioFile = 12,
        UseSkipButton = 13,
        Count = 14
    };
    static bool GetBooleanVariable(MoviePlayerVariables variable);
    static void SetBooleanVariable(MoviePlayerVariables variable, bool value);
    static void SetSkipDelay(float seconds);
    static void SetVolume(float volume);
    // Sent with the next film.
    static void SetScaleType(VideoResource::eScaleType scaleType);

    // The object of this name is told of the film's end. An empty audio path leaves the film its own sound.
    static void Play(const std::string& videoPath, const std::string& audioPath, const std::string& engineObjectName);
    static void PlayURL(const std::string& url, const std::string& engineObjectName);
    // Whether a file of that path is packed with the game.
    static bool AssetExists(const std::string& path);
};
