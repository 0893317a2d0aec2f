#pragma once
// Where a page may go, and from where it may load. A domain counts with all below it; the game's own pages always pass.

#include <string>
#include <vector>

class HostRules {
public:
    // Domains with "," between them. A whitelist, if there is one, decides alone.
    HostRules(const std::string& whitelist, const std::string& blacklist);

    bool Allows(const std::string& address) const;
    // The same as the browser's content filter, which also stops pictures, scripts and frames.
    std::string AsContentFilter() const;

private:
    bool m_IsWhitelist;
    std::vector<std::string> m_Domains;
};
