#pragma once
// What a finger does on a canvas, and the interfaces of components that want to know. The event system finds them on
// the object that was hit or the nearest one above it. A tap comes as enter, down, up, click, exit.

#include "engine/base/Math.h"
#include "engine/base/Object.h"

#include <string_view>

namespace Engine {

class SceneObject;

struct PointerEvent {
    int fingerId = 0;
    Vector2 position;      // pixels from the lower left corner
    Vector2 pressPosition; // where the finger came down
    Vector2 movement;      // since the last frame
    bool isDragging = false;
    bool isCanceled = false; // it goes up without the player's doing: nothing may follow from that
    Ref<SceneObject> target; // what lies under the finger
};

// Told to everything from the object that was hit up to the top of its canvas. A finger leaves after it has gone up.
class HoverHandler {
public:
    virtual ~HoverHandler() = default;
    virtual void OnPointerEnter(const PointerEvent& event) = 0;
    virtual void OnPointerExit(const PointerEvent& event) = 0;
};

class PressHandler {
public:
    virtual ~PressHandler() = default;
    virtual void OnPointerDown(const PointerEvent& event) = 0;
    virtual void OnPointerUp(const PointerEvent& event) = 0;
};

class ClickHandler {
public:
    virtual ~ClickHandler() = default;
    virtual void OnPointerClick(const PointerEvent& event) = 0;
};

// Begins when the finger has moved by the event system's threshold; what was pressed below it then goes up unclicked.
class DragHandler {
public:
    virtual ~DragHandler() = default;
    virtual void OnDragBegan(const PointerEvent& event) = 0;
    virtual void OnDragged(const PointerEvent& event) = 0;
    virtual void OnDragEnded(const PointerEvent& event) = 0;
};

// For what lies under the mouse. Away from the player and to the right count as more.
class WheelHandler {
public:
    virtual ~WheelHandler() = default;
    virtual void OnWheelTurned(Vector2 notches) = 0;
};

class SelectHandler {
public:
    virtual ~SelectHandler() = default;
    virtual void OnSelected() = 0;
    virtual void OnDeselected() = 0;
};

// A remote control's confirmation, for what is selected.
class SubmitHandler {
public:
    virtual ~SubmitHandler() = default;
    virtual void OnSubmitted() = 0;
};

enum class Direction { Up, Down, Left, Right };
inline Vector2 GetVector(Direction direction) {
    constexpr Vector2 vectors[] = {{0, 1}, {0, -1}, {-1, 0}, {1, 0}};
    return vectors[int(direction)];
}

// An arrow key or the cross of a gamepad, for what is selected.
class MoveHandler {
public:
    virtual ~MoveHandler() = default;
    virtual void OnMoved(Direction direction) = 0;
};

// What was typed in this frame, for what is selected; '\b' takes a character back.
class TypingHandler {
public:
    virtual ~TypingHandler() = default;
    virtual void OnTyped(std::string_view typed) = 0;
};

} // namespace Engine
