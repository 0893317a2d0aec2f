#pragma once
// Single messages to another machine, and finding it by name. Nothing here waits.

#include "engine/base/Callback.h"
#include "engine/base/OutsideWait.h"

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// The numeric addresses of a host, in the order in which to try them; empty when there are none. Comes in a later
// frame.
void LookUpHost(std::string name, Callback<std::vector<std::string>> answer);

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
