/*
 * Enters the components, settings and configurations of the ads in the engine's class registry,
 * each under a text name. The names are plain literals spelled like their classes, so renaming a
 * class in C++ leaves its registered name as it was until the text is changed too.
 */
#include "ads/AdvertisementConsole.h"
#include "ads/AdvertisementHelperConfiguration.h"
#include "ads/AdvertisementModule.h"
#include "ads/chartboost/CBWrapper.h"
#include "ads/chartboost/ChartboostAdHandler.h"
#include "ads/chartboost/ChartboostAgeGate.h"
#include "ads/chartboost/client/Chartboost.h"
#include "ads/screens/AdvertisementAgeGate.h"
#include "ads/screens/AdvertisementIntroView.h"
#include "ads/screens/AdvertisementWarningView.h"
#include "engine/data/Describe.h"

void RegisterAds() {
    Engine::ClassRegistry registry;
    registry.Add<AdvertisementConsole>("AdvertisementConsole");
    registry.Add<AdvertisementHelperConfiguration>("AdvertisementHelperConfiguration");
    registry.Add<AdvertisementHelperSettings>("AdvertisementHelperSettings");
    registry.Add<AdvertisementHelperInitializer>("AdvertisementHelperInitializer");
    registry.Add<AdvertisementIntroView>("AdvertisementIntroView");
    registry.Add<AdvertisementWarningView>("AdvertisementWarningView");
    registry.Add<AdvertisementAgeGate>("AdvertisementAgeGate");
    // CBWrapper itself isn't in the list: CBWrapper::Load registers it as a service under
    // MODULE_KEY.
    registry.Add<ChartboostConfiguration>("ChartboostConfiguration");
    registry.Add<ChartboostSettings>("ChartboostSettings");
    registry.Add<ChartboostInitializer>("ChartboostInitializer");
    registry.Add<ChartboostAdHandler>("ChartboostAdHandler");
    registry.Add<ChartboostAgeGate>("ChartboostAgeGate");
    registry.Add<Chartboost>("Chartboost");
    // The type of the asset from which CBClient::Start takes the server's address.
    registry.Add<CBSettings>("CBSettings");
}
