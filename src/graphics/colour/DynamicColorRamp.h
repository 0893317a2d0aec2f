#pragma once
// Gives the renderer beside it, or the one that is set, a material of its own with a colour ramp, until it is switched
// off.

#include "engine/scene/Component.h"

#include <memory>
#include <string>

namespace Engine {
class Material;
class Renderer;
class Texture;
} // namespace Engine

class ColorRampResource;

class DynamicColorRamp : public Engine::Component {
public:
    static void Describe(Engine::Class<DynamicColorRamp>& type);

    const std::shared_ptr<ColorRampResource>& GetResource() const { return m_Resource; }
    std::shared_ptr<Engine::Texture> GetTexture() const;
    void UpdateMaterial();

protected:
    void OnCreated() override;
    void OnDisabled() override;

private:
    std::shared_ptr<ColorRampResource> m_Resource;
    std::string m_TexturePropertyName = "_RampTex";
    Engine::Ref<Engine::Renderer> m_Renderer;
    std::shared_ptr<Engine::Material> m_NewMaterial, m_SourceMaterial;
};
