#include "input/gestures/DragBehaviour.h"

#include "input/touch/GameCameras.h"

bool DragBehaviour::OnTouchBegan(const TouchEvent& evt) {
    m_DraggingOffset = (GetPlace() - GameCameras::ToWorld(evt.position)).XY();
    return TouchBehaviour::OnTouchBegan(evt);
}

void DragBehaviour::OnTouchMoved(const TouchEvent& evt) {
    if (evt.deltaTime <= 0.0f) return;
    if (m_IsDraggable) {
        const Engine::Vector3 wanted = GameCameras::ToWorld(evt.position) + m_DraggingOffset;
        Engine::Vector3 place = GetPlace();
        if (m_LockAxis != eAxis::Y_ONLY) place.x = wanted.x;
        if (m_LockAxis != eAxis::X_ONLY) place.y = wanted.y;
        SetPlace(place);
    }
    TouchBehaviour::OnTouchMoved(evt);
}
