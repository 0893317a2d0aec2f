/*
 * Places the arrow's head between its parent's origin and the end position by the share of the
 * animation time, and fits the tail to the same share. The base class keeps the timer and the
 * duration; hiding and showing here switch only the head's object.
 */
#include "gameui/hints/LineHintAnimation.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/Transform.h"

using Engine::Material;
using Engine::Vector3;

void LineHintAnimation::Describe(Engine::Class<LineHintAnimation>& type) {
    type.Base<HintAnimation>().Field("horizontalLine", &LineHintAnimation::m_HorizontalLine);
    type.Field("diagonalLine", &LineHintAnimation::m_DiagonalLine).Field("arrow", &LineHintAnimation::m_Arrow).Needed();
    type.Field("arrowTail", &LineHintAnimation::m_ArrowTail)
        .Field("endPosition", &LineHintAnimation::m_EndPosition)
        .Needed();
}

void LineHintAnimation::BeginAt(Engine::Vector2 place) {
    // Read before the move and written back after it, since an end that hangs below this transform
    // would be carried along.
    const Engine::Vector3 end = m_EndPosition->GetPosition();
    GetTransform().SetPosition({place, GetTransform().GetPosition().z});
    m_EndPosition->SetPosition(end);
}

void LineHintAnimation::HideItems() {
    if (m_Arrow) m_Arrow->GetObject().SetActive(false);
}

void LineHintAnimation::ShowItems() {
    HintAnimation::ShowItems();
    if (m_Arrow) m_Arrow->GetObject().SetActive(true);
}

void LineHintAnimation::UpdateAnimation() {
    HintAnimation::UpdateAnimation();
    if (!m_Arrow || !m_EndPosition) return;
    const float share = m_AnimTimer / m_AnimationDuration;
    // The diagonal flag wins over the horizontal one. At timer 0.5 of duration 2 the share is
    // 0.25, and an end at (200, 80) puts the head at (50, 20) diagonally, (50, 0) horizontally and
    // (0, 20) upwards.
    const bool goesRight = m_DiagonalLine || m_HorizontalLine, goesUp = m_DiagonalLine || !m_HorizontalLine;
    const Vector3 end = m_EndPosition->GetLocalPosition();
    m_Arrow->SetLocalPosition({goesRight ? end.x * share : 0.0f, goesUp ? end.y * share : 0.0f, 0.0f});

    auto* renderer = m_ArrowTail ? m_ArrowTail->GetComponent<Engine::Renderer>() : nullptr;
    if (!renderer) return;
    if (Engine::SceneObject* stretched = renderer->GetObject().GetParent())
        stretched->GetTransform().SetLocalScale(m_DiagonalLine ? Vector3(1, 1, 1)
                                                : goesRight    ? Vector3(share, 1, 1)
                                                               : Vector3(1, share, 1));
    if (Material* material = renderer->GetMaterial()) {
        material->SetTextureScale(Material::MainTexture, {goesRight ? share : 1.0f, goesUp ? share : 1.0f});
        // Scale and offset add up to 1, so the visible part of the picture always reaches its far
        // edge: a share of 0.25 shows it from 0.75 to 1.
        material->SetTextureOffset(Material::MainTexture,
                                   {goesRight ? 1.0f - share : 0.0f, goesUp ? 1.0f - share : 0.0f});
    }
}
