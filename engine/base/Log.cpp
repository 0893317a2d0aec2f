#include "engine/base/Log.h"

#include "engine/base/Static.h"
#include "engine/base/Threads.h"

#include <atomic>
#include <cstdio>
#include <mutex>

namespace Engine {

namespace {

constexpr const char* Prefixes[] = {"", "warning: ", "error: ", "exception: "};

Static<Event<LogLevel, const std::string&>> s_Written;
std::atomic<int> s_Errors = 0, s_Warnings = 0;
std::atomic<bool> s_IsQuiet = false;

std::mutex s_WaitingMutex;
std::vector<std::pair<LogLevel, std::string>> s_Waiting;

} // namespace

Event<LogLevel, const std::string&>& Log::Written() {
    return *s_Written;
}

void Log::Write(LogLevel level, const std::string& text) {
    if (level >= LogLevel::Error) ++s_Errors;
    if (level == LogLevel::Warning) ++s_Warnings;
    if (level != LogLevel::Information || !s_IsQuiet)
        std::fprintf(stderr, "%s%s\n", Prefixes[int(level)], text.c_str());
    if (IsMainThread()) {
        s_Written->Raise(level, text);
    } else {
        std::lock_guard lock(s_WaitingMutex);
        s_Waiting.emplace_back(level, text);
    }
}

void Log::CurrentException(const std::string& where) {
    try {
        throw;
    } catch (const std::exception& exception) {
        Write(LogLevel::Exception, where + ": " + exception.what());
    } catch (...) {
        Write(LogLevel::Exception, where + ": something that isn't an exception was thrown");
    }
}

int Log::CountErrors() {
    return s_Errors;
}

int Log::CountWarnings() {
    return s_Warnings;
}

void Log::SetQuiet(bool isQuiet) {
    s_IsQuiet = isQuiet;
}

void Log::DeliverFromOtherThreads() {
    std::vector<std::pair<LogLevel, std::string>> waiting;
    {
        std::lock_guard lock(s_WaitingMutex);
        if (s_Waiting.empty()) return;
        waiting.swap(s_Waiting);
    }
    for (const auto& [level, text] : waiting)
        s_Written->Raise(level, text);
}

} // namespace Engine
