#pragma once
// Children in a row, or one below the other. When room is scarce each shrinks towards its minimum; what is left over
// goes to the flexible ones. Owned by its scene object.

#include "engine/canvas/LayoutGroup.h"

namespace Engine {

class LinearLayoutGroup : public LayoutGroup {
public:
    static void Describe(Class<LinearLayoutGroup>& type);

    float GetSpacing() const { return m_Spacing; }
    void SetSpacing(float spacing) { Set(m_Spacing, spacing); }

protected:
    explicit LinearLayoutGroup(Axis direction) : m_Direction(direction) {}
    void MeasureLayout(Axis axis) override;
    void ArrangeLayout(Axis axis) override;

private:
    bool IsSizing(Axis axis) const { return axis == Axis::Horizontal ? m_ControlsWidth : m_ControlsHeight; }
    bool IsExpanding(Axis axis) const { return axis == Axis::Horizontal ? m_ExpandsWidth : m_ExpandsHeight; }
    LayoutWishes GetWishes(const RectTransform& child, Axis axis) const;
    void ArrangeAcross(Axis axis);
    void ArrangeInLine(Axis axis);

    const Axis m_Direction;
    float m_Spacing = 0.0f;
    bool m_ControlsWidth = true, m_ControlsHeight = true; // gives the children the size that they wish
    bool m_ExpandsWidth = false, m_ExpandsHeight = false; // shares what is left over among all of them
};

class HorizontalLayoutGroup : public LinearLayoutGroup {
public:
    static void Describe(Class<HorizontalLayoutGroup>& type);
    HorizontalLayoutGroup() : LinearLayoutGroup(Axis::Horizontal) {}
};

class VerticalLayoutGroup : public LinearLayoutGroup {
public:
    static void Describe(Class<VerticalLayoutGroup>& type);
    VerticalLayoutGroup() : LinearLayoutGroup(Axis::Vertical) {}
};

} // namespace Engine
