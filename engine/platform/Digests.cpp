/*
 * Makes digests, hex, Base64 and RC2 texts out of plain bytes, reads the last three back, and
 * checks RSA signatures, with OpenSSL doing the cryptography. Nothing is kept between calls but
 * the RC2 cipher, which is fetched at its first use. What OpenSSL allocates for a single call is
 * held by an Owned, so the early returns release it too. Reading malformed text gives none,
 * whereas a digest or an encryption that can't be made throws.
 */
#include "engine/platform/Digests.h"

#include <memory>
#include <openssl/bn.h>
#include <openssl/core_names.h>
#include <openssl/evp.h>
#include <openssl/param_build.h>
#include <openssl/provider.h>
#include <openssl/x509.h>
#include <stdexcept>

namespace Engine::Digests {

namespace {

// The function that frees is part of the type, so the pointer carries no extra data, and
// unique_ptr doesn't call it for null.
template <auto Free>
struct Freeing {
    template <class T>
    void operator()(T* what) const {
        Free(what);
    }
};
template <class T, auto Free>
using Owned = std::unique_ptr<T, Freeing<Free>>;

const unsigned char* Bytes(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}
unsigned char* Bytes(std::string& text) {
    return reinterpret_cast<unsigned char*>(text.data());
}

std::string Digest(const EVP_MD* kind, std::string_view bytes) {
    // The text gets the exact size of this kind beforehand, 32 bytes for SHA-256, which is why the
    // call below needn't report a length.
    std::string digest(size_t(EVP_MD_get_size(kind)), '\0');
    if (EVP_Digest(bytes.data(), bytes.size(), Bytes(digest), nullptr, kind, nullptr) != 1)
        throw std::runtime_error("The digest can't be made on this machine.");
    return digest;
}

// The old ciphers live in a library context of their own, so that nothing else can pick them.
const EVP_CIPHER* Rc2() {
    // Set up once, even if several threads come first together. The context must outlive the
    // cipher, so neither is released. Without the legacy provider the fetch gives null, and that
    // null is kept as well: later calls don't try again.
    static const EVP_CIPHER* cipher = [] {
        OSSL_LIB_CTX* context = OSSL_LIB_CTX_new();
        OSSL_PROVIDER_load(context, "legacy");
        return EVP_CIPHER_fetch(context, "RC2-CBC", nullptr);
    }();
    return cipher;
}

std::optional<std::string> RunRc2(bool isEncrypting, std::string_view key, std::string_view start,
                                  std::string_view bytes) {
    const Owned<EVP_CIPHER_CTX, EVP_CIPHER_CTX_free> context(EVP_CIPHER_CTX_new());
    // OpenSSL takes the starting bytes as a bare pointer and reads one block of 8, so their number
    // has to be checked here.
    if (!Rc2() || start.size() != 8 || key.empty()) return std::nullopt;
    // RC2 has a key length and, apart from it, a number of effective bits. Both follow from the
    // key: 5 bytes give 40 bits, 16 give 128.
    size_t bits = key.size() * 8;
    const OSSL_PARAM parameters[] = {OSSL_PARAM_construct_size_t(OSSL_CIPHER_PARAM_RC2_KEYBITS, &bits),
                                     OSSL_PARAM_construct_end()};
    // The order matters. The first call only chooses the cipher, then length and effective bits
    // are set, and the last call brings the key, which is expanded by those settings. Given
    // earlier, the key would be expanded with the defaults.
    if (EVP_CipherInit_ex2(context.get(), Rc2(), nullptr, nullptr, isEncrypting, nullptr) != 1 ||
        EVP_CIPHER_CTX_set_key_length(context.get(), int(key.size())) != 1 ||
        EVP_CIPHER_CTX_set_params(context.get(), parameters) != 1 ||
        EVP_CipherInit_ex2(context.get(), nullptr, Bytes(key), Bytes(start), isEncrypting, nullptr) != 1)
        return std::nullopt;
    // Padding adds 1 to 8 bytes when encrypting, so one more block is room enough: 16 bytes become
    // 24. Decrypting needs less, and the resize below cuts the text to what was written.
    std::string result(bytes.size() + 8, '\0');
    int size = 0, last = 0;
    if (EVP_CipherUpdate(context.get(), Bytes(result), &size, Bytes(bytes), int(bytes.size())) != 1 ||
        EVP_CipherFinal_ex(context.get(), Bytes(result) + size, &last) != 1)
        return std::nullopt;
    result.resize(size_t(size + last));
    return result;
}

} // namespace

std::string Md5(std::string_view bytes) {
    return Digest(EVP_md5(), bytes);
}
std::string Sha1(std::string_view bytes) {
    return Digest(EVP_sha1(), bytes);
}
std::string Sha256(std::string_view bytes) {
    return Digest(EVP_sha256(), bytes);
}
std::string Sha512(std::string_view bytes) {
    return Digest(EVP_sha512(), bytes);
}

std::string ToHex(std::string_view bytes) {
    constexpr char digits[] = "0123456789abcdef";
    std::string text;
    text.reserve(bytes.size() * 2);
    // A char may be negative, and shifting it keeps the sign; the mask leaves just the four bits
    // that index the digits.
    for (const char byte : bytes)
        text += {digits[(byte >> 4) & 15], digits[byte & 15]};
    return text;
}

std::optional<std::string> FromHex(std::string_view text) {
    if (text.size() % 2 != 0) return std::nullopt;
    std::string bytes;
    for (size_t i = 0; i < text.size(); i += 2) {
        // Gives -1 for what is no hex digit and takes both cases: "4a" and "4A" are 4 << 4 | 10,
        // which is 74.
        const int high = OPENSSL_hexchar2int(Bytes(text)[i]);
        const int low = OPENSSL_hexchar2int(Bytes(text)[i + 1]);
        if (high < 0 || low < 0) return std::nullopt;
        bytes += char(high << 4 | low);
    }
    return bytes;
}

std::string ToBase64(std::string_view bytes) {
    // Every 3 bytes begun take 4 characters: 4 bytes need (4 + 2) / 3 * 4 = 8, and one more for
    // that zero, which the resize removes.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0'); // it ends the text with a zero
    text.resize(size_t(EVP_EncodeBlock(Bytes(text), Bytes(bytes), int(bytes.size()))));
    return text;
}

std::optional<std::string> FromBase64(std::string_view text) {
    std::string packed;
    for (const char c : text)
        if (c != ' ' && c != '\t' && c != '\r' && c != '\n') packed += c;
    size_t filling = 0;
    // Counts the "=" at the end. Afterwards one found before them, or more than two of them, makes
    // the text invalid.
    while (filling < packed.size() && packed[packed.size() - 1 - filling] == '=')
        ++filling;
    if (packed.size() % 4 != 0 || filling > 2 || packed.find('=') < packed.size() - filling) return std::nullopt;
    if (packed.find('-') != std::string::npos) return std::nullopt; // OpenSSL would take it for an end
    std::string bytes(packed.size() / 4 * 3, '\0');
    if (!packed.empty() && EVP_DecodeBlock(Bytes(bytes), Bytes(packed), int(packed.size())) < 0) return std::nullopt;
    // The decoder gives 3 bytes for every 4 characters and counts "=" as zero bits. "QQ==" decodes
    // to "A" and two zero bytes, and the filling of 2 cuts it back to one.
    bytes.resize(bytes.size() - filling);
    return bytes;
}

bool IsSignedWith(const RsaPublicKey& key, std::string_view bytes, std::string_view signature) {
    // The builder keeps just pointers to these numbers until the parameters are made from it, so
    // both must live at least that long.
    const Owned<BIGNUM, BN_free> modulus(BN_bin2bn(Bytes(key.modulus), int(key.modulus.size()), nullptr));
    const Owned<BIGNUM, BN_free> exponent(BN_bin2bn(Bytes(key.exponent), int(key.exponent.size()), nullptr));
    const Owned<OSSL_PARAM_BLD, OSSL_PARAM_BLD_free> builder(OSSL_PARAM_BLD_new());
    if (OSSL_PARAM_BLD_push_BN(builder.get(), OSSL_PKEY_PARAM_RSA_N, modulus.get()) != 1 ||
        OSSL_PARAM_BLD_push_BN(builder.get(), OSSL_PKEY_PARAM_RSA_E, exponent.get()) != 1)
        return false;
    const Owned<OSSL_PARAM, OSSL_PARAM_free> parameters(OSSL_PARAM_BLD_to_param(builder.get()));
    const Owned<EVP_PKEY_CTX, EVP_PKEY_CTX_free> maker(EVP_PKEY_CTX_new_from_name(nullptr, "RSA", nullptr));
    EVP_PKEY* made = nullptr;
    if (EVP_PKEY_fromdata_init(maker.get()) != 1 ||
        EVP_PKEY_fromdata(maker.get(), &made, EVP_PKEY_PUBLIC_KEY, parameters.get()) != 1)
        return false;
    const Owned<EVP_PKEY, EVP_PKEY_free> publicKey(made);
    // PKCS#1 v1.5 is what a digest verification of an RSA key uses unless told otherwise.
    const Owned<EVP_MD_CTX, EVP_MD_CTX_free> context(EVP_MD_CTX_new());
    // 1 alone means that the signature fits. A wrong one gives 0 and an error may give a negative
    // number, so testing for anything but zero would accept errors.
    return EVP_DigestVerifyInit(context.get(), nullptr, EVP_sha256(), nullptr, publicKey.get()) == 1 &&
           EVP_DigestVerify(context.get(), Bytes(signature), signature.size(), Bytes(bytes), bytes.size()) == 1;
}

std::string ReadPublicKey(std::string_view certificate) {
    // d2i_X509 moves the pointer it is given past what it has read, so it gets one of our own.
    const unsigned char* bytes = Bytes(certificate);
    const Owned<X509, X509_free> read(d2i_X509(nullptr, &bytes, long(certificate.size())));
    const ASN1_BIT_STRING* key = read ? X509_get0_pubkey_bitstr(read.get()) : nullptr;
    if (!key) return {};
    // The key's bytes belong to the certificate object, which is freed on return; the text copies
    // them first.
    return {reinterpret_cast<const char*>(ASN1_STRING_get0_data(key)), size_t(ASN1_STRING_length(key))};
}

std::string EncryptRc2(std::string_view key, std::string_view start, std::string_view bytes) {
    auto result = RunRc2(true, key, start, bytes);
    if (!result) throw std::runtime_error("RC2 needs a key, 8 starting bytes and OpenSSL's legacy provider.");
    return *result;
}
std::optional<std::string> DecryptRc2(std::string_view key, std::string_view start, std::string_view bytes) {
    // None also when the padding of the last block is wrong, as it usually is after a wrong key or
    // damaged data. It may fit by chance, so a result doesn't prove the key.
    return RunRc2(false, key, start, bytes);
}

} // namespace Engine::Digests
