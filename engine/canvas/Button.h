#pragma once
// Tells when it was clicked, or confirmed with a remote control. Owned by its scene object.

#include "engine/base/Event.h"
#include "engine/canvas/Selectable.h"

namespace Engine {

class Button : public Selectable, public ClickHandler, public SubmitHandler {
public:
    static void Describe(Class<Button>& type);

    Event<> Clicked;

    void OnPointerClick(const PointerEvent& event) override;
    void OnSubmitted() override;

private:
    void Click();
    Routine ShowPressed(); // for as long as a fade takes
};

} // namespace Engine
