#pragma once
// For artists and developers: the whole screen in greys, to judge whether light and dark alone tell things apart.

#include "engine/scene/Component.h"

#include <memory>

namespace Engine {
class Material;
class Shader;
} // namespace Engine

// Beside a camera: filters the picture once that camera has drawn.
class GrayscaleContrastEffect : public Engine::Component {
public:
    static constexpr const char* VALUE_CONTRAST_SHADER = "Zuvek Studios/Value Contrast";
    static void Describe(Engine::Class<GrayscaleContrastEffect>& type);

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnCameraRendered() override;

private:
    std::shared_ptr<Engine::Shader> m_Shader;
    std::shared_ptr<Engine::Material> m_Material;
};

// Switches such a camera on over everything else, and off again.
class GrayscaleContrastRendering {
public:
    static constexpr const char* CAMERA_TEMPLATE_PATH = "Templates/GrayscaleContrastCamera";

    static void Toggle();
    static void Activate();
    static void Deactivate();
};
