/*
 * Adds a button's events to the engine's toggle: the pointer, selection and submit handlers run
 * the base first and then, where there is an event to tell, raise it if the toggle is
 * interactable. Flips are passed on through OnValueChanged between enabling and disabling.
 */
#include "toolkit/widgets/ZUIToggle.h"

#include "engine/data/Describe.h"

using Engine::PointerEvent;

void ZUIToggle::Describe(Engine::Class<ZUIToggle>& type) {
    type.Base<Toggle>().Field("style", &ZUIToggle::m_Style).Field("defaultStyleMask", &ZUIToggle::m_DefaultStyleMask);
    type.Field("platformSpecificStyleMasks", &ZUIToggle::m_PlatformSpecificStyleMasks);
}

void ZUIToggle::OnCreated() {
    Toggle::OnCreated();
    // Applies the authored style and, with it, works out the active style mask, which SetStyle
    // does even without a style.
    SetStyle(m_Style);
}

void ZUIToggle::OnEnabled() {
    Toggle::OnEnabled();
    Toggled.Add(this, &ZUIToggle::OnValueChanged);
}

void ZUIToggle::OnDisabled() {
    Toggle::OnDisabled();
    Toggled.Remove(this, &ZUIToggle::OnValueChanged);
}

void ZUIToggle::SetStyle(const ZUIStylePointer& style) {
    m_Style = style;
    m_ActiveStyleMask = m_PlatformSpecificStyleMasks.Resolve(m_DefaultStyleMask);
}

void ZUIToggle::Raise(const Engine::Event<IZUIButton&>& event) {
    if (IsInteractable()) event.Raise(*this);
}

void ZUIToggle::OnPointerEnter(const PointerEvent& event) {
    Toggle::OnPointerEnter(event);
    m_IsPointerInside = true;
}

void ZUIToggle::OnPointerExit(const PointerEvent& event) {
    Toggle::OnPointerExit(event);
    m_IsPointerInside = false;
}

void ZUIToggle::OnPointerDown(const PointerEvent& event) {
    Toggle::OnPointerDown(event);
    Raise(Pressed);
}

void ZUIToggle::OnPointerUp(const PointerEvent& event) {
    Toggle::OnPointerUp(event);
    // A drag, a cancelled touch or a finger lifted outside gives no Released, so whatever starts
    // on Pressed can't count on it to end.
    if (m_IsPointerInside && !event.isDragging && !event.isCanceled) Raise(Released);
}

void ZUIToggle::OnSelected() {
    Toggle::OnSelected();
    Raise(Selected);
}

void ZUIToggle::OnDeselected() {
    Toggle::OnDeselected();
    Raise(Deselected);
}

void ZUIToggle::OnSubmitted() {
    Toggle::OnSubmitted();
    // A submit raises Released with no Pressed before it.
    Raise(Released);
}
