#pragma once
// The languages, regions and scripts of the world with all their codes, from "Configs/Localization/".
// Loaded when the first locale is made, and again as long as a list is missing.

#include "localization/locales/Locale.h"

#include <vector>

class ReferenceData {
public:
    static const ReferenceData& Get();

    // Whether there is one with this code. While a list is missing, every code counts.
    bool Has(const Language& language) const;
    bool Has(const Region& region) const;
    bool Has(const Script& script) const;

    // With all its codes and its name; what isn't known comes back as it is.
    Language GetLanguage(const Language& language) const;
    Region GetRegion(const Region& region) const;
    Script GetScript(const Script& script) const;

private:
    bool IsLoaded() const { return !m_Languages.empty() && !m_Regions.empty() && !m_Scripts.empty(); }
    void Load();

    std::vector<Language> m_Languages;
    std::vector<Region> m_Regions;
    std::vector<Script> m_Scripts;
};
