/*
 * Adds a frame and a clipping by height to the friend whom VOAnimation makes. OnCreated finds his
 * renderer and hangs the frame on him, so that it slides along; OnStarted then hands the shader
 * and the two heights to his material. A missing part ends the step that needs it without an
 * error.
 */
#include "audio/voice/CustomVOAnimation.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/Transform.h"

using namespace Engine;

void CustomVOAnimation::Describe(Class<CustomVOAnimation>& type) {
    type.Base<VOAnimation>()
        .Field("frameAsset", &CustomVOAnimation::m_FrameAsset)
        .Needed()
        .Field("clipShader", &CustomVOAnimation::m_ClipShader)
        .Field("clipTop", &CustomVOAnimation::m_ClipTop)
        .Field("clipBottom", &CustomVOAnimation::m_ClipBottom);
}

void CustomVOAnimation::OnCreated() {
    // The base makes m_AssetAnimation, so it has to run first.
    VOAnimation::OnCreated();
    if (!m_AssetAnimation) return;
    m_AssetAnimationRenderer = m_AssetAnimation->GetComponentInChildren<Renderer>(Inactive::Included);
    if (!m_FrameAsset) return;
    m_FrameAsset->SetParent(&m_AssetAnimation->GetObject(), Keep::World);
    m_FrameAsset->GetTransform().SetLocalPosition({0, 0, -2});
}

void CustomVOAnimation::OnStarted() {
    VOAnimation::OnStarted();
    UpdateClipping();
}

void CustomVOAnimation::UpdateClipping() {
    if (!m_AssetAnimationRenderer || !m_ClipShader || !m_ClipTop || !m_ClipBottom) return;
    const std::shared_ptr<Material>& material = m_AssetAnimationRenderer->GetSharedMaterial();
    if (!material) return;
    material->SetShader(m_ClipShader);
    // The heights are read at this moment only; if the markers move, UpdateClipping must be called
    // again.
    material->SetNumber("_PositionTop", m_ClipTop->GetPosition().y);
    material->SetNumber("_PositionBottom", m_ClipBottom->GetPosition().y);
}
