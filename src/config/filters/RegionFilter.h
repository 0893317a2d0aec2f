#pragma once
// Met by the country, and the region in it, that the configuration server last named. "*" stands for all.

#include "config/filters/ConfigurationFilter.h"

class RegionFilter final : public ConfigurationFilter {
protected:
    bool AreRequirementsMet(const Engine::Table& entry) override;
};
