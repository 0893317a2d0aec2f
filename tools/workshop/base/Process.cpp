#include "tools/workshop/base/Process.h"

#include "tools/workshop/base/SourceError.h"

#include <glib.h>

namespace Workshop {

std::string Run(const std::vector<std::string>& arguments) {
    std::vector<gchar*> list;
    for (const std::string& argument : arguments)
        list.push_back(const_cast<gchar*>(argument.c_str()));
    list.push_back(nullptr);

    gchar* output = nullptr;
    gchar* errors = nullptr;
    gint status = 0;
    GError* failure = nullptr;
    // With open descriptors left alone, glib needs no copy of this process, which is large while pictures are made.
    const auto flags = GSpawnFlags(G_SPAWN_SEARCH_PATH | G_SPAWN_LEAVE_DESCRIPTORS_OPEN);
    const bool started =
        g_spawn_sync(nullptr, list.data(), nullptr, flags, nullptr, nullptr, &output, &errors, &status, &failure);
    const std::string text = output ? output : "";
    std::string message = errors ? errors : "";
    g_free(output);
    g_free(errors);
    if (!started) {
        message = failure->message;
        g_error_free(failure);
        throw SourceError(arguments.front() + " can't be started (" + message + "). ./play installs what is missing.");
    }
    if (status != 0) throw SourceError(arguments.front() + " failed: " + message.substr(0, 2000));
    return text;
}

} // namespace Workshop
