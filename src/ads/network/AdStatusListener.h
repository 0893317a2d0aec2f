#pragma once
// The message board of one ad network: whoever knows how its ad stands says so here, and all who listen are told at
// once. It also keeps where the network has shown ads, and its one time-out. Owned by the network's AdService.

#include "ads/network/AdvertisementTimerTracker.h"
#include "engine/data/FieldType.h"

#include <optional>
#include <string>
#include <vector>

class AdStatusListener : public Engine::Object {
public:
    enum class eAdvertisementServiceStatus {
        UNKNOWN,
        AD_CACHE_REQUESTED,
        AD_DISPLAY_REQUESTED,
        AD_DISPLAY_TIME_OUT,
        AD_DISPLAYED,
        AD_CLOSED_BY_USER,
        AD_DISPLAY_FAILED,
        AD_DISMISSED,
        AD_CACHE_SUCCESS,
        AD_CACHE_FAILED,
        AD_CACHE_TIME_OUT,
        AD_CLICKED_BY_USER,
        AD_PAUSED,
        AD_PLAYING,
        AD_STOPPED,
        AD_REWARD_RECEIVED,
        AD_STATUS_CHECK
    };
    struct Info {
        std::string ServiceName;
        std::vector<std::string> LocationsServed = {"DEFAULT"}; // in this run, the latest first
        std::string LastShownLocation;
        double LastShownTime = 0.0;
    };
    using Subscriber = Engine::Callback<AdStatusListener&>;

    explicit AdStatusListener(std::string serviceName) { m_AdInfo.ServiceName = std::move(serviceName); }

    void SendServiceStatus(eAdvertisementServiceStatus status);
    eAdvertisementServiceStatus Status() const { return m_Status; }
    const Info& AdInfo() const { return m_AdInfo; }
    // Each is held once.
    void Subscribe(const Subscriber& subscriber);
    void Unsubscribe(const Subscriber& subscriber) { m_OnAdStatusReceived.Remove(subscriber); }

    // At its end this listener is sent the time-out of that kind. It takes the place of one that runs.
    void StartAdvertisementTimer(AdvertisementTimerTracker::eTimerType timerType, float time);
    void StopAdvertisementTimer() { m_AdvertisementServiceTimer.StopTimer(); }
    void ResumeTimer() { m_AdvertisementServiceTimer.Resume(); }

    bool RefreshRequested = false;
    bool DidSucceedLastAttempt = false; // the last ad of all came from this network

private:
    Engine::Event<AdStatusListener&> m_OnAdStatusReceived;
    eAdvertisementServiceStatus m_Status = eAdvertisementServiceStatus::UNKNOWN;
    AdvertisementTimerTracker m_AdvertisementServiceTimer{*this};
    Info m_AdInfo;
};

using AdStatus = AdStatusListener::eAdvertisementServiceStatus;
Engine::EnumMembers MembersOf(AdStatus);
