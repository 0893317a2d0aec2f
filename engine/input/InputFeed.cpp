#include "engine/input/InputFeed.h"

#include "engine/input/InputState.h"

#include <algorithm>
#include <utility>

namespace Engine {

namespace {

using Change = InputState::Change;

// The mouse's fingers, out of the way of everyone else's.
constexpr int64_t MouseFinger = INT64_MIN, SecondMouseFinger = INT64_MIN + 1;

Vector2 OppositeToMouse(const InputState& state) {
    return state.secondCenter * 2.0f - state.fedMouse;
}

void Add(int64_t finger, Change change, Vector2 position = {}) {
    InputState::GetFed().fingerNews.push_back({finger, change, position});
}

void LiftSecond(InputState& state) {
    if (std::exchange(state.isSecondPressed, false)) Add(SecondMouseFinger, Change::Lift);
}

} // namespace

void InputFeed::PressFinger(int64_t finger, Vector2 position) {
    Add(finger, Change::Press, position);
}
void InputFeed::MoveFinger(int64_t finger, Vector2 position) {
    Add(finger, Change::Move, position);
}
void InputFeed::LiftFinger(int64_t finger) {
    Add(finger, Change::Lift);
}

void InputFeed::MoveMouse(Vector2 position) {
    InputState& state = InputState::GetFed();
    state.fedMouse = position;
    if (state.isMousePressed) Add(MouseFinger, Change::Move, position);
    if (state.isSecondPressed) Add(SecondMouseFinger, Change::Move, OppositeToMouse(state));
}

void InputFeed::PressMouse(Key button) {
    InputState& state = InputState::GetFed();
    PressKey(button);
    if (button != Key::MouseLeft || std::exchange(state.isMousePressed, true)) return;
    Add(MouseFinger, Change::Press, state.fedMouse);
    if (!state.fedKeys[size_t(Key::SecondFinger)]) return;
    state.isSecondPressed = true;
    Add(SecondMouseFinger, Change::Press, OppositeToMouse(state));
}

void InputFeed::ReleaseMouse(Key button) {
    InputState& state = InputState::GetFed();
    ReleaseKey(button);
    if (button != Key::MouseLeft || !std::exchange(state.isMousePressed, false)) return;
    Add(MouseFinger, Change::Lift);
    LiftSecond(state);
}

void InputFeed::TurnWheel(Vector2 notches) {
    InputState::GetFed().fedWheel += notches;
}

void InputFeed::Type(std::string_view text) {
    InputState::GetFed().fedTyped += text;
}

void InputFeed::PressKey(Key key) {
    if (key == Key::Backspace) Type("\b"); // also when it repeats itself
    InputState& state = InputState::GetFed();
    if (size_t(key) >= state.fedKeys.size() || state.fedKeys[size_t(key)]) return; // or it repeats itself
    state.fedKeys[size_t(key)] = true;
    state.keyNews.push_back({key, true});
    if (key == Key::SecondFinger) state.secondCenter = state.fedMouse;
}

void InputFeed::ReleaseKey(Key key) {
    InputState& state = InputState::GetFed();
    if (size_t(key) >= state.fedKeys.size() || !state.fedKeys[size_t(key)]) return;
    state.fedKeys[size_t(key)] = false;
    state.keyNews.push_back({key, false});
    if (key == Key::SecondFinger) LiftSecond(state);
}

void InputFeed::Tilt(float tilt) {
    InputState::GetFed().fedTilt = std::clamp(tilt, -1.0f, 1.0f);
}

void InputFeed::CancelAll() {
    InputState& state = InputState::GetFed();
    state.fingerNews.clear();
    for (const InputState::Finger& finger : state.fingers)
        Add(finger.source, Change::Cancel);
    state.isMousePressed = state.isSecondPressed = false;
    state.keyNews.clear();
    state.fedKeys.reset();
    state.held.reset();
    state.fedTilt = 0.0f;
}

bool InputFeed::HasNews() {
    const InputState& state = InputState::GetFed();
    return !state.fingerNews.empty() || !state.keyNews.empty() || !state.fedTyped.empty() ||
           state.fedWheel != Vector2();
}

} // namespace Engine
