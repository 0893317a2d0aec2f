/*
 * Gives the engine's class registry the configuration classes, the data server client, and the
 * settings and initializers that go with them, each under its own class name.
 */
#include "config/ActiveItemManagerConfiguration.h"
#include "config/ConfigModules.h"
#include "config/ConfigurationManager.h"
#include "config/DynamicConfiguration.h"
#include "config/FilterableConfiguration.h"
#include "config/SwrveDynamicConfiguration.h"
#include "config/server/DataServerClient.h"
#include "config/server/DataServerClientConfiguration.h"
#include "config/server/DataServerClientSettings.h"
#include "engine/data/Describe.h"

void RegisterConfig() {
    Engine::ClassRegistry registry;
    // The first three form a chain, each deriving from the one above it, and
    // ConfigurationManagerConfiguration further down builds on the last of them. Keep a new
    // configuration class below its base to hold to this order.
    registry.Add<DynamicConfiguration>("DynamicConfiguration");
    registry.Add<FilterableConfiguration>("FilterableConfiguration");
    registry.Add<SwrveDynamicConfiguration>("SwrveDynamicConfiguration");
    registry.Add<ActiveItemManagerConfiguration>("ActiveItemManagerConfiguration");
    registry.Add<ConfigurationManagerConfiguration>("ConfigurationManagerConfiguration");
    registry.Add<DataServerClientConfiguration>("DataServerClientConfiguration");
    registry.Add<DataServerClient>("DataServerClient");
    registry.Add<DataServerClientSettings>("DataServerClientSettings");
    registry.Add<DataServerClientInitializer>("DataServerClientInitializer");
    registry.Add<PackDefinitionSettings>("PackDefinitionSettings");
    registry.Add<PackDefinitionInitializer>("PackDefinitionInitializer");
    registry.Add<ConfigurationSettings>("ConfigurationSettings");
    registry.Add<ConfigurationInitializer>("ConfigurationInitializer");
}
