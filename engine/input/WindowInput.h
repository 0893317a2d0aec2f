#pragma once
// Translates the window's events for InputFeed. Owned by Input, which listens to the window with it.

union SDL_Event;

namespace Engine {

class WindowInput {
public:
    static void Take(const SDL_Event& event);
};

} // namespace Engine
