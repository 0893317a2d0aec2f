/*
 * Passes changes of a group on to the active, enabled parts at and below it. Only usability and
 * the group's own switching are announced; alpha and hits need no call, since the canvas reads
 * them whenever it draws or looks for a hit.
 */
#include "engine/canvas/CanvasGroup.h"

#include "engine/data/Describe.h"

namespace Engine {

void CanvasGroup::Describe(Class<CanvasGroup>& type) {
    type.Base<CanvasComponent>();
    type.Property("interactable", &CanvasGroup::IsInteractable, &CanvasGroup::SetInteractable);
    type.Field("receivesHits", &CanvasGroup::m_ReceivesHits);
    type.Field("alpha", &CanvasGroup::m_Alpha);
}

void CanvasGroup::SetInteractable(bool isInteractable) {
    if (m_IsInteractable == isInteractable) return;
    m_IsInteractable = isInteractable;
    TellParts();
}

void CanvasGroup::OnEnabled() {
    CanvasComponent::OnEnabled();
    TellParts();
}

void CanvasGroup::OnDisabled() {
    CanvasComponent::OnDisabled();
    TellParts();
}

void CanvasGroup::TellParts() {
    for (CanvasComponent* part : GetComponentsInChildren<CanvasComponent>(Inactive::LeftOut))
        if (part->IsActiveAndEnabled()) part->OnGroupsChanged();
}

} // namespace Engine
