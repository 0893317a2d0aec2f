/*
 * Keeps the result of the last load and hands it out through getters that compute nothing, apart
 * from the sorted list of keys. References from the getters point into this object, so what they
 * show changes with the next load. The base class delivers the parsed file to LoadFromJsonFile,
 * the one place that replaces the data.
 */
#pragma once
// The tray's settings, the places where it may appear, and the games that it shows. Owned by the drawer.

#include "config/SwrveDynamicConfiguration.h"
#include "promo/crosspromo/CrossPromoAppData.h"
#include "promo/crosspromo/CrossPromoLocation.h"

class CrossPromoConfiguration : public SwrveDynamicConfiguration {
public:
    static constexpr const char* CONFIG_FILENAME = "CrossPromo";
    enum class eAdTextPosition { LEFT = 0, RIGHT = 1 };
    using Apps = Engine::OrderedMap<CrossPromoAppData>;
    using LocationTable = Engine::OrderedMap<std::shared_ptr<CrossPromoLocation>>;

    std::string Key() const override { return CONFIG_FILENAME; }

    bool Enabled() const { return m_Values.enabled; }
    bool SkipLandingPage() const { return m_Values.skipLandingPage; }
    const std::string& CrossPromoSceneMusic() const { return m_Values.music; }
    float CrossPromoSceneFadeInTime() const { return m_Values.fadeInTime; }

    bool ShowAgeGate() const { return m_Values.showAgeGate; }
    bool ShowAgeGateImage() const { return m_Values.showAgeGateImage; }
    float AgeGateMessageDisplayDelay() const { return m_Values.ageGateMessageDisplayDelay; }
    // Both tokens go to each item together with the game's store key.
    const std::string& AppCampaignToken() const { return m_Values.appCampaignToken; }
    const std::string& ProviderToken() const { return m_Values.providerToken; }

    float AutoOpenTime() const { return m_Values.autoOpenTime; } // 0: never by itself
    float TrayPopUpTime() const { return m_Values.trayPopUpTime; }
    float TrayScaler() const { return m_Values.trayScaler; } // on a screen of the target's shape
    float TrayTargetAspectRatio() const { return m_Values.trayTargetAspectRatio; }
    const std::string& AdTextLocalizationKey() const { return m_Values.adTextLocalizationKey; }
    const std::string& AdText() const { return m_Values.adText; }
    eAdTextPosition AdTextPosition() const { return m_Values.adTextPosition; }
    // If set, a single game without an icon is hidden too, not just the tray as a whole.
    bool HideTrayIfNoContent() const { return m_Values.hideTrayIfNoContent; }
    // If set, a game's button stays inactive until its icon is there.
    bool DisableAppButtonUntilLoaded() const { return m_Values.disableAppButtonUntilLoaded; }

    int StandardImageResolution() const { return m_Values.standardImageResolution; }
    int FetchFromServerInterval() const { return m_Values.fetchFromServerInterval; } // hours

    // Null for an unknown key, by which the controller finds the entries whose game has gone.
    const CrossPromoAppData* operator[](std::string_view key) const { return m_AppDetails.Find(key); }
    // In the order of the map; GetAppKeysByPriority gives the order for display.
    const Apps& AppDetails() const { return m_AppDetails; }
    std::vector<std::string> GetAppKeysByPriority() const;
    // The records are shared, so the location in use outlives a load that replaces the table.
    const LocationTable& Locations() const { return m_Locations; }
    // Worked out once per load, without the games that are LOCAL.
    const std::vector<CachedDownloadRequest::UriInfo>& TextureUris() const { return m_TextureUris; }

    // The words "mask" and "highlight" in a picture's path choose its file.
    static std::string ExpandToUri(std::string_view key);

protected:
    void LoadFromJsonFile(const JSONFile& jsonFile) override;

private:
    // Each initial value is the fallback for a member that the file lacks: without "AutoOpenTime"
    // the tray opens by itself after 15, and without "FetchFromServerInterval" pictures are
    // fetched every 24 hours.
    struct Values {
        bool enabled = true, skipLandingPage = false;
        std::string music;
        float fadeInTime = 1.0f;
        bool showAgeGate = true, showAgeGateImage = true;
        float ageGateMessageDisplayDelay = 1.0f;
        std::string appCampaignToken, providerToken;
        float autoOpenTime = 15.0f, trayPopUpTime = 0.3f, trayScaler = 1.0f, trayTargetAspectRatio = 1.333333f;
        std::string adTextLocalizationKey = "AD_WORD", adText = "AD";
        eAdTextPosition adTextPosition = eAdTextPosition::LEFT;
        bool hideTrayIfNoContent = false, disableAppButtonUntilLoaded = false;
        int standardImageResolution = 128, fetchFromServerInterval = 24;
    };

    // Static, so that it can't mix in values of an earlier load.
    static Values ReadValues(const Engine::Table& json);
    // The run's counters go over from the old ones.
    static LocationTable GetLocationEntries(const LocationTable& locations, const Engine::Table& hashtable);
    // Games missing from the details are removed, known ones updated and the others added.
    void UpdateApps(const Engine::Table& details);
    std::vector<CachedDownloadRequest::UriInfo> GetRemoteTextureUris() const;

    Values m_Values;
    Apps m_AppDetails;
    LocationTable m_Locations;
    // Derived from m_AppDetails, so it has to be rebuilt whenever the games change.
    std::vector<CachedDownloadRequest::UriInfo> m_TextureUris;
};

// The numbers repeat those of the enum, and both lists have to change together.
inline Engine::EnumMembers MembersOf(CrossPromoConfiguration::eAdTextPosition) {
    return {{"LEFT", 0}, {"RIGHT", 1}};
}
