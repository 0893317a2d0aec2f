#pragma once
// Where secure values go while there is no save file to hold them: encrypted entries among the preferences.

#include <optional>
#include <string>
#include <string_view>

class EncryptedPrefStore {
public:
    static void SetValue(std::string_view key, std::string_view value);
    // None for a missing entry, and for one that can't be decoded.
    static std::optional<std::string> GetValue(std::string_view key);
    static void RemoveKey(std::string_view key);

private:
    // Entries are only found with the texts that named them: never change them.
    static constexpr const char* ENCRYPTION_PREFIX = "e4Wn8XkQ2vTz7HbM";
    static constexpr const char* ENCRYPTION_SUFFIX = "R9dLp3CyU6jGa5Fs";

    static std::string GetHashString(std::string_view key);
    static std::string Encrypt(std::string_view key, std::string_view value);
    static std::optional<std::string> Decrypt(std::string_view key, std::string_view entry);
};
