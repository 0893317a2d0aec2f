#pragma once
// The log of the game's modules: each line bears tags that name who writes it. The engine's log gets the text alone;
// whoever listens here gets the tags as well.

#include "engine/base/Log.h"

#include <exception>
#include <string>
#include <vector>

// Tags are one text with any number of them, separated by blanks, commas or semicolons.
class Vevovov {
public:
    static constexpr const char* DEFAULT_TAG = "DEFAULT";
    using VevovovLog = Engine::Callback<const std::vector<std::string>&, const std::string&, const std::string&>;

    // Told the tags, the message and the call stack. Added twice, it is told once.
    static void AddVevovovLogger(const VevovovLog& listener);
    static void RemoveVevovovLogger(const VevovovLog& listener);

    static void Log(std::string_view message) { Log(DEFAULT_TAG, message); }
    static void Log(std::string_view tags, std::string_view message);
    static void LogWarning(std::string_view message) { LogWarning(DEFAULT_TAG, message); }
    static void LogWarning(std::string_view tags, std::string_view message);
    static void LogError(std::string_view message) { LogError(DEFAULT_TAG, message); }
    static void LogError(std::string_view tags, std::string_view message);
    static void LogException(std::string_view message) { LogException(DEFAULT_TAG, message); }
    static void LogException(std::string_view tags, std::string_view message);
    static void LogException(const std::exception& exception) { LogException(DEFAULT_TAG, exception); }
    static void LogException(std::string_view tags, const std::exception& exception);

    // With {0}, {1} … filled in.
    template <class... Parameters>
    static void LogFormat(std::string_view tags, std::string_view format, const Parameters&... parameters) {
        Log(tags, Engine::Text::Format(format, parameters...));
    }
    template <class... Parameters>
    static void LogWarningFormat(std::string_view tags, std::string_view format, const Parameters&... parameters) {
        LogWarning(tags, Engine::Text::Format(format, parameters...));
    }
    template <class... Parameters>
    static void LogErrorFormat(std::string_view tags, std::string_view format, const Parameters&... parameters) {
        LogError(tags, Engine::Text::Format(format, parameters...));
    }
    template <class... Parameters>
    static void LogExceptionFormat(std::string_view tags, std::string_view format, const Parameters&... parameters) {
        LogException(tags, Engine::Text::Format(format, parameters...));
    }

    static std::string Serialize(const std::vector<std::string>& tags);
    static std::vector<std::string> Deserialize(std::string_view tags);
    // True if they share a tag.
    static bool Contains(const std::vector<std::string>& tags, const std::vector<std::string>& within);
};
