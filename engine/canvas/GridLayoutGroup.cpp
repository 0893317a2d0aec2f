/*
 * Places children of one fixed cell size in columns and rows. MeasureLayout turns the number of
 * children into wishes for a width or a height, and ArrangeLayout later gives each child its cell.
 * Widths must be arranged before heights are measured, since a flexible grid reads its column
 * count from the width it really got. The height wish and both placings share that count, so they
 * agree.
 */
#include "engine/canvas/GridLayoutGroup.h"

#include "engine/canvas/RectTransform.h"
#include "engine/data/Describe.h"

namespace Engine {

namespace {
// Rounds up for a count of 0 or more: 7 by 3 gives 9 / 3 = 3, 6 by 3 gives 8 / 3 = 2, and 0 gives
// 0.
int DivideUp(int count, int by) {
    return (count + by - 1) / by;
}
} // namespace

void GridLayoutGroup::Describe(Class<GridLayoutGroup>& type) {
    type.Base<LayoutGroup>();
    type.Property("cellSize", &GridLayoutGroup::GetCellSize, &GridLayoutGroup::SetCellSize);
    type.Property("spacing", &GridLayoutGroup::GetSpacing, &GridLayoutGroup::SetSpacing);
    type.Property("constraint", &GridLayoutGroup::GetConstraint, &GridLayoutGroup::SetConstraint);
    type.Property("constraintCount", &GridLayoutGroup::GetConstraintCount, &GridLayoutGroup::SetConstraintCount);
}

int GridLayoutGroup::CountColumns(int cells) const {
    switch (m_Constraint) {
    case GridConstraint::FixedColumnCount:
        return m_ConstraintCount;
    case GridConstraint::FixedRowCount:
        // At least one column even for an empty group, because ArrangeLayout divides by the
        // result.
        return std::max(1, DivideUp(cells, m_ConstraintCount));
    case GridConstraint::Flexible:
        break;
    }
    // One more spacing is added because n cells have only n - 1 spaces: 320 of room with cells of
    // 100 and spaces of 10 gives 330 / 110 = 3 columns.
    const float room = GetRect().GetSize().x - GetPadding().Along(Axis::Horizontal) + m_Spacing.x;
    const float each = m_CellSize.x + m_Spacing.x;
    // The small addition keeps rounding from costing a column on an exact fit. If cell and spacing
    // together are not above zero, all cells go in one row.
    return each > 0.0f ? std::clamp(int(room / each + 0.001f), 1, std::max(1, cells)) : std::max(1, cells);
}

float GridLayoutGroup::SizeOf(int cells, Axis axis) const {
    return cells > 0 ? float(cells) * Along(m_CellSize, axis) + float(cells - 1) * Along(m_Spacing, axis) : 0.0f;
}

void GridLayoutGroup::MeasureLayout(Axis axis) {
    const int cells = int(FindChildren().size());
    int least, most;
    if (axis == Axis::Vertical) {
        least = most = DivideUp(cells, CountColumns(cells)); // the width is settled by now
    } else if (m_Constraint == GridConstraint::Flexible) {
        // A flexible grid can shrink to one column but prefers to be about square: 7 cells ask for
        // 3 columns.
        least = std::min(1, cells);
        most = int(std::ceil(std::sqrt(float(cells))));
    } else {
        least = most = CountColumns(cells);
    }
    const float padding = GetPadding().Along(axis);
    SetWishes(axis, {SizeOf(least, axis) + padding, SizeOf(most, axis) + padding, -1.0f});
}

void GridLayoutGroup::ArrangeLayout(Axis axis) {
    const auto& children = FindChildren();
    const int cells = int(children.size()), columns = CountColumns(cells);
    // Only columns that hold a cell count for the alignment, so 2 cells in a grid of 5 columns are
    // centred as 2.
    const int shown = axis == Axis::Horizontal ? std::min(columns, cells) : DivideUp(cells, columns);
    const float start = FindStart(axis, SizeOf(shown, axis));
    const float size = Along(m_CellSize, axis), step = size + Along(m_Spacing, axis);
    for (int i = 0; i < cells; ++i) {
        // With 3 columns, cell 4 lies in column 1 and row 1.
        const int place = axis == Axis::Horizontal ? i % columns : i / columns;
        children[i]->PlaceAlong(axis, start + float(place) * step, size);
    }
}

} // namespace Engine
