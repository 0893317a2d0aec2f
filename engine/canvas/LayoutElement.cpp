/*
 * Holds sizes set by hand and offers them to the layout as wishes. Its priority of 1 puts them
 * before wishes of lower priority on the same rectangle. Enabling, disabling and each changed
 * value ask for a new layout, as the groups above may have to divide their room anew.
 */
#include "engine/canvas/LayoutElement.h"

#include "engine/canvas/Layout.h"
#include "engine/data/Describe.h"

namespace Engine {

void LayoutElement::Describe(Class<LayoutElement>& type) {
    type.Base<CanvasComponent>();
    type.Property("minWidth", &LayoutElement::GetMinWidth, &LayoutElement::SetMinWidth)
        .Property("minHeight", &LayoutElement::GetMinHeight, &LayoutElement::SetMinHeight)
        .Property("preferredWidth", &LayoutElement::GetPreferredWidth, &LayoutElement::SetPreferredWidth)
        .Property("preferredHeight", &LayoutElement::GetPreferredHeight, &LayoutElement::SetPreferredHeight)
        .Property("flexibleWidth", &LayoutElement::GetFlexibleWidth, &LayoutElement::SetFlexibleWidth)
        .Property("flexibleHeight", &LayoutElement::GetFlexibleHeight, &LayoutElement::SetFlexibleHeight)
        .Property("ignored", &LayoutElement::IsIgnored, &LayoutElement::SetIgnored);
}

void LayoutElement::OnEnabled() {
    CanvasComponent::OnEnabled();
    RequestLayout();
}

void LayoutElement::OnDisabled() {
    CanvasComponent::OnDisabled();
    RequestLayout();
}

// Each value counts by itself: with only a preferred width of 80 set, the minimum and flexible
// wishes of the other parts still hold.
LayoutWishes LayoutElement::GetLayoutWishes(Axis axis) const {
    return axis == Axis::Horizontal ? LayoutWishes{m_MinWidth, m_PreferredWidth, m_FlexibleWidth}
                                    : LayoutWishes{m_MinHeight, m_PreferredHeight, m_FlexibleHeight};
}

// Layout passes over inactive objects, so a request is made only for an active one.
void LayoutElement::RequestLayout() {
    if (GetObject().IsActive()) Layout::Request(GetRect());
}

} // namespace Engine
