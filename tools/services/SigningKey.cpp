/*
 * Loads the RSA key from the folder, or makes one and writes it there with a certificate signed by
 * itself. The same key then signs the configurations, proves the server over TLS and is shown as
 * XML to the game's settings. Most of the code turns OpenSSL's objects into strings, through BIOs
 * in memory that are freed with their scope.
 */
#include "tools/services/SigningKey.h"

#include "engine/platform/Digests.h"
#include "engine/platform/Files.h"

#include <openssl/bn.h>
#include <openssl/core_names.h>
#include <openssl/evp.h>
#include <openssl/pem.h>
#include <openssl/rsa.h>
#include <openssl/x509v3.h>
#include <stdexcept>

namespace Digests = Engine::Digests;
namespace Files = Engine::Files;

namespace {

using Memory = std::unique_ptr<BIO, decltype(&BIO_free)>;

// The BIO keeps the memory that text points to, so the bytes are copied out while it lives.
std::string Written(BIO* memory) {
    char* text = nullptr;
    const long size = BIO_get_mem_data(memory, &text);
    return std::string(text, size_t(size));
}

// Big-endian with no leading zeros: the exponent 65537 becomes the three bytes 1, 0, 1. OpenSSL
// allocates the number because it is passed in as null, and it is freed here.
std::string BytesOf(const EVP_PKEY* key, const char* parameter) {
    BIGNUM* number = nullptr;
    EVP_PKEY_get_bn_param(key, parameter, &number);
    std::string bytes(size_t(BN_num_bytes(number)), '\0');
    BN_bn2bin(number, reinterpret_cast<unsigned char*>(bytes.data()));
    BN_free(number);
    return bytes;
}

} // namespace

SigningKey::SigningKey(const std::string& folder)
    : m_KeyFile(folder + "/key.pem"), m_CertificateFile(folder + "/certificate.pem") {
    if (const auto text = Files::Read(m_KeyFile)) {
        const Memory memory(BIO_new_mem_buf(text->data(), int(text->size())), BIO_free);
        m_Key = PEM_read_bio_PrivateKey(memory.get(), nullptr, nullptr, nullptr);
    }
    // Also when the file is there but holds no readable key; both files are then written anew. A
    // key that loads leaves the certificate as it is, so the two files belong together.
    if (!m_Key) Generate();
}

// ConfigurationService holds this object by reference and must not be used after it.
SigningKey::~SigningKey() {
    EVP_PKEY_free(m_Key);
}

void SigningKey::Generate() {
    m_Key = EVP_RSA_gen(2048);
    if (!m_Key) throw std::runtime_error("No key can be made on this machine.");
    const Memory memory(BIO_new(BIO_s_mem()), BIO_free);
    // No cipher is given, so the constructor can read the file back without a passphrase.
    PEM_write_bio_PrivateKey(memory.get(), m_Key, nullptr, nullptr, 0, nullptr, nullptr);
    Files::Write(m_KeyFile, Written(memory.get()));
    WriteCertificate();
}

void SigningKey::WriteCertificate() const {
    const std::unique_ptr<X509, decltype(&X509_free)> certificate(X509_new(), X509_free);
    // The field counts from zero: 2 means version 3, the one that has extensions.
    X509_set_version(certificate.get(), 2);
    ASN1_INTEGER_set(X509_get_serialNumber(certificate.get()), 1);
    X509_gmtime_adj(X509_getm_notBefore(certificate.get()), -86400);
    X509_gmtime_adj(X509_getm_notAfter(certificate.get()), 10L * 365 * 86400);
    X509_set_pubkey(certificate.get(), m_Key);
    X509_NAME* name = X509_get_subject_name(certificate.get());
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("localhost"), -1, -1,
                               0);
    X509_set_issuer_name(certificate.get(), name);
    X509_EXTENSION* names = X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, "DNS:localhost,IP:127.0.0.1");
    X509_add_ext(certificate.get(), names, -1);
    X509_EXTENSION_free(names);
    // Has to come last, because the signature covers the fields set above.
    X509_sign(certificate.get(), m_Key, EVP_sha256());
    const Memory memory(BIO_new(BIO_s_mem()), BIO_free);
    PEM_write_bio_X509(memory.get(), certificate.get());
    Files::Write(m_CertificateFile, Written(memory.get()));
}

std::string SigningKey::Sign(std::string_view bytes) const {
    const std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> context(EVP_MD_CTX_new(), EVP_MD_CTX_free);
    const auto* data = reinterpret_cast<const unsigned char*>(bytes.data());
    size_t size = 0;
    if (EVP_DigestSignInit(context.get(), nullptr, EVP_sha256(), nullptr, m_Key) != 1 ||
        EVP_DigestSign(context.get(), nullptr, &size, data, bytes.size()) != 1)
        throw std::runtime_error("The answer can't be signed.");
    // The call with a null buffer gave the largest size that may be needed, 256 bytes for a key of
    // 2048 bits. The second call sets the true one.
    std::string signature(size, '\0');
    EVP_DigestSign(context.get(), reinterpret_cast<unsigned char*>(signature.data()), &size, data, bytes.size());
    signature.resize(size);
    return signature;
}

std::string SigningKey::PublicKeyAsXml() const {
    return "<RSAKeyValue><Modulus>" + Digests::ToBase64(BytesOf(m_Key, OSSL_PKEY_PARAM_RSA_N)) +
           "</Modulus><Exponent>" + Digests::ToBase64(BytesOf(m_Key, OSSL_PKEY_PARAM_RSA_E)) +
           "</Exponent></RSAKeyValue>";
}
