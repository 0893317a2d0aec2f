#include "engine/input/WindowInput.h"

#include "engine/input/InputFeed.h"

#include <SDL.h>

namespace Engine {

namespace {

// A part of the window, counted from its upper left corner, as pixels from the lower left one.
Vector2 ToPixels(Uint32 windowId, float x, float y) {
    int width = 0, height = 0;
    if (SDL_Window* window = SDL_GetWindowFromID(windowId)) SDL_GL_GetDrawableSize(window, &width, &height);
    return {x * float(width), (1.0f - y) * float(height)};
}

// The mouse is told in the desktop's units, which may hold several pixels.
Vector2 MouseToPixels(Uint32 windowId, int x, int y) {
    int width = 1, height = 1;
    if (SDL_Window* window = SDL_GetWindowFromID(windowId)) SDL_GetWindowSize(window, &width, &height);
    return ToPixels(windowId, (float(x) + 0.5f) / float(width), (float(y) + 0.5f) / float(height));
}

Key ToButton(Uint8 button) {
    return button == SDL_BUTTON_LEFT ? Key::MouseLeft : button == SDL_BUTTON_RIGHT ? Key::MouseRight : Key::MouseMiddle;
}

Key ToKey(const SDL_KeyboardEvent& event) {
    return event.keysym.scancode == SDL_SCANCODE_AC_BACK ? Key::Back : Key(event.keysym.scancode);
}

// A gamepad stands in for the keys that lead through menus.
Key ToKey(const SDL_ControllerButtonEvent& event) {
    switch (event.button) {
    case SDL_CONTROLLER_BUTTON_DPAD_UP:
        return Key::Up;
    case SDL_CONTROLLER_BUTTON_DPAD_DOWN:
        return Key::Down;
    case SDL_CONTROLLER_BUTTON_DPAD_LEFT:
        return Key::Left;
    case SDL_CONTROLLER_BUTTON_DPAD_RIGHT:
        return Key::Right;
    case SDL_CONTROLLER_BUTTON_A:
        return Key::Enter;
    case SDL_CONTROLLER_BUTTON_B:
        return Key::Back;
    default:
        return Key::None;
    }
}

} // namespace

void WindowInput::Take(const SDL_Event& event) {
    switch (event.type) {
    case SDL_FINGERDOWN:
        InputFeed::PressFinger(event.tfinger.fingerId,
                               ToPixels(event.tfinger.windowID, event.tfinger.x, event.tfinger.y));
        break;
    case SDL_FINGERMOTION:
        InputFeed::MoveFinger(event.tfinger.fingerId,
                              ToPixels(event.tfinger.windowID, event.tfinger.x, event.tfinger.y));
        break;
    case SDL_FINGERUP:
        InputFeed::LiftFinger(event.tfinger.fingerId);
        break;
    case SDL_MOUSEMOTION:
        InputFeed::MoveMouse(MouseToPixels(event.motion.windowID, event.motion.x, event.motion.y));
        break;
    case SDL_MOUSEBUTTONDOWN:
        InputFeed::MoveMouse(MouseToPixels(event.button.windowID, event.button.x, event.button.y));
        InputFeed::PressMouse(ToButton(event.button.button));
        break;
    case SDL_MOUSEBUTTONUP:
        InputFeed::ReleaseMouse(ToButton(event.button.button));
        break;
    case SDL_KEYDOWN:
        InputFeed::PressKey(ToKey(event.key));
        break;
    case SDL_KEYUP:
        InputFeed::ReleaseKey(ToKey(event.key));
        break;
    case SDL_MOUSEWHEEL:
        InputFeed::TurnWheel({event.wheel.preciseX, event.wheel.preciseY});
        break;
    case SDL_TEXTINPUT:
        InputFeed::Type(event.text.text);
        break;
    case SDL_CONTROLLERBUTTONDOWN:
        InputFeed::PressKey(ToKey(event.cbutton));
        break;
    case SDL_CONTROLLERBUTTONUP:
        InputFeed::ReleaseKey(ToKey(event.cbutton));
        break;
    case SDL_CONTROLLERDEVICEADDED:
        SDL_GameControllerOpen(event.cdevice.which); // closed with the program
        break;
    case SDL_CONTROLLERAXISMOTION:
        if (event.caxis.axis == SDL_CONTROLLER_AXIS_LEFTX) InputFeed::Tilt(float(event.caxis.value) / 32767.0f);
        break;
    case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) InputFeed::CancelAll();
        break;
    case SDL_APP_WILLENTERBACKGROUND:
        InputFeed::CancelAll();
        break;
    default:
        break;
    }
}

} // namespace Engine
