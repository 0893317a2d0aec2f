/*
 * Turns a list of domains into two forms of one decision: Allows judges a single address, and
 * AsContentFilter writes rules for WebKit. The constructor cleans the domains once for both. A
 * change to how hosts match has to be made in both forms, or they will disagree.
 */
#include "tools/webview/HostRules.h"

#include "tools/webview/Owned.h"

#include <algorithm>
#include <sstream>

namespace {

std::string Rule(const std::string& pattern, bool isAllowed) {
    return R"({"trigger":{"url-filter":")" + pattern + R"("},"action":{"type":")" +
           (isAllowed ? "ignore-previous-rules" : "block") + "\"}}";
}

// Small letters, without the dot that may end it.
std::string Plain(const std::string& host) {
    // A name that can't be converted gives null, which TakeText makes empty, and the constructor
    // then drops it.
    std::string plain = TakeText(g_hostname_to_ascii(host.c_str()));
    if (plain.ends_with('.')) plain.pop_back();
    return plain;
}

} // namespace

HostRules::HostRules(const std::string& whitelist, const std::string& blacklist) : m_IsWhitelist(!whitelist.empty()) {
    std::istringstream list(m_IsWhitelist ? whitelist : blacklist);
    for (std::string domain; std::getline(list >> std::ws, domain, ',');) {
        domain = Plain(domain.substr(0, domain.find(' ')));
        // Anything else names no host, and must not reach the filter's patterns.
        if (!domain.empty() && domain.find_first_not_of("abcdefghijklmnopqrstuvwxyz0123456789.-_") == std::string::npos)
            m_Domains.push_back(domain);
    }
}

bool HostRules::Allows(const std::string& address) const {
    if (address.starts_with("game://")) return true;
    if (!address.starts_with("http://") && !address.starts_with("https://")) return false;
    const Owned<GUri, g_uri_unref> parsed(
        g_uri_parse(address.c_str(), GUriFlags(G_URI_FLAGS_PARSE_RELAXED | G_URI_FLAGS_ENCODED), nullptr));
    if (!parsed || !g_uri_get_host(parsed.get())) return false;
    const std::string host = "." + Plain(g_uri_get_host(parsed.get()));
    return m_IsWhitelist ==
           std::ranges::any_of(m_Domains, [&](const std::string& domain) { return host.ends_with("." + domain); });
}

std::string HostRules::AsContentFilter() const {
    // Order matters, as a later "ignore-previous-rules" lifts the blocks before it. A whitelist
    // therefore blocks everything first and then frees its domains, while a blacklist adds blocks.
    // The game's own schemes come last so that they pass in both cases.
    std::string rules = Rule(m_IsWhitelist ? ".*" : "^ftp:", false);
    for (const std::string& domain : m_Domains) {
        std::string pattern = R"(^[a-z]+://([^/]*[.@])?)";
        for (const char letter : domain)
            pattern += letter == '.' ? "[.]" : std::string(1, letter);
        rules += "," + Rule(pattern + "[.]?(:[0-9]+)?/", m_IsWhitelist);
    }
    for (const char* own : {"^game:", "^jcallback:", "^data:", "^blob:", "^about:"})
        rules += "," + Rule(own, true);
    return "[" + rules + "]";
}
