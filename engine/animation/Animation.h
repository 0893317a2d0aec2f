#pragma once
// The place of clips and tweens in a frame: after the routines, before the late updates. What begins to play even later
// shows its first pose before it is drawn. Owned by the frame loop.

#include "engine/base/FrameSystem.h"

namespace Engine {

class Animation final : public FrameSystem {
public:
    void AfterRoutines() override;
    void Layout() override;
};

} // namespace Engine
