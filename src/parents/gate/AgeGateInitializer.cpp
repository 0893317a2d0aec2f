/*
 * Sets up the shared configuration at launch and passes its updates on through a static event,
 * which a gate can listen to even before there is a configuration.
 */
#include "parents/gate/AgeGateInitializer.h"

#include "core/singletons/CoreServices.h"
#include "engine/base/Static.h"
#include "parents/gate/AgeGateBuilder.h"
#include "shell/services/IAgeGate.h"

namespace {

Engine::Static<std::shared_ptr<AgeGateConfiguration>> s_Configuration;
Engine::Static<Engine::Event<const AgeGateConfiguration&>> s_ConfigurationUpdated;

// Leaves the builder's kind at DEFAULT, so the configuration picks the question, and tells the
// caller of success only.
class AgeGateService final : public Engine::Object, public IAgeGate {
public:
    void ShowAgeGate(Engine::Callback<> onSucceeded) override {
        AgeGateBuilder gate;
        gate.Succeeded().Add(std::move(onSucceeded));
        gate.ShowAgeGate();
    }
};

} // namespace

void AgeGateInitializer::OnApplicationLaunch() {
    const auto configuration = Engine::Asset::LoadOrMake<AgeGateConfiguration>(OVERRIDE_CONFIG_PATH);
    configuration->Load();
    // Added after the load, so an update raised during that load would not be passed on.
    configuration->Updated.Add(&AgeGateInitializer::OnConfigurationUpdated);
    *s_Configuration = configuration;
    CoreServices::Set<IAgeGate>(std::make_shared<AgeGateService>());
}

AgeGateConfiguration* AgeGateInitializer::Configuration() {
    return s_Configuration->get();
}

Engine::Event<const AgeGateConfiguration&>& AgeGateInitializer::ConfigurationUpdated() {
    return *s_ConfigurationUpdated;
}

void AgeGateInitializer::OnConfigurationUpdated(DynamicConfiguration* config) {
    // The event hands over the base type; null or another kind of configuration is dropped
    // silently.
    if (const auto* own = dynamic_cast<AgeGateConfiguration*>(config)) ConfigurationUpdated().Raise(*own);
}
