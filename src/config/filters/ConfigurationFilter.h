#pragma once
// One rule of a configuration's content: entries with requirements, and the values that replace others where those are
// met. Made anew for every run of the rules.

#include "config/json/ZuvekJson.h"

class FilterableConfiguration;

class IFilter {
public:
    virtual ~IFilter() = default;
    virtual void Process(FilterableConfiguration& configuration, const JsonValue& data) = 0;
};

class ConfigurationFilter : public IFilter {
public:
    static constexpr const char* OVERRIDES = "Overrides";

    void Process(FilterableConfiguration& configuration, const JsonValue& data) override;

protected:
    virtual bool AreRequirementsMet(const Engine::Table& entry) = 0;

private:
    Engine::Table GetOverrides(const Engine::List& entries);
};

// A rule whose entries hold two lists: of one any element must match, of the other all.
class AnyAllFilter : public ConfigurationFilter {
protected:
    struct Keys {
        const char* ANY_KEY;
        const char* ALL_KEY;
    };
    virtual Keys AnyAllFilterKeys() const = 0;
    virtual bool IsAnyValid(const Engine::List& list) = 0;
    virtual bool IsAllValid(const Engine::List& list) = 0;

    bool AreRequirementsMet(const Engine::Table& entry) override;
};
