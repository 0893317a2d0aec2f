#pragma once
// Met by the device's system version: one of a list, or above and below some bounds.

#include "config/filters/ConfigurationFilter.h"

class OSVersionFilter final : public ConfigurationFilter {
protected:
    bool AreRequirementsMet(const Engine::Table& entry) override;
};
