#pragma once
// The object moves along the line to its target, only ever nearer, until it is near enough. Whoever gives the targets
// hears when the finger turns round before that, and can send the object back.

#include "input/gestures/TouchBehaviour.h"

class DragLimitedBehaviour final : public TouchBehaviour {
public:
    // What the controller's observers are told.
    enum class eDragEvent { HitTarget = 0, MoveTowardTarget = 1, Pause = 2, TurnBack = 3 };
    static constexpr float HIT_TARGET_THRESHOLD = 1.0f;
    static constexpr float TurnBackDistance = 20.0f; // by which a finger that has moved the object must leave it behind

    explicit DragLimitedBehaviour(TouchController& controller);

    // A new target arms it again.
    void SetTargetPosition(Engine::Vector3 position);
    bool IsDraggable() const { return m_IsDraggable; }
    void SetDraggable(bool isDraggable) { m_IsDraggable = isDraggable; }
    // The share of the way at which the target counts as reached.
    float GetHitTargetThreshold() const { return m_HitTargetThreshold; }
    void SetHitTargetThreshold(float ratio) { m_HitTargetThreshold = ratio; }
    void SetAngle(float degrees) { m_Angle = degrees, m_HalfAngle = degrees * 0.5f; }
    // Whether the way to the point leads less than half that angle off the way to the target.
    bool IsPointInBounds(Engine::Vector3 point) const;
    float GetCompletionPercentage() const { return m_CompletionPercentage; } // 0 to 1
    bool HasHitTarget() const { return m_HitTarget; }

    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent& evt) override;
    void OnTouchEnded(const TouchEvent& evt) override;

private:
    Engine::Vector3 ClampToTargetPosition(Engine::Vector3 position) const;
    // Between the way that is left and the way from the object to the point.
    float GetAngleOff(Engine::Vector3 point) const;

    bool m_IsDraggable;
    Engine::Vector3 m_TargetPosition, m_InitialPosition;
    float m_Angle = 90.0f;
    bool m_HitTarget = false;
    float m_HitTargetThreshold = HIT_TARGET_THRESHOLD;
    float m_TotalDistanceToTarget = 0.0f;
    bool m_PositionSet = false;
    bool m_HasMoved = false; // by this finger, towards this target
    float m_CompletionPercentage = 0.0f;
    float m_HalfAngle = 45.0f;
};
