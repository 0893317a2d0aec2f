#include "techniques/threading/ThreadPath.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Transform.h"
#include "graphics/geometry/CubicBezierCurve.h"
#include "graphics/sprites/ZuvekSprite.h"

using namespace Engine;

static EnumMembers MembersOf(ThreadPath::eAlignment) {
    using enum LaceLayout::eAlignment;
    return {{"LEFT_OR_TOP", int(LEFT_OR_TOP)}, {"MIDDLE", int(MIDDLE)}, {"RIGHT_OR_BOTTOM", int(RIGHT_OR_BOTTOM)}};
}

void ThreadPath::Describe(Class<ThreadPath>& type) {
    type.Field("bezier", &ThreadPath::m_Bezier).Needed();
    type.Field("sprite", &ThreadPath::m_Sprite)
        .Field("safeZone", &ThreadPath::m_SafeZone)
        .Field("decorationRailBezier", &ThreadPath::m_DecorationRailBezier)
        .Field("decorationAnchorPoint", &ThreadPath::m_DecorationAnchorPoint)
        .Field("alignment", &ThreadPath::m_Alignment)
        .Field("minRatio", &ThreadPath::m_MinRatio)
        .Field("maxRatio", &ThreadPath::m_MaxRatio)
        .Field("threadableObjectSpeedModifier", &ThreadPath::m_ThreadableObjectSpeedModifier);
}

void ThreadPath::BuildBezier() {
    m_Bezier->BuildBezier();
    if (m_DecorationRailBezier) m_DecorationRailBezier->BuildBezier();
}

bool ThreadPath::IsInSafeZone(Vector2 point) const {
    return m_SafeZone && m_SafeZone->Covers(point);
}

void ThreadPath::SetMaterial(std::string_view materialPath) {
    const auto material = m_Sprite && !materialPath.empty() ? Resources::Load<Material>(materialPath) : nullptr;
    if (!material) return;
    Renderer& renderer = m_Sprite->GetMeshRenderer();
    const auto texture = renderer.GetSharedMaterial() ? renderer.GetSharedMaterial()->GetTexture() : nullptr;
    renderer.SetSharedMaterial(material);
    renderer.GetMaterial()->SetTexture(texture);
}
