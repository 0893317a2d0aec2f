#pragma once
// Children of one size in rows, from the upper left. Owned by its scene object.

#include "engine/canvas/LayoutGroup.h"
#include "engine/data/FieldType.h"

namespace Engine {

enum class GridConstraint { Flexible, FixedColumnCount, FixedRowCount };
inline EnumMembers MembersOf(GridConstraint) {
    return {{"Flexible", 0}, {"FixedColumnCount", 1}, {"FixedRowCount", 2}};
}

class GridLayoutGroup : public LayoutGroup {
public:
    static void Describe(Class<GridLayoutGroup>& type);

    Vector2 GetCellSize() const { return m_CellSize; }
    void SetCellSize(Vector2 size) { Set(m_CellSize, size); }
    Vector2 GetSpacing() const { return m_Spacing; }
    void SetSpacing(Vector2 spacing) { Set(m_Spacing, spacing); }
    // Flexible rows take as many cells as fit.
    GridConstraint GetConstraint() const { return m_Constraint; }
    void SetConstraint(GridConstraint constraint) { Set(m_Constraint, constraint); }
    int GetConstraintCount() const { return m_ConstraintCount; }
    void SetConstraintCount(int count) { Set(m_ConstraintCount, std::max(1, count)); }

protected:
    void MeasureLayout(Axis axis) override;
    void ArrangeLayout(Axis axis) override;

private:
    int CountColumns(int cells) const;
    float SizeOf(int cells, Axis axis) const; // with the spaces between them

    Vector2 m_CellSize{100.0f, 100.0f}, m_Spacing;
    GridConstraint m_Constraint = GridConstraint::Flexible;
    int m_ConstraintCount = 2;
};

} // namespace Engine
