/*
 * Enters the native components, settings and configuration in the engine's class registry, each
 * with its name as text. The texts are written out, so renaming a C++ class doesn't change the
 * name it is registered under.
 */
#include "engine/data/Describe.h"
#include "native/NativePopupProxy.h"
#include "native/NativeUtilitiesModule.h"
#include "native/NetworkConfiguration.h"
#include "native/ToggleInternet.h"
#include "native/ZuvekInternetReachability.h"
#include "native/links/DeepLinkManager.h"

void RegisterNative() {
    Engine::ClassRegistry registry;
    registry.Add<NativePopupProxy>("NativePopupProxy");
    registry.Add<NativeUtilitiesSettings>("NativeUtilitiesSettings");
    registry.Add<NativeUtilitiesInitializer>("NativeUtilitiesInitializer");
    registry.Add<LocalNetworkSettings>("LocalNetworkSettings");
    registry.Add<NetworkConfiguration>("NetworkConfiguration");
    registry.Add<ToggleInternet>("ToggleInternet");
    registry.Add<ZuvekInternetReachability>("ZuvekInternetReachability");
    registry.Add<DeepLinkManager>("DeepLinkManager");
}
