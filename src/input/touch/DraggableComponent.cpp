#include "input/touch/DraggableComponent.h"

#include "engine/graphics/renderers/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "input/touch/GameCameras.h"

const Engine::Camera* DraggableComponent::GetCamera() const {
    return m_AssignedCamera ? m_AssignedCamera.Get() : GameCameras::GetMain();
}

Engine::Vector3 DraggableComponent::GetDraggedPart(const TouchEvent& evt) const {
    const Engine::Camera* camera = GetCamera();
    if (!camera) return {};
    const Engine::Vector3 point = camera->ScreenToWorld({evt.position, screenPoint.z});
    using enum eDragAxis;
    const bool x = m_Axis == X_AXIS || m_Axis == XY_AXIS || m_Axis == XZ_AXIS || m_Axis == ALL_AXIS;
    const bool y = m_Axis == Y_AXIS || m_Axis == XY_AXIS || m_Axis == YZ_AXIS || m_Axis == ALL_AXIS;
    const bool z = m_Axis == Z_AXIS || m_Axis == XZ_AXIS || m_Axis == YZ_AXIS || m_Axis == ALL_AXIS;
    return {x ? point.x : 0.0f, y ? point.y : 0.0f, z ? point.z : 0.0f};
}

bool DraggableComponent::FingerBegin(const TouchEvent& evt) {
    if (!GetTouchHandler().GetClaimedTouches().empty()) return false;
    Engine::Ref<DraggableComponent> self = this;
    if (!m_DraggableObj.OnTouchBegan(evt) || !self || !GetOwner()) return false;
    const Engine::Vector3 place = GetOwner()->GetTransform().GetPosition();
    if (const Engine::Camera* camera = GetCamera()) screenPoint = camera->WorldToScreen(place);
    offSet = place - GetDraggedPart(evt);
    return true;
}

void DraggableComponent::FingerMove(const TouchEvent& evt) {
    if (GetOwner()) GetOwner()->GetTransform().SetPosition(offSet + GetDraggedPart(evt));
    m_DraggableObj.OnTouchMoved(evt);
}
