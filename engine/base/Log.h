#pragma once
// The engine's log: lines on standard error, and a place to listen for whoever counts or shows them.

#include "engine/base/Event.h"
#include "engine/base/Text.h"

#include <exception>

namespace Engine {

enum class LogLevel { Information, Warning, Error, Exception };

class Log {
public:
    // Raised on the main thread; what other threads write arrives with the next frame.
    static Event<LogLevel, const std::string&>& Written();

    static void Write(LogLevel level, const std::string& text);
    template <class... Arguments>
    static void Information(std::string_view pattern, const Arguments&... arguments) {
        Write(LogLevel::Information, Text::Format(pattern, arguments...));
    }
    template <class... Arguments>
    static void Warning(std::string_view pattern, const Arguments&... arguments) {
        Write(LogLevel::Warning, Text::Format(pattern, arguments...));
    }
    template <class... Arguments>
    static void Error(std::string_view pattern, const Arguments&... arguments) {
        Write(LogLevel::Error, Text::Format(pattern, arguments...));
    }
    // For the end of a call that failed: where it was, and what was thrown. Call it inside a catch block.
    static void CurrentException(const std::string& where);

    // How many errors and exceptions were written in this run.
    static int CountErrors();
    static int CountWarnings();
    // Quiet runs print only warnings and worse.
    static void SetQuiet(bool isQuiet);

    static void DeliverFromOtherThreads();
};

} // namespace Engine
