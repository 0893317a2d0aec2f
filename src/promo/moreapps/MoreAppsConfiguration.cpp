/*
 * Reads the button's settings from JSON and works out which pictures they call for.
 * LoadFromJsonFile fills a fresh set of values and puts it in place at the end, together with the
 * addresses drawn from the same places. The places themselves stay a plain table, from which
 * LocationEntry::FromHashtable makes an entry when one is needed.
 */
#include "promo/moreapps/MoreAppsConfiguration.h"

#include "core/extensions/ArrayListExtensions.h"
#include "promo/PromotionSettings.h"
#include "promo/TableReader.h"

using namespace Engine;
using MoreAppsConfig::LocationEntry;

const LocationEntry LocationEntry::Empty;

LocationEntry LocationEntry::FromHashtable(const Table& table) {
    LocationEntry entry;
    const TableReader read{table};
    read("ShowTime", entry.ShowTime);
    read("HideTime", entry.HideTime);
    read("TappedTimeout", entry.TappedTimeout);
    read("Delay", entry.Delay);
    read("AppCycleTimeInSecs", entry.AppCycleTimeInSecs);
    read("CycleStartDelayInSecs", entry.CycleStartDelayInSecs);
    read("ZuvekIconShowTimeInSec", entry.ZuvekIconShowTimeInSec);
    read("EnabledForFreeUser", entry.EnabledForFreeUser);
    read("EnabledForPaidUser", entry.EnabledForPaidUser);
    read("Mask", entry.Mask);
    read("Outline", entry.Outline);
    read("ButtonOffsetPercentage", entry.ButtonOffsetPercentage);
    read("DownloadFormat", entry.DownloadFormat);
    entry.Apps = ArrayListExtensions::ToList<std::string>(HashtableExtensions::GetValue(table, "Apps", List()));
    return entry;
}

void MoreAppsConfiguration::LoadFromJsonFile(const JSONFile& json) {
    // An empty file leaves the earlier values and addresses as they were.
    if (json.Values().IsEmpty()) return;
    Values values;
    const TableReader read{json.Values()};
    read("UseContentAgeGate", values.useContentAgeGate);
    read("UseButtonAgeGate", values.useButtonAgeGate);
    read("WebViewCaching", values.webViewCaching);
    read("EnableStorePreview", values.enableStorePreview);
    read("StandardImageResolution", values.standardImageResolution);
    read("FetchFromServerInHours", values.fetchFromServerInHours);
    read("ContentUrl", values.contentUrl);
    read("Locations", values.locations);
    // An interval of 0 or less becomes one hour.
    values.fetchFromServerInHours = std::max(values.fetchFromServerInHours, 1);
    // Must come before the move below, which empties values.
    m_TextureUris = GetRemoteTextureUris(values.locations);
    m_Values = std::move(values);
}

void MoreAppsConfiguration::ApplyOverrides(JSONFile& json, const Table& overrides) {
    SwrveDynamicConfiguration::ApplyOverrides(json, overrides);
    if (Locations().IsEmpty()) LocationsEmptied.Raise();
}

std::vector<CachedDownloadRequest::UriInfo> MoreAppsConfiguration::GetRemoteTextureUris(const Table& locations) {
    std::vector<CachedDownloadRequest::UriInfo> uris;
    for (const auto& [name, value] : locations) {
        // A place whose value is no table is passed over and adds no pictures.
        if (!value.Is<Table>()) continue;
        const LocationEntry entry = LocationEntry::FromHashtable(*value.Get<Table>());
        std::vector<std::string> keys = entry.Apps;
        keys.insert(keys.end(), {entry.Mask, entry.Outline});
        // Empty keys are skipped, but repeats stay: two places with the same mask list its address
        // twice.
        for (const std::string& key : keys)
            if (!key.empty()) uris.push_back({ExpandToUri(key), entry.DownloadFormat});
    }
    return uris;
}

std::string MoreAppsConfiguration::ExpandToUri(std::string_view key) {
    const auto has = [key](const char* word) { return Text::Lower(key).find(word) != std::string::npos; };
    // The first match wins, in any letter case: "Outline_Mask" gives mask.png, and a key with
    // neither word gives button.png.
    const char* file = has("mask") ? "mask.png" : has("outline") ? "outline.png" : "button.png";
    return PromotionSettings::Get().GetPictureAddress("ZuvekMoreApps", key, file);
}
