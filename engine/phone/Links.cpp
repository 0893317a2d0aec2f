#include "engine/phone/Links.h"

#include "engine/base/Log.h"
#include "engine/base/Static.h"

#include <SDL.h>
#include <algorithm>
#include <array>

namespace Engine {

namespace {
Static<std::string> s_LastLink;
}

void OpenLink(std::string_view address) {
    constexpr std::array known = {"https://", "http://", "mailto:", "market://"};
    if (std::none_of(known.begin(), known.end(), [&](const char* start) { return address.starts_with(start); }))
        return Log::Warning("'{0}' is no address that can be opened.", address);
    *s_LastLink = address;
    const char* display = SDL_GetCurrentVideoDriver();
    if (!display || std::string_view(display) == "offscreen" || std::string_view(display) == "dummy")
        return Log::Information("A browser would open {0}", address);
    if (SDL_OpenURL(s_LastLink->c_str()) != 0) Log::Warning("{0} can't be opened. {1}", address, SDL_GetError());
}

const std::string& GetLastLink() {
    return *s_LastLink;
}

} // namespace Engine
