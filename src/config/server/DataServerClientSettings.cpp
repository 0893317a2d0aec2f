/*
 * Names the settings' fields for loading and turns the key text into a usable RSA key, which is
 * parsed anew on each call.
 */
#include "config/server/DataServerClientSettings.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/platform/Xml.h"

void DataServerClientSettings::Describe(Engine::Class<DataServerClientSettings>& type) {
    type.Base<ModuleSettings>()
        .Field("brandName", &DataServerClientSettings::m_BrandName)
        .Field("appName", &DataServerClientSettings::m_AppName)
        .Field("productionURL", &DataServerClientSettings::m_ProductionURL)
        .Field("developmentURL", &DataServerClientSettings::m_DevelopmentURL)
        .Field("trustedCertificates", &DataServerClientSettings::m_TrustedCertificates)
        .Field("serverPublicKey", &DataServerClientSettings::m_ServerPublicKey);
}

std::optional<Engine::Digests::RsaPublicKey> DataServerClientSettings::ServerPublicKey() const {
    // An empty setting gives none without an error being logged here, unlike a key with a part
    // missing.
    if (m_ServerPublicKey.empty()) return std::nullopt;
    const auto document = Engine::XmlDocument::Parse(m_ServerPublicKey, "The configuration server's public key");
    if (!document) return std::nullopt;
    const auto modulus = Engine::Digests::FromBase64(document->Root().Child("Modulus").Text());
    const auto exponent = Engine::Digests::FromBase64(document->Root().Child("Exponent").Text());
    // Decoding can succeed and still yield no bytes, so both parts are tested for presence and for
    // content. A good modulus with an empty exponent is thus refused as a whole, and callers never
    // get half a key.
    if (modulus && exponent && !modulus->empty() && !exponent->empty())
        return Engine::Digests::RsaPublicKey{*modulus, *exponent};
    Engine::Log::Error("The configuration server's public key lacks its modulus or its exponent.");
    return std::nullopt;
}
