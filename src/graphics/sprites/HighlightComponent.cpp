/*
 * Shows and hides an overlay through two switches, the object's active state and its renderer.
 * Highlight turns both on; Unhighlight turns off the renderer alone.
 */
#include "graphics/sprites/HighlightComponent.h"

#include "engine/data/Describe.h"
#include "engine/graphics/renderers/Renderer.h"

void HighlightComponent::Describe(Engine::Class<HighlightComponent>& type) {
    type.Field("isHighlighted", &HighlightComponent::m_IsHighlighted);
}

void HighlightComponent::OnCreated() {
    // An overlay saved as highlighted keeps the state it was loaded with.
    if (m_IsHighlighted) return;
    Unhighlight();
    GetObject().SetActive(false);
}

void HighlightComponent::Highlight() {
    m_IsHighlighted = true;
    GetObject().SetActive(true);
    if (auto* renderer = GetComponent<Engine::Renderer>()) renderer->SetEnabled(true);
}

void HighlightComponent::Unhighlight() {
    m_IsHighlighted = false;
    if (auto* renderer = GetComponent<Engine::Renderer>()) renderer->SetEnabled(false);
}
