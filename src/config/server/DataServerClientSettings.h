#pragma once
// How this game presents itself to the configuration server, where that is, and the key that its answers are signed
// with.

#include "engine/platform/Digests.h"
#include "shell/modules/ModuleSettings.h"

#include <optional>

class DataServerClientSettings : public ModuleSettings {
public:
    static void Describe(Engine::Class<DataServerClientSettings>& type);

    const std::string& BrandName() const { return m_BrandName; }
    const std::string& AppName() const { return m_AppName; }
    bool HasAppKeys() const { return !m_BrandName.empty() && !m_AppName.empty(); }

    // Empty for none. They are what the client starts with; the server can name others.
    const std::string& ProductionURL() const { return m_ProductionURL; }
    const std::string& DevelopmentURL() const { return m_DevelopmentURL; }
    // Who vouches for the server, as a PEM file. Empty: whoever this machine trusts.
    const std::string& TrustedCertificates() const { return m_TrustedCertificates; }
    // None, with an error in the log, when the setting can't be read.
    std::optional<Engine::Digests::RsaPublicKey> ServerPublicKey() const;

private:
    std::string m_BrandName;
    std::string m_AppName;
    std::string m_ProductionURL;
    std::string m_DevelopmentURL;
    std::string m_TrustedCertificates;
    std::string m_ServerPublicKey; // <RSAKeyValue><Modulus>…</Modulus><Exponent>…</Exponent></RSAKeyValue>
};
