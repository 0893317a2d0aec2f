/*
 * Turns the parsed file into settings, locations, games and the list of pictures to download.
 * LoadFromJsonFile runs the steps in a fixed order, because the download list depends on the games
 * as just updated. Settings and locations are built afresh at each load, while known games are
 * updated where they are.
 */
#include "promo/crosspromo/CrossPromoConfiguration.h"

#include "promo/PromotionSettings.h"
#include "promo/TableReader.h"

using namespace Engine;

void CrossPromoConfiguration::LoadFromJsonFile(const JSONFile& jsonFile) {
    const Table& json = jsonFile.Values();
    // An empty table keeps what an earlier load has set, instead of falling back to the defaults.
    if (json.IsEmpty()) return;
    m_Values = ReadValues(json);
    m_Locations = GetLocationEntries(m_Locations, HashtableExtensions::GetValue(json, "Locations", Table()));
    UpdateApps(HashtableExtensions::GetValue(json, "AppDetails", Table()));
    m_TextureUris = GetRemoteTextureUris();
}

CrossPromoConfiguration::Values CrossPromoConfiguration::ReadValues(const Table& json) {
    Values values;
    // Values start from their defaults, so a member that has gone from the file returns to its
    // default and doesn't keep the value of the last load.
    const TableReader read{json};
    read("Enabled", values.enabled);
    read("SkipLandingPage", values.skipLandingPage);
    read("CrossPromoSceneMusic", values.music);
    read("CrossPromoSceneFadeInTime", values.fadeInTime);
    read("ShowAgeGate", values.showAgeGate);
    read("ShowAgeGateImage", values.showAgeGateImage);
    read("AgeGateMessageDisplayDelay", values.ageGateMessageDisplayDelay);
    read("AppCampaignToken", values.appCampaignToken);
    read("ProviderToken", values.providerToken);
    read("AutoOpenTime", values.autoOpenTime);
    read("TrayPopUpTime", values.trayPopUpTime);
    read("TrayScaler", values.trayScaler);
    read("TrayTargetAspectRatio", values.trayTargetAspectRatio);
    read("AdTextLocalizationKey", values.adTextLocalizationKey);
    read("AdText", values.adText);
    read("AdTextPosition", values.adTextPosition);
    read("HideTrayIfNoContent", values.hideTrayIfNoContent);
    read("DisableAppButtonUntilLoaded", values.disableAppButtonUntilLoaded);
    read("StandardImageResolution", values.standardImageResolution);
    read("FetchFromServerInterval", values.fetchFromServerInterval);
    // The interval is at least one hour: 0 or -5 becomes 1.
    values.fetchFromServerInterval = std::max(values.fetchFromServerInterval, 1);
    return values;
}

CrossPromoConfiguration::LocationTable CrossPromoConfiguration::GetLocationEntries(const LocationTable& locations,
                                                                                   const Table& hashtable) {
    // Places that the file no longer names drop out with the old table. A holder of an old record
    // keeps that one, as the new records are separate objects.
    LocationTable entries;
    for (const auto& [key, value] : hashtable) {
        if (!value.Is<Table>()) continue;
        const auto& entry = entries.Set(key, std::make_shared<CrossPromoLocation>(value.Get<Table>()));
        if (const auto* old = locations.Find(key)) {
            entry->CurrentCountTrayStartedOpen = (*old)->CurrentCountTrayStartedOpen;
            entry->CurrentCountTrayWasAvailable = (*old)->CurrentCountTrayWasAvailable;
        }
    }
    return entries;
}

void CrossPromoConfiguration::UpdateApps(const Table& details) {
    // The keys are a copy, so removing games doesn't disturb the loop.
    for (const std::string& key : GetAppKeysByPriority())
        if (!details.Has(key)) m_AppDetails.Remove(key);
    for (const auto& [key, value] : details) {
        if (CrossPromoAppData* app = m_AppDetails.Find(key))
            app->Update(value.Get<Table>());
        else
            m_AppDetails.Set(key, CrossPromoAppData(value.Get<Table>()));
    }
}

std::vector<std::string> CrossPromoConfiguration::GetAppKeysByPriority() const {
    std::vector<std::string> keys;
    for (const auto& [key, app] : m_AppDetails)
        keys.push_back(key);
    // Games of equal priority keep the order of the map: A, B and C with priorities 2, 1 and 1
    // come out as B, C, A.
    std::ranges::stable_sort(keys, {}, [this](const std::string& key) { return m_AppDetails.Find(key)->Priority(); });
    return keys;
}

std::vector<CachedDownloadRequest::UriInfo> CrossPromoConfiguration::GetRemoteTextureUris() const {
    using enum CrossPromoAppData::eAssetLocation;
    std::vector<CachedDownloadRequest::UriInfo> uris;
    for (const std::string& key : GetAppKeysByPriority()) {
        const CrossPromoAppData& app = *m_AppDetails.Find(key);
        // LOCAL needs no server. REMOTE_LOCAL asks for all three pictures, LOCAL_REMOTE only for
        // those that the content lacks, and REMOTE again for all, since GetLocalTexture gives it
        // none.
        if (app.AssetLocation() == LOCAL) continue;
        for (const auto image : CrossPromoAppData::AllImages)
            if (app.AssetLocation() == REMOTE_LOCAL || !app.GetLocalTexture(image))
                uris.push_back({ExpandToUri(app.GetImagePath(image)), app.AssetDownloadFormat()});
    }
    return uris;
}

std::string CrossPromoConfiguration::ExpandToUri(std::string_view key) {
    const auto has = [key](const char* word) { return Text::Lower(key).find(word) != std::string::npos; };
    // The mask is tested first, so a path with both words takes "mask.png". Case doesn't matter:
    // "Foo/Highlight" gives "highlight.png", and a path with neither word gives "icon.png".
    const char* file = has("mask") ? "mask.png" : has("highlight") ? "highlight.png" : "icon.png";
    return PromotionSettings::Get().GetPictureAddress("ZuvekCrossPromoDrawer", key, file);
}
