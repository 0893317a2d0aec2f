#pragma once
// A configuration whose content can carry rules that replace some of its values: by date, region, system, saved values.
// The rules run on every content that is offered, before it is compared with the present one.

#include "config/DynamicConfiguration.h"

class IFilter;

class FilterableConfiguration : public DynamicConfiguration {
public:
    static void Describe(Engine::Class<FilterableConfiguration>& type);

    // Runs the rules of the present content again. Raises nothing.
    virtual void ReloadOverrides();
    // For the filters: later ones win.
    void SetOverrides(const Engine::Table& overrides);

    static void ProcessFilters(const JSONFile& json, FilterableConfiguration& configuration);
    // None, with an exception in the log, for a name that no filter bears.
    static std::unique_ptr<IFilter> CreateInstance(std::string_view typeName);

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void Preprocess(JSONFile& json) override;
    virtual void ApplyOverrides(JSONFile& json, const Engine::Table& overrides);

    // A top-level member, if it is a T and not empty.
    template <class T>
    static const T* GetRootObject(const JSONFile& json, std::string_view key) {
        const JsonValue* member = json.Values().Find(key);
        return member ? member->Get<T>() : nullptr;
    }

private:
    Engine::Table m_Overrides;
};
