/*
 * Reads the two domain lists of the web view from JSON and gives each out as one text for the
 * worker.
 */
#include "native/features/NativeWebViewConfiguration.h"

#include "core/log/Vevovov.h"

#include <stdexcept>

namespace {

std::string Join(const std::vector<std::string>& domains) {
    std::string text;
    // The address tells the first element from the rest: "a.com" and "b.com" give "a.com,b.com",
    // and no domains give an empty text.
    for (const std::string& domain : domains)
        text += (&domain == domains.data() ? "" : ",") + domain;
    return text;
}

void ReadList(const JSONFile& json, const std::string& key, std::vector<std::string>& domains) {
    const JsonValue* value = json.Values().Find(key);
    // A missing key keeps the present list, while a key without a value empties it.
    if (!value) return;
    if (!value->IsNone() && !value->Is<Engine::List>()) throw std::invalid_argument(key + " is no list.");
    // Collected apart, so that a bad element throws before the present list is touched.
    std::vector<std::string> read;
    for (const JsonValue& element : value->Or(Engine::List())) {
        if (!element.Is<std::string>()) throw std::invalid_argument(key + " holds something that is no text.");
        read.push_back(*element.Get<std::string>());
    }
    domains = std::move(read);
    Vevovov::LogFormat("NativeWebViewConfiguration", "Loading NativeWebView {0} from Config.", key);
}

} // namespace

std::string NativeWebViewConfiguration::Whitelist() const {
    return Join(m_WhiteList);
}
std::string NativeWebViewConfiguration::Blacklist() const {
    return Join(m_BlackList);
}

void NativeWebViewConfiguration::LoadFromJsonFile(const JSONFile& json) {
    ReadList(json, "Whitelist", m_WhiteList);
    ReadList(json, "Blacklist", m_BlackList);
}
