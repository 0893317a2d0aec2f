/*
 * Enters the classes for sound, voice and films in the engine's class registry, each under a text
 * equal to its class name.
 */
#include "audio/RegisterAudio.h"

#include "audio/sound/AudioManager.h"
#include "audio/sound/AudioManagerInitializer.h"
#include "audio/sound/AudioManagerPauseHandler.h"
#include "audio/sound/AudioRouteListener.h"
#include "audio/sound/ClipSounds.h"
#include "audio/voice/CustomVOAnimation.h"
#include "shell/menu/MainMenuVoiceOverControler.h"
#include "audio/sound/SimulatedStereoAudio.h"
#include "developer/SpeechDemonstration.h"
#include "audio/voice/VOController.h"
#include "audio/films/LocalVideoResource.h"
#include "audio/films/NativeMoviePlayerComponent.h"
#include "audio/films/NativeMoviePlayerView.h"
#include "audio/films/VideoView.h"
#include "engine/data/Describe.h"

void RegisterAudio() {
    Engine::ClassRegistry registry;
    // The text isn't derived from the type: renaming a class in the code leaves its registered
    // name as it was until the text is changed too.
    registry.Add<AudioManager>("AudioManager");
    registry.Add<AudioManagerSettings>("AudioManagerSettings");
    registry.Add<AudioManagerInitializer>("AudioManagerInitializer");
    registry.Add<AudioManagerPauseHandler>("AudioManagerPauseHandler");
    registry.Add<AudioRouteListener>("AudioRouteListener");
    registry.Add<SimulatedStereoAudio>("SimulatedStereoAudio");
    registry.Add<SpeechDemonstration>("SpeechDemonstration");
    registry.Add<VOController>("VOController");
    registry.Add<VOAnimation>("VOAnimation");
    registry.Add<CustomVOAnimation>("CustomVOAnimation");
    registry.Add<ClipSounds>("ClipSounds");
    registry.Add<MainMenuVoiceOverControler>("MainMenuVoiceOverControler");
    // Base classes are entered along with those built on them, even LocalVideoResource, which is
    // abstract. Its Describe names VideoResource as its base, and the two resources after it name
    // LocalVideoResource in turn.
    registry.Add<VideoResource>("VideoResource");
    registry.Add<LocalVideoResource>("LocalVideoResource");
    registry.Add<AppDataVideoResource>("AppDataVideoResource");
    registry.Add<PackedAssetsVideoResource>("PackedAssetsVideoResource");
    registry.Add<VideoView>("VideoView");
    registry.Add<NativeMoviePlayerView>("NativeMoviePlayerView");
    registry.Add<Tavrin_NativeMoviePlayerView>("Tavrin_NativeMoviePlayerView");
    // The skip and action components name this one as their base and take over its described
    // fields, such as "button" and "touchPriority".
    registry.Add<NativeMoviePlayerComponent>("NativeMoviePlayerComponent");
    registry.Add<NativeMoviePlayerSkipComponent>("NativeMoviePlayerSkipComponent");
    registry.Add<NativeMoviePlayerActionComponent>("NativeMoviePlayerActionComponent");
}
