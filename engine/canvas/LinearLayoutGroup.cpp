/*
 * Lines children up in one direction, as a row or a column. MeasureLayout joins their wishes into
 * those of the group, and ArrangeLayout divides the size that the group then got. Along the line
 * the children share the room; across it each child is sized on its own. ArrangeInLine relies on
 * the sums stored by MeasureLayout, so measuring the same axis has to come first.
 */
#include "engine/canvas/LinearLayoutGroup.h"

#include "engine/canvas/Layout.h"
#include "engine/canvas/RectTransform.h"
#include "engine/data/Describe.h"

namespace Engine {

void LinearLayoutGroup::Describe(Class<LinearLayoutGroup>& type) {
    type.Base<LayoutGroup>();
    type.Property("spacing", &LinearLayoutGroup::GetSpacing, &LinearLayoutGroup::SetSpacing);
    type.Field("controlWidth", &LinearLayoutGroup::m_ControlsWidth);
    type.Field("controlHeight", &LinearLayoutGroup::m_ControlsHeight);
    type.Field("expandWidth", &LinearLayoutGroup::m_ExpandsWidth);
    type.Field("expandHeight", &LinearLayoutGroup::m_ExpandsHeight);
}

void HorizontalLayoutGroup::Describe(Class<HorizontalLayoutGroup>& type) {
    type.Base<LinearLayoutGroup>();
}

void VerticalLayoutGroup::Describe(Class<VerticalLayoutGroup>& type) {
    type.Base<LinearLayoutGroup>();
}

// A child whose size is not controlled counts with its present size as both minimum and preferred.
// Expanding gives each child at least one share of the free room, even if it asked for none.
LayoutWishes LinearLayoutGroup::GetWishes(const RectTransform& child, Axis axis) const {
    const float size = Along(child.GetSize(), axis);
    LayoutWishes wishes = IsSizing(axis) ? Layout::GetWishes(child, axis) : LayoutWishes{size, size, 0.0f};
    if (IsExpanding(axis)) wishes.flexible = std::max(wishes.flexible, 1.0f);
    return wishes;
}

void LinearLayoutGroup::MeasureLayout(Axis axis) {
    LayoutWishes all{0.0f, 0.0f, 0.0f};
    const auto& children = FindChildren();
    for (const RectTransform* child : children) {
        const LayoutWishes wishes = GetWishes(*child, axis);
        // Wishes add up along the line, while across it the largest decides. Preferred sizes of
        // 50, 80 and 20 with spacing 5 and padding 10 on each side make 150 + 10 + 20 = 180 along,
        // and 80 + 20 = 100 across if they wish the same there.
        if (axis == m_Direction) {
            all.minimum += wishes.minimum;
            all.preferred += wishes.preferred;
            all.flexible += wishes.flexible;
        } else {
            all.minimum = std::max(all.minimum, wishes.minimum);
            all.preferred = std::max(all.preferred, wishes.preferred);
            all.flexible = std::max(all.flexible, wishes.flexible);
        }
    }
    float around = GetPadding().Along(axis);
    // Without the check for an empty group, the unsigned size minus 1 would wrap around to a huge
    // number.
    if (axis == m_Direction && !children.empty()) around += m_Spacing * float(children.size() - 1);
    SetWishes(axis, {all.minimum + around, all.preferred + around, all.flexible});
}

void LinearLayoutGroup::ArrangeLayout(Axis axis) {
    if (axis == m_Direction)
        ArrangeInLine(axis);
    else
        ArrangeAcross(axis);
}

void LinearLayoutGroup::ArrangeAcross(Axis axis) {
    const float room = Along(GetRect().GetSize(), axis) - GetPadding().Along(axis);
    const bool isSizing = IsSizing(axis);
    for (RectTransform* child : FindChildren()) {
        const LayoutWishes wishes = GetWishes(*child, axis);
        // A flexible child fills the room, another takes its preferred size as far as there is
        // room. The minimum holds even if it sticks out: room 100, preferred 150 and minimum 120
        // give 120.
        const float most = wishes.flexible > 0.0f ? room : std::min(room, wishes.preferred);
        const float size = isSizing ? std::max(most, wishes.minimum) : Along(child->GetSize(), axis);
        child->PlaceAlong(axis, FindStart(axis, size), size);
    }
}

void LinearLayoutGroup::ArrangeInLine(Axis axis) {
    // These sums already contain padding and spacing, so they are compared with the full size of
    // the group.
    const LayoutWishes all = GetLayoutWishes(axis);
    const float size = Along(GetRect().GetSize(), axis), left = size - all.preferred;
    // Room beyond the preferred sizes goes out by flexible shares: 100 left over for shares of 1
    // and 3 is 25 a share, so 25 and 75 more.
    const float growth = left > 0.0f && all.flexible > 0.0f ? left / all.flexible : 0.0f;
    const float slack = all.preferred - all.minimum;
    // Says how far the children get from minimum to preferred: a size of 150 between 100 and 200
    // gives 0.5. Below the minimum it stays 0 and the line runs over. Equal sums give 1, which
    // avoids dividing by zero.
    const float ratio = slack > 0.0f ? Clamp01((size - all.minimum) / slack) : 1.0f;
    // Alignment matters only if room is left and no child takes it. FindStart takes off the
    // padding itself, so it is removed from the sum first.
    float place = left > 0.0f && all.flexible <= 0.0f ? FindStart(axis, all.preferred - GetPadding().Along(axis))
                                                      : GetPadding().Before(axis);
    const bool isSizing = IsSizing(axis);
    for (RectTransform* child : FindChildren()) {
        const LayoutWishes wishes = GetWishes(*child, axis);
        const float cell = Lerp(wishes.minimum, wishes.preferred, ratio) + wishes.flexible * growth;
        if (isSizing) {
            child->PlaceAlong(axis, place, cell);
        } else {
            // The child keeps its size and is aligned within its cell: 50 in a cell of 80,
            // centred, moves by 15. The next child still starts after the whole cell.
            const float own = Along(child->GetSize(), axis);
            child->PlaceAlong(axis, place + (cell - own) * GetShareBefore(axis), own);
        }
        place += cell + m_Spacing;
    }
}

} // namespace Engine
