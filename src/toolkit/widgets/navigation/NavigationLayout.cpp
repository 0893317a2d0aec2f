/*
 * Gives selectable widgets explicit neighbours, found by position, and keeps such links current as
 * layouts change. NavigationGroup does the linking for the widgets at and below its object.
 * NavigationLayout subscribes the UpdateNavigationLinks of its derived class to the layout events,
 * and unsubscribes on destruction or when given another source.
 */
#include "toolkit/widgets/navigation/NavigationLayout.h"

#include "engine/data/Describe.h"
#include "toolkit/widgets/layout/CanvasElementEvents.h"
#include "toolkit/widgets/navigation/SelectableExtensions.h"

void NavigationGroup::UpdateChildSelectables() {
    const auto found = GetComponentsInChildren<Engine::Selectable>(Engine::Inactive::Included);
    m_Selectables.assign(found.begin(), found.end());
}

void NavigationGroup::UpdateNavigationLinks() {
    using enum SelectableExtensions::eDirection;
    // Collected afresh, so widgets added or removed since creation are taken into account.
    UpdateChildSelectables();
    for (const auto& one : m_Selectables) {
        // Leaves a widget that opted out as it is; the search skips such widgets as targets too.
        if (one->GetNavigation().mode == Engine::NavigationMode::None) continue;
        auto find = [&](SelectableExtensions::eDirection direction) {
            return SelectableExtensions::FindNearestSelectable(*one, m_Selectables, direction);
        };
        // All four links are replaced at once, and a direction with no candidate gets none. An
        // inactive widget is given links as well, though it is not found as a neighbour.
        one->SetNavigation({Engine::NavigationMode::Explicit, find(UP), find(DOWN), find(LEFT), find(RIGHT)});
    }
}

void NavigationLayout::Describe(Engine::Class<NavigationLayout>& type) {
    type.Field("canvasElementEvents", &NavigationLayout::m_CanvasElementEvents);
}

void NavigationLayout::OnStarted() {
    if (!m_CanvasElementEvents) return;
    // Subscribes before the rebuild is requested, so that its report reaches this object.
    Initialize(m_CanvasElementEvents.Get());
    m_CanvasElementEvents->ForceRebuild(); // the screen's first layout may be over
}

void NavigationLayout::Initialize(CanvasElementEvents* canvasElementEvents) {
    // Must come before the field is overwritten, or the former source would go on calling. It also
    // keeps a repeated call with the same source from subscribing twice.
    ClearCanvasElementEvents();
    m_CanvasElementEvents = canvasElementEvents;
    // Runs before the null test, so without a source the links are still made once.
    UpdateNavigationLinks();
    if (!m_CanvasElementEvents) return;
    m_CanvasElementEvents->LayoutCompleted.Add(this, &NavigationLayout::UpdateNavigationLinks);
    m_CanvasElementEvents->Rebuilt.Add(this, &NavigationLayout::UpdateNavigationLinks);
}

void NavigationLayout::ClearCanvasElementEvents() {
    if (!m_CanvasElementEvents) return;
    m_CanvasElementEvents->LayoutCompleted.Remove(this, &NavigationLayout::UpdateNavigationLinks);
    m_CanvasElementEvents->Rebuilt.Remove(this, &NavigationLayout::UpdateNavigationLinks);
}

void ScrollInputModifier::Describe(Engine::Class<ScrollInputModifier>& type) {
    type.Field("scrollActionsPerSecond", &ScrollInputModifier::m_ScrollActionsPerSecond);
    type.Field("scrollRepeatDelay", &ScrollInputModifier::m_ScrollRepeatDelay);
}
