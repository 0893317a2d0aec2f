#pragma once
// Digests, signatures and the ciphers of stored data, all over plain bytes held in texts.

#include <optional>
#include <string>
#include <string_view>

namespace Engine::Digests {

std::string Md5(std::string_view bytes);
std::string Sha1(std::string_view bytes);
std::string Sha256(std::string_view bytes);
std::string Sha512(std::string_view bytes);

std::string ToHex(std::string_view bytes); // lower case
std::optional<std::string> FromHex(std::string_view text);
std::string ToBase64(std::string_view bytes);
// None unless the text is complete, with its filling; blanks and line ends are skipped.
std::optional<std::string> FromBase64(std::string_view text);

// RSASSA-PKCS1-v1_5 with SHA-256; modulus and exponent as big-endian bytes.
struct RsaPublicKey {
    std::string modulus;
    std::string exponent;
};
bool IsSignedWith(const RsaPublicKey& key, std::string_view bytes, std::string_view signature);

// The public key of a certificate (DER), as the certificate holds it. Empty for anything else.
std::string ReadPublicKey(std::string_view certificate);

// RC2 in CBC mode with all bits of the key in effect: for data that was stored long ago, never for anything new.
std::string EncryptRc2(std::string_view key, std::string_view start, std::string_view bytes);
std::optional<std::string> DecryptRc2(std::string_view key, std::string_view start, std::string_view bytes);

} // namespace Engine::Digests
