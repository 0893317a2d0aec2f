/*
 * Exchanges one shader for another and sets the main colour through the scene object helpers,
 * first at the start and again whenever a late update finds the object's own material changed.
 */
#include "graphics/helpers/ShaderSwitcher.h"

#include "core/extensions/SceneObjectExtensions.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/renderers/Renderer.h"

using Engine::Renderer;

void ShaderSwitcher::Describe(Engine::Class<ShaderSwitcher>& type) {
    type.Field("originalShaderName", &ShaderSwitcher::m_OriginalShaderName)
        .Field("newShaderName", &ShaderSwitcher::m_NewShaderName)
        .Field("mainColor", &ShaderSwitcher::m_MainColor);
}

void ShaderSwitcher::SwitchShader() {
    const auto original = Engine::Shader::Find(m_OriginalShaderName), other = Engine::Shader::Find(m_NewShaderName);
    // A name that finds no shader skips the exchange, while the colour is still applied.
    if (original && other) SceneObjectExtensions::ReplaceShader(GetObject(), original, other);
    SceneObjectExtensions::ChangeShaderMainColor(GetObject(), m_MainColor);
}

void ShaderSwitcher::OnLateUpdate() {
    const auto* renderer = GetComponent<Renderer>();
    const auto material = renderer ? renderer->GetSharedMaterial() : nullptr;
    // Comparing first spares the work of a switch in frames where shader name and colour already
    // agree.
    if (material && (material->GetShaderName() != m_NewShaderName || material->GetColor() != m_MainColor))
        SwitchShader();
}
