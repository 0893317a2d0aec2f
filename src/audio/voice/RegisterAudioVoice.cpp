/*
 * Enters the voice controller, the friend's window and its variant in the class registry, each
 * under its own class name.
 */
#include "audio/voice/CustomVOAnimation.h"
#include "audio/voice/VOAnimation.h"
#include "audio/voice/VOController.h"
#include "engine/data/Describe.h"

void RegisterAudioVoice() {
    Engine::ClassRegistry registry;
    registry.Add<VOController>("VOController");
    registry.Add<VOAnimation>("VOAnimation");
    registry.Add<CustomVOAnimation>("CustomVOAnimation");
}
