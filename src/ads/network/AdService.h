#pragma once
// What the AdvertisementHelper keeps of one registered ad network: its wrapper and its listener, for the whole run.

#include "ads/network/AdStatusListener.h"

#include <memory>

class AdWrapper;

class AdService {
public:
    using Info = AdStatusListener::Info;

    AdService(const std::string& serviceName, std::shared_ptr<AdWrapper> advertisement, int priority = 0)
        : m_Advertisement(std::move(advertisement)), m_AdvertisementStatus(serviceName), m_Priority(priority) {}

    const std::string& ServiceName() const { return m_AdvertisementStatus.AdInfo().ServiceName; }
    int Priority() const { return m_Priority; }
    AdWrapper& Advertisement() const { return *m_Advertisement; }
    AdStatusListener& Listener() { return m_AdvertisementStatus; }

private:
    std::shared_ptr<AdWrapper> m_Advertisement;
    AdStatusListener m_AdvertisementStatus;
    int m_Priority;
};

// The same for all networks at once.
class AdvertisementStatusHandler {
public:
    static void RegisterAdvertisementCallbacks(const AdStatusListener::Subscriber& callback);
    static void UnRegisterAdvertisementCallbacks(const AdStatusListener::Subscriber& callback);
    static void StopAdvertisementTimerForAllServices();
    // The first network among those named decides; none named means any.
    static bool DidShowAdAtLocation(std::string_view location, const std::vector<std::string>& servicesToCheck);
    static bool CheckIfLocationWasServed(std::string_view location, AdService& service);
};
