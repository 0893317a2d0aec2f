#pragma once
// Which hosts of the maker's own network tell an internal device, and by which key they are known.

#include "config/SwrveDynamicConfiguration.h"

#include <string>
#include <vector>

// As long as no server says otherwise: "Initialization/Settings/LocalNetwork".
class LocalNetworkSettings : public Engine::Asset {
public:
    static void Describe(Engine::Class<LocalNetworkSettings>& type);

    std::string m_PublicKey;
    std::vector<std::string> m_HostUrls;
};

class NetworkConfiguration : public SwrveDynamicConfiguration {
public:
    std::string Key() const override { return "LocalNetwork"; }
    bool IsCacheEnabled() const override { return false; }

    bool IsEnabled() const { return m_Enabled; }
    // As the certificate of the host holds it, in capital hexadecimal digits. No host passes for an empty one.
    const std::string& PublicKey() const { return m_PublicKey; }
    const std::vector<std::string>& HostUrls() const { return m_HostUrls; }

protected:
    void OnEnabled() override;
    void LoadFromJsonFile(const JSONFile& json) override;

private:
    bool m_Enabled = true;
    std::string m_ShippedKey, m_PublicKey;
    std::vector<std::string> m_HostUrls;
};
