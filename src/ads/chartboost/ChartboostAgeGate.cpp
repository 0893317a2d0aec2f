/*
 * Turns the way the gate was closed into the client's yes or no. Only "SUCCESS" with a connection
 * is a yes, upon which the client opens the link and ends the ad; otherwise the ad comes back.
 */
#include "ads/chartboost/ChartboostAgeGate.h"

#include "ads/AdvertisementConsole.h"
#include "ads/AdvertisementHelper.h"
#include "ads/chartboost/CBWrapper.h"
#include "ads/chartboost/client/Chartboost.h"
#include "engine/data/Describe.h"
#include "native/ZuvekInternetReachability.h"

void ChartboostAgeGate::Describe(Engine::Class<ChartboostAgeGate>& type) {
    type.Method("OnAgeGateClosed", &ChartboostAgeGate::OnAgeGateClosed);
}

// The handler pauses the game again if the ad comes back.
void ChartboostAgeGate::OnAgeGateClosed(const std::string& action) {
    AdvertisementConsole::LogInfo("OnAgeGateClosed for location {0} is {1}", AdvertisementHelper::LocationBeingShown(),
                                  action);
    // "SUCCESS" while offline therefore answers false, and HasNoInternet is raised besides.
    const bool isPassed = action == "SUCCESS", isOnline = ZuvekInternetReachability::Instance().IsInternetReachable();
    Chartboost::didPassAgeGate(isPassed && isOnline);
    if (isPassed && !isOnline) CBWrapper::PopHasNoInternet();
}
