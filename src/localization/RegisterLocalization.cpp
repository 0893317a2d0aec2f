/*
 * Adds the localization's four classes to the engine's class registry, under the names by which
 * data can refer to them.
 */
#include "engine/data/Describe.h"
#include "localization/LocalizationConfiguration.h"
#include "localization/LocalizationModule.h"

void RegisterLocalization() {
    Engine::ClassRegistry registry;
    registry.Add<OverridesConfiguration>("OverridesConfiguration");
    registry.Add<LocalizationConfiguration>("LocalizationConfiguration");
    registry.Add<LocalizationSettings>("LocalizationSettings");
    registry.Add<LocalizationInitializer>("LocalizationInitializer");
}
