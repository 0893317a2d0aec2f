#pragma once
// Asks the internet for the time: one question at a time, whose answer goes to everybody who asked meanwhile.

#include "engine/base/Event.h"
#include "engine/platform/DateTime.h"

#include <memory>

class NtpClientRequest;

class NtpClient : public Engine::Object {
public:
    using OnResponse = Engine::Callback<Engine::DateTime>;
    using OnTimeout = Engine::Callback<>;

    NtpClient();
    ~NtpClient() override;

    // A callback given twice is told once.
    void RequestInternetTime(const OnResponse& onResponse, const OnTimeout& onTimeout, float timeout);

private:
    void OnRequestResponseReceived(NtpClientRequest& request);
    void OnRequestTimeoutElapsed(NtpClientRequest& request);

    Engine::Event<Engine::DateTime> m_ResponseReceived;
    Engine::Event<> m_TimeoutElapsed;
    std::shared_ptr<NtpClientRequest> m_Request;
};
