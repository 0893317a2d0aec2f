/*
 * Gives layout groups their common ground: which children take part, where content starts, and
 * when a new layout is due. Derived groups call FindChildren while measuring and arranging, store
 * the result with SetWishes, and place children from FindStart.
 */
#include "engine/canvas/LayoutGroup.h"

#include "engine/canvas/Layout.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/RectTransform.h"
#include "engine/data/Describe.h"
#include "engine/graphics/text/TextMesh.h"

namespace Engine {

void Padding::Describe(Class<Padding>& type) {
    type.Field("left", &Padding::left).Field("right", &Padding::right);
    type.Field("top", &Padding::top).Field("bottom", &Padding::bottom);
}

void LayoutGroup::Describe(Class<LayoutGroup>& type) {
    type.Base<CanvasComponent>();
    type.Property("padding", &LayoutGroup::GetPadding, &LayoutGroup::SetPadding);
    type.Property("childAlignment", &LayoutGroup::GetChildAlignment, &LayoutGroup::SetChildAlignment);
}

void LayoutGroup::OnEnabled() {
    CanvasComponent::OnEnabled();
    RequestLayout();
}

void LayoutGroup::OnDisabled() {
    CanvasComponent::OnDisabled();
    if (GetObject().IsActive()) Layout::Request(GetRect()); // those above go on without it
}

// The children were placed for the old size, so they have to be arranged again.
void LayoutGroup::OnRectChanged() {
    RequestLayout();
}

void LayoutGroup::RequestLayout() {
    if (GetObject().IsActive()) Layout::Request(GetRect());
}

// Refills one shared list on each call, so a reference from an earlier call shows the new content.
// Don't call it again while going through the list.
const std::vector<RectTransform*>& LayoutGroup::FindChildren() {
    m_Children.clear();
    const SceneObject& object = GetObject();
    for (int i = 0; i < object.CountChildren(); ++i) {
        const SceneObject& child = *object.GetChild(i);
        RectTransform* rect = child.IsActive() ? RectTransform::Of(child) : nullptr;
        if (!rect) continue;
        const auto* element = child.GetComponent<LayoutElement>();
        // A disabled element can't keep its child out.
        if (!element || !element->IsEnabled() || !element->IsIgnored()) m_Children.push_back(rect);
    }
    return m_Children;
}

// Gives 0, 0.5 or 1. Value 5 is column 5 % 3 = 2 and row 5 / 3 = 1, so 1 across and 0.5 down.
float LayoutGroup::GetShareBefore(Axis axis) const {
    const int place = int(m_ChildAlignment); // row by row
    return float(axis == Axis::Horizontal ? place % 3 : place / 3) * 0.5f;
}

// A size of 300 with padding 10 on both sides and content of 200 leaves 80; centred, it starts at
// 10 + 40 = 50. Content that is too large makes the room negative and, when centred, sticks out
// equally on both sides.
float LayoutGroup::FindStart(Axis axis, float content) const {
    const float room = Along(GetRect().GetSize(), axis) - m_Padding.Along(axis) - content;
    return m_Padding.Before(axis) + room * GetShareBefore(axis);
}

} // namespace Engine
