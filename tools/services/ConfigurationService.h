#pragma once
// Answers for the game's configurations out of a folder of JSON files, one for each key. A changed file is a new
// answer.

#include "engine/base/Value.h"
#include "tools/services/Faults.h"
#include "tools/services/SigningKey.h"

#include <string>
#include <string_view>

class ConfigurationService {
public:
    ConfigurationService(std::string folder, const SigningKey& key, const Faults& faults)
        : m_Folder(std::move(folder)), m_Key(key), m_Faults(faults) {}

    // Takes the place of "{services}" in the files.
    void SetOwnAddress(std::string address) { m_OwnAddress = std::move(address); }
    // keys: a JSON list of "key" or "key:revision". Where the player is comes from the file "location.json".
    std::string Answer(std::string_view keys) const;

private:
    Engine::Value AnswerFor(const std::string& key, const std::string& revision) const;

    std::string m_Folder, m_OwnAddress;
    const SigningKey& m_Key;
    const Faults& m_Faults;
};
