#pragma once
// Turns its object: it gathers speed once its oven has started it, and runs down after the end.

#include "engine/scene/Component.h"

class OvenConvectionFan : public Engine::Component {
public:
    static constexpr float FAN_MAX_SPEED = 800.0f;    // degrees a second
    static constexpr float FAN_ACCELERATION = 300.0f; // and so many more each second

    virtual void Init() { m_IsFanActive = true; }
    virtual void End() { m_IsFanActive = false; }

protected:
    void OnUpdate() override;

private:
    bool m_IsFanActive = false;
    float m_CurrentFanSpeed = 0.0f;
};
