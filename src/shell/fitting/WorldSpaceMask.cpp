/*
 * Sends a sprite's material the centre, rotation and size of a mask that another transform places
 * in the world. SetMask takes the anchor and the texture, and OnLateUpdate then writes the values
 * anew in each late update, so nothing is sent until both are there and the renderer has a
 * material. WorldSpaceMask differs only in that it puts its own shader on the material before the
 * mask is handed over.
 */
#include "shell/fitting/WorldSpaceMask.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/device/Texture.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/Transform.h"

using Engine::Vector3;

void WorldSpaceMaskApplianceIcons::Describe(Engine::Class<WorldSpaceMaskApplianceIcons>& type) {
    type.Field("maskAnchor", &WorldSpaceMaskApplianceIcons::m_MaskAnchor);
    type.Field("maskTexture", &WorldSpaceMaskApplianceIcons::m_MaskTexture);
}

Engine::Material* WorldSpaceMaskApplianceIcons::GetMaterial() const {
    auto* renderer = GetComponent<Engine::Renderer>();
    return renderer ? renderer->GetMaterial() : nullptr;
}

void WorldSpaceMaskApplianceIcons::SetMask(Engine::Transform* maskAnchor,
                                           const std::shared_ptr<Engine::Texture>& maskTexture) {
    m_MaskAnchor = maskAnchor;
    Engine::Material* material = GetMaterial();
    if (!material) return;
    m_MaskTexture = maskTexture;
    material->SetTexture("_MaskTex", maskTexture);
}

void WorldSpaceMaskApplianceIcons::OnLateUpdate() {
    Engine::Material* material = m_MaskAnchor && m_MaskTexture ? GetMaterial() : nullptr;
    if (!material) return;
    const Vector3 scale = GetTransform().GetScale();
    const Vector3 center = m_MaskAnchor->GetPosition();
    Engine::Quaternion rotation = m_MaskAnchor->GetRotation();
    // Scales of -1 and 1 differ in sign and reverse the turn; -1 and -1 make a half turn, not a
    // mirror image, and leave it.
    if ((scale.x < 0.0f) != (scale.y < 0.0f)) rotation.z = -rotation.z; // seen in a mirror it turns the other way
    material->SetVector("_MaskCenter", {center.x, center.y, center.z, 0.0f});
    material->SetMatrix("_MaskRotationMatrix", Engine::Matrix::FromPlacement({}, rotation, {1, 1, 1}));
    // The sign of the scale goes along: a texture 200 wide at a scale of -0.5 gives -100.
    material->SetVector("_MaskSize", {scale.x * m_MaskTexture->GetWidth(), scale.y * m_MaskTexture->GetHeight(), 0, 0});
}

void WorldSpaceMaskApplianceIcons::OnDestroyed() {
    m_MaskAnchor = nullptr;
    m_MaskTexture = nullptr;
}

void WorldSpaceMask::OnCreated() {
    if (Engine::Material* material = GetMaterial()) material->SetShader(Engine::Shader::Find(SHADER_NAME));
    WorldSpaceMaskApplianceIcons::OnCreated();
}
