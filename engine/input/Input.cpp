#include "engine/input/Input.h"

#include "engine/base/Time.h"
#include "engine/graphics/device/Window.h"
#include "engine/input/InputFeed.h"
#include "engine/input/InputState.h"
#include "engine/input/WindowInput.h"

#include <utility>

namespace Engine {

Input::Input() {
    Window::EventArrived().Add(Callback<const SDL_Event&>(this, &WindowInput::Take));
}

const std::vector<Touch>& Input::GetTouches() {
    return InputState::Get().touches;
}

void Input::SetSeveralTouches(bool areAllowed) {
    InputState::Get().areSeveralAllowed = areAllowed;
}
bool Input::AreSeveralTouchesAllowed() {
    return InputState::Get().areSeveralAllowed;
}

bool Input::IsHeld(Key key) {
    return InputState::Get().held[size_t(key)];
}
bool Input::WentDown(Key key) {
    return InputState::Get().wentDown[size_t(key)];
}
bool Input::WasReleased(Key key) {
    return InputState::Get().released[size_t(key)];
}
Vector2 Input::GetMousePosition() {
    return InputState::Get().mouse;
}

Vector2 Input::GetWheel() {
    return InputState::Get().wheel;
}
const std::string& Input::GetTypedText() {
    return InputState::Get().typed;
}

Vector3 Input::GetAcceleration() {
    const float tilt = InputState::Get().tilt;
    return {tilt, -std::sqrt(1.0f - tilt * tilt), 0.0f};
}

void Input::SetCovered(bool isCovered) {
    if (isCovered == InputState::IsCovered()) return;
    InputFeed::CancelAll();
    InputState::SetCovered(isCovered);
}
const std::vector<Touch>& Input::GetTouchesAbove() {
    return InputState::GetAbove().touches;
}
Vector2 Input::GetWheelAbove() {
    return InputState::GetAbove().wheel;
}
bool Input::WentDownAbove(Key key) {
    return InputState::GetAbove().wentDown[size_t(key)];
}

void Input::BeginFrame() {
    const float seconds = Time::UnscaledDelta();
    for (InputState* state : {&InputState::Get(), &InputState::GetAbove()}) {
        state->TakeFingers(seconds);
        state->TakeKeys();
        state->mouse = state->fedMouse;
        state->wheel = std::exchange(state->fedWheel, {});
        state->typed = std::exchange(state->fedTyped, {});
        state->TakeTilt(seconds);
    }
}

} // namespace Engine
