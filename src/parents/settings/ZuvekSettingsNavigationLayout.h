#pragma once
// The arrow keys' way through the parents' section: up and down from row to row, past the hidden ones; left and right
// to two fixed places. Owned by its scene object.

#include "toolkit/widgets/navigation/NavigationLayout.h"

class ZuvekSettingsNavigationLayout : public NavigationLayout {
public:
    static void Describe(Engine::Class<ZuvekSettingsNavigationLayout>& type);

    void UpdateNavigationLinks() override;
    // From then on also whenever a row has opened or closed.
    void Initialize(CanvasElementEvents* canvasElementEvents) override;

private:
    // Fills only the links that are empty. Each neighbour may be none.
    void LinkGroup(const NavigationGroup& group, const NavigationGroup* above, const NavigationGroup* below) const;

    std::vector<Engine::Ref<NavigationGroup>> m_NavigationGroups; // from the top
    Engine::Ref<Engine::Selectable> m_LeftNavigationSelectable, m_RightNavigationSelectable;
};
