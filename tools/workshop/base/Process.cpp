/*
 * Collects a tool's arguments one by one and runs it to its end, catching both of its output
 * streams. Words and Value return the command itself, so that calls can be chained, and Run may be
 * repeated since it changes nothing.
 */
#include "tools/workshop/base/Process.h"

#include "tools/workshop/base/SourceError.h"

#include <glib.h>
#include <sstream>

namespace Workshop {

Command& Command::Words(const std::string& words) {
    std::istringstream stream(words);
    for (std::string word; stream >> word;)
        m_Arguments.push_back(word);
    return *this;
}

Command& Command::Value(const std::string& value) {
    m_Arguments.push_back(value);
    return *this;
}

std::string Command::Run() const {
    // The pointers borrow the strings of m_Arguments, which must stay unchanged during the call;
    // the null at the end closes the list.
    std::vector<gchar*> list;
    for (const std::string& argument : m_Arguments)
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
        throw SourceError(m_Arguments.front() + " can't be started (" + message +
                          "). ./play installs what is missing.");
    }
    // The status is nonzero both for a failing exit code and for an end by signal.
    if (status != 0) throw SourceError(m_Arguments.front() + " failed: " + message.substr(0, 2000));
    return text;
}

} // namespace Workshop
