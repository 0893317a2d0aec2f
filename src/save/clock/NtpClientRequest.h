#pragma once
// One question to a time server, repeated until it is answered or the attempts are used up.
// Owned by the client; moved on by the update runner.

#include "core/timing/Timer.h"
#include "engine/base/Callback.h"
#include "engine/platform/DateTime.h"
#include "engine/platform/Udp.h"

#include <memory>
#include <string>
#include <vector>

class NtpClientRequest : public Engine::Object {
public:
    using Answer = Engine::Callback<NtpClientRequest&>;
    static const Engine::DateTime EPOCH; // 1900

    NtpClientRequest(std::string hostName, int port);
    ~NtpClientRequest() override;

    int AttemptCountMax = 1;
    float TimeoutDuration = 1.0f; // seconds of game time for each attempt
    Answer ResponseReceived;
    Answer TimeoutElapsed;

    void Send();
    void Stop();  // ends the attempt
    void Abort(); // and tells nobody any more
    Engine::DateTime Result() const { return m_Result; }

    // The time in a server's message; none for a message that isn't a good answer.
    static std::optional<Engine::DateTime> ReadAnswer(std::string_view message);

private:
    void OnHostEntryReceived(std::vector<std::string> addresses);
    void SendRequest();
    void OnUpdate();
    void OnTimeoutElapsed();

    std::string m_HostName;
    int m_Port;
    int m_AttemptCount = 0;
    Timer m_Timer;
    std::optional<Engine::HostLookUp> m_LookUp; // may outlast an attempt
    std::vector<std::string> m_IpAddresses;
    std::vector<std::unique_ptr<Engine::UdpSocket>> m_Sockets; // of all attempts: a late answer still counts
    bool m_IsRequestActive = false;
    Engine::DateTime m_Result;
};
