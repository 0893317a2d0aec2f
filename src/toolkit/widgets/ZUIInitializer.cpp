/*
 * Loads the configuration at launch, keeps it in a static and passes its updates on as an event
 * with the toolkit's own type. Listeners may join that event before the launch.
 */
#include "toolkit/widgets/ZUIInitializer.h"

#include "engine/base/Static.h"

static Engine::Static<std::shared_ptr<ZuvekUIConfiguration>> s_Configuration;
static Engine::Static<Engine::Event<const ZuvekUIConfiguration&>> s_ConfigurationUpdated;

void ZUIInitializer::OnApplicationLaunch() {
    const auto configuration = Engine::Asset::LoadOrMake<ZuvekUIConfiguration>(OVERRIDE_CONFIG_PATH);
    // Comes before the listener is added, so an update raised while loading is not passed on.
    configuration->Load();
    configuration->Updated.Add(&ZUIInitializer::OnConfigurationUpdated);
    *s_Configuration = configuration;
}

const ZuvekUIConfiguration* ZUIInitializer::Configuration() {
    return s_Configuration->get();
}

Engine::Event<const ZuvekUIConfiguration&>& ZUIInitializer::ConfigurationUpdated() {
    return *s_ConfigurationUpdated;
}

void ZUIInitializer::OnConfigurationUpdated(DynamicConfiguration* config) {
    // Anything but the toolkit's own configuration is dropped here, null included.
    if (const auto* own = dynamic_cast<ZuvekUIConfiguration*>(config)) ConfigurationUpdated().Raise(*own);
}
