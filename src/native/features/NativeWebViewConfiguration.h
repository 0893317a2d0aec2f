#pragma once
// The domains that the web view may visit, or those that it may not. Owned by its manager.

#include "config/SwrveDynamicConfiguration.h"

#include <string>
#include <vector>

class NativeWebViewConfiguration : public SwrveDynamicConfiguration {
public:
    std::string Key() const override { return "NativeWebView"; }

    // With "," between them.
    std::string Whitelist() const;
    std::string Blacklist() const;
    bool HasWhitelist() const { return !m_WhiteList.empty(); }
    bool HasBlacklist() const { return !m_BlackList.empty(); }

protected:
    void LoadFromJsonFile(const JSONFile& json) override;

private:
    std::vector<std::string> m_WhiteList, m_BlackList;
};
