/*
 * Raises Clicked for pointer clicks and confirmations alike; a confirmation also shows the pressed
 * look.
 */
#include "engine/canvas/Button.h"

#include "engine/data/Describe.h"

namespace Engine {

void Button::Describe(Class<Button>& type) {
    type.Base<Selectable>();
}

void Button::Click() {
    if (IsActiveAndEnabled() && IsInteractable()) Clicked.Raise();
}

void Button::OnPointerClick(const PointerEvent&) {
    Click();
}

void Button::OnSubmitted() {
    Click();
    // Asked again, since a listener to Clicked may have switched the button off.
    if (IsActiveAndEnabled() && IsInteractable()) StartRoutine(ShowPressed());
}

Routine Button::ShowPressed() {
    ShowState(SelectionState::Pressed, false);
    co_await RealSeconds(GetColors().fadeDuration);
    // The state may have changed during the wait.
    ShowState(GetState(), false);
}

} // namespace Engine
