#pragma once
// Asks the store, once for each install, by which link the game came onto the device; the answer is kept among the
// preferences. Owned by GooglePlayTelemetry.

#include "engine/base/Event.h"
#include "engine/phone/Java.h"

#include <optional>

struct GooglePlayInstallReferrerDetails {
    // None for a text that tells no such thing.
    static std::optional<GooglePlayInstallReferrerDetails> FromJson(std::string_view json);
    std::string ToString() const;

    bool GooglePlayInstant = false;
    int64_t InstallBeginTimestampSeconds = 0;
    std::string InstallReferrer;
    int64_t ReferrerClickTimestampSeconds = 0;
};

class GooglePlayInstallReferrerClient : public Engine::JavaProxy {
public:
    struct PlayerPrefKeys {
        static constexpr const char* REFERRER_DETAILS_JSON = "ReferrerDetailsJson";
    };

    GooglePlayInstallReferrerClient();

    // Raises DetailsReceived: at once if they are known, later if the store tells them, else never.
    void RequestDetails();
    const std::optional<GooglePlayInstallReferrerDetails>& Details() const { return m_Details; }
    Engine::Event<const GooglePlayInstallReferrerDetails&> DetailsReceived;

    void Connect();
    void Disconnect();
    bool IsConnected() const;
    std::string GetReferrerDetailsJson() const; // empty without a connection
    void RefreshReferrerDetails();

private:
    void OnServiceConnected();
    void OnServiceDisconnected();
    void OnServiceUnavailable();
    void OnFeatureUnsupported();
    void OnDeveloperError();

    Engine::JavaObject m_JavaObject;
    std::optional<GooglePlayInstallReferrerDetails> m_Details;
    bool m_IsConnecting = false;
    bool m_IsRequested = false; // the next connection is for the details
};
