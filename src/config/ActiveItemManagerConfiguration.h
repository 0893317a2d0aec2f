#pragma once
// The tray items that the configuration server switches on and off.

#include "config/SwrveDynamicConfiguration.h"

#include <vector>

class ActiveItemManagerConfiguration : public SwrveDynamicConfiguration {
public:
    static constexpr const char* CONFIG_FILENAME = "ActiveItems";
    static void Describe(Engine::Class<ActiveItemManagerConfiguration>& type);

    std::string Key() const override { return CONFIG_FILENAME; }
    const std::vector<std::string>& ActiveItems() const { return m_ActiveItems; }
    const std::vector<std::string>& InactiveItems() const { return m_InactiveItems; }

protected:
    void LoadFromJsonFile(const JSONFile& json) override;

private:
    std::vector<std::string> m_ActiveItems;
    std::vector<std::string> m_InactiveItems;
};
