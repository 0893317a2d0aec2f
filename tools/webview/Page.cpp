/*
 * Drives one web view from the first load to the pictures that the game shows. Open checks the
 * address and compiles the host rules, and the load starts only when OnFilterReady has put them in
 * force. Load events become the lines "asking", "answered", then "loaded" or "stayed", or a single
 * "failed". Each repaint after loading may lead to a picture, but the next one waits until the
 * game says "taken", since all pictures share the same memory. The flags are touched from main
 * loop callbacks alone, so they need no lock.
 */
#include "tools/webview/Page.h"

#include <sstream>
#include <unistd.h>
#include <utility>

namespace {

// The words in sight, then each link in sight with its place.
constexpr const char* SightScript = R"js((zoom => {
    const seen = box => box.width > 0 && box.bottom > 0 && box.top < innerHeight;
    const plain = text => text.replace(/\s+/g, ' ').trim();
    const walker = document.createTreeWalker(document.documentElement, NodeFilter.SHOW_TEXT);
    const range = document.createRange();
    let words = '';
    while (walker.nextNode()) {
        range.selectNodeContents(walker.currentNode);
        if (seen(range.getBoundingClientRect())) words += ' ' + walker.currentNode.data;
    }
    const sight = [plain(words)];
    for (const link of document.querySelectorAll('a[href], button')) {
        const box = link.getClientRects()[0];
        if (!box || !seen(box)) continue;
        const top = Math.max(box.top, 0), bottom = Math.min(box.bottom, innerHeight);
        const place = [box.left, top, box.width, bottom - top].map(length => Math.round(length * zoom));
        sight.push(place.join(' ') + ' ' + plain(link.innerText));
    }
    return sight.join('\t');
}))js";

// Moves the focus by a step and wraps at both ends. With five links and the last one in focus, a
// step of 1 gives 5 % 5 = 0, the first; from the first, a step of -1 gives at(-1), the last. With
// nothing in focus, 1 starts at the first link and -1 at the last. On a page without links, next
// is undefined and nothing happens.
constexpr const char* FocusScript = R"js((step => {
    const links = [...document.querySelectorAll('a[href], button')];
    const present = links.indexOf(document.activeElement);
    const next = links.at(present < 0 ? Math.min(step, 0) : (present + step) % links.length);
    links[present]?.style.removeProperty('outline');
    next?.style.setProperty('outline', '5px solid #ffb627');
    next?.focus();
}))js";

Page& Self(void* page) {
    return *static_cast<Page*>(page);
}

} // namespace

// The signals and the game's line keep this object's address, so it must neither move nor end
// while the main loop runs.
Page::Page(WebKitWebView* view, GameLine& game, HostRules rules)
    : m_View(view), m_Window(gtk_offscreen_window_new()), m_Game(game), m_Rules(std::move(rules)) {
    const auto decide = +[](WebKitWebView*, WebKitPolicyDecision* decision, WebKitPolicyDecisionType type,
                            void* page) -> gboolean { return Self(page).DecidePolicy(decision, type); };
    const auto changed = +[](WebKitWebView*, WebKitLoadEvent event, void* page) { Self(page).OnLoadChanged(event); };
    // Returning true keeps WebKit from loading an error page of its own in place of the page in
    // sight.
    const auto failed = +[](WebKitWebView*, WebKitLoadEvent, char*, GError* error, void* page) -> gboolean {
        Self(page).OnLoadFailed(error);
        return true;
    };
    const auto ended = +[](WebKitWebView*, WebKitWebProcessTerminationReason, void* page) {
        Self(page).Fail("The browser has ended.");
    };
    const auto painted = +[](GtkWidget*, GdkEvent*, void* page) -> gboolean {
        Self(page).OnPainted();
        return false;
    };
    g_signal_connect(view, "decide-policy", G_CALLBACK(decide), this);
    g_signal_connect(view, "load-changed", G_CALLBACK(changed), this);
    g_signal_connect(view, "load-failed", G_CALLBACK(failed), this);
    g_signal_connect(view, "web-process-terminated", G_CALLBACK(ended), this);
    g_signal_connect(m_Window, "damage-event", G_CALLBACK(painted), this);
    gtk_container_add(GTK_CONTAINER(m_Window), GTK_WIDGET(view));
    gtk_widget_show_all(m_Window);
    game.Listen([this](const std::string& line) { Hear(line); });
}

// Returns before anything is loaded; the outcome arrives later through the main loop. An address
// that the rules refuse fails here without a request.
void Page::Open(std::string address, const std::string& folder) {
    m_Address = std::move(address);
    if (!m_Rules.Allows(m_Address)) return Fail("It isn't among the allowed hosts.");
    m_FilterName = std::to_string(getpid()); // two pages may be open
    const std::string rules = m_Rules.AsContentFilter();
    const Owned<GBytes, g_bytes_unref> source(g_bytes_new(rules.data(), rules.size()));
    const auto ready = [](GObject* store, GAsyncResult* result, void* page) {
        Self(page).OnFilterReady(WEBKIT_USER_CONTENT_FILTER_STORE(store), result);
    };
    webkit_user_content_filter_store_save(webkit_user_content_filter_store_new((folder + "/filters").c_str()),
                                          m_FilterName.c_str(), source.get(), nullptr, ready, this);
}

void Page::OnFilterReady(WebKitUserContentFilterStore* store, GAsyncResult* result) {
    WebKitUserContentFilter* filter = webkit_user_content_filter_store_save_finish(store, result, nullptr);
    // Loading without the filter would leave pictures and scripts unchecked, as DecidePolicy sees
    // navigations and responses but not those.
    if (!filter) return Fail("The list of hosts can't be put in force.");
    webkit_user_content_manager_add_filter(webkit_web_view_get_user_content_manager(m_View), filter);
    const auto removed = [](GObject*, GAsyncResult*, void*) {};
    // The stored copy is named after this process, so it would stay behind in the folder after
    // every run.
    webkit_user_content_filter_store_remove(store, m_FilterName.c_str(), nullptr, removed, nullptr);
    webkit_web_view_load_uri(m_View, m_Address.c_str());
}

// Covers all three decision types: a response is judged by its status and kind, a navigation or
// new window by its address. Returning true says that the decision was made here.
bool Page::DecidePolicy(WebKitPolicyDecision* decision, WebKitPolicyDecisionType type) {
    const bool isAllowed = type == WEBKIT_POLICY_DECISION_TYPE_RESPONSE
                               ? MayShow(WEBKIT_RESPONSE_POLICY_DECISION(decision))
                               : MayNavigate(webkit_navigation_policy_decision_get_navigation_action(
                                                 WEBKIT_NAVIGATION_POLICY_DECISION(decision)),
                                             type == WEBKIT_POLICY_DECISION_TYPE_NEW_WINDOW_ACTION);
    isAllowed ? webkit_policy_decision_use(decision) : webkit_policy_decision_ignore(decision);
    return true;
}

bool Page::MayNavigate(WebKitNavigationAction* action, bool wantsNewWindow) {
    const std::string address = webkit_uri_request_get_uri(webkit_navigation_action_get_request(action));
    // Has to come before the host rules, which refuse this scheme. The address is passed on as a
    // command and the page stays where it is.
    if (address.starts_with("jcallback://")) {
        m_Game.Send("command " + address);
        return false;
    }
    if (!m_Rules.Allows(address)) return false;
    // There is one window. What we load ourselves passes for local, so only the web is taken over.
    if (wantsNewWindow && address.starts_with("http")) webkit_web_view_load_uri(m_View, address.c_str());
    return !wantsNewWindow;
}

// A load is "finished" also when the server sent its error page.
bool Page::MayShow(WebKitResponsePolicyDecision* response) {
    const unsigned status = webkit_uri_response_get_status_code(webkit_response_policy_decision_get_response(response));
    // Reported here, where the status is known; a failure that follows from ignoring the response
    // is then muted by Fail. An error status inside a frame leaves out that frame and doesn't fail
    // the page.
    if (status >= 400 && webkit_response_policy_decision_is_main_frame_main_resource(response))
        Fail("The server says " + std::to_string(status) + ".");
    return status < 400 && webkit_response_policy_decision_is_mime_type_supported(response);
}

void Page::OnLoadChanged(WebKitLoadEvent event) {
    if (m_HasFailed) return;
    if (event == WEBKIT_LOAD_STARTED) {
        // Cleared for each load, so that a "stayed" from an earlier one can't be reported for this
        // one.
        m_IsStaying = false;
        m_Game.Send(std::string("asking ") + webkit_web_view_get_uri(m_View));
    } else if (event == WEBKIT_LOAD_COMMITTED) {
        // For a port that it shuns, the browser shows an empty page and calls that good.
        if (!m_Rules.Allows(webkit_web_view_get_uri(m_View))) return Fail("The browser refuses it.");
        m_IsCommitted = true;
        // From here to OnWhole, repaints don't count as new pictures, so the game isn't sent a
        // half-loaded page.
        m_HasLoaded = false; // the page before it stays in sight
        m_Game.Send("answered");
    } else if (event == WEBKIT_LOAD_FINISHED) {
        WaitForFonts();
    }
}

// Until they are there, letters that no other font has would show as empty boxes.
void Page::WaitForFonts() {
    // Measuring the root forces a layout, which makes the page ask for the fonts it uses. Without
    // that, the promise could be fulfilled before any font had begun to load.
    constexpr const char* Script = "document.documentElement.getBoundingClientRect(); await document.fonts.ready";
    const auto ready = [](GObject* view, GAsyncResult* result, void* page) {
        const Owned<JSCValue> answer(
            webkit_web_view_call_async_javascript_function_finish(WEBKIT_WEB_VIEW(view), result, nullptr));
        if (answer) Self(page).OnWhole(); // else another page has taken its place
    };
    webkit_web_view_call_async_javascript_function(m_View, Script, -1, nullptr, "game", nullptr, nullptr, ready, this);
}

void Page::OnWhole() {
    m_HasLoaded = true;
    m_Game.Send(m_IsStaying ? "stayed" : "loaded");
    // Repaints during the load were passed over, and a page that stands still might not paint
    // again. This asks for one more, which ends in OnPainted.
    gtk_widget_queue_draw(m_Window);
}

void Page::OnLoadFailed(const GError* error) {
    // A refused redirect, or a load that gave way to a link, leaves the page that is there.
    m_IsStaying = m_IsCommitted && (error->domain == WEBKIT_POLICY_ERROR ||
                                    g_error_matches(error, WEBKIT_NETWORK_ERROR, WEBKIT_NETWORK_ERROR_CANCELLED));
    if (!m_IsStaying) Fail(error->message);
}

void Page::Fail(const std::string& why) {
    // The flag is never cleared, so the first reason is the one the game hears, and load messages
    // and pictures stop for good.
    if (!std::exchange(m_HasFailed, true)) m_Game.Send("failed " + why);
}

void Page::Hear(const std::string& line) {
    std::string word;
    int x = 0, y = 0, percent = 0;
    // Numbers that a line leaves out stay 0, so words without arguments such as "follow" and
    // "taken" are read the same way.
    std::istringstream(line) >> word >> x >> y >> percent;
    if (word == "size") {
        gtk_widget_set_size_request(GTK_WIDGET(m_View), x, y);
        gtk_window_resize(GTK_WINDOW(m_Window), x, y);
        // 150 gives a zoom of 1.5. A missing or tiny percentage becomes 10, which keeps the zoom
        // above zero for the division in Scroll.
        webkit_web_view_set_zoom_level(m_View, std::max(percent, 10) / 100.0);
    } else if (word == "tap") {
        Tap(x, y);
    } else if (word == "scroll") {
        m_ScrollX += x;
        m_ScrollY += y;
        Scroll();
    } else if (word == "focus") {
        Run(FocusScript + ("(" + std::to_string(x) + ")"));
    } else if (word == "follow") {
        Run("document.activeElement.click()");
    } else if (word == "taken") {
        // The game is done with the shared memory. If the page was painted in the meantime, its
        // present state goes out now.
        m_IsPictureOut = false;
        SendPicture();
    }
}

void Page::Tap(int x, int y) {
    GdkWindow* window = gtk_widget_get_window(GTK_WIDGET(m_View));
    for (const GdkEventType type : {GDK_BUTTON_PRESS, GDK_BUTTON_RELEASE}) {
        const Owned<GdkEvent, gdk_event_free> event(gdk_event_new(type));
        // Freeing the event also releases its window, so the event needs a reference of its own.
        event->button.window = GDK_WINDOW(g_object_ref(window));
        // GDK counts event times in milliseconds, GLib's clock in microseconds.
        event->button.time = guint32(g_get_monotonic_time() / 1000);
        event->button.x = x;
        event->button.y = y;
        event->button.button = GDK_BUTTON_PRIMARY;
        gdk_event_set_device(event.get(),
                             gdk_seat_get_pointer(gdk_display_get_default_seat(gdk_display_get_default())));
        gtk_widget_event(GTK_WIDGET(m_View), event.get());
    }
}

// In a world of its own, which the page's scripts can't change.
void Page::Run(const std::string& script, GAsyncReadyCallback done) {
    webkit_web_view_evaluate_javascript(m_View, script.c_str(), -1, "game", nullptr, nullptr, done, this);
}

// One at a time: a slow machine then skips ahead, and doesn't lag behind the finger.
void Page::Scroll() {
    // While one script runs, movements add up in the two sums. If 5 and 7 arrive meanwhile, the
    // callback sends a single 12, and it stops once both sums are zero.
    if (m_IsScrolling || (m_ScrollX == 0 && m_ScrollY == 0)) return;
    m_IsScrolling = true;
    const double zoom = webkit_web_view_get_zoom_level(m_View);
    std::ostringstream script;
    // Movements come in picture pixels but scrollBy takes the page's own: 30 at a zoom of 1.5
    // scrolls by 20. The sums are emptied as they are read, so nothing is scrolled twice.
    script << "scrollBy(" << std::exchange(m_ScrollX, 0) / zoom << "," << std::exchange(m_ScrollY, 0) / zoom << ")";
    Run(script.str(), [](GObject*, GAsyncResult*, void* page) {
        Self(page).m_IsScrolling = false;
        Self(page).Scroll();
    });
}

void Page::OnPainted() {
    m_IsPictureNew = m_HasLoaded;
    SendPicture();
}

void Page::SendPicture() {
    // Three repaints while a picture is out give one more picture after "taken", drawn from the
    // surface as it then is.
    if (!m_IsPictureNew || m_IsPictureOut || m_HasFailed) return;
    m_IsPictureNew = false;
    m_IsPictureOut = true;
    m_Game.SendPicture(gtk_offscreen_window_get_surface(GTK_OFFSCREEN_WINDOW(m_Window)),
                       gtk_widget_get_allocated_width(m_Window), gtk_widget_get_allocated_height(m_Window));
    SendSight();
}

// The answer is one line with tabs between its parts: the words, then for each link its left, top,
// width, height and text. SightScript folds white space inside the texts, so a tab is a separator
// and nothing else. Places are multiplied by the zoom to fit the picture: 40 at 1.5 becomes 60.
void Page::SendSight() {
    std::ostringstream script;
    script << SightScript << "(" << webkit_web_view_get_zoom_level(m_View) << ")";
    Run(script.str(), [](GObject* view, GAsyncResult* result, void* page) {
        const Owned<JSCValue> sight(webkit_web_view_evaluate_javascript_finish(WEBKIT_WEB_VIEW(view), result, nullptr));
        // There is no result if the script failed, for instance because the page was replaced; the
        // game then gets no "sight" for this picture.
        if (sight) Self(page).m_Game.Send("sight " + TakeText(jsc_value_to_string(sight.get())));
    });
}
