/*
 * Reads from the content when to ask for a rating and which store page to use, with built-in pages
 * as the fallback.
 */
#include "toolkit/prompts/RateThisAppConfiguration.h"

#include "core/extensions/HashtableExtensions.h"
#include "native/stores/StoreHosts.h"

using Read = HashtableExtensions;

Engine::Table RateThisAppConfiguration::GetDefaultUrls() {
    using Platforms = PlatformSpecificUrl::Platforms;
    const auto hosts = StoreHosts::Load();
    return {{Platforms::AMAZON, hosts->Amazon() + "/gp/mas/dl/android"},
            {Platforms::GOOGLEPLAY, hosts->GooglePlay() + "/store/apps/details"},
            {Platforms::IOS, hosts->Apple() + "/app/id"}};
}

void RateThisAppConfiguration::OnCreated() {
    m_PlatformUrl.Load(GetDefaultUrls());
}

void RateThisAppConfiguration::LoadFromJsonFile(const JSONFile& json) {
    const Engine::Table& values = json.Values();
    m_PlatformUrl.Load(Read::GetValue(values, "Url", GetDefaultUrls()));
    // A key missing from the file takes the fallback given here. With no file at all the fields
    // keep false and 0, and TriggerPopup then asks at no time.
    m_UseAgeGate = Read::GetValue(values, "UseAgeGate", false);
    m_ShowToPaid = Read::GetValue(values, "ShowToPaid", true);
    m_MinLoopsSession = Read::GetValue(values, "MinLoopsSession", 2);
    m_MinLoopsLifetime = Read::GetValue(values, "MinLoopsLifetime", 6);
    m_MaxPerSession = Read::GetValue(values, "MaxPerSession", 1);
}

std::string RateThisAppConfiguration::Url() const {
    std::string url = m_PlatformUrl.Url();
    // "host/details?id={0}" becomes "host/details". A mark that is not found gives npos, for which
    // substr returns the whole text; a mark at place 0 is passed over, so the address is not
    // emptied.
    for (const char mark : {'?', '{'})
        if (const size_t place = url.find(mark); place > 0) url = url.substr(0, place);
    return url;
}
