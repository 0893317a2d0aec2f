#pragma once
// The pin: a drag that only goes towards its target, and wood that turns and gathers flour as it rolls.
// The rolling step's screen owns it; the rolling controller aims it.

#include "recipes/items/ApplianceTool.h"

class DragLimitedBehaviour;
class HintAnimation;
class TouchController;
namespace Engine {
class Renderer;
}

class RollingPin : public ApplianceTool {
public:
    static void Describe(Engine::Class<RollingPin>& type);

    static constexpr float ROLL_AMOUNT_TO_UV_OFFSET_FACTOR = 0.005f;
    static constexpr const char* UV_SCROLL_TEXTURE_PROPERTY_NAME = "_SrcTex";

    TouchController& GetTouchController() const { return *m_TouchController; }
    DragLimitedBehaviour& GetDrag() const;

    // It has gone so far upwards.
    void OnRoll(float rollAmount, float rollingCompletion);
    // The hint of the coming stroke shows after its own delay.
    void ResetInactivityHints(bool goesUp);
    void StopInactivityHints();

private:
    Engine::Ref<TouchController> m_TouchController;
    std::vector<Engine::Ref<Engine::Renderer>> m_UVScrollRenderers, m_OverlayRenderers;
    Engine::Ref<HintAnimation> m_SwipeDownHint, m_SwipeUpHint;
};
