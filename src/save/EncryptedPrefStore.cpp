/*
 * Stores each value as one preferences entry whose name is a digest of the key and whose text is
 * encrypted. Name, cipher key and padding all depend on the device's id, so an entry can only be
 * found and read again where the id is the same. Encrypt and Decrypt mirror each other and must
 * change together.
 */
#include "save/EncryptedPrefStore.h"

#include "engine/base/Text.h"
#include "engine/platform/Digests.h"
#include "engine/platform/Machine.h"
#include "engine/platform/Preferences.h"

namespace Digests = Engine::Digests;
namespace Preferences = Engine::Preferences;
namespace Text = Engine::Text;

namespace {

// The cipher's key and starting block come from the two ends of the device's id.
std::string CipherKey() {
    return Engine::Machine::GetUniqueId().substr(0, 10);
}
// The id needs at least 10 characters, or the subtraction wraps around and substr throws. Of 32
// characters this takes those from 22 to 29; eight bytes are one RC2 block.
std::string CipherStart() {
    const std::string& id = Engine::Machine::GetUniqueId();
    return id.substr(id.size() - 10, 8);
}

} // namespace

void EncryptedPrefStore::SetValue(std::string_view key, std::string_view value) {
    Preferences::SetText(GetHashString(key), Encrypt(key, value));
}

std::optional<std::string> EncryptedPrefStore::GetValue(std::string_view key) {
    const std::string name = GetHashString(key);
    if (!Preferences::Has(name)) return std::nullopt;
    return Decrypt(key, Preferences::GetText(name));
}

void EncryptedPrefStore::RemoveKey(std::string_view key) {
    Preferences::Delete(GetHashString(key));
}

std::string EncryptedPrefStore::GetHashString(std::string_view key) {
    const std::string input = ENCRYPTION_PREFIX + Engine::Machine::GetUniqueId() + std::string(key) + ENCRYPTION_SUFFIX;
    return Text::Upper(Digests::ToHex(Digests::Sha1(input)));
}

std::string EncryptedPrefStore::Encrypt(std::string_view key, std::string_view value) {
    const std::string plain = Text::From(key.size()) + std::string(value) + Engine::Machine::GetUniqueId();
    return Digests::ToBase64(Digests::EncryptRc2(CipherKey(), CipherStart(), plain));
}

// Cuts off what Encrypt put around the value. For the key "Coins", the value "120" and an id of 32
// characters the plain text is "5120" and the id, 36 in all: 1 goes in front, 32 behind, and
// substr(1, 3) gives "120".
std::optional<std::string> EncryptedPrefStore::Decrypt(std::string_view key, std::string_view entry) {
    const auto bytes = Digests::FromBase64(entry);
    const auto plain = bytes ? Digests::DecryptRc2(CipherKey(), CipherStart(), *bytes) : std::nullopt;
    const size_t before = Text::From(key.size()).size();
    const size_t behind = Engine::Machine::GetUniqueId().size();
    if (!plain || plain->size() < before + behind) return std::nullopt;
    return plain->substr(before, plain->size() - before - behind);
}
