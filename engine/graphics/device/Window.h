#pragma once
// The window, or a hidden picture of the same kind where there is no display. Owned by the application, and outlives
// all that draws. It brings the graphics device, keeps the facts in Screen, and hands every event on to whoever
// listens.

#include "engine/base/Event.h"

#include <string>

union SDL_Event;
struct SDL_Window;

namespace Engine {

class Image;

class Window {
public:
    struct Options {
        std::string title;
        int width = 1024, height = 768; // in pixels
        bool isHeadless = false;
        bool isFitted = false; // smaller where the desktop has less room
    };
    Window() = default;
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;
    ~Window();
    // False, with an error in the log, where nothing can be drawn. There is one at a time.
    bool Open(const Options& options);
    // What the desktop shows in its task bar.
    void SetIcon(const Image& icon);

    // Everything that happened since the last call goes to the listeners. False once the player closed the window, or
    // the whole display is gone.
    bool PumpEvents();
    static Event<const SDL_Event&>& EventArrived();
    // Shows the picture that the cameras drew, and ends the frame for the device.
    void Present();
    // For a player who started the game by its icon, and so sees no terminal: a box that waits until it is read. It
    // needs no open window.
    static void ShowMessage(const std::string& title, const std::string& text);
    // To the background, as the back key does on a phone. False if there is no window.
    static bool Minimize();
    // Whether anybody sees what is shown: never in a headless run.
    static bool HasDisplay();

private:
    void UpdateSize();

    SDL_Window* m_Window = nullptr;
    void* m_Context = nullptr;
};

} // namespace Engine
