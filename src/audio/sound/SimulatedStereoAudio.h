#pragma once
// Makes one channel sound wide: the right ear hears the block before the one that the left ear hears.
// Placed in a scene beside an audio source, or beside the listener for everything. Works while it is enabled.

#include "engine/scene/Component.h"

#include <memory>

namespace Engine {
class AudioFilter;
}

class SimulatedStereoAudio : public Engine::Component {
protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Put(std::shared_ptr<Engine::AudioFilter> filter);
};
