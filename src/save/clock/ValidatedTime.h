#pragma once
// A clock that the player can't move: set by a time server, moved on by the time that the game has run.
// One scene object for the whole run, from the end of the first scene's load.

#include "core/singletons/SingletonComponent.h"
#include "engine/base/Event.h"
#include "engine/platform/DateTime.h"

#include <string>

class NtpClient;
class ValidatedTimeConfiguration;

class ValidatedTime : public SingletonComponent<ValidatedTime> {
public:
    static constexpr const char* DEBUG_TAG = "ValidatedTime";
    static void Describe(Engine::Class<ValidatedTime>& type);

    // Called once, after the first scene has loaded.
    static void InitializeOnLoad();

    // Follows the device's clock until a server has answered in this run.
    static Engine::DateTime UtcTime();
    static Engine::DateTime LocalTime() { return UtcTime().UtcToLocal(); }
    // Whether a server's answer is recent enough to believe the time.
    static bool IsTrusted();
    static bool IsClientTimeTrusted(Engine::DateTime clientTime, Engine::DateTime serverTime, int drift,
                                    const ValidatedTimeConfiguration* configuration);
    static bool ApproximatelyEquals(Engine::DateTime a, Engine::DateTime b, double margin);
    static Engine::Event<bool>& TrustChanged();

    // Asks a time server if the internet is there.
    static void Refresh();
    static std::string ToString();

    void Initialize() override;

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnUpdate() override;
    void OnApplicationPause(bool isPaused) override;

private:
    struct State;
    static State& Get();

    static void SetUtcTime(Engine::DateTime time);
    static Engine::DateTime UtcServerTime();
    static int SecondsSinceServerResponse();
    static void Save(const char* key, const std::string& text);
    static void OnInternetTimeReceived(Engine::DateTime time);
    static bool AgreesWithLastRefused(Engine::DateTime time);
    void OnInternetStatusChanged(bool isReachable);
};
