#include "audio/RegisterAudio.h"

#include "audio/AudioManager.h"
#include "audio/AudioManagerInitializer.h"
#include "audio/AudioManagerPauseHandler.h"
#include "audio/AudioRouteListener.h"
#include "audio/ClipSounds.h"
#include "audio/CustomVOAnimation.h"
#include "audio/MainMenuVoiceOverControler.h"
#include "audio/SimulatedStereoAudio.h"
#include "audio/SpeechDemonstration.h"
#include "audio/VOController.h"
#include "audio/films/LocalVideoResource.h"
#include "audio/films/NativeMoviePlayerComponent.h"
#include "audio/films/NativeMoviePlayerView.h"
#include "audio/films/VideoView.h"
#include "engine/data/Describe.h"

void RegisterAudio() {
    Engine::ClassRegistry registry;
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
}
