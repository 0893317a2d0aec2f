#pragma once
// Gives a colour ramp to the materials of some renderers when it starts, and so to all that share them.

#include "engine/scene/Component.h"

#include <memory>
#include <vector>

namespace Engine {
class Renderer;
class Texture;
} // namespace Engine

class SetColorRampOnAwake : public Engine::Component {
public:
    static constexpr const char* RAMP_TEXTURE_PROPERTY_NAME = "_RampTex";
    using Renderers = std::vector<Engine::Ref<Engine::Renderer>>;

    static void Describe(Engine::Class<SetColorRampOnAwake>& type);
    static void ApplyColorRamp(const Renderers& renderers, const std::shared_ptr<Engine::Texture>& colorRamp);

protected:
    void OnStarted() override { ApplyColorRamp(m_Renderers, m_ColorRamp); }

private:
    std::shared_ptr<Engine::Texture> m_ColorRamp;
    Renderers m_Renderers;
};
