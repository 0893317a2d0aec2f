/*
 * Keeps addresses by key and picks one on request, with the default as fallback.
 */
#include "config/UrlMap.h"

#include "core/singletons/CoreServices.h"
#include "localization/locales/ILocalizationService.h"

void UrlMap::Load(const Engine::Table& table) {
    m_UrlMap.Clear();
    for (const auto& [key, value] : table) {
        const auto* url = value.Get<std::string>();
        if (!key.empty() && url && !url->empty()) m_UrlMap.Set(key, *url);
    }
}

std::string UrlMap::Url() const {
    const std::string* url = m_UrlMap.Find(GetKey());
    // With "en" and "DEFAULT" loaded, the key "en" gives its own address and "fr" the default one.
    if (!url) url = m_UrlMap.Find(DEFAULT_KEY);
    return url ? *url : "";
}

std::string LocalizedUrl::GetKey() const {
    const auto* localization = CoreServices::Get<ILocalizationService>();
    const Locale* locale = localization ? localization->GetLocale() : nullptr;
    return locale ? locale->ID() : "";
}
