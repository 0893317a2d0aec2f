#include "engine/canvas/Selectable.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/ImageGraphic.h"
#include "engine/canvas/Sprite.h"
#include "engine/data/Describe.h"

namespace Engine {

void ColorBlock::Describe(Class<ColorBlock>& type) {
    type.Field("normal", &ColorBlock::normal).Field("highlighted", &ColorBlock::highlighted);
    type.Field("pressed", &ColorBlock::pressed).Field("disabled", &ColorBlock::disabled);
    type.Field("multiplier", &ColorBlock::multiplier).Field("fadeDuration", &ColorBlock::fadeDuration);
}

Color ColorBlock::Get(SelectionState state) const {
    const Color colors[] = {normal, highlighted, pressed, disabled};
    return colors[int(state)];
}

void StateSprites::Describe(Class<StateSprites>& type) {
    type.Field("highlighted", &StateSprites::highlighted).Field("pressed", &StateSprites::pressed);
    type.Field("disabled", &StateSprites::disabled);
}

const std::shared_ptr<Sprite>& StateSprites::Get(SelectionState state) const {
    static const std::shared_ptr<Sprite> none;
    const std::shared_ptr<Sprite>* sprites[] = {&none, &highlighted, &pressed, &disabled};
    return *sprites[int(state)];
}

void Selectable::Describe(Class<Selectable>& type) {
    type.Base<CanvasComponent>();
    type.Field("targetGraphic", &Selectable::m_TargetGraphic);
    type.Field("transition", &Selectable::m_Transition);
    type.Field("colors", &Selectable::m_Colors);
    type.Field("sprites", &Selectable::m_Sprites);
    type.Property("interactable", &Selectable::IsInteractableSelf, &Selectable::SetInteractable);
}

bool Selectable::IsInteractable() const {
    if (!m_IsInteractable) return false;
    for (const SceneObject* object = &GetObject(); object; object = object->GetParent())
        if (const auto* group = object->GetComponent<CanvasGroup>(); group && group->IsEnabled())
            if (!group->IsInteractable()) return false;
    return true;
}

void Selectable::SetInteractable(bool isInteractable) {
    if (m_IsInteractable == isInteractable) return;
    m_IsInteractable = isInteractable;
    Update(false);
}

void Selectable::SetTargetGraphic(Graphic* graphic) {
    m_TargetGraphic = graphic;
}

void Selectable::SetColors(const ColorBlock& colors) {
    if (m_Colors == colors) return;
    m_Colors = colors;
    Update(true);
}

void Selectable::SetSprites(StateSprites sprites) {
    m_Sprites = std::move(sprites);
    Update(true);
}

void Selectable::Select() {
    if (EventSystem* events = EventSystem::GetCurrent()) events->SetSelected(&GetObject());
}

// --- What happens to it

void Selectable::OnEnabled() {
    CanvasComponent::OnEnabled();
    if (!m_TargetGraphic) m_TargetGraphic = GetComponent<Graphic>();
    Update(true);
}

void Selectable::OnDisabled() {
    CanvasComponent::OnDisabled();
    m_IsPointerInside = m_IsPointerDown = m_IsSelected = false;
    EventSystem* events = EventSystem::GetCurrent();
    if (events && events->GetSelected() == &GetObject()) events->SetSelected(nullptr);
}

void Selectable::OnGroupsChanged() {
    Update(false);
}

void Selectable::OnPointerEnter(const PointerEvent&) {
    m_IsPointerInside = true;
    Update(false);
}

void Selectable::OnPointerExit(const PointerEvent&) {
    m_IsPointerInside = false;
    Update(false);
}

void Selectable::OnPointerDown(const PointerEvent&) {
    if (IsInteractable()) Select();
    m_IsPointerDown = true;
    Update(false);
}

void Selectable::OnPointerUp(const PointerEvent&) {
    m_IsPointerDown = false;
    Update(false);
}

void Selectable::OnSelected() {
    m_IsSelected = true;
    Update(false);
}

void Selectable::OnDeselected() {
    m_IsSelected = false;
    Update(false);
}

// --- What it looks like

SelectionState Selectable::GetState() const {
    if (!IsInteractable()) return SelectionState::Disabled;
    if (m_IsPointerDown && m_IsPointerInside) return SelectionState::Pressed;
    return m_IsPointerDown || m_IsPointerInside || m_IsSelected ? SelectionState::Highlighted : SelectionState::Normal;
}

void Selectable::Update(bool isImmediate) {
    if (IsActiveAndEnabled()) ShowState(GetState(), isImmediate);
}

void Selectable::ShowState(SelectionState state, bool isImmediate) {
    if (!m_TargetGraphic) return;
    if (m_Transition == Transition::ColorTint) {
        const Color color = m_Colors.Get(state);
        const float by = m_Colors.multiplier;
        m_TargetGraphic->FadeTint({color.r * by, color.g * by, color.b * by, color.a * by},
                                  isImmediate ? 0.0f : m_Colors.fadeDuration, true, true);
    } else if (m_Transition == Transition::SpriteSwap) {
        if (auto* image = dynamic_cast<ImageGraphic*>(m_TargetGraphic.Get()))
            image->SetOverrideSprite(m_Sprites.Get(state));
    }
}

} // namespace Engine
