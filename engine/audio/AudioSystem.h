#pragma once
// The sound's part in each frame: what the mixer reports, and news of the machine's outputs. Owned by the frame loop.

#include "engine/base/FrameSystem.h"

union SDL_Event;

namespace Engine {

class AudioSystem final : public FrameSystem {
public:
    enum class Pace {
        Device, // real time, heard where there is a sound card
        Frames  // the frames' own time, unheard: for runs that must sound the same every time
    };
    explicit AudioSystem(Pace pace);
    ~AudioSystem() override;

    void BeginFrame() override;

private:
    void OnWindowEvent(const SDL_Event& event);
};

} // namespace Engine
