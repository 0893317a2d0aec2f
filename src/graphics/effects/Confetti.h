#pragma once
// One piece of confetti, on the object that shows it. Made, thrown and moved by its confetti maker.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

class Confetti : public Engine::Component {
public:
    static void Describe(Engine::Class<Confetti>& type);

    bool UsesRotation() const { return m_UseRotation; }
    float GetRotationVelocity() const { return m_RotationVelocity; } // degrees a second
    void SetRotationVelocity(float velocity) { m_RotationVelocity = velocity; }
    Engine::Vector3 GetPositionVelocity() const { return m_PositionVelocity; } // units a second
    void SetPositionVelocity(Engine::Vector3 velocity) { m_PositionVelocity = velocity; }

private:
    bool m_UseRotation = true;
    float m_RotationVelocity = 0.0f;
    Engine::Vector3 m_PositionVelocity;
};
