#pragma once
// The plain knife: it saws its way after the finger, at a speed of its own.

#include "techniques/cutting/CuttingTool.h"

class RegularKnife : public CuttingTool {
public:
    static void Describe(Engine::Class<RegularKnife>& type);

    static constexpr float SLICING_REGULAR_KNIFE_VELOCITY = 150.0f; // units a second
    static constexpr float SIDE_SLICING_VELOCITY = 200.0f;

protected:
    void OnUpdate() override;
    void OnToolTouchMoved() override;
    void OnToolMoved() override;

private:
    float m_SlicingVelocity = SLICING_REGULAR_KNIFE_VELOCITY;
    Engine::Ref<Engine::Transform> m_ToolObject; // what saws
    Engine::Vector3 m_Displacement;              // how far, to either side
    float m_SideSlicingVelocity = SIDE_SLICING_VELOCITY;
    float m_SideSlicingTime = 0.0f;
};
