#pragma once
// Single messages to another machine, and finding it by name. Nothing here waits.

#include "engine/base/OutsideWait.h"

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// Finds a host by its name. A name server that is silent makes that last for half a minute, so the question has a
// thread of its own, and nobody waits for it, not even the end of the game.
class HostLookUp {
public:
    // Joins the one that is under way for this name, if there is one.
    explicit HostLookUp(const std::string& name);

    // The host's numeric addresses, once they have come, in the order in which to try them; empty when it has none.
    std::optional<std::vector<std::string>> Receive() const;

private:
    struct Question;
    std::shared_ptr<Question> m_Question;
    OutsideWait m_Wait;
};

class UdpSocket {
public:
    // Only messages from this address and port will be received. None when it can't be reached from here.
    static std::unique_ptr<UdpSocket> Connect(const std::string& numericAddress, int port);
    ~UdpSocket();

    bool Send(std::string_view message);
    // The next message that has arrived, if there is one.
    std::optional<std::string> Receive();
    // True once the other side has refused a message.
    bool HasFailed() const { return m_HasFailed; }

private:
    explicit UdpSocket(int descriptor) : m_Descriptor(descriptor) {}

    int m_Descriptor;
    bool m_HasFailed = false;
    OutsideWait m_Wait;
};

} // namespace Engine
