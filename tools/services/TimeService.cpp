/*
 * Answers NTP questions over UDP from a thread of its own, which runs from the end of the
 * constructor until the destructor. The thread shares the faults with the web server's handlers
 * through atomics, so a new offset or fault counts from the next question on. It wakes regularly
 * even when nobody asks, which is how it notices the end.
 */
#include "tools/services/TimeService.h"

#include "engine/platform/DateTime.h"
#include "save/clock/NtpDatagram.h"

#include <arpa/inet.h>
#include <chrono>
#include <stdexcept>
#include <sys/socket.h>
#include <sys/time.h>
#include <unistd.h>

TimeService::TimeService(int port, const Faults& faults) : m_Faults(faults) {
    m_Descriptor = socket(AF_INET, SOCK_DGRAM | SOCK_CLOEXEC, 0);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    address.sin_port = htons(uint16_t(port));
    socklen_t size = sizeof address;
    if (bind(m_Descriptor, reinterpret_cast<sockaddr*>(&address), size) != 0)
        throw std::runtime_error("The port " + std::to_string(port) + " for the time is taken.");
    // With port 0 the system has chosen one, and this is how it becomes known.
    getsockname(m_Descriptor, reinterpret_cast<sockaddr*>(&address), &size);
    m_Port = ntohs(address.sin_port);
    const timeval patience{0, 200'000}; // then it looks whether it shall end
    setsockopt(m_Descriptor, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
    // Last, because Serve uses the descriptor and its timeout from the first moment.
    m_Thread = std::thread([this] { Serve(); });
}

// The order matters: the flag ends the loop within about 0.2 seconds, and the descriptor is closed
// only when the thread no longer reads from it.
TimeService::~TimeService() {
    m_IsEnding = true;
    m_Thread.join();
    close(m_Descriptor);
}

void TimeService::Serve() {
    while (!m_IsEnding) {
        char question[512];
        sockaddr_in from{};
        socklen_t size = sizeof from;
        const ssize_t length =
            recvfrom(m_Descriptor, question, sizeof question, 0, reinterpret_cast<sockaddr*>(&from), &size);
        // A timeout gives -1 and so comes by here as well, back to the check of m_IsEnding.
        if (length != ssize_t(NtpDatagram::Size) || m_Faults.time == Faults::Time::Silent) continue;

        NtpDatagram answer(NtpDatagram::eMode::SERVER, NtpDatagram::eVersion::V4,
                           NtpDatagram::eLeapIndicator::NO_WARNING);
        // In NTP, stratum 0 marks a server whose time is not to be used; 2 is an ordinary one.
        answer.SetStratum(m_Faults.time == Faults::Time::Garbage ? 0 : 2);
        std::string bytes = answer.Bytes();
        // Not the game's clock: what can be moved belongs to one thread.
        const std::chrono::duration<double> unixTime = std::chrono::system_clock::now().time_since_epoch();
        // Seconds since 1900, where NTP begins: 2208988800 more than Unix time.
        const double now = Engine::DateTime::FromUnixSeconds(unixTime.count()) - Engine::DateTime(1900, 1, 1) +
                           double(m_Faults.timeOffset);
        const auto seconds = uint32_t(uint64_t(now)); // it begins again in 2036
        const auto fraction = uint32_t((now - double(uint64_t(now))) * 4294967296.0);
        // The transmit time, big-endian: whole seconds in bytes 40 to 43, then the fraction in
        // units of 1/2^32. Half a second is 2147483648, the bytes 80 00 00 00 in hex.
        for (int i = 0; i < 4; ++i) {
            bytes[size_t(40 + i)] = char(seconds >> (24 - 8 * i));
            bytes[size_t(44 + i)] = char(fraction >> (24 - 8 * i));
        }
        sendto(m_Descriptor, bytes.data(), bytes.size(), 0, reinterpret_cast<sockaddr*>(&from), size);
    }
}
