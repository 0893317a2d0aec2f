/*
 * Applies one call to the listeners of all registered networks, and looks up in their records
 * whether a location has had an ad. It keeps nothing itself: the services come from
 * AdvertisementHelper at each call, so a network registered later misses an earlier subscription.
 */
#include "ads/network/AdService.h"

#include "ads/AdvertisementHelper.h"

#include <algorithm>

void AdvertisementStatusHandler::RegisterAdvertisementCallbacks(const AdStatusListener::Subscriber& callback) {
    for (AdService* service : AdvertisementHelper::RegisteredServices())
        service->Listener().Subscribe(callback);
}

void AdvertisementStatusHandler::UnRegisterAdvertisementCallbacks(const AdStatusListener::Subscriber& callback) {
    for (AdService* service : AdvertisementHelper::RegisteredServices())
        service->Listener().Unsubscribe(callback);
}

void AdvertisementStatusHandler::StopAdvertisementTimerForAllServices() {
    for (AdService* service : AdvertisementHelper::RegisteredServices())
        service->Listener().StopAdvertisementTimer();
}

bool AdvertisementStatusHandler::DidShowAdAtLocation(std::string_view location,
                                                     const std::vector<std::string>& servicesToCheck) {
    // The order of registration counts, not that of the names: with A registered before B, asking
    // for B and A returns A's answer, even if only B served the location. No match gives false.
    for (AdService* service : AdvertisementHelper::RegisteredServices())
        if (servicesToCheck.empty() || std::ranges::count(servicesToCheck, service->ServiceName()) > 0)
            return CheckIfLocationWasServed(location, *service);
    return false;
}

bool AdvertisementStatusHandler::CheckIfLocationWasServed(std::string_view location, AdService& service) {
    return std::ranges::count(service.Listener().AdInfo().LocationsServed, location) > 0;
}
