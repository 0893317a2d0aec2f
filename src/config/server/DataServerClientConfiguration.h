#pragma once
// Where the configuration server is, as it says itself. Owned by the client; only the server's answers count.

#include "config/SwrveDynamicConfiguration.h"

class DataServerClientConfiguration : public SwrveDynamicConfiguration {
public:
    static constexpr const char* CONFIG_FILENAME = "DataServerClient";
    static void Describe(Engine::Class<DataServerClientConfiguration>& type);

    std::string Key() const override { return CONFIG_FILENAME; }
    bool IsCacheEnabled() const override { return false; }
    const std::string& ProductionURL() const { return m_ProductionURL; }
    const std::string& DevelopmentURL() const { return m_DevelopmentURL; }

protected:
    void OnCreated() override;
    void LoadFromJsonFile(const JSONFile& json) override;

private:
    std::string m_ProductionURL;
    std::string m_DevelopmentURL;
};
