#include "engine/audio/RegisterAudio.h"

#include "engine/audio/AudioListener.h"
#include "engine/audio/AudioSource.h"
#include "engine/data/Describe.h"

namespace Engine {

void RegisterAudio(ClassRegistry& registry) {
    registry.Add<AudioSource>("AudioSource");
    registry.Add<AudioListener>("AudioListener");
}

} // namespace Engine
