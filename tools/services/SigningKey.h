#pragma once
// The key pair that the service signs its answers with, and shows itself by over TLS. Made on the first start and kept
// in the service's folder, so that the game's cached answers stay good.

#include <memory>
#include <openssl/types.h>
#include <string>
#include <string_view>

class SigningKey {
public:
    explicit SigningKey(const std::string& folder);
    ~SigningKey();

    // RSASSA-PKCS1-v1_5 with SHA-256.
    std::string Sign(std::string_view bytes) const;
    // As the game's settings hold it.
    std::string PublicKeyAsXml() const;
    // PEM files for TLS.
    const std::string& KeyFile() const { return m_KeyFile; }
    const std::string& CertificateFile() const { return m_CertificateFile; }

private:
    void Generate();
    void WriteCertificate() const;

    std::string m_KeyFile;
    std::string m_CertificateFile;
    EVP_PKEY* m_Key = nullptr;
};
