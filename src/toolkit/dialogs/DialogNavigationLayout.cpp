/*
 * Links a dialog's close button with its other buttons for navigation by keys. The group links its
 * own members first, and the ways up to the close button and down from it are then laid over that
 * result, so the group's update has to come first.
 */
#include "toolkit/dialogs/DialogNavigationLayout.h"

#include "engine/canvas/ScrollBar.h"
#include "engine/data/Describe.h"
#include "toolkit/widgets/navigation/SelectableExtensions.h"

void DialogNavigationLayout::Describe(Engine::Class<DialogNavigationLayout>& type) {
    type.Base<NavigationLayout>().Field("buttonNavigationGroup", &DialogNavigationLayout::m_ButtonNavigationGroup);
    type.Field("closeButton", &DialogNavigationLayout::m_CloseButton);
}

void DialogNavigationLayout::UpdateNavigationLinks() {
    if (!m_ButtonNavigationGroup) return;
    m_ButtonNavigationGroup->UpdateNavigationLinks();
    if (!m_CloseButton || !m_CloseButton->GetObject().IsActiveSelf()) return; // a hidden one would be a dead end
    const auto& buttons = m_ButtonNavigationGroup->Selectables();
    Engine::Navigation links = m_CloseButton->GetNavigation();
    links.mode = Engine::NavigationMode::Explicit;
    links.down = SelectableExtensions::FindNearestSelectable(*m_CloseButton, buttons);
    m_CloseButton->SetNavigation(links);
    for (const auto& button : buttons) {
        // Starting from the button's present links keeps the sideways ones that the group has just
        // set.
        links = button->GetNavigation();
        links.up = m_CloseButton;
        // Without a link down, the keys couldn't go on downwards from the scroll bar.
        if (!links.down && dynamic_cast<Engine::ScrollBar*>(button.Get())) // at the end of a long text
            links.down = SelectableExtensions::FindNearestSelectable(*button, buttons);
        button->SetNavigation(links);
    }
}
