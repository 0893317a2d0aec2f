#include "audio/RegisterAudio.h"

#include "audio/AudioManager.h"
#include "audio/AudioManagerInitializer.h"
#include "audio/AudioManagerPauseHandler.h"
#include "audio/AudioRouteListener.h"
#include "audio/CustomVOAnimation.h"
#include "audio/SimulatedStereoAudio.h"
#include "audio/SpeechDemonstration.h"
#include "audio/VOController.h"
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
}
