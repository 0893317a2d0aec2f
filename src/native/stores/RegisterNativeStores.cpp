/*
 * Adds StoreHosts to the class registry under its name as text.
 */
#include "engine/data/Describe.h"
#include "native/stores/StoreHosts.h"

void RegisterNativeStores() {
    Engine::ClassRegistry registry;
    registry.Add<StoreHosts>("StoreHosts");
}
