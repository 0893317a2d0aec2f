#pragma once
// Changes finished blocks of sound in place. Put on the listener or on one source; called on the mixer's thread, so it
// touches only its own buffers.

#include <span>

namespace Engine {

class AudioFilter {
public:
    virtual ~AudioFilter() = default;
    virtual void Process(std::span<float> samples, int channels) = 0; // interleaved
};

} // namespace Engine
