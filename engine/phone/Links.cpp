/*
 * Opens addresses outside the game and passes links from outside into it. OpenLink serves mail and
 * store pages too, and remembers what it accepted for GetLastLink. In the other direction, an
 * opening link waits until the game registers a receiver, while SendLink drops a link that comes
 * before that.
 */
#include "engine/phone/Links.h"

#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/graphics/device/Window.h"
#include "engine/phone/JavaWorker.h"
#include "engine/phone/RegisterWorkers.h"
#include "engine/platform/WebRequest.h"

#include <SDL.h>
#include <algorithm>
#include <array>

namespace Engine {

namespace {
Static<std::string> s_LastLink, s_OpeningLink, s_LinkReceiver;

// The mail program takes no attachment by its address: the player adds it himself.
void SendEmail(std::string receivers, std::string subject, std::string body, bool hasAttachment, std::string path,
               std::string name, std::string type, bool isHtml) {
    OpenLink("mailto:" + receivers + "?subject=" + EscapeForAddress(subject) + "&body=" + EscapeForAddress(body));
}
} // namespace

void OpenLink(std::string_view address) {
    constexpr std::array known = {"https://", "http://", "mailto:", "market://", "itms-apps://"};
    if (std::none_of(known.begin(), known.end(), [&](const char* start) { return address.starts_with(start); }))
        return Log::Warning("'{0}' is no address that can be opened.", address);
    *s_LastLink = address;
    if (!Window::HasDisplay()) return Log::Information("A browser would open {0}", address);
    // Uses the stored copy because SDL needs a text that ends in a zero, which a string_view
    // doesn't promise.
    if (SDL_OpenURL(s_LastLink->c_str()) != 0) Log::Warning("{0} can't be opened. {1}", address, SDL_GetError());
}

const std::string& GetLastLink() {
    return *s_LastLink;
}

void SetOpeningLink(std::string link) {
    *s_OpeningLink = std::move(link);
}

void SendLink(std::string link) {
    if (!s_LinkReceiver->empty()) JavaWorker::SendMessage(*s_LinkReceiver, "OnOpenUrl", std::move(link));
}

void RegisterLinks() {
    JavaWorker::Define("com.NativeUtilities.ZuvekEngineInterface").Static("RegisterCallback", [](std::string object) {
        *s_LinkReceiver = std::move(object);
        // The opening link isn't cleared, so each later registration is told of it again.
        if (!s_OpeningLink->empty()) SendLink(*s_OpeningLink);
    });
    JavaWorker::Define("com.Sharing.SharingManager").Static("SendEmail", &SendEmail);
    // Needs the class to be defined already, or Extend throws. The appId is taken only to match
    // the game's two arguments.
    JavaWorker::Extend("com.NativeUtilities.Utils.Utils")
        .Static("OpenStore", [](std::string appId, std::string address) { OpenLink(address); });
}

} // namespace Engine
