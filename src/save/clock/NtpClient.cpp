/*
 * Gathers everybody who wants the time behind one running NtpClientRequest. RequestInternetTime
 * adds the callbacks and starts a request when none is running. The request ends in one of the two
 * handlers, which empties both lists and lets the next call start a new request.
 */
#include "save/clock/NtpClient.h"

#include "save/clock/NtpClientRequest.h"
#include "save/clock/TimeServerSettings.h"

#include <utility>

namespace {
constexpr int AttemptCount = 5;
} // namespace

NtpClient::NtpClient() = default;
NtpClient::~NtpClient() = default;

void NtpClient::RequestInternetTime(const OnResponse& onResponse, const OnTimeout& onTimeout, float timeout) {
    m_ResponseReceived.Remove(onResponse);
    m_ResponseReceived.Add(onResponse);
    m_TimeoutElapsed.Remove(onTimeout);
    m_TimeoutElapsed.Add(onTimeout);
    // Whoever joins a running request shares its time-out; the one passed here is then ignored.
    if (m_Request) return;
    const auto server = Engine::Asset::LoadOrMake<TimeServerSettings>(TimeServerSettings::ResourcePath);
    m_Request = std::make_shared<NtpClientRequest>(server->HostName(), server->Port());
    m_Request->AttemptCountMax = AttemptCount;
    m_Request->TimeoutDuration = timeout;
    m_Request->ResponseReceived = {this, &NtpClient::OnRequestResponseReceived};
    m_Request->TimeoutElapsed = {this, &NtpClient::OnRequestTimeoutElapsed};
    m_Request->Send();
}

// Everybody hears of one outcome only. The lists are taken first, so that a listener may ask again.
void NtpClient::OnRequestResponseReceived(NtpClientRequest& request) {
    // m_Request held the request, so this keeps it alive until the handler returns: its result is
    // still read below.
    const auto ended = std::exchange(m_Request, nullptr);
    const auto listeners = std::exchange(m_ResponseReceived, {});
    m_TimeoutElapsed.Clear();
    listeners.Raise(request.Result());
}

void NtpClient::OnRequestTimeoutElapsed(NtpClientRequest& request) {
    const auto ended = std::exchange(m_Request, nullptr);
    const auto listeners = std::exchange(m_TimeoutElapsed, {});
    m_ResponseReceived.Clear();
    request.Abort();
    listeners.Raise();
}
