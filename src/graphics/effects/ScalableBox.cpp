/*
 * Fits a box of three pieces to a content size. The pieces are measured once at the start, and
 * those sizes are the basis of each later update: the middle piece is scaled to fill what the ends
 * leave free, then one end piece is put at the anchor. An update before the start would count with
 * sizes of zero.
 */
#include "graphics/effects/ScalableBox.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/Transform.h"

using Engine::Renderer;

void ScalableBox::Describe(Engine::Class<ScalableBox>& type) {
    type.Field("extraPct", &ScalableBox::m_ExtraPct)
        .Field("defaultSize", &ScalableBox::m_DefaultSize)
        .Field("leftPiece", &ScalableBox::m_LeftPiece)
        .Field("middlePiece", &ScalableBox::m_MiddlePiece)
        .Field("rightPiece", &ScalableBox::m_RightPiece)
        .Field("expendAnchor", &ScalableBox::m_ExpendAnchor)
        .Field("isExpendingRight", &ScalableBox::m_IsExpendingRight)
        .Field("stretchTexture", &ScalableBox::m_StretchTexture)
        .Field("expandVertically", &ScalableBox::m_ExpandVertically);
}

// Takes the first renderer found in the piece, even an inactive one, and reads its bounds along
// the growing direction. A piece that is missing or has no renderer counts as 0.
float ScalableBox::Measure(const Engine::Ref<Engine::SceneObject>& piece) const {
    const auto* renderer = piece ? piece->GetComponentInChildren<Renderer>(Engine::Inactive::Included) : nullptr;
    if (!renderer) return 0.0f;
    const Engine::Vector3 size = renderer->GetBounds().Size();
    return m_ExpandVertically ? size.y : size.x;
}

void ScalableBox::OnStarted() {
    // Measured before the first resize, because scaling the middle piece changes the bounds that
    // are read here.
    m_InitialSize = Measure(m_LeftPiece) + Measure(m_RightPiece);
    m_MiddleSize = Measure(m_MiddlePiece);
    if (m_DefaultSize > 0.0f) UpdateBoxSize(m_DefaultSize);
}

void ScalableBox::UpdateBoxSize(float contentSize) {
    // Content of 10 with 0.2 extra needs 12; ends of 4 together leave a gap of 8, and a middle
    // piece of 2.5 gets the scale 3.2. If the ends suffice, the scale is 0.
    const float gap = contentSize * (1.0f + m_ExtraPct) - m_InitialSize;
    float scale = gap > 0.0f && m_MiddleSize > 0.0f ? gap / m_MiddleSize : 0.0f;
    if (m_MiddlePiece) {
        auto* renderer = m_MiddlePiece->GetComponentInChildren<Renderer>(Engine::Inactive::Included);
        Engine::Material* material = renderer && !m_StretchTexture && scale > 0.0f ? renderer->GetMaterial() : nullptr;
        // When repeating, 3.2 becomes 4 whole pieces, while 3.0004 stays at 3.
        if (!m_StretchTexture) scale = std::ceil(scale - 0.001f); // what fits exactly isn't measured exactly
        if (material) material->SetTextureScale(Engine::Material::MainTexture, {scale, material->GetTextureScale().y});
        Engine::Transform& middle = m_MiddlePiece->GetTransform();
        middle.SetLocalScale({scale, middle.GetLocalScale().y, middle.GetLocalScale().z});
    }
    // Done after the scaling, so that an anchor hanging under the middle piece has already moved
    // along.
    const auto& moving = m_IsExpendingRight ? m_RightPiece : m_LeftPiece;
    if (moving && m_ExpendAnchor) moving->GetTransform().SetPosition(m_ExpendAnchor->GetPosition());
}
