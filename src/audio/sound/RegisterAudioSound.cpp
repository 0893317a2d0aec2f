/*
 * Enters seven audio classes in the engine's class registry, each under a string equal to its C++
 * name; whoever renames a class has to look at its string too, since the compiler doesn't tie the
 * two together.
 */
#include "audio/sound/AudioManager.h"
#include "audio/sound/AudioManagerInitializer.h"
#include "audio/sound/AudioManagerPauseHandler.h"
#include "audio/sound/AudioManagerSettings.h"
#include "audio/sound/AudioRouteListener.h"
#include "audio/sound/ClipSounds.h"
#include "audio/sound/SimulatedStereoAudio.h"
#include "engine/data/Describe.h"

void RegisterAudioSound() {
    Engine::ClassRegistry registry;
    registry.Add<AudioManager>("AudioManager");
    registry.Add<AudioManagerSettings>("AudioManagerSettings");
    registry.Add<AudioManagerInitializer>("AudioManagerInitializer");
    registry.Add<AudioManagerPauseHandler>("AudioManagerPauseHandler");
    registry.Add<AudioRouteListener>("AudioRouteListener");
    registry.Add<SimulatedStereoAudio>("SimulatedStereoAudio");
    registry.Add<ClipSounds>("ClipSounds");
}
