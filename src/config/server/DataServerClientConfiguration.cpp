/*
 * Holds two server addresses that start as those in the client's settings and are replaced when an
 * answer with content is loaded.
 */
#include "config/server/DataServerClientConfiguration.h"

#include "config/server/DataServerClient.h"
#include "config/server/DataServerClientSettings.h"
#include "core/extensions/HashtableExtensions.h"
#include "engine/data/Describe.h"

void DataServerClientConfiguration::Describe(Engine::Class<DataServerClientConfiguration>& type) {
    type.Base<SwrveDynamicConfiguration>();
}

void DataServerClientConfiguration::OnCreated() {
    m_ProductionURL = DataServerClient::Settings().ProductionURL();
    m_DevelopmentURL = DataServerClient::Settings().DevelopmentURL();
}

void DataServerClientConfiguration::LoadFromJsonFile(const JSONFile& json) {
    // An empty answer changes nothing, so the addresses in use stay.
    if (json.Values().IsEmpty()) return;
    const DataServerClientSettings& settings = DataServerClient::Settings();
    // A name that the answer lacks falls back to the setting, not to the address an earlier answer
    // gave.
    m_ProductionURL =
        HashtableExtensions::GetValue<std::string>(json.Values(), "ProductionURL", settings.ProductionURL());
    m_DevelopmentURL =
        HashtableExtensions::GetValue<std::string>(json.Values(), "DevelopmentURL", settings.DevelopmentURL());
}
