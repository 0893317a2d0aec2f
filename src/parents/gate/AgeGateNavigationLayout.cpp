#include "parents/gate/AgeGateNavigationLayout.h"

#include "engine/canvas/EventSystem.h"
#include "engine/data/Describe.h"
#include "toolkit/widgets/navigation/SelectableExtensions.h"

void AgeGateNavigationLayout::Describe(Engine::Class<AgeGateNavigationLayout>& type) {
    type.Base<NavigationLayout>().Field("navigationGroups", &AgeGateNavigationLayout::m_NavigationGroups);
    type.Field("closeButton", &AgeGateNavigationLayout::m_CloseButton);
}

void AgeGateNavigationLayout::UpdateNavigationLinks() {
    for (const auto& group : m_NavigationGroups) {
        if (!group || !group->GetObject().IsActive()) continue;
        group->UpdateNavigationLinks();
        if (m_CloseButton) LinkCloseButton(*group);
    }
}

void AgeGateNavigationLayout::LinkCloseButton(const NavigationGroup& group) {
    Engine::Navigation ofClose = m_CloseButton->GetNavigation();
    ofClose.mode = Engine::NavigationMode::Explicit;
    ofClose.down = SelectableExtensions::FindNearestSelectable(*m_CloseButton, group.Selectables());
    m_CloseButton->SetNavigation(ofClose);
    for (const auto& key : group.Selectables()) {
        Engine::Navigation navigation = key->GetNavigation();
        if (!navigation.up) navigation.up = m_CloseButton;
        key->SetNavigation(navigation);
    }
}

void AgeGateEventSystemInitializer::Describe(Engine::Class<AgeGateEventSystemInitializer>& type) {
    using Self = AgeGateEventSystemInitializer;
    type.Field("eventSystem", &Self::m_EventSystem).Needed();
    type.Field("defaultFirstSelected", &Self::m_DefaultFirstSelected);
    type.Field("shapeGateFirstSelected", &Self::m_ShapeGateFirstSelected);
}

void AgeGateEventSystemInitializer::Initialize(AgeGate::eChallengeType type) {
    const auto& first = type == AgeGate::eChallengeType::SHAPE ? m_ShapeGateFirstSelected : m_DefaultFirstSelected;
    m_EventSystem->SetFirstSelected(first.Get());
    if (first) m_EventSystem->SetSelected(first.Get());
}
