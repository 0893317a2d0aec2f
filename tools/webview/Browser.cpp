/*
 * Gets the process ready for a browser without a visible window, then builds one pared-down web
 * view. Start makes the cache folder, sets the environment and opens a display: the one that
 * DISPLAY names, or else an Xvfb of its own. It must run before CreateView, because GTK and WebKit
 * take up the environment when they initialise. CreateView joins a context, which holds the data,
 * memory limit, sandbox and game scheme, to a view with features and dialogs turned off. The
 * context keeps a pointer into the options, so these must outlive the view.
 */
#include "tools/webview/Browser.h"

#include "tools/webview/Owned.h"

#include <csignal>
#include <filesystem>
#include <map>
#include <stdexcept>
#include <sys/prctl.h>
#include <unistd.h>

namespace {

constexpr unsigned MostMemory = 512; // MB, beyond which a page is ended: no page for parents needs half of it

// Xvfb picks a free display number and writes it to its standard output once it is ready for
// clients, so reading that pipe both names the display and waits for it. After "7" and a line
// break, DISPLAY becomes ":7".
bool StartOwnDisplay() {
    const char* command[] = {"Xvfb",    "-displayfd", "1",        "-nolisten",  "tcp", "-terminate",
                             "-screen", "0",          "64x64x24", "-extension", "GLX", nullptr};
    // Runs in the child just before Xvfb takes its place. The signal follows the direct parent, so
    // the spawn below must keep G_SPAWN_DO_NOT_REAP_CHILD: without it GLib puts a short-lived
    // process in between, and Xvfb would lose its parent at once.
    const auto endWithUs = [](void*) { prctl(PR_SET_PDEATHSIG, SIGTERM); };
    int output = -1;
    if (!g_spawn_async_with_pipes(
            nullptr, const_cast<char**>(command), nullptr,
            GSpawnFlags(G_SPAWN_SEARCH_PATH | G_SPAWN_DO_NOT_REAP_CHILD | G_SPAWN_STDERR_TO_DEV_NULL), endWithUs,
            nullptr, nullptr, nullptr, &output, nullptr, nullptr))
        return false;
    std::string name = ":";
    // If Xvfb exits early, read returns 0 at the end of the pipe, the name stays ":" and the
    // caller gets false.
    for (char digit; read(output, &digit, 1) == 1 && digit != '\n';)
        name += digit;
    return name != ":" && setenv("DISPLAY", name.c_str(), true) == 0;
}

// game://content/Pages/…, with the fonts and pictures that those need.
void ServeContent(WebKitURISchemeRequest* request, void* folders) {
    static const std::map<std::string, const char*> types = {{".html", "text/html"}, {".css", "text/css"},
                                                             {".png", "image/png"},  {".svg", "image/svg+xml"},
                                                             {".ttf", "font/ttf"},   {".otf", "font/otf"}};
    // "/../../Pages/a.html" becomes "/Pages/a.html", which is then looked up beneath the content
    // folders.
    const std::filesystem::path path = // nothing leads above "/"
        std::filesystem::path(std::string("/") + webkit_uri_scheme_request_get_path(request)).lexically_normal();
    if (const auto type = types.find(path.extension()); type != types.end())
        for (const std::string& folder : *static_cast<const std::vector<std::string>*>(folders)) {
            // The leading slash has to go: joining an absolute path to the folder would drop the
            // folder.
            const Owned<GFile> file(g_file_new_for_path((folder / path.relative_path()).c_str()));
            // The first folder where the file opens wins. The length of -1 means unknown, so the
            // stream is read to its end.
            if (const Owned<GFileInputStream> stream{g_file_read(file.get(), nullptr, nullptr)})
                return webkit_uri_scheme_request_finish(request, G_INPUT_STREAM(stream.get()), -1, type->second);
        }
    const Owned<GError, g_error_free> error(
        g_error_new(G_IO_ERROR, G_IO_ERROR_NOT_FOUND, "The content has no such page."));
    webkit_uri_scheme_request_finish_error(request, error.get());
}

WebKitWebContext* CreateContext(const Browser::Options& options) {
    const char* cache = options.cacheFolder.c_str();
    WebKitWebsiteDataManager* data =
        options.keepsCache
            ? webkit_website_data_manager_new("base-cache-directory", cache, "base-data-directory", cache, nullptr)
            : webkit_website_data_manager_new_ephemeral();
    webkit_cookie_manager_set_accept_policy(webkit_website_data_manager_get_cookie_manager(data),
                                            WEBKIT_COOKIE_POLICY_ACCEPT_NEVER);
    const Owned<WebKitMemoryPressureSettings, webkit_memory_pressure_settings_free> memory(
        webkit_memory_pressure_settings_new());
    webkit_memory_pressure_settings_set_memory_limit(memory.get(), MostMemory);
    // A fraction of the limit: 512 MB times 1.0, looked at once a second. A page ended this way
    // reaches Page as a terminated web process and is reported as a failure.
    webkit_memory_pressure_settings_set_kill_threshold(memory.get(), 1.0);
    webkit_memory_pressure_settings_set_poll_interval(memory.get(), 1.0);
    auto* context = WEBKIT_WEB_CONTEXT(g_object_new(WEBKIT_TYPE_WEB_CONTEXT, "website-data-manager", data,
                                                    "memory-pressure-settings", memory.get(), nullptr));
    webkit_web_context_set_sandbox_enabled(context, true); // where it can't start, this program aborts
    // ServeContent reads the folders through this pointer at each request, long after this
    // function has returned.
    webkit_web_context_register_uri_scheme(context, "game", ServeContent,
                                           const_cast<std::vector<std::string>*>(&options.contentFolders), nullptr);
    // Pages from outside can neither open nor embed what is local.
    webkit_security_manager_register_uri_scheme_as_local(webkit_web_context_get_security_manager(context), "game");
    const auto refuse = +[](WebKitWebContext*, WebKitDownload* download) { webkit_download_cancel(download); };
    g_signal_connect(context, "download-started", G_CALLBACK(refuse), nullptr);
    return context;
}

} // namespace

void Browser::Start(const Options& options) {
    std::filesystem::create_directories(options.cacheFolder);
    setenv("XDG_CACHE_HOME", options.cacheFolder.c_str(), true);
    setenv("XDG_DATA_HOME", options.cacheFolder.c_str(), true);
    const std::pair<const char*, const char*> plainAndAlone[] = {{"GDK_BACKEND", "x11"},
                                                                 {"GDK_SCALE", "1"},
                                                                 {"GDK_GL", "disable"},
                                                                 {"GSETTINGS_BACKEND", "memory"},
                                                                 {"NO_AT_BRIDGE", "1"},
                                                                 {"WEBKIT_A11Y_BUS_ADDRESS", ""},
                                                                 {"GIO_USE_VFS", "local"},
                                                                 {"WEBKIT_DISABLE_COMPOSITING_MODE", "1"},
                                                                 {"WEBKIT_DISABLE_DMABUF_RENDERER", "1"}};
    for (const auto& [name, value] : plainAndAlone)
        setenv(name, value, true);
    gtk_disable_setlocale(); // numbers go into scripts
    const char* display = getenv("DISPLAY");
    // gtk_init_check returns false where gtk_init would end the program, so a display that can't
    // be opened still leads on to Xvfb.
    if (display && *display && gtk_init_check(nullptr, nullptr)) return;
    if (!StartOwnDisplay() || !gtk_init_check(nullptr, nullptr))
        throw std::runtime_error("There is no display, and Xvfb can't be started.");
}

WebKitWebView* Browser::CreateView(const Options& options) {
    WebKitWebView* view = WEBKIT_WEB_VIEW(webkit_web_view_new_with_context(CreateContext(options)));
    WebKitSettings* settings = webkit_web_view_get_settings(view);
    webkit_settings_set_hardware_acceleration_policy(settings, WEBKIT_HARDWARE_ACCELERATION_POLICY_NEVER);
    for (const char* feature :
         {"enable-webgl", "enable-media", "enable-media-stream", "enable-webaudio", "enable-webrtc",
          "enable-fullscreen", "enable-html5-local-storage", "enable-html5-database", "enable-smooth-scrolling"})
        g_object_set(settings, feature, false, nullptr);
    // All of these would be windows on the desktop.
    for (const char* wish : {"context-menu", "script-dialog", "run-file-chooser", "run-color-chooser", "print",
                             "show-option-menu", "show-notification"})
        g_signal_connect(view, wish, G_CALLBACK(gtk_true), nullptr);
    // Going on without credentials lets the server's refusal arrive as an ordinary response, whose
    // status Page reports. Returning true keeps WebKit's own password dialog away.
    const auto refuse = +[](WebKitWebView*, WebKitAuthenticationRequest* request) -> gboolean {
        webkit_authentication_request_authenticate(request, nullptr);
        return true;
    };
    g_signal_connect(view, "authenticate", G_CALLBACK(refuse), nullptr);
    return view;
}
