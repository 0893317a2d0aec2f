#pragma once
// Met by what the player has saved: "AnyKeyValuePairs" and "AllKeyValuePairs" list keys with the expected values.

#include "config/filters/ConfigurationFilter.h"

class SaveManagerFilter final : public AnyAllFilter {
public:
    enum class eValueTypes { INT, FLOAT, BOOL, STRING };

protected:
    Keys AnyAllFilterKeys() const override { return {"AnyKeyValuePairs", "AllKeyValuePairs"}; }
    bool IsAnyValid(const Engine::List& list) override;
    bool IsAllValid(const Engine::List& list) override;

private:
    static bool IsExpectedValue(const JsonValue& pair);
};
