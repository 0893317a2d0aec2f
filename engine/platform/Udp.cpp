#include "engine/platform/Udp.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/base/Threads.h"

#include <algorithm>
#include <cerrno>
#include <netdb.h>
#include <sys/socket.h>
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

void LookUpHost(std::string name, Callback<std::vector<std::string>> answer) {
    Jobs::Run(
        [name = std::move(name), wait = OutsideWait()] {
            int error = 0;
            const Addresses list = Find(name, nullptr, AI_ADDRCONFIG, error);
            std::vector<std::string> found;
            for (const addrinfo* address = list.get(); address; address = address->ai_next) {
                char text[NI_MAXHOST];
                if (getnameinfo(address->ai_addr, address->ai_addrlen, text, sizeof text, nullptr, 0, NI_NUMERICHOST) ==
                        0 &&
                    std::find(found.begin(), found.end(), text) == found.end())
                    found.push_back(text);
            }
            if (found.empty()) Log::Warning("The host \"{0}\" wasn't found: {1}", name, gai_strerror(error));
            return found;
        },
        std::move(answer));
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
