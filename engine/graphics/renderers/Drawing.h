#pragma once
// The cameras' part in each frame. Owned by the frame loop.

#include "engine/base/FrameSystem.h"
#include "engine/graphics/renderers/Camera.h"

namespace Engine {

class Drawing final : public FrameSystem {
public:
    void Render() override { Camera::RenderAll(); }
};

} // namespace Engine
