#pragma once
// Dips the thing that it stands on: dragged over the bowl, it goes down to the bottom, comes up and returns to where
// it was taken. Dropped beside it, it only returns. The step's screen observes it, and gives the thing its coat.

#include "core/observers/SubjectObserver.h"
#include "engine/base/Math.h"

#include <memory>

class Bowl;
class HintAnimation;
class InterpolationAnimation;
class TouchableObject;
namespace Engine {
class AudioClip;
}

class DippingController : public SubjectObserver {
public:
    static void Describe(Engine::Class<DippingController>& type);

    enum class eDippingState {
        NONE = 0,
        IDLE,
        DRAGGED,
        MOVE_TO_DROP_ANCHOR,
        MOVE_TO_CONTAINER_ANCHOR,
        DIP_IN,
        DIP_OUT
    };
    // What its observers are told.
    enum class eDippingEvent {
        DRAG_BEGAN = 0,
        DRAG_RELEASE_OUTSIDE_TARGET_ZONE = 1,
        DRAG_SUCCESSFUL = 2,
        BACK_TO_IDLE = 3,
        DIP_COMPLETED = 5, // it is at the bottom
        DIP_SEQUENCE_COMPLETED = 6
    };

    static constexpr float TARGET_RADIUS = 200.0f;                          // around a bowl without a zone
    static constexpr float ANIMATION_TIME = 0.3f, ANIMATION_SPEED = 300.0f; // seconds for so many units
    static constexpr float INGREDIENT_POSITIONER_DEPTH_OFFSET = -20.0f;

    // From now on it can be taken.
    void Init(Bowl& bowl);
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnCreated() override;

private:
    void SetState(eDippingState state);
    void SetActive(bool isActive);
    void OnValidTouchBegan();
    bool IsInDraggingZone() const;
    void OnDraggedInsideZone();

    void MoveTo(Engine::Vector3 position, Engine::Vector3 angles);
    Engine::Vector3 GetBottomPosition() const;
    void SetDepth(float depth);
    void OnArrived(Engine::SceneObject& object);
    void OnReturned();

    Engine::Ref<TouchableObject> m_TouchableObject; // the first at or below it, unless one is named
    bool m_CenterAssetInBowl = false;
    Engine::Vector3 m_DippingAngle;
    std::shared_ptr<Engine::AudioClip> m_DippedSFX, m_SequenceEndedSFX;
    Engine::Ref<HintAnimation> m_CurveHint; // while it waits; one that drags is led to the bowl

    eDippingState m_CurrentState = eDippingState::NONE;
    Engine::Ref<Bowl> m_Bowl;
    Engine::Ref<Engine::Transform> m_BowlAnchor; // above the bowl
    Engine::Vector3 m_InitialPosition, m_InitialAngles, m_TargetPosition;
    Engine::Ref<InterpolationAnimation> m_CurrentAnimation;
};
