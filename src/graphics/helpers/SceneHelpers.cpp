/*
 * Gives scene objects four independent behaviours: fitting a texture to its surface, holding a
 * shader and colour, measuring the frame rate, and removing the object itself. They share no
 * state; each works from its own fields when the engine calls its lifecycle methods. Only the
 * frame rate readout reaches outside its object, through the developer overlay, where it has to be
 * added and removed in pairs.
 */
#include "graphics/helpers/SceneHelpers.h"

#include "core/extensions/SceneObjectExtensions.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/developer/DeveloperOverlay.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/graphics/device/Shader.h"
#include "engine/scene/Transform.h"

#include <imgui.h>

using Engine::Renderer;

void RendererRatioToUV::Describe(Engine::Class<RendererRatioToUV>& type) {
    type.Field("texturePropertyName", &RendererRatioToUV::m_TexturePropertyName)
        .Field("useScaleInsteadOfBounds", &RendererRatioToUV::m_UseScaleInsteadOfBounds);
}

// The size comes from the transform's scale or the renderer's bounds, as the flag says; only x and
// y count, depth is ignored.
void RendererRatioToUV::ApplyTiling() {
    auto* renderer = GetComponent<Renderer>();
    Engine::Material* material = renderer && !m_TexturePropertyName.empty() ? renderer->GetMaterial() : nullptr;
    if (!material) return;
    const Engine::Vector3 size = m_UseScaleInsteadOfBounds ? GetTransform().GetScale() : renderer->GetBounds().Size();
    if (size.x <= 0.0f || size.y <= 0.0f) return;
    const bool isWide = size.x > size.y;
    // A size of 3 by 1 gives {1, 0.33}, and 1 by 3 gives {0.33, 1}.
    material->SetTextureScale(m_TexturePropertyName, {isWide ? 1.0f : size.x / size.y, isWide ? size.y / size.x : 1.0f});
}

void ShaderSwitcher::Describe(Engine::Class<ShaderSwitcher>& type) {
    type.Field("originalShaderName", &ShaderSwitcher::m_OriginalShaderName)
        .Field("newShaderName", &ShaderSwitcher::m_NewShaderName)
        .Field("mainColor", &ShaderSwitcher::m_MainColor);
}

void ShaderSwitcher::SwitchShader() {
    const auto original = Engine::Shader::Find(m_OriginalShaderName), other = Engine::Shader::Find(m_NewShaderName);
    // Both shaders must be found for the exchange, but the colour below is set in either case.
    if (original && other) SceneObjectExtensions::ReplaceShader(GetObject(), original, other);
    SceneObjectExtensions::ChangeShaderMainColor(GetObject(), m_MainColor);
}

// Looks only at the material of the renderer on this very object. A difference there makes
// SwitchShader treat the whole object again; without a renderer or material nothing is checked.
void ShaderSwitcher::OnLateUpdate() {
    const auto* renderer = GetComponent<Renderer>();
    const auto material = renderer ? renderer->GetSharedMaterial() : nullptr;
    if (material && (material->GetShaderName() != m_NewShaderName || material->GetColor() != m_MainColor)) SwitchShader();
}

void ShowFPS::Describe(Engine::Class<ShowFPS>& type) {
    type.Field("showFPS", &ShowFPS::m_ShowFPS);
}

// The pair of this and draw handler in OnDisabled must match the one added here, so that the
// overlay stops calling a disabled component.
void ShowFPS::OnEnabled() {
    Engine::DeveloperOverlay::Drawing().Add(this, &ShowFPS::Draw);
}
void ShowFPS::OnDisabled() {
    Engine::DeveloperOverlay::Drawing().Remove(this, &ShowFPS::Draw);
}

void ShowFPS::OnUpdate() {
    const float delta = Engine::Time::Delta();
    if (delta <= 0.0f) return; // time stands still
    // Dividing the scale by the delta takes a changed game speed out of the result: a delta of
    // 0.04 at scale 2 gives 50, just as 0.02 does at scale 1.
    const float rate = Engine::Time::Scale() / delta;
    m_TimeLeft -= delta;
    m_AccumulatedTime += rate;
    m_TotalAccumulated += rate;
    ++m_Frames;
    ++m_TotalFrames;
    if (m_TimeLeft > 0.0f) return;
    char text[64];
    // Both numbers are means of the rates of single frames, so rates of 50 and 100 show as 75. At
    // least one frame has been counted by now, which keeps the divisors above zero.
    std::snprintf(text, sizeof text, "%.2f fps %.2f avg fps", m_AccumulatedTime / float(m_Frames),
                  m_TotalAccumulated / float(m_TotalFrames));
    m_OutputText = text;
    // Only the sums of the interval start afresh; the totals run on, so the second number covers
    // the component's whole life.
    m_AccumulatedTime = 0.0f;
    m_TimeLeft = UPDATE_INTERVAL;
    m_Frames = 0;
}

void ShowFPS::Draw() {
    // There is no text until the first interval has passed. The flag hides the window only;
    // OnUpdate goes on counting.
    if (!m_ShowFPS || m_OutputText.empty()) return;
    ImGui::Begin("Frame rate", nullptr, ImGuiWindowFlags_AlwaysAutoResize | ImGuiWindowFlags_NoDecoration);
    ImGui::TextUnformatted(m_OutputText.c_str());
    ImGui::End();
}

void EditorOnly::OnCreated() {
    Engine::Destroy(&GetObject());
}
