/*
 * Records the latest status of one ad network, tells the subscribers, and runs the single timer
 * that limits how long a request may take. SendServiceStatus updates the record before it raises
 * the event, because subscribers get the listener itself and read the status from it.
 */
#include "ads/network/AdStatusListener.h"

#include "ads/AdvertisementHelper.h"
#include "ads/network/AdUtils.h"

Engine::EnumMembers MembersOf(AdStatus) {
    return {{"UNKNOWN", 0},          {"AD_CACHE_REQUESTED", 1}, {"AD_DISPLAY_REQUESTED", 2}, {"AD_DISPLAY_TIME_OUT", 3},
            {"AD_DISPLAYED", 4},     {"AD_CLOSED_BY_USER", 5},  {"AD_DISPLAY_FAILED", 6},    {"AD_DISMISSED", 7},
            {"AD_CACHE_SUCCESS", 8}, {"AD_CACHE_FAILED", 9},    {"AD_CACHE_TIME_OUT", 10},   {"AD_CLICKED_BY_USER", 11},
            {"AD_PAUSED", 12},       {"AD_PLAYING", 13},        {"AD_STOPPED", 14},          {"AD_REWARD_RECEIVED", 15},
            {"AD_STATUS_CHECK", 16}};
}

void AdStatusListener::SendServiceStatus(AdStatus status) {
    m_Status = status;
    if (status == AdStatus::AD_DISPLAYED) {
        const std::string& location = AdvertisementHelper::LocationBeingShown();
        // Keeps the newest first and each location once: after A and B, showing B gives B, A.
        std::erase(m_AdInfo.LocationsServed, location);
        m_AdInfo.LocationsServed.insert(m_AdInfo.LocationsServed.begin(), location);
        m_AdInfo.LastShownLocation = location;
        m_AdInfo.LastShownTime = AdUtils::GetUnixTimestamp();
        // An ad on the screen must no longer run into the display time-out.
        StopAdvertisementTimer();
    }
    m_OnAdStatusReceived.Raise(*this);
}

void AdStatusListener::Subscribe(const Subscriber& subscriber) {
    // Keeps a repeated subscription from being called twice for one status.
    Unsubscribe(subscriber);
    m_OnAdStatusReceived.Add(subscriber);
}

void AdStatusListener::StartAdvertisementTimer(AdvertisementTimerTracker::eTimerType timerType, float time) {
    // A new request replaces the time limit of the one before.
    StopAdvertisementTimer();
    m_AdvertisementServiceTimer.StartTimer(timerType, time);
}
