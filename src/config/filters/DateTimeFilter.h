#pragma once
// Met from "StartTime" to "EndTime", in UTC; an end that is missing is open.

#include "config/filters/ConfigurationFilter.h"
#include "engine/platform/DateTime.h"

class DateTimeFilter final : public ConfigurationFilter {
protected:
    bool AreRequirementsMet(const Engine::Table& entry) override;

private:
    static Engine::DateTime ParseDateTime(const JsonValue& value, Engine::DateTime now);
};
