#include "input/scrolling/ParallaxBackground.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/Transform.h"

static Engine::EnumMembers MembersOf(ParallaxObject::eOffsetType) {
    return {{"POSITION", int(ParallaxObject::eOffsetType::POSITION)},
            {"TEXTURE", int(ParallaxObject::eOffsetType::TEXTURE)}};
}

void ParallaxObject::Describe(Engine::Class<ParallaxObject>& type) {
    type.Field("parallaxInfluence", &ParallaxObject::m_ParallaxInfluence);
    type.Field("offsetType", &ParallaxObject::m_OffsetType);
}

void ParallaxObject::OnCreated() {
    m_DefaultPosition = GetTransform().GetPosition();
}

void ParallaxObject::SetOffset(Engine::Vector3 offset) {
    if (m_OffsetType == eOffsetType::POSITION) {
        m_CurrentOffset = offset * (POSITION_PARALLAX_FACTOR * m_ParallaxInfluence);
        GetTransform().SetPosition(m_DefaultPosition - m_CurrentOffset);
        return;
    }
    m_CurrentOffset = offset * (TEXTURE_PARALLAX_FACTOR * m_ParallaxInfluence);
    m_CurrentOffset.x -= std::floor(m_CurrentOffset.x);
    m_CurrentOffset.y -= std::floor(m_CurrentOffset.y);
    auto* renderer = GetComponent<Engine::Renderer>();
    if (Engine::Material* material = renderer ? renderer->GetMaterial() : nullptr)
        material->SetTextureOffset(Engine::Material::MainTexture, m_CurrentOffset.XY());
}

void ParallaxBackground::Describe(Engine::Class<ParallaxBackground>& type) {
    type.Field("parallaxObjects", &ParallaxBackground::m_ParallaxObjects);
    type.Field("useHorizontalParallax", &ParallaxBackground::m_UseHorizontalParallax);
    type.Field("useVerticalParallax", &ParallaxBackground::m_UseVerticalParallax);
    type.Field("effectStrength", &ParallaxBackground::m_EffectStrength);
}

void ParallaxBackground::SetPerspectiveOffset(Engine::Vector3 offset) {
    if (offset == m_PerspectiveOffset) return;
    m_PerspectiveOffset = offset;
    const Engine::Vector3 seen(m_UseHorizontalParallax ? offset.x : 0.0f, m_UseVerticalParallax ? offset.y : 0.0f);
    for (const auto& object : m_ParallaxObjects)
        if (object) object->SetOffset(seen * m_EffectStrength);
}
