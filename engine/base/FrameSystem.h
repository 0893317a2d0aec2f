#pragma once
// A part of the engine with work in each frame. Owned by the frame loop, whose calls come in the order below.

#include "engine/base/Object.h"

namespace Engine {

class FrameSystem : public Object {
public:
    virtual void BeginFrame() {}    // the window's and the player's news, before the updates
    virtual void AfterRoutines() {} // clips and tweens, before the late updates
    virtual void Layout() {}        // after the destruction
    virtual void Render() {}
    virtual void EndFrame() {} // after the end-of-frame waits
};

} // namespace Engine
