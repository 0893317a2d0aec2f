/*
 * Keeps the registered handlers in a tree of scheme, host and number of parameters, and picks one
 * for each incoming link. Add fills the tree and keeps at most one overriding handler for a host.
 * HandleUri trims and parses a link, VerifyUri makes sure that its scheme and host are known, and
 * Dispatch splits the path and calls the handler. Whatever fails on the way ends in Refuse, which
 * writes a line to the log.
 */
#include "native/links/DeepLinkHandler.h"

#include "core/log/Vevovov.h"
#include "engine/base/Static.h"
#include "engine/base/Text.h"
#include "engine/platform/WebRequest.h"

#include <map>

using namespace Engine;

namespace {

constexpr const char* DEBUG_TAG = "DeepLinkHandler";

namespace Errors {
constexpr const char* DUPLICATE_HANDLER =
    "{0}://{1} already has a handler which takes {2} parameters! {3} will not be called!";
constexpr const char* EXISTING_OVERRIDING_HANDLER =
    "{0}://{1} already has a handler that will get all parameters, so {2} will never be called";
constexpr const char* ADDING_OVERRIDING_HANDLER =
    "Adding handler {0} which will recieve all parameters, so {3} other handlers for {1}://{2} will never be called.";
constexpr const char* INVALID_URI_FORMAT = "Invalid Uri Format";
constexpr const char* MALFORMED_URI = "Received malformed deep link URI ({0}).";
constexpr const char* UNEXPECTED_SCHEME = "Received deep link URI with an unexpected scheme ({0}).";
constexpr const char* UNEXPECTED_HOST = "Received deep link URI with an unexpected host ({0}).";
constexpr const char* NO_HANDLER_FOUND = "No Handler for {0}://{1} takes {2} parameters!";
constexpr const char* MISMATCHED_PARAMETERS =
    "TargetParameterCountException: parameters do not match signature for Uri: {0}";
} // namespace Errors

using ParameterDictionary = std::map<size_t, DeepLinkHandlerInfo>; // by the number of parameters
using HostDictionary = std::map<std::string, ParameterDictionary>;
using SchemeDictionary = std::map<std::string, HostDictionary>;
Static<SchemeDictionary> s_Handlers;

// The result is false in every case, so that a check can log and return in one statement. Callers
// without a result cast it to void.
template <class... Arguments>
bool Refuse(const char* pattern, const Arguments&... arguments) {
    Vevovov::LogError(DEBUG_TAG, Text::Format(pattern, arguments...));
    return false;
}

// Add lets no handler in behind an overriding one, so there is one at most and the order of the
// search doesn't matter.
const DeepLinkHandlerInfo* FindOverriding(const ParameterDictionary& handlers) {
    for (const auto& [count, handler] : handlers)
        if (handler.m_IsOverridingHandler) return &handler;
    return nullptr;
}

// VerifyUri must have accepted the link: the calls of at() below throw for an unknown scheme or
// host.
void Dispatch(std::string_view text, const WebAddress& uri) {
    std::string path = UnescapeFromAddress(uri.path);
    // "/12/red" becomes "12/red". A path of slashes alone finds no other character, and the erase
    // then empties it.
    path.erase(0, path.find_first_not_of('/'));
    std::vector<std::string> segments;
    // Empty segments don't count, so "12//red/" has two: "12" and "red".
    for (const std::string_view segment : Text::Split(path, '/'))
        if (!segment.empty()) segments.emplace_back(segment);

    const ParameterDictionary& handlers = s_Handlers->at(uri.scheme).at(uri.host);
    // An overriding handler wins over one whose number of parameters fits exactly.
    const DeepLinkHandlerInfo* handler = FindOverriding(handlers);
    if (!handler && handlers.contains(segments.size())) handler = &handlers.at(segments.size());
    if (!handler) return void(Refuse(Errors::NO_HANDLER_FOUND, uri.scheme, uri.host, segments.size()));

    // Only an overriding handler can have a number that differs here. With one text it gets
    // "12/red" whole. Without parameters it is called with none, since the cleared list has size
    // 0. With two parameters and three segments the sizes 0 and 2 differ, and the link is refused.
    if (handler->m_IsOverridingHandler && handler->m_TakesOneText)
        segments = {path};
    else if (segments.size() != handler->NbParameters)
        segments.clear();
    if (segments.size() != handler->NbParameters || !handler->InvokeMethod(segments))
        Refuse(Errors::MISMATCHED_PARAMETERS, text);
}

} // namespace

DeepLinkAttribute::DeepLinkAttribute(std::string_view uri, bool overrideHandlers) : OverrideHandlers(overrideHandlers) {
    const auto parsed = WebAddress::Parse(uri);
    if (!parsed) throw std::invalid_argument(Errors::INVALID_URI_FORMAT);
    Uri = *parsed;
}

void DeepLinkHandler::Add(const WebAddress& uri, DeepLinkHandlerInfo handler) {
    // The brackets create the scheme and the host if they are new, which is also what makes
    // VerifyUri accept them.
    ParameterDictionary& handlers = (*s_Handlers)[uri.scheme][uri.host];
    // Name and number are copied because the handler is moved into the map at the end.
    const std::string name = handler.m_ClassAndMethodName;
    const size_t count = handler.NbParameters;
    if (handlers.contains(count)) return void(Refuse(Errors::DUPLICATE_HANDLER, uri.scheme, uri.host, count, name));
    if (FindOverriding(handlers)) return void(Refuse(Errors::EXISTING_OVERRIDING_HANDLER, uri.scheme, uri.host, name));
    // Only a warning: the handler is still added, and from then on Dispatch prefers it to the
    // others, which stay in the map.
    if (handler.m_IsOverridingHandler && !handlers.empty())
        Refuse(Errors::ADDING_OVERRIDING_HANDLER, name, uri.scheme, uri.host, handlers.size());
    handlers.emplace(count, std::move(handler));
}

void DeepLinkHandler::HandleUri(std::string_view uri) {
    // An empty text is dropped without a line in the log.
    if (uri.empty()) return;
    const std::string_view text = Text::Trimmed(uri);
    const auto parsed = WebAddress::Parse(text);
    if (!parsed)
        Refuse(Errors::INVALID_URI_FORMAT);
    else if (VerifyUri(text, *parsed))
        Dispatch(text, *parsed);
}

bool DeepLinkHandler::VerifyUri(std::string_view text, const WebAddress& uri) {
    if (!WebAddress::IsWellFormed(text)) return Refuse(Errors::MALFORMED_URI, text);
    // Must precede the look at the host, because at() throws for an unknown scheme.
    if (!s_Handlers->contains(uri.scheme)) return Refuse(Errors::UNEXPECTED_SCHEME, text);
    return s_Handlers->at(uri.scheme).contains(uri.host) || Refuse(Errors::UNEXPECTED_HOST, text);
}

// Convert calls this for each segment that fails, and all are converted before the call is
// decided. Two bad segments thus give two lines, followed by the one about mismatched parameters.
void DeepLinkHandler::LogConversionError(const std::exception& error) {
    Vevovov::LogError(DEBUG_TAG, error.what());
}
