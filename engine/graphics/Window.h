#pragma once
// The window, or a hidden picture of the same kind where there is no display. Owned by the frame loop.
// It brings the graphics device, keeps the facts in Screen, hands every event on to whoever listens, and shows in each
// frame what the cameras drew.

#include "engine/app/FrameLoop.h"
#include "engine/base/Event.h"

#include <string>

union SDL_Event;
struct SDL_Window;

namespace Engine {

class Window final : public FrameSystem {
public:
    struct Options {
        std::string title;
        int width = 1024, height = 768; // in pixels
        bool isHeadless = false;
        bool isFullScreen = false;
    };
    Window() = default;
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;
    ~Window() override;
    // False, with an error in the log, where nothing can be drawn. There is one at a time.
    bool Open(const Options& options);

    // The player wants to go.
    bool IsClosed() const { return m_IsClosed; }
    // Told of everything that happened since the last frame, before the updates.
    static Event<const SDL_Event&>& EventArrived();
    // To the background, as the back key does on a phone. False if there is no window.
    static bool Minimize();

    void BeginFrame() override;
    void Render() override;
    void EndFrame() override;

private:
    void UpdateSize();

    SDL_Window* m_Window = nullptr;
    void* m_Context = nullptr;
    bool m_IsClosed = false;
};

} // namespace Engine
