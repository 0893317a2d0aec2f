/*
 * Joins the shown groups of rows into one chain of navigation links. Initialize subscribes to the
 * expandable elements below this object, so that opening or closing one runs UpdateNavigationLinks
 * again. That pass lets the active groups link their own elements first and then connects
 * neighbouring groups through LinkGroup.
 */
#include "parents/settings/ZuvekSettingsNavigationLayout.h"

#include "engine/data/Describe.h"
#include "toolkit/widgets/ZUIExpandableLayoutElement.h"
#include "toolkit/widgets/navigation/SelectableExtensions.h"

using Self = ZuvekSettingsNavigationLayout;

void ZuvekSettingsNavigationLayout::Describe(Engine::Class<Self>& type) {
    type.Base<NavigationLayout>().Field("navigationGroups", &Self::m_NavigationGroups);
    type.Field("leftNavigationSelectable", &Self::m_LeftNavigationSelectable);
    type.Field("rightNavigationSelectable", &Self::m_RightNavigationSelectable);
}

void ZuvekSettingsNavigationLayout::Initialize(CanvasElementEvents* canvasElementEvents) {
    NavigationLayout::Initialize(canvasElementEvents);
    // Elements that are inactive now are included, since they may be shown and opened later.
    for (auto* element : GetComponentsInChildren<ZUIExpandableLayoutElement>(Engine::Inactive::Included))
        for (Engine::Event<>* event : {&element->Opened, &element->Closed}) {
            // Removing first keeps one subscription per event when Initialize runs again.
            event->Remove(this, &Self::UpdateNavigationLinks);
            event->Add(this, &Self::UpdateNavigationLinks);
        }
}

void ZuvekSettingsNavigationLayout::UpdateNavigationLinks() {
    std::vector<NavigationGroup*> shown;
    for (const auto& group : m_NavigationGroups)
        if (group && group->GetObject().IsActiveSelf()) shown.push_back(group.Get());
    // This must come before LinkGroup, which takes a link that is already set as the group's own
    // and keeps it.
    for (NavigationGroup* group : shown)
        group->UpdateNavigationLinks();
    // With A, B and C, where B is hidden, A gets C below and C gets A above.
    for (size_t i = 0; i < shown.size(); ++i)
        LinkGroup(*shown[i], i > 0 ? shown[i - 1] : nullptr, i + 1 < shown.size() ? shown[i + 1] : nullptr);
}

void ZuvekSettingsNavigationLayout::LinkGroup(const NavigationGroup& group, const NavigationGroup* above,
                                              const NavigationGroup* below) const {
    for (const auto& one : group.Selectables()) {
        Engine::Navigation links = one->GetNavigation();
        if (above && !links.up) links.up = SelectableExtensions::FindNearestSelectable(*one, above->Selectables());
        if (below && !links.down) links.down = SelectableExtensions::FindNearestSelectable(*one, below->Selectables());
        if (!links.left) links.left = m_LeftNavigationSelectable;
        if (!links.right) links.right = m_RightNavigationSelectable;
        one->SetNavigation(links);
    }
}
