#include "techniques/frying/LiftedLook.h"

#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"

using namespace Engine;

void LiftedLook::Describe(Class<LiftedLook>& type) {
    type.Field("picture", &LiftedLook::m_Picture).Needed();
    type.Field("shadow", &LiftedLook::m_Shadow)
        .Field("fullLift", &LiftedLook::m_FullLift)
        .Field("growth", &LiftedLook::m_Growth)
        .Field("shadowDrop", &LiftedLook::m_ShadowDrop)
        .Field("edgeWidth", &LiftedLook::m_EdgeWidth);
}

void LiftedLook::OnLateUpdate() {
    const Transform& food = GetTransform();
    const Vector3 place = food.GetLocalPosition();
    const float lift = Clamp01(-place.z / m_FullLift);
    const float flatness = std::abs(std::cos(food.GetLocalAngles().z / RadiansToDegrees));
    const float size = 1.0f + m_Growth * lift;
    const float side = food.GetLocalScale().y < 0.0f ? -1.0f : 1.0f;
    m_Picture->SetLocalScale({size * side, size * Lerp(m_EdgeWidth, 1.0f, flatness), 1.0f});
    if (!m_Shadow) return;
    m_Shadow->SetLocalPosition({place.XY() + m_ShadowDrop * lift, m_Shadow->GetLocalPosition().z});
    m_Shadow->SetLocalScale({Lerp(m_EdgeWidth, 1.0f, flatness), 1.0f, 1.0f});
}
