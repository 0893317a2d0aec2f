#pragma once
// The arrow keys' way through the gate: among the keys that show, and up to the button that closes it; and where they
// begin. Owned by their scene objects.

#include "parents/gate/AgeGate.h"
#include "toolkit/widgets/navigation/NavigationLayout.h"

namespace Engine {
class EventSystem;
}

class AgeGateNavigationLayout : public NavigationLayout {
public:
    static void Describe(Engine::Class<AgeGateNavigationLayout>& type);

    void UpdateNavigationLinks() override;

private:
    void LinkCloseButton(const NavigationGroup& group);

    std::vector<Engine::Ref<NavigationGroup>> m_NavigationGroups;
    Engine::Ref<Engine::Selectable> m_CloseButton;
};

class AgeGateEventSystemInitializer : public Engine::Component {
public:
    static void Describe(Engine::Class<AgeGateEventSystemInitializer>& type);

    void Initialize(AgeGate::eChallengeType type);

private:
    Engine::Ref<Engine::EventSystem> m_EventSystem;
    Engine::Ref<Engine::SceneObject> m_DefaultFirstSelected, m_ShapeGateFirstSelected;
};
