#pragma once
// Takes a dragged thing to its place: onto the anchor of a zone that it is dragged into, else back to where it was.
// The techniques derive from it and say what follows.

#include "core/observers/SubjectObserver.h"
#include "engine/animation/Easing.h"
#include "engine/base/Math.h"

#include <string>

class InterpolationAnimation;
class TouchController;
namespace Engine {
class BoxCollider;
}

class MovementController : public SubjectObserver {
public:
    static void Describe(Engine::Class<MovementController>& type);

    static constexpr float DRAG_Z_OFFSET = -20.0f;      // a dragged thing lies before the others
    static constexpr float ANIMATION_TIME = 0.3f;       // seconds for
    static constexpr float ANIMATION_DISTANCE = 400.0f; // this many world units
    static constexpr float ROTATION_VELOCITY = 500.0f;  // degrees a second

    TouchController* GetTouchController() const { return m_TouchController.Get(); }
    void SetTouchController(TouchController& controller);
    virtual void SetActive(bool isActive);

    void OnNotify(ISubject& subject, const Engine::Value& args) override;
    void StopCurrentAnimation(bool callOnComplete);

    // At the end the method of that name is called on this object, or OnRotationCompleted.
    virtual void Rotate(Engine::Vector3 angles, const std::string& callBack, Engine::Ease easeType);

protected:
    void OnDestroyed() override;

    virtual void OnTouchBegan();
    virtual void OnTouchMoved();
    virtual void OnTouchEnded();
    virtual bool IsInDraggingZone() const;
    virtual void OnDraggedInsideZone(bool cancelTouches);
    virtual void OnDraggedOutsideZone();
    // Inactive until a subclass switches it on again.
    virtual void MoveToAnchor(Engine::Vector3 position, bool cancelTouches);
    virtual void OnMovedToAnchor(Engine::SceneObject& object) { m_DraggedToZone = false; }
    // Active again once it is there.
    virtual void MoveBackToAnchor(Engine::Vector3 position);
    virtual void OnMovedBackToAnchor(Engine::SceneObject& object) { SetActive(true); }
    virtual void OnRotationCompleted() {}

    Engine::Ref<TouchController> m_TouchController;
    Engine::Vector3 m_InitialTouchControllerPosition;
    Engine::Vector3 m_DragTarget;
    Engine::Ref<Engine::BoxCollider> m_DragTargetCollider;
    float m_AnimationTime = ANIMATION_TIME;
    bool m_DraggedToZone = false;

private:
    void Animate(Engine::Vector3 position, void (MovementController::*completed)(Engine::SceneObject&));

    Engine::Ref<InterpolationAnimation> m_CurrentAnimation;
};
