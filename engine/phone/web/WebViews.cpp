// The phone's two ways to show a web page: the plain web view, and the page of the maker's other games, which gives the
// game commands.

#include "engine/base/Static.h"
#include "engine/phone/JavaWorker.h"
#include "engine/phone/NativeLayer.h"
#include "engine/phone/RegisterWorkers.h"
#include "engine/phone/web/WebSurface.h"
#include "engine/platform/WebAddress.h"

namespace Engine {

namespace {

Static<Ref<WebSurface>> s_WebView; // the layer owns it
Static<WebSurface::Request> s_NextRequest;

void Answer(const char* answer) {
    JavaWorker::SendMessage("NativeWebViewManager", "HandleWebViewCallback", answer);
}

// The last answer comes before the close, which makes the game forget who wanted to hear it.
void CloseWebView(const char* lastAnswer) {
    NativeLayer::Close(std::exchange(*s_WebView, nullptr).Get());
    if (lastAnswer) Answer(lastAnswer);
    JavaWorker::SendMessage("NativeWebViewManager", "CloseCurrentWebView", "");
}

// In place of the page that may be open.
void ShowWebView(std::string address) {
    NativeLayer::Close(s_WebView->Get());
    WebSurface::Request request = std::exchange(*s_NextRequest, {});
    request.address = std::move(address);
    WebSurface::Listener listener;
    listener.loaded = [] { Answer("PAGE_LOAD"); };
    listener.failed = [] { CloseWebView("TIMEOUT"); };
    listener.closePressed = [] { CloseWebView(nullptr); };
    const auto surface = std::make_shared<WebSurface>(request, std::move(listener));
    *s_WebView = surface.get();
    NativeLayer::Show(surface);
}

class MoreAppsPage {
public:
    void Open(std::string receiver, std::string address, bool isCached) {
        Close();
        const auto send = [receiver](const std::string& command) {
            JavaWorker::SendMessage(receiver, "HandleCommand", command);
        };
        const auto parsed = WebAddress::Parse(address);
        if (!parsed) return send("jcallback://command/moreAppsError");
        WebSurface::Listener listener;
        listener.failed = [send] { send("jcallback://command/moreAppsError"); };
        listener.closePressed = [send] { send("jcallback://command/close"); };
        listener.commanded = send;
        m_Surface = std::make_shared<WebSurface>(WebSurface::Request{address, parsed->host, "", isCached}, listener);
        Show();
    }
    // A web view that one of its links has opened stays above it.
    void Show() {
        if (m_Surface && !NativeLayer::IsShown(m_Surface.get())) NativeLayer::Show(m_Surface, s_WebView->Get());
    }
    void Hide() {
        if (m_Surface) NativeLayer::Close(m_Surface.get());
    }
    void Close() {
        Hide();
        m_Surface.reset();
    }
    void SendToAnalytics() {} // the page has none of its own

private:
    std::shared_ptr<WebSurface> m_Surface;
};

} // namespace

void RegisterWebViews() {
    JavaWorker::Define("com.NativeUtilities.NativeWebView.NativeWebViewController")
        .Static("SetWhitelist", [](std::string domains) { s_NextRequest->whitelist = std::move(domains); })
        .Static("SetBlacklist", [](std::string domains) { s_NextRequest->blacklist = std::move(domains); })
        .Static("ShowWebView", &ShowWebView);
    JavaWorker::Define("com.MoreApps.MoreAppsWebViewController")
        .Constructor<MoreAppsPage>()
        .Method("Open", &MoreAppsPage::Open)
        .Method("Show", &MoreAppsPage::Show)
        .Method("Hide", &MoreAppsPage::Hide)
        .Method("Close", &MoreAppsPage::Close)
        .Method("SendToAnalytics", &MoreAppsPage::SendToAnalytics);
}

} // namespace Engine
