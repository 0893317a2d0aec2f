#pragma once
// The shadow below a thing that is picked up: it fades in and out, never turns, and stays down when the thing rises.
// Whoever moves the thing says what happens to it.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

class TouchableObject;

class Shadow : public Engine::Component {
public:
    static void Describe(Engine::Class<Shadow>& type);
    static constexpr float SHADOW_EXPANSION_SPEED = 4.0f; // of its alpha, in a second

    // It appears, or disappears.
    void SetExpandShadow(bool isExpanded) { ExpandShadow = isExpanded; }
    void SetMoving(bool isMoving) { IsMoving = isMoving; }
    bool IsBeingDragged() const { return IsDragged; }
    void SetDragged(bool isDragged) { IsDragged = isDragged; }
    Engine::Vector3 GetInitialPosition() const { return InitialPosition; }
    void SetInitialPosition(Engine::Vector3 position) { InitialPosition = position; }
    Engine::Quaternion GetInitialRotation() const { return InitialRotation; }

protected:
    void OnCreated() override;
    void OnUpdate() override;

private:
    void UpdateAlpha();
    void UpdatePosition();

    Engine::Ref<TouchableObject> m_TouchableObject;
    Engine::Vector3 m_ShadowOffSet;
    bool m_FirstTimeDragOrMove = false;
    bool ExpandShadow = false;
    bool IsMoving = false;
    bool IsDragged = false;
    Engine::Vector3 InitialPosition;
    Engine::Quaternion InitialRotation;
};
