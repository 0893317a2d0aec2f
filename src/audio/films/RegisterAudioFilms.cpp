/*
 * Enters the film classes in the engine's registry, each under its own class name. The game's own
 * film screen stands beside its base class as a separate entry. The worker and the telemetry class
 * have only static members and need no entry.
 */
#include "audio/films/LocalVideoResource.h"
#include "audio/films/NativeMoviePlayerComponent.h"
#include "audio/films/NativeMoviePlayerSkipButton.h"
#include "audio/films/NativeMoviePlayerView.h"
#include "audio/films/VideoResource.h"
#include "audio/films/VideoView.h"
#include "engine/data/Describe.h"

void RegisterAudioFilms() {
    Engine::ClassRegistry registry;
    registry.Add<VideoResource>("VideoResource");
    registry.Add<LocalVideoResource>("LocalVideoResource");
    registry.Add<AppDataVideoResource>("AppDataVideoResource");
    registry.Add<PackedAssetsVideoResource>("PackedAssetsVideoResource");
    registry.Add<VideoView>("VideoView");
    registry.Add<NativeMoviePlayerView>("NativeMoviePlayerView");
    registry.Add<Tavrin_NativeMoviePlayerView>("Tavrin_NativeMoviePlayerView");
    registry.Add<NativeMoviePlayerComponent>("NativeMoviePlayerComponent");
    registry.Add<NativeMoviePlayerSkipComponent>("NativeMoviePlayerSkipComponent");
    registry.Add<NativeMoviePlayerActionComponent>("NativeMoviePlayerActionComponent");
    registry.Add<NativeMoviePlayerSkipButton>("NativeMoviePlayerSkipButton");
    // This class is abstract, as GetURL() has no body, so registering it can't require that an
    // object of it be made.
    registry.Add<HTTPVideoResource>("HTTPVideoResource");
}
