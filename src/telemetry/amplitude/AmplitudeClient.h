#pragma once
// Carries events and facts about the player to the analytics' collector: in order, in batches, and across restarts.
// One for the whole run, made when the analytics start. It sends nothing until it has a key and an address.

#include "core/singletons/SingletonComponent.h"
#include "engine/base/Value.h"
#include "engine/platform/WebRequest.h"

#include <memory>
#include <optional>

class AmplitudeClient : public SingletonComponent<AmplitudeClient> {
public:
    static constexpr size_t BatchSize = 30;
    static constexpr size_t MostWaiting = 1000;  // beyond that the oldest are given up
    static constexpr double BatchTime = 2.0;     // seconds that a batch waits to grow
    static constexpr double LongestPause = 60.0; // between two attempts
    static constexpr double SessionGap = 300.0;  // seconds in the background that end a session

    // "disableRegion": true leaves the region out, and so on.
    void SetTrackingOptions(Engine::OrderedMap<bool> options) { m_TrackingOptions = std::move(options); }
    // For children: the address of the device is left out, whatever the options say.
    void EnableCoppaControl() { m_IsForChildren = true; }
    // Takes up what the last run couldn't send. What was logged before this call comes behind that.
    void Start(std::string apiKey, std::optional<std::string> userId);
    void SetServerUrl(std::string address) { m_Address = std::move(address); }
    void SetLogging(bool isLogging) { m_IsLogging = isLogging; }
    void TrackSessionEvents(bool isTracking);

    void LogEvent(std::string_view name, const Engine::Table& properties = {});
    // Only what differs from the last call is sent.
    void SetUserProperties(const Engine::Table& properties);
    void SetOnceUserProperty(std::string_view key, const Engine::Value& value) {
        Identify("setOnce", {{std::string(key), value}});
    }
    void AddUserProperty(std::string_view key, const Engine::Value& value) {
        Identify("add", {{std::string(key), value}});
    }
    void AppendUserProperty(std::string_view key, const Engine::Value& value) {
        Identify("append", {{std::string(key), value}});
    }

    size_t CountWaiting() const { return m_Waiting.size(); }

protected:
    void OnUpdate() override;
    void OnApplicationPause(bool isPaused) override;
    void OnApplicationQuit() override;

private:
    void Identify(const char* operation, Engine::Table properties);
    void Enqueue(Engine::Table record);
    void BeginSession();
    void EndSession();

    Engine::Table DescribeDevice() const;
    void Send();
    void OnAnswered(Engine::WebRequest& request);

    static std::string GetPath();
    void Load();
    std::string Serialize() const;
    void SaveNow();

    std::optional<std::string> m_ApiKey; // from the start on
    std::optional<std::string> m_UserId;
    std::string m_DeviceId; // by chance, and kept with the queue
    std::string m_Address;
    Engine::OrderedMap<bool> m_TrackingOptions;
    bool m_IsForChildren = false;
    bool m_IsLogging = false;
    bool m_TracksSessions = false;
    double m_SessionStart = 0.0, m_AwaySince = 0.0; // Unix seconds
    Engine::Table m_UserProperties;

    // Each has an id, by which the collector knows one that comes again because its answer was lost.
    Engine::List m_Waiting;
    bool m_IsUnsaved = false;
    std::unique_ptr<Engine::WebRequest> m_Request;
    size_t m_CountUnderWay = 0; // from the front
    double m_NextAttempt = 0.0;
    double m_Pause = 0.0; // after the last failure; 0 after a success
};
