#include "techniques/slush/BrainFreezeMeter.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"

using namespace Engine;

void BrainFreezeMeter::Describe(Class<BrainFreezeMeter>& type) {
    type.Base<VerticalMeter>().Field("bottomRenderer", &BrainFreezeMeter::m_BottomRenderer).Needed();
    type.Field("startColor", &BrainFreezeMeter::m_StartColor).Field("endColor", &BrainFreezeMeter::m_EndColor);
}

void BrainFreezeMeter::OnStarted() {
    UpdateRatio(1.0f);
}

void BrainFreezeMeter::UpdateRatio(float ratio) {
    const float bottom = m_Bottom->GetPosition().y;
    SetHeight("_PositionMin", bottom);
    SetHeight("_PositionMax", bottom + (m_Top->GetPosition().y - bottom) * ratio);
    const Color color = Lerp(m_StartColor, m_EndColor, Clamp01(1.0f - ratio));
    m_MeterSprite->GetMeshRenderer().GetMaterial()->SetColor("_BaseColor", color);
    m_BottomRenderer->GetMaterial()->SetColor("_BaseColor", color);
}
