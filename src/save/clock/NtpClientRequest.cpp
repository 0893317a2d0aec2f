/*
 * Looks up the server's addresses, sends datagrams to them and waits for a usable answer. Send
 * starts an attempt and registers OnUpdate, which polls the look-up, the sockets and the timer. An
 * attempt that fails or takes too long ends in OnTimeoutElapsed, which calls Send again or reports
 * the time-out. The look-up, the addresses and the sockets survive Stop, so a new attempt builds
 * on the earlier ones.
 */
#include "save/clock/NtpClientRequest.h"

#include "core/timing/UpdateRunner.h"
#include "save/clock/NtpDatagram.h"

using Engine::DateTime;

const DateTime NtpClientRequest::EPOCH(1900, 1, 1);

NtpClientRequest::NtpClientRequest(std::string hostName, int port)
    : m_HostName(std::move(hostName)), m_Port(port), m_Timer(TimeoutDuration) {}

NtpClientRequest::~NtpClientRequest() {
    Stop();
}

void NtpClientRequest::Send() {
    if (m_IsRequestActive) return;
    Stop();
    UpdateRunner::UpdateCallback().Add(this, &NtpClientRequest::OnUpdate);
    m_IsRequestActive = true;
    m_Timer.Start(TimeoutDuration);
    // While a look-up is still pending, a new attempt only restarts the timer. An empty result
    // leaves no look-up behind, so the next attempt starts another.
    if (!m_IpAddresses.empty())
        SendRequest();
    else if (!m_LookUp)
        m_LookUp.emplace(m_HostName);
}

void NtpClientRequest::Stop() {
    UpdateRunner::UpdateCallback().Remove(this, &NtpClientRequest::OnUpdate);
    m_IsRequestActive = false;
    m_Timer.Stop();
}

void NtpClientRequest::Abort() {
    Stop();
    m_LookUp.reset();
    m_Sockets.clear();
    ResponseReceived = nullptr;
    TimeoutElapsed = nullptr;
}

void NtpClientRequest::OnHostEntryReceived(std::vector<std::string> addresses) {
    m_LookUp.reset();
    m_IpAddresses = std::move(addresses);
    if (!m_IpAddresses.empty()) SendRequest();
}

void NtpClientRequest::SendRequest() {
    // Attempts take the addresses in turn: with three of them, attempts 0 to 4 ask 0, 1, 2, 0, 1.
    auto socket = Engine::UdpSocket::Connect(m_IpAddresses[size_t(m_AttemptCount) % m_IpAddresses.size()], m_Port);
    if (!socket) return; // the attempt runs into its time-out
    using Datagram = NtpDatagram;
    socket->Send(
        Datagram(Datagram::eMode::CLIENT, Datagram::eVersion::V4, Datagram::eLeapIndicator::NO_WARNING).Bytes());
    m_Sockets.push_back(std::move(socket));
}

void NtpClientRequest::OnUpdate() {
    if (m_LookUp)
        if (auto addresses = m_LookUp->Receive()) OnHostEntryReceived(std::move(*addresses));
    // Only the newest socket can end the attempt early, by an error or an unusable message. Older
    // ones are just listened to.
    bool hasFailed = false;
    for (size_t i = 0; i < m_Sockets.size(); ++i) {
        if (const auto message = m_Sockets[i]->Receive()) {
            if (const auto time = ReadAnswer(*message)) {
                m_Result = *time;
                Stop();
                m_Sockets.clear();
                const Answer answer = ResponseReceived; // it may destroy this request
                answer(*this);
                return;
            }
            hasFailed |= i + 1 == m_Sockets.size();
        }
        hasFailed |= i + 1 == m_Sockets.size() && m_Sockets[i]->HasFailed();
    }
    if (hasFailed && !m_Sockets.empty()) {
        m_Sockets.pop_back();
        OnTimeoutElapsed();
        return;
    }
    m_Timer.Update();
    if (m_Timer.IsDone()) OnTimeoutElapsed(); // last: it may destroy this request
}

void NtpClientRequest::OnTimeoutElapsed() {
    Stop();
    // With a maximum of 5, the first four time-outs start another attempt and the fifth is
    // reported.
    if (++m_AttemptCount < AttemptCountMax) {
        Send();
        return;
    }
    m_Sockets.clear();
    // Called through a copy, because the listener may call Abort, which clears TimeoutElapsed.
    const Answer answer = TimeoutElapsed;
    answer(*this);
}

std::optional<DateTime> NtpClientRequest::ReadAnswer(std::string_view message) {
    if (message.size() != NtpDatagram::Size) return std::nullopt;
    const NtpDatagram datagram(message);
    const bool isSynchronized = datagram.Stratum() >= 1 && datagram.Stratum() <= 15 &&
                                datagram.LeapIndicator() != NtpDatagram::eLeapIndicator::RESERVED;
    uint64_t milliseconds = datagram.TransmitTimestamp();
    // Zero means that no time was filled in. It must be refused before the era is added, or it
    // would pass for a date in 2036.
    if (datagram.Mode() != NtpDatagram::eMode::SERVER || !isSynchronized || milliseconds == 0) return std::nullopt;
    constexpr uint64_t Era = (uint64_t(1) << 32) * 1000;
    // Values in the lower half of the era count as the next one: 100 seconds become 4294967396,
    // which is 100 seconds after the restart. This way, times from 1968 to 2104 are read
    // correctly.
    if (milliseconds < Era / 2) milliseconds += Era; // the seconds start again in 2036
    return EPOCH + double(milliseconds) / 1000.0;
}
