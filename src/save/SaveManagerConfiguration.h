#pragma once
// Values that the configuration server sets in place of saved ones. Owned by the save manager.

#include "config/SwrveDynamicConfiguration.h"

class SaveManagerConfiguration : public SwrveDynamicConfiguration {
public:
    static constexpr const char* CONFIG_FILENAME = "SaveManager";
    static void Describe(Engine::Class<SaveManagerConfiguration>& type);

    std::string Key() const override { return CONFIG_FILENAME; }
    const Engine::Table& Overrides() const { return m_SaveManagerOverrides; }

protected:
    // An override that later content no longer names stays until the game ends.
    void LoadFromJsonFile(const JSONFile& json) override;

private:
    Engine::Table m_SaveManagerOverrides;
};
