#pragma once
// How long the trusted clock is trusted after a time server's answer, and how often it looks. Owned by the clock.

#include "config/SwrveDynamicConfiguration.h"

class ValidatedTimeConfiguration : public SwrveDynamicConfiguration {
public:
    static constexpr const char* CONFIG_FILENAME = "ValidatedTime";
    static void Describe(Engine::Class<ValidatedTimeConfiguration>& type);

    std::string Key() const override { return CONFIG_FILENAME; }
    double ErrorMargin() const { return m_ErrorMargin; }      // seconds
    int RefreshInterval() const { return m_RefreshInterval; } // seconds

protected:
    void LoadFromJsonFile(const JSONFile& json) override;

private:
    static constexpr double DefaultErrorMargin = 6 * 3600.0;
    static constexpr int DefaultRefreshInterval = 300;

    static double ToTimeSpan(const Engine::Table* table, double otherwise);

    double m_ErrorMargin = DefaultErrorMargin;
    int m_RefreshInterval = DefaultRefreshInterval;
};
