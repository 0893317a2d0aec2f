#pragma once
// Where the more-apps button shows, with which pictures and at what pace, and which page it opens. Owned by the
// manager.

#include "config/SwrveDynamicConfiguration.h"
#include "promo/download/CachedDownloadRequest.h"

namespace MoreAppsConfig {

// The button at one place of the game. Times are seconds.
struct LocationEntry {
    static const LocationEntry Empty;
    static LocationEntry FromHashtable(const Engine::Table& table);
    bool operator==(const LocationEntry&) const = default;

    int ShowTime = 0;      // 0: until it is hidden
    int HideTime = 0;      // until it comes back; 0: never
    int TappedTimeout = 0; // from the page's end until it is offered again
    int Delay = 0;         // before it slides in
    int AppCycleTimeInSecs = 2, CycleStartDelayInSecs = 10, ZuvekIconShowTimeInSec = 3;
    bool EnabledForFreeUser = false, EnabledForPaidUser = false;
    std::string Mask, Outline; // keys of pictures
    std::vector<std::string> Apps;
    std::string ButtonOffsetPercentage = "0,0";
    CachedDownloadRequest::eDownloadFormat DownloadFormat = CachedDownloadRequest::eDownloadFormat::ONCE;
};

} // namespace MoreAppsConfig

class MoreAppsConfiguration : public SwrveDynamicConfiguration {
public:
    static constexpr const char *LOCATION_MAIN_MENU = "MainMenu", *LOCATION_INGAME = "InGame";

    std::string Key() const override { return "MoreApps"; }

    bool UseContentAgeGate() const { return m_Values.useContentAgeGate; } // before the page's links
    bool UseButtonAgeGate() const { return m_Values.useButtonAgeGate; }   // before the page
    bool WebViewCaching() const { return m_Values.webViewCaching; }
    bool EnableStorePreview() const { return m_Values.enableStorePreview; }
    int StandardImageResolution() const { return m_Values.standardImageResolution; }
    int FetchFromServerInHours() const { return m_Values.fetchFromServerInHours; }
    const Engine::Table& ContentUrl() const { return m_Values.contentUrl; } // by language
    const Engine::Table& Locations() const { return m_Values.locations; }
    const std::vector<CachedDownloadRequest::UriInfo>& TextureUris() const { return m_TextureUris; }

    // The words "mask" and "outline" in a picture's key choose its file.
    static std::string ExpandToUri(std::string_view key);

    // A rule of the content has taken all places away.
    Engine::Event<> LocationsEmptied;

protected:
    void LoadFromJsonFile(const JSONFile& json) override;
    void ApplyOverrides(JSONFile& json, const Engine::Table& overrides) override;

private:
    struct Values {
        bool useContentAgeGate = true, useButtonAgeGate = false, webViewCaching = true, enableStorePreview = true;
        int standardImageResolution = 128, fetchFromServerInHours = 24;
        Engine::Table contentUrl = {{"EN", ""}};
        Engine::Table locations = {{LOCATION_MAIN_MENU, {}}, {LOCATION_INGAME, {}}};
    };

    static std::vector<CachedDownloadRequest::UriInfo> GetRemoteTextureUris(const Engine::Table& locations);

    Values m_Values;
    std::vector<CachedDownloadRequest::UriInfo> m_TextureUris;
};
