#pragma once
// The base of most configurations. A remote experiment service could merge its values here; this build has none.

#include "config/FilterableConfiguration.h"

class SwrveDynamicConfiguration : public FilterableConfiguration {
public:
    static void Describe(Engine::Class<SwrveDynamicConfiguration>& type);

    bool UseVersionedResources() const { return m_UseVersionedResources; }
    void SetUseVersionedResources(bool useThem) { m_UseVersionedResources = useThem; }
    std::string GetResourceVersion() const { return ""; }
    // Offers a copy of the present content, so that its rules run again and a change is told.
    void OnSwrveResourcesUpdated();

protected:
    void Preprocess(JSONFile& json) override;

private:
    bool m_UseVersionedResources = true;
};
