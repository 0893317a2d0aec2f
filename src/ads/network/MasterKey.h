#pragma once
// The application ids that an ad network may be started with, and a digest that tells whether the list was changed.
// Owned by the network's wrapper.

#include "engine/base/Value.h"

#include <optional>
#include <string>
#include <vector>

class AdKeyEncryption {
public:
    // SHA-512 in spite of its name, in small hexadecimal digits.
    static std::string SHA1HashStringForUTF8String(std::string_view salt, std::string_view data);
};

class MasterKey {
public:
    struct KeyInfo {
        explicit KeyInfo(const Engine::Table& table);
        std::vector<std::string> Ids;
        std::string Hash;
    };

    // Of the content, without ".json".
    explicit MasterKey(const std::string& path);

    void Load(std::string_view salt);
    bool SecuritySignMatch() const;
    bool IsSupported() const { return m_LiveKeysInfo.has_value(); }
    std::vector<std::string> AppKeys() const {
        return m_LiveKeysInfo ? m_LiveKeysInfo->Ids : std::vector<std::string>();
    }

private:
    std::optional<KeyInfo> m_LiveKeysInfo;
    std::string m_ComputedHash;
};
