#pragma once
// Met on the maker's own test devices. Whether this is one may only be known after a look at the network: then the
// configuration is loaded again.

#include "config/filters/ConfigurationFilter.h"
#include "engine/base/Object.h"

class InternalDeviceFilter final : public ConfigurationFilter {
public:
    InternalDeviceFilter();
    void Process(FilterableConfiguration& configuration, const JsonValue& data) override;

protected:
    bool AreRequirementsMet(const Engine::Table& entry) override;

private:
    class NetworkCheck;
    // Outlives the filter until the network has answered.
    Engine::Ref<NetworkCheck> m_Check;
};
