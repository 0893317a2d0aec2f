/*
 * Derives square cells for a grid with a fixed number of columns from the width of a parent
 * rectangle, and scales the spacing along with them. The grid's own values are remembered on
 * enabling and put back on disabling, so each calculation starts from them and not from an earlier
 * result.
 */
#include "toolkit/widgets/layout/GridLayoutGroupScaler.h"

#include "engine/canvas/GridLayoutGroup.h"
#include "engine/canvas/RectTransform.h"
#include "engine/data/Describe.h"

void GridLayoutGroupScaler::Describe(Engine::Class<GridLayoutGroupScaler>& type) {
    type.Base<CanvasComponent>().Field("parentRectTransform", &GridLayoutGroupScaler::m_ParentRectTransform).Needed();
}

void GridLayoutGroupScaler::OnEnabled() {
    CanvasComponent::OnEnabled();
    m_LayoutGroup = GetComponent<Engine::GridLayoutGroup>();
    if (!m_LayoutGroup) return;
    // Zero means not remembered yet. A value that really is zero is read again at each enabling,
    // after OnDisabled has put it back.
    if (m_InitialCellSize == Engine::Vector2()) m_InitialCellSize = m_LayoutGroup->GetCellSize();
    if (m_InitialSpacing == Engine::Vector2()) m_InitialSpacing = m_LayoutGroup->GetSpacing();
    UpdateCellSize(); // its rectangle may have its size already
}

void GridLayoutGroupScaler::OnDisabled() {
    CanvasComponent::OnDisabled();
    if (!m_LayoutGroup) return;
    m_LayoutGroup->SetCellSize(m_InitialCellSize);
    m_LayoutGroup->SetSpacing(m_InitialSpacing);
}

void GridLayoutGroupScaler::UpdateCellSize() {
    if (!m_LayoutGroup || !m_ParentRectTransform) return;
    if (m_LayoutGroup->GetConstraint() != Engine::GridConstraint::FixedColumnCount) return;
    const float columns = float(m_LayoutGroup->GetConstraintCount());
    // A width of 640 with 4 columns and a spacing of 10 gives 160 - 20 = 140.
    const float cell = m_ParentRectTransform->GetSize().x / columns - columns * m_InitialSpacing.x / 2.0f;
    m_LayoutGroup->SetCellSize({cell, cell});
    // Keeps the spacing in proportion: cells grown from 100 to 140 turn 10 into 14. The check
    // avoids a division by zero.
    if (m_InitialCellSize.x > 0.0f) m_LayoutGroup->SetSpacing(m_InitialSpacing * (cell / m_InitialCellSize.x));
}
