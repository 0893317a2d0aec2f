/*
 * Builds the configuration at launch, makes it reachable and starts the preferences. A later
 * change goes from the configuration's Updated to OnConfigurationUpdated, from there to the shared
 * event, and through Service to listeners that know only ISettingsConfiguration.
 */
#include "parents/preferences/SettingsInitializer.h"

#include "core/singletons/CoreServices.h"
#include "engine/base/Static.h"
#include "shell/services/ISettingsConfiguration.h"

namespace {

Engine::Static<std::shared_ptr<SettingsConfiguration>> s_Configuration;
Engine::Static<Engine::Event<const SettingsConfiguration&>> s_ConfigurationUpdated;

class Service final : public Engine::Object, public ISettingsConfiguration {
public:
    bool ShowESRB() const override { return SettingsInitializer::Configuration()->ShowESRB(); }
    Engine::Event<>& Updated() override { return m_Updated; }
    void OnUpdated(const SettingsConfiguration&) { m_Updated.Raise(); }

private:
    Engine::Event<> m_Updated;
};

} // namespace

void SettingsInitializer::OnApplicationLaunch() {
    const auto configuration = Engine::Asset::LoadOrMake<SettingsConfiguration>(OVERRIDE_CONFIG_PATH);
    configuration->Load();
    configuration->Updated.Add(&SettingsInitializer::OnConfigurationUpdated);
    *s_Configuration = configuration;
    // Service reads Configuration without a null check, so it is handed out only after the pointer
    // is set.
    const auto service = std::make_shared<Service>();
    ConfigurationUpdated().Add(service.get(), &Service::OnUpdated);
    CoreServices::Set<ISettingsConfiguration>(service);
    // Must follow the configuration's Load, which sets the save keys; before it the choices would
    // be read under the default ones.
    Settings::Configurations::UserPreferences::Load();
}

SettingsConfiguration* SettingsInitializer::Configuration() {
    return s_Configuration->get();
}

Engine::Event<const SettingsConfiguration&>& SettingsInitializer::ConfigurationUpdated() {
    return *s_ConfigurationUpdated;
}

void SettingsInitializer::OnConfigurationUpdated(DynamicConfiguration* config) {
    // A configuration of another type fails the cast, and its change ends here.
    if (const auto* own = dynamic_cast<SettingsConfiguration*>(config)) ConfigurationUpdated().Raise(*own);
}
