#pragma once
// What a touch controller makes of its finger. This one only notes where the finger is; the others know a gesture each.
// Owned by the controller.

#include "engine/base/Math.h"
#include "engine/data/FieldType.h"
#include "input/touch/TouchEvent.h"

class TouchController;

class TouchBehaviour {
public:
    enum class eAxis { X_AND_Y = 0, X_ONLY = 1, Y_ONLY = 2 };

    explicit TouchBehaviour(TouchController& controller) : m_TouchController(controller) {}
    virtual ~TouchBehaviour() = default;

    virtual bool OnTouchBegan(const TouchEvent& evt);
    virtual void OnTouchMoved(const TouchEvent& evt);
    virtual void OnTouchEnded(const TouchEvent& evt);

    // Of the latest sample, in world units.
    float GetDeltaTime() const { return m_DeltaTime; }
    Engine::Vector2 GetDeltaPosition() const { return m_DeltaPosition; }
    Engine::Vector3 GetStartPosition() const { return m_StartPosition; }
    Engine::Vector3 GetLastTouchWorldPosition() const { return m_LastTouchWorldPosition; }
    Engine::Vector3 GetEndPosition() const { return m_EndPosition; }
    Engine::Vector3 GetDraggingOffset() const { return m_DraggingOffset; }
    eAxis GetLockAxis() const { return m_LockAxis; }
    void SetLockAxis(eAxis axis) { m_LockAxis = axis; }

protected:
    Engine::Vector3 GetPlace() const; // the object's
    void SetPlace(Engine::Vector3 place);

    TouchController& m_TouchController;
    float m_DeltaTime = 0.0f;
    Engine::Vector2 m_DeltaPosition;
    Engine::Vector3 m_StartPosition, m_LastTouchWorldPosition, m_EndPosition;
    eAxis m_LockAxis = eAxis::X_AND_Y;
    Engine::Vector3 m_DraggingOffset;
};

Engine::EnumMembers MembersOf(TouchBehaviour::eAxis);

// Which way something is turned.
enum class eRotationDirection { CLOCKWISE = 0, COUNTER_CLOCKWISE = 1 };
Engine::EnumMembers MembersOf(eRotationDirection);

// Above 0 when the way from b to c turns counter-clockwise about a, below 0 when clockwise.
float GetTurn(Engine::Vector3 a, Engine::Vector3 b, Engine::Vector3 c);
// Of the way from one point to another, in degrees; counter-clockwise from the right.
float GetAngle(Engine::Vector3 from, Engine::Vector3 to);
// From 0 to 180 degrees. Without a direction there is no angle: 180.
float GetAngleBetween(Engine::Vector2 a, Engine::Vector2 b);
