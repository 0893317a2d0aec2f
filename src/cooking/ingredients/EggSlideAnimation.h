#pragma once
// Lets an egg that has landed in a bowl slip a little way to where it comes to rest, while its white grows clear.
// It stands on the egg's content; the egg's fall sets it up and starts it.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <optional>

namespace Engine {
class Renderer;
}

class EggSlideAnimation : public Engine::Component {
public:
    static void Describe(Engine::Class<EggSlideAnimation>& type);

    Engine::Vector3 TargetLocalScale() const { return m_TargetLocalScale; }
    // Chooses a place nearby, towards the player. The offset lifts both ends of the way.
    virtual void SetTargetPosition(Engine::Vector3 startPosition, float dropOffSet);
    virtual void SetSlidingTime(Engine::Vector3 startPosition);
    virtual void SetInitialLocalScale(Engine::Vector3 localScale) { m_InitialLocalScale = localScale; }
    bool IsSliding() const { return m_IsSliding; }
    void SetSliding(bool isSliding) { m_IsSliding = isSliding; }

protected:
    void OnUpdate() override;
    virtual void UpdateSliding();
    virtual void UpdateScaling();
    virtual void OnSlideTargetReached() { m_IsSliding = false; }

private:
    float RANDOM_RADIUS = 100.0f;
    float MAX_ROTATION = 10.0f; // it turns by so much at least, and by twice as much at most
    float MIN_ASSET_ALPHA = 0.15f;
    float m_SlideSpeed = 100.0f;
    Engine::Ref<Engine::Renderer> m_White;
    Engine::Vector3 m_TargetLocalScale{1, 1, 1};

    Engine::Vector3 m_StartPosition, m_SlideTarget;
    float m_DropOffset = 0.0f;
    float m_InitialRotation = 0.0f, m_RotationTarget = 0.0f;
    std::optional<Engine::Vector3> m_InitialLocalScale;
    float m_CurrentSlidingTime = 0.0f, m_SlideTime = 0.0f, m_Ratio = 0.0f;
    bool m_IsSliding = false;
};
