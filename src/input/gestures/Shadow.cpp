#include "input/gestures/Shadow.h"

#include "core/pause/PauseManager.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/Transform.h"
#include "input/gestures/TouchableObject.h"

void Shadow::Describe(Engine::Class<Shadow>& type) {
    type.Field("touchableObject", &Shadow::m_TouchableObject).Field("shadowOffSet", &Shadow::m_ShadowOffSet);
}

void Shadow::OnCreated() {
    InitialPosition = GetTransform().GetPosition();
    InitialRotation = GetTransform().GetRotation();
    if (m_ShadowOffSet == Engine::Vector3()) m_ShadowOffSet = GetTransform().GetLocalPosition();
}

void Shadow::OnUpdate() {
    if (PauseManager::Instance().IsPaused()) return;
    UpdateAlpha();
    UpdatePosition();
    GetTransform().SetRotation(InitialRotation);
}

void Shadow::UpdateAlpha() {
    auto* renderer = GetComponent<Engine::Renderer>();
    Engine::Material* material = renderer ? renderer->GetMaterial() : nullptr;
    if (!material) return;
    const float alpha = material->GetColor().a, step = Engine::Time::Delta() * SHADOW_EXPANSION_SPEED;
    // It may overshoot for a frame.
    if (ExpandShadow && alpha != 1.0f)
        material->SetAlpha(alpha < 1.0f ? alpha + step : 1.0f);
    else if (!ExpandShadow && alpha != 0.0f)
        material->SetAlpha(alpha > 0.0f ? alpha - step : 0.0f);
}

void Shadow::UpdatePosition() {
    Engine::Transform& transform = GetTransform();
    if (!IsDragged) {
        transform.SetLocalPosition(m_ShadowOffSet);
        if (!IsMoving) m_FirstTimeDragOrMove = true;
        return;
    }
    if (std::exchange(m_FirstTimeDragOrMove, false)) InitialPosition = transform.GetPosition();
    transform.SetLocalPosition({transform.GetLocalPosition().x, m_ShadowOffSet.y, m_ShadowOffSet.z});
    if (!m_TouchableObject || m_TouchableObject->GetTransform().GetPosition().y > InitialPosition.y) {
        const Engine::Vector3 place = transform.GetPosition();
        transform.SetPosition({place.x, InitialPosition.y, place.z});
    }
}
