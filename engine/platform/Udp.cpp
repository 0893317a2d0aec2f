#include "engine/platform/Udp.h"

#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/base/Text.h"

#include <algorithm>
#include <atomic>
#include <cerrno>
#include <netdb.h>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>

namespace Engine {

namespace {

struct FreeAddresses {
    void operator()(addrinfo* list) const { freeaddrinfo(list); }
};
using Addresses = std::unique_ptr<addrinfo, FreeAddresses>;

Addresses Find(const std::string& host, const char* port, int flags, int& error) {
    addrinfo wanted{};
    wanted.ai_socktype = SOCK_DGRAM;
    wanted.ai_flags = flags;
    addrinfo* list = nullptr;
    error = getaddrinfo(host.c_str(), port, &wanted, &list);
    return Addresses(error == 0 ? list : nullptr);
}

} // namespace

// All that its thread touches: the process may end meanwhile.
struct HostLookUp::Question {
    const std::string name;
    std::vector<std::string> addresses;
    int error = 0;
    std::atomic<bool> isAnswered = false;

    explicit Question(const std::string& host) : name(host) {}
    void Ask() {
        const Addresses list = Find(name, nullptr, AI_ADDRCONFIG, error);
        for (const addrinfo* address = list.get(); address; address = address->ai_next) {
            char text[NI_MAXHOST];
            const int failure =
                getnameinfo(address->ai_addr, address->ai_addrlen, text, sizeof text, nullptr, 0, NI_NUMERICHOST);
            if (!failure && !std::ranges::count(addresses, text)) addresses.push_back(text);
        }
        isAnswered = true;
    }
};

HostLookUp::HostLookUp(const std::string& name) {
    static Static<std::weak_ptr<Question>> s_Last;
    m_Question = s_Last->lock();
    if (m_Question && m_Question->name == name && !m_Question->isAnswered) return;
    m_Question = std::make_shared<Question>(name);
    *s_Last = m_Question;
    std::thread([question = m_Question] { question->Ask(); }).detach();
}

std::optional<std::vector<std::string>> HostLookUp::Receive() const {
    if (!m_Question->isAnswered) return std::nullopt;
    if (m_Question->addresses.empty())
        Log::Warning("The host \"{0}\" wasn't found: {1}", m_Question->name, gai_strerror(m_Question->error));
    return m_Question->addresses;
}

std::unique_ptr<UdpSocket> UdpSocket::Connect(const std::string& numericAddress, int port) {
    int error = 0;
    const Addresses address = Find(numericAddress, Text::From(port).c_str(), AI_NUMERICHOST | AI_NUMERICSERV, error);
    if (!address) return nullptr;
    const int descriptor = socket(address->ai_family, SOCK_DGRAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
    if (descriptor < 0) return nullptr;
    std::unique_ptr<UdpSocket> made(new UdpSocket(descriptor));
    if (connect(descriptor, address->ai_addr, address->ai_addrlen) != 0) return nullptr;
    return made;
}

UdpSocket::~UdpSocket() {
    close(m_Descriptor);
}

bool UdpSocket::Send(std::string_view message) {
    const bool wasSent = send(m_Descriptor, message.data(), message.size(), MSG_NOSIGNAL) == ssize_t(message.size());
    m_HasFailed |= !wasSent && errno != EAGAIN;
    return wasSent;
}

std::optional<std::string> UdpSocket::Receive() {
    char message[65536]; // no message is larger
    const ssize_t size = recv(m_Descriptor, message, sizeof message, 0);
    if (size < 0) {
        m_HasFailed |= errno != EAGAIN && errno != EINTR;
        return std::nullopt;
    }
    return std::string(message, size_t(size));
}

} // namespace Engine
