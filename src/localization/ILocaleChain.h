#pragma once
// The tags by which folders of localized content are named: "fr-CA", then "fr", then "en".
// Served to the whole game by the localization service, once it is there.

#include <string>
#include <vector>

class ILocaleChain {
public:
    virtual ~ILocaleChain() = default;
    // Empty while no locale is chosen.
    virtual std::string GetCurrentID() const = 0;
    // The current one first, then what it falls back to.
    virtual std::vector<std::string> GetFallbackIDs() const = 0;
};
