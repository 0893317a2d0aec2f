#pragma once
// What the toolkit's buttons and toggles tell, so that the same effects serve both. Implemented by those components.

#include "engine/base/Event.h"

// Marks the toolkit's widgets.
class IZUIElement {
public:
    virtual ~IZUIElement() = default;
};

class IZUIButton {
public:
    virtual ~IZUIButton() = default;

    Engine::Event<IZUIButton&> Deselected, Pressed, Released, Selected;
};
