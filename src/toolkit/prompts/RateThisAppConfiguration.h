#pragma once
// When the game asks to be rated, and where its page in the store is. Without content it never asks.
// Owned by the RateThisAppManager.

#include "config/SwrveDynamicConfiguration.h"
#include "config/UrlMap.h"

class RateThisAppConfiguration : public SwrveDynamicConfiguration {
public:
    static constexpr const char* CONFIG_FILENAME = "RateThisApp";

    std::string Key() const override { return CONFIG_FILENAME; }

    // The bare page, without a query or a place for the game's name.
    std::string Url() const;
    bool UseAgeGate() const { return m_UseAgeGate; }
    bool ShowToPaid() const { return m_ShowToPaid; }
    // A loop is a recipe that was played to its end.
    int MinLoopsSession() const { return m_MinLoopsSession; }
    int MinLoopsLifetime() const { return m_MinLoopsLifetime; }
    int MaxPerSession() const { return m_MaxPerSession; }

protected:
    void OnCreated() override;
    void LoadFromJsonFile(const JSONFile& json) override;

private:
    static Engine::Table GetDefaultUrls();

    PlatformSpecificUrl m_PlatformUrl;
    bool m_UseAgeGate = false, m_ShowToPaid = false;
    int m_MinLoopsSession = 0, m_MinLoopsLifetime = 0, m_MaxPerSession = 0;
};
