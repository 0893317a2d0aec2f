#include "native/NetworkConfiguration.h"

#include "core/extensions/ArrayListExtensions.h"

void NetworkConfiguration::LoadFromJsonFile(const JSONFile& json) {
    if (json.Values().IsEmpty()) return;
    m_Enabled = json.GetBoolValue("Enabled", true);
    m_PublicKey = json.GetStringValue("PublicKey", "");
    const JsonValue* hosts = json.Values().Find("HostUrls");
    if (const auto* list = hosts ? hosts->Get<Engine::List>() : nullptr)
        m_HostUrls = ArrayListExtensions::ToList<std::string>(*list);
}
