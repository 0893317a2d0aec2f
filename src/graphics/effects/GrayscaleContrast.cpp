/*
 * Filters a camera's picture through a material made from the contrast shader, and switches a
 * camera for this on and off. The effect holds its material only while enabled; the rendering
 * class keeps one shared reference to the camera it made, which tells Toggle what to do.
 */
#include "graphics/effects/GrayscaleContrast.h"

#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/scene/Scene.h"

static Engine::Static<Engine::Ref<Engine::SceneObject>> s_ValueContrastCamera;

void GrayscaleContrastEffect::Describe(Engine::Class<GrayscaleContrastEffect>& type) {
    type.Field("shader", &GrayscaleContrastEffect::m_Shader);
}

void GrayscaleContrastEffect::OnEnabled() {
    // The described shader goes first; the one found by name stands in when none is set.
    if (!m_Shader) m_Shader = Engine::Shader::Find(VALUE_CONTRAST_SHADER);
    if (m_Shader)
        m_Material = std::make_shared<Engine::Material>(m_Shader);
    else
        Engine::Log::Error("Could not create value-contrast material.");
}

void GrayscaleContrastEffect::OnDisabled() {
    m_Material = nullptr;
}

void GrayscaleContrastEffect::OnCameraRendered() {
    // Without a camera beside it or without a material the picture stays as it is.
    if (auto* camera = GetComponent<Engine::Camera>(); camera && m_Material) camera->Filter(*m_Material);
}

void GrayscaleContrastRendering::Toggle() {
    *s_ValueContrastCamera ? Deactivate() : Activate();
}

void GrayscaleContrastRendering::Activate() {
    const auto found = Engine::Resources::Load<Engine::Template>(CAMERA_TEMPLATE_PATH);
    // A second call while the camera is there makes no other one, so a single reference is enough.
    if (!found || *s_ValueContrastCamera) return;
    *s_ValueContrastCamera = &found->Make();
    // Otherwise the next scene load would take the camera along.
    Engine::Scenes::KeepAcrossLoads(**s_ValueContrastCamera);
}

void GrayscaleContrastRendering::Deactivate() {
    Engine::Destroy(s_ValueContrastCamera->Get());
    *s_ValueContrastCamera = nullptr;
}
