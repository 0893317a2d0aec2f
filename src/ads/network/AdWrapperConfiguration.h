#pragma once
// The settings of one ad network; its own subclass names the key. Owned by the network's wrapper, and filled only by a
// fresh answer of the server.

#include "ads/network/AdConfig.h"
#include "config/SwrveDynamicConfiguration.h"

class AdWrapperConfiguration : public SwrveDynamicConfiguration {
public:
    bool IsCacheEnabled() const override { return false; }

    bool Enabled = false;
    std::string SDKPrimaryID, SDKSecondaryID; // never for a log
    bool TestModeEnabled = false;
    bool PreloadRequired = true; // else a show fetches its ad first
    bool PreloadOnInitialize = false;
    bool ShowAdsBeforeFreeLoop = false; // before the first recipe was finished
    bool InterstitialsFirstRun = false;
    // In seconds: between two ads; for each answer of the network; for a handler that keeps others waiting.
    int InterstitialsTimeInterval = 0, AdHandlerWaitTime = 10, AdHandlerCleanupTimer = 30;

    // The lists stay as they are when an answer says nothing of them.
    AdEntries Locations = AdEntries(1);
    std::vector<std::string> IgnoreTimeLocations;

    // Carried for networks that want them.
    bool UseAdvertisementButton = false;
    std::vector<std::string> AlwaysShowLocations, IgnoreFrequencies, Parameters;

protected:
    void LoadFromJsonFile(const JSONFile& json) override;

private:
    void ReadLocations(const Engine::Value& locations);
};
