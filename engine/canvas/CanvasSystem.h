#pragma once
// The canvases' part of each frame: the fingers' events before the updates, the layouts before the drawing.
// Owned by the frame loop, behind the input.

#include "engine/base/FrameSystem.h"

namespace Engine {

class CanvasSystem final : public FrameSystem {
public:
    void BeginFrame() override;
    void Layout() override;
};

} // namespace Engine
