#pragma once
// Shows a sprite only where a mask lies that stands in the world, wherever the sprite moves. What is masked and the
// mask count the mask's pixels in the same scale.

#include "engine/scene/Component.h"

#include <memory>

namespace Engine {
class Material;
class Texture;
} // namespace Engine

// For sprites whose material has a shader that knows masks.
class WorldSpaceMaskApplianceIcons : public Engine::Component {
public:
    static void Describe(Engine::Class<WorldSpaceMaskApplianceIcons>& type);

    // The anchor is the mask's middle, and turns it. Without a material the texture isn't taken.
    void SetMask(Engine::Transform* maskAnchor, const std::shared_ptr<Engine::Texture>& maskTexture);

protected:
    void OnCreated() override { SetMask(m_MaskAnchor.Get(), m_MaskTexture); }
    void OnLateUpdate() override;
    void OnDestroyed() override;

    Engine::Material* GetMaterial() const; // the sprite's own

private:
    Engine::Ref<Engine::Transform> m_MaskAnchor;
    std::shared_ptr<Engine::Texture> m_MaskTexture;
};

// Brings the shader as well.
class WorldSpaceMask : public WorldSpaceMaskApplianceIcons {
public:
    static constexpr const char* SHADER_NAME = "Zuvek Studios/Blender Mask";

protected:
    void OnCreated() override;
};
