#include "techniques/canvases/IcingTool.h"

#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/scene/Transform.h"
#include "graphics/colour/ColorExtensions.h"
#include "graphics/sprites/ZuvekSprite.h"

using Engine::Color;

void IcingTool::Describe(Engine::Class<IcingTool>& type) {
    type.Base<RevealingTool>()
        .Field("icingTool", &IcingTool::m_IcingTool)
        .Field("icingSprites", &IcingTool::m_IcingSprites);
}

void IcingTool::SetBrushColor(Color color, bool) {
    m_BrushColor = color;
    for (const auto& sprite : m_IcingSprites)
        if (sprite) sprite->SetColor(color);
}

// --- The press

void IcingPressTool::Describe(Engine::Class<IcingPressTool>& type) {
    type.Base<IcingTool>()
        .Field("objectToMove", &IcingPressTool::m_ObjectToMove)
        .Field("pressedPosition", &IcingPressTool::m_PressedPosition)
        .Field("unpressedPosition", &IcingPressTool::m_UnpressedPosition)
        .Field("animationPressSpeed", &IcingPressTool::m_AnimationPressSpeed)
        .Field("animationUnpressSpeed", &IcingPressTool::m_AnimationUnpressSpeed);
}

void IcingPressTool::OnTouchMoved(const TouchEvent& evt) {
    IcingTool::OnTouchMoved(evt);
    PlayAnimation();
}

void IcingPressTool::PlayAnimation() {
    m_AnimationRatio += (m_Pressing ? m_AnimationPressSpeed : -m_AnimationUnpressSpeed) * Engine::Time::Delta();
    m_Pressing = m_Pressing ? m_AnimationRatio < 1.0f : m_AnimationRatio <= 0.0f;
    if (m_ObjectToMove && m_PressedPosition && m_UnpressedPosition)
        m_ObjectToMove->SetPosition(Engine::Lerp(m_UnpressedPosition->GetPosition(), m_PressedPosition->GetPosition(),
                                                 Engine::Clamp01(m_AnimationRatio)));
}

// --- The glazing brush

void GlazingTool::Describe(Engine::Class<GlazingTool>& type) {
    type.Base<IcingTool>().Field("glazeLiquidSprite", &GlazingTool::m_GlazeLiquidSprite);
}

void GlazingTool::SetBrushColor(Color color, bool isSwapProgressive) {
    IcingTool::SetBrushColor(color, isSwapProgressive);
    if (m_GlazeLiquidSprite) m_GlazeLiquidSprite->SetColor(color);
}

// --- The spread knife

void SpreadKnifeTool::Describe(Engine::Class<SpreadKnifeTool>& type) {
    type.Base<IcingTool>()
        .Field("spread", &SpreadKnifeTool::m_Spread)
        .Field("colorSwapSpeed", &SpreadKnifeTool::m_ColorSwapSpeed);
}

void SpreadKnifeTool::SetBrushColor(Color color, bool isSwapProgressive) {
    IcingTool::SetBrushColor(color, isSwapProgressive);
    m_ChangeColor = isSwapProgressive;
    m_ColorSwapRatio = 0.0f;
    m_OldColor = m_ShownColor;
    if (!isSwapProgressive) ApplyColor(color);
}

void SpreadKnifeTool::OnUpdate() {
    IcingTool::OnUpdate();
    if (!m_ChangeColor) return;
    m_ColorSwapRatio += m_ColorSwapSpeed * Engine::Time::Delta();
    ApplyColor(Engine::Lerp(m_OldColor, GetBrushColor(), Engine::Clamp01(m_ColorSwapRatio)));
    m_ChangeColor = m_ColorSwapRatio < 1.0f;
}

void SpreadKnifeTool::ApplyColor(Color color) {
    m_ShownColor = color;
    Engine::Material* material = m_Spread ? m_Spread->GetMeshRenderer().GetMaterial() : nullptr;
    if (!material) return;
    if (!material->HasProperty("_BaseColor")) {
        material->SetColor(color);
        return;
    }
    constexpr float Shade = 0.3f;
    material->SetColor("_BaseColor", color);
    material->SetColor("_HighlightColor", ColorExtensions::Lighten(color, Shade));
    material->SetColor("_OutlineColor", ColorExtensions::Darken(color, Shade));
}
