/*
 * Starts with the values of the settings asset and lets the server's JSON replace them.
 */
#include "native/NetworkConfiguration.h"

#include "core/extensions/ArrayListExtensions.h"
#include "engine/data/Describe.h"

void LocalNetworkSettings::Describe(Engine::Class<LocalNetworkSettings>& type) {
    type.Base<Engine::Asset>().Field("publicKey", &LocalNetworkSettings::m_PublicKey);
    type.Field("hostUrls", &LocalNetworkSettings::m_HostUrls);
}

void NetworkConfiguration::OnEnabled() {
    const auto settings = Engine::Asset::LoadOrMake<LocalNetworkSettings>("Initialization/Settings/LocalNetwork");
    m_PublicKey = m_ShippedKey = settings->m_PublicKey;
    m_HostUrls = settings->m_HostUrls;
    // Comes last, so that the base class finds the shipped values in place.
    SwrveDynamicConfiguration::OnEnabled();
}

void NetworkConfiguration::LoadFromJsonFile(const JSONFile& json) {
    // An empty JSON changes nothing, not even m_Enabled.
    if (json.Values().IsEmpty()) return;
    m_Enabled = json.GetBoolValue("Enabled", true);
    // Falls back to the shipped key, not to the present one: a JSON without a key undoes the key
    // of an earlier JSON.
    m_PublicKey = json.GetStringValue("PublicKey", m_ShippedKey);
    const JsonValue* hosts = json.Values().Find("HostUrls");
    // If the list is missing or of another type, the present hosts stay.
    if (const auto* list = hosts ? hosts->Get<Engine::List>() : nullptr)
        m_HostUrls = ArrayListExtensions::ToList<std::string>(*list);
}
