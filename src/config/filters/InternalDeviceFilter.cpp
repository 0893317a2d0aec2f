/*
 * Decides by Device::IsInternal() whether an entry applies, and loads the configuration again if a
 * pending check changes that answer. The constructor starts a NetworkCheck; Process hands it the
 * configuration and AreRequirementsMet the answer just given, which OnComplete compares with the
 * new one.
 */
#include "config/filters/InternalDeviceFilter.h"

#include "config/FilterableConfiguration.h"
#include "engine/base/Static.h"
#include "native/Device.h"

#include <memory>
#include <vector>

class InternalDeviceFilter::NetworkCheck : public Engine::Object {
public:
    static Engine::Ref<NetworkCheck> Begin() {
        auto check = std::make_unique<NetworkCheck>();
        const Engine::Ref<NetworkCheck> reference = check.get();
        s_Waiting->push_back(std::move(check));
        // Added before UpdateStatus, since an answer that comes within that call would be missed
        // otherwise.
        Device::FileRequestComplete().Add(reference.Get(), &NetworkCheck::OnComplete);
        Device::UpdateStatus(); // it can be complete at once
        return reference;
    }

    Engine::Ref<FilterableConfiguration> Configuration;
    bool WasInternal = Device::IsInternal();

private:
    void OnComplete() {
        // Both locals are taken before the erase below, which destroys this object; nothing after
        // it may touch a member.
        const Engine::Ref<FilterableConfiguration> configuration = Configuration;
        const bool hasChanged = Device::IsInternal() != WasInternal;
        Device::FileRequestComplete().Remove(this, &NetworkCheck::OnComplete);
        std::erase_if(*s_Waiting, [this](const auto& check) { return check.get() == this; });
        if (configuration && hasChanged) configuration->Load(); // this check is gone by now
    }

    static inline Engine::Static<std::vector<std::unique_ptr<NetworkCheck>>> s_Waiting;
};

InternalDeviceFilter::InternalDeviceFilter() : m_Check(NetworkCheck::Begin()) {}

void InternalDeviceFilter::Process(FilterableConfiguration& configuration, const JsonValue& data) {
    if (m_Check) m_Check->Configuration = &configuration;
    ConfigurationFilter::Process(configuration, data);
}

bool InternalDeviceFilter::AreRequirementsMet(const Engine::Table& entry) {
    const bool isInternal = Device::IsInternal();
    if (m_Check) m_Check->WasInternal = isInternal;
    return isInternal;
}
