#pragma once
// Finds the function that handles a link, scheme://host/12/red, and gives it the path's segments as its arguments.
// Static. The game itself registers none, so it refuses every link with a line in the log.

#include "core/extensions/ValueConversion.h"
#include "engine/platform/WebAddress.h"

#include <functional>
#include <optional>
#include <tuple>

// Which links a handler is for.
struct DeepLinkAttribute {
    // Raises std::invalid_argument unless the text is of the form scheme://host.
    explicit DeepLinkAttribute(std::string_view uri, bool overrideHandlers = false);

    Engine::WebAddress Uri;
    bool OverrideHandlers; // it gets every link of its host; with one text as parameter, the whole path
};

struct DeepLinkHandlerInfo {
    std::string m_ClassAndMethodName; // "Shop:Open"
    bool m_IsOverridingHandler = false;
    size_t NbParameters = 0;
    bool m_TakesOneText = false;
    // Takes one text for each parameter. False, and no call, if one of them can't be converted.
    std::function<bool(const std::vector<std::string>&)> InvokeMethod;
};

class DeepLinkHandler {
public:
    // Parameters are texts, numbers, booleans or enumerations. Of two for the same links the first one stays.
    template <class... Parameters>
    static void Register(const DeepLinkAttribute& links, std::string classAndMethodName,
                         void (*method)(Parameters...)) {
        const auto invoke = [method](const std::vector<std::string>& segments) {
            [[maybe_unused]] size_t next = 0;
            const std::tuple arguments{Convert<std::decay_t<Parameters>>(segments[next++])...};
            return std::apply([&](const auto&... each) { return (each && ...) && (method(*each...), true); },
                              arguments);
        };
        const bool takesOneText = std::is_same_v<std::tuple<std::decay_t<Parameters>...>, std::tuple<std::string>>;
        Add(links.Uri,
            {std::move(classAndMethodName), links.OverrideHandlers, sizeof...(Parameters), takesOneText, invoke});
    }

    static void HandleUri(std::string_view uri);
    // Logs why not.
    static bool VerifyUri(std::string_view text, const Engine::WebAddress& uri);

private:
    static void Add(const Engine::WebAddress& uri, DeepLinkHandlerInfo handler);
    static void LogConversionError(const std::exception& error);

    template <class T>
    static std::optional<T> Convert(const std::string& segment) {
        try {
            return ValueConversion::To<T>(Engine::Value(segment));
        } catch (const std::exception& error) {
            LogConversionError(error);
            return std::nullopt;
        }
    }
};
