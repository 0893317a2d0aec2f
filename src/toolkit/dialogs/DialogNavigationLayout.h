#pragma once
// The keys' way through a dialog: sideways among its buttons, up to the one that closes it. Owned by its scene object.

#include "toolkit/widgets/navigation/NavigationLayout.h"

class DialogNavigationLayout : public NavigationLayout {
public:
    static void Describe(Engine::Class<DialogNavigationLayout>& type);

    void UpdateNavigationLinks() override;

private:
    Engine::Ref<NavigationGroup> m_ButtonNavigationGroup;
    Engine::Ref<Engine::Selectable> m_CloseButton;
};
