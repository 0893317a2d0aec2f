#include "engine/graphics/device/Window.h"

#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/graphics/device/Device.h"
#include "engine/graphics/device/Image.h"
#include "engine/graphics/device/Picture.h"
#include "engine/graphics/device/Screen.h"

#include <SDL.h>
#include <SDL_syswm.h>
#include <algorithm>
#include <cstring>
#include <unistd.h>

namespace Engine {

namespace {

Static<Event<const SDL_Event&>> s_EventArrived;

// With its title bar in the middle of what the panels leave free: not every desktop keeps a window's lower edge, where
// the trays are, in sight.
SDL_Rect FindPlace(const Window::Options& options) {
    constexpr int Frame = 40; // the title bar, and the edges
    SDL_Rect place{SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, options.width, options.height}, room;
    if (!options.isFitted || SDL_GetDisplayUsableBounds(0, &room) != 0 || SDL_RectEmpty(&room)) return place;
    place.w = std::min(place.w, room.w - Frame);
    place.h = std::min(place.h, room.h - Frame);
    place.x = room.x + (room.w - place.w) / 2;
    place.y = room.y + (room.h - place.h - Frame) / 2;
    return place;
}

// Xlib ends the program when its display goes, in the midst of whatever called it, unless it is told otherwise. From
// then on nothing may be asked of the display: some calls would wait for ever.
bool s_IsDisplayGone = false;
void OutliveDisplay(SDL_Window* window) {
    SDL_SysWMinfo system;
    SDL_VERSION(&system.version);
    if (!SDL_GetWindowWMInfo(window, &system) || system.subsystem != SDL_SYSWM_X11) return;
    const auto noteThatItIsGone = [](Display*, void*) {
        s_IsDisplayGone = true;
        // The call that met it now fails, which would end the program, too.
        XSetErrorHandler([](Display*, XErrorEvent*) { return 0; });
    };
    XSetIOErrorHandler([](Display*) { return 0; });
    XSetIOErrorExitHandler(system.info.x11.display, noteThatItIsGone, nullptr);
}

} // namespace

bool Window::Open(const Options& options) {
    if (options.isHeadless) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    // A touch is a touch and a mouse is a mouse; the input makes one out of the other itself.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    auto fail = [&](const char* what) {
        Log::Error("{0} {1}", what, SDL_GetError());
        if (!options.isHeadless)
            ShowMessage(options.title,
                        options.title + " can't start. " + what + " A new driver for the graphics card may help.");
        return false;
    };
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return fail("There is no display to draw on.");
    if (!options.isHeadless && !HasDisplay()) {
        Log::Error("There is no display to play on: neither DISPLAY nor WAYLAND_DISPLAY leads to one. "
                   "With --headless a script can do without.");
        return false;
    }

    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    const Uint32 flags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    const SDL_Rect place = FindPlace(options);
    m_Window = SDL_CreateWindow(options.title.c_str(), place.x, place.y, place.w, place.h, flags);
    if (!m_Window) return fail("The window can't be opened.");
    m_Context = SDL_GL_CreateContext(m_Window);
    if (!m_Context) return fail("OpenGL ES 3.0 is missing.");
    SDL_GL_SetSwapInterval(options.isHeadless ? 0 : 1);
    OutliveDisplay(m_Window);
    Device::Begin();
    UpdateSize();
    if (!options.isHeadless) SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER); // one can tilt the device; none need be there
    return true;
}

void Window::SetIcon(const Image& icon) {
    const int width = icon.GetWidth(), height = icon.GetHeight();
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32);
    if (!surface) return;
    for (int row = 0; row < height; ++row) // its rows run from the top down
        std::memcpy(static_cast<uint8_t*>(surface->pixels) + row * surface->pitch,
                    icon.GetPixels() + (height - 1 - row) * width * 4, size_t(width) * 4);
    SDL_SetWindowIcon(m_Window, surface);
    SDL_FreeSurface(surface);
}

Window::~Window() {
    if (m_Context) Device::End();
    if (s_IsDisplayGone) return;
    if (m_Context) SDL_GL_DeleteContext(m_Context);
    if (m_Window) SDL_DestroyWindow(m_Window);
    if (SDL_WasInit(SDL_INIT_GAMECONTROLLER)) SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

bool Window::PumpEvents() {
    bool isOpen = true;
    SDL_Event event;
    while (!s_IsDisplayGone && SDL_PollEvent(&event)) {
        if (event.type == SDL_QUIT) isOpen = false;
        if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) UpdateSize();
        s_EventArrived->Raise(event);
    }
    if (!s_IsDisplayGone) return isOpen;
    Log::Warning("The display is gone, and so the game ends.");
    return false;
}

void Window::ShowMessage(const std::string& title, const std::string& text) {
    if (!isatty(STDERR_FILENO))
        SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, title.c_str(), text.c_str(), nullptr);
}

bool Window::Minimize() {
    SDL_Window* window = SDL_GL_GetCurrentWindow();
    if (window) SDL_MinimizeWindow(window);
    return window != nullptr;
}

bool Window::HasDisplay() {
    const char* driver = SDL_GetCurrentVideoDriver();
    return driver && std::strcmp(driver, "offscreen") != 0 && std::strcmp(driver, "dummy") != 0;
}

Event<const SDL_Event&>& Window::EventArrived() {
    return *s_EventArrived;
}

void Window::Present() {
    if (!s_IsDisplayGone) {
        Picture::CopyToWindow();
        SDL_GL_SwapWindow(m_Window);
    }
    Device::FinishFrame();
}

void Window::UpdateSize() {
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(m_Window, &width, &height);
    Screen::SetSize(width, height);
}

} // namespace Engine
