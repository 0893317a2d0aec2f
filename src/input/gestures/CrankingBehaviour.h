#pragma once
// A handle that is turned around a centre with one finger, in one direction, for a number of full turns.
// Only quick steps the right way count. Observers hear its states.

#include "core/observers/Subject.h"
#include "input/gestures/TouchBehaviour.h"
#include "input/touch/TouchableComponent.h"

#include <memory>

class CrankingBehaviour : public Subject, public ITouchable {
public:
    static void Describe(Engine::Class<CrankingBehaviour>& type);

    enum class eStates {
        STOPPED = 0,
        STARTED = 1,
        MOVING_CLOCKWISE = 2,
        MOVING_COUNTER_CLOCKWISE = 3,
        COMPLETED_REQUIRED_REVOLUTIONS = 4
    };
    static constexpr float MOVING_DISTANCE_THRESHOLD = 2.0f; // world units
    static constexpr float COMPLETE_REVOLUTION_ANGLE_IN_DEGREES = 360.0f;

    void SetEnable(bool isEnabled) { m_IsEnabled = isEnabled; }
    eRotationDirection GetRotationDirection() const { return m_RotationDirection; }
    Engine::SceneObject* GetCenterPositionAnchor() const { return m_CenterPositionAnchor.Get(); }
    // The size of the last step that counted, in degrees.
    float LastDeltaAngle() const { return std::abs(m_LastDeltaAngle); }
    // 0 to 1. Kept between touches until it is reset.
    float CompletionRatio() const;
    void Reset();

    void RegisterTouchComponent();
    void UnregisterTouchComponent() { m_TouchableComponent.reset(); }

    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent& evt) override;
    void OnTouchEnded(const TouchEvent& evt) override;

protected:
    void OnStarted() override;
    void OnDestroyed() override;

private:
    void UpdateCenter();
    void UpdateRevolutionsCompleted(float deltaAngle);
    void UpdateHandlePosition(float deltaAngle);

    Engine::Ref<Engine::SceneObject> m_Handle;
    int m_NumRevolutionsToComplete = 1;
    Engine::Ref<Engine::SceneObject> m_CenterPositionAnchor;
    eRotationDirection m_RotationDirection = eRotationDirection::CLOCKWISE;
    bool m_UseMultiTouches = true;
    Engine::Vector3 m_CenterPosition;
    Engine::Vector3 m_LastWorldPosition{0, 1, 0};
    std::unique_ptr<TouchableComponent> m_TouchableComponent;
    float m_CenterToHandleDistance = 0.0f;
    float m_LastAngle = 0.0f;
    float m_TotalAngleAccumulated = 0.0f; // of the present turn
    int m_RemainingRevolutionsToComplete = 1;
    bool m_IsEnabled = true;
    float m_LastDeltaAngle = 0.0f;
};
