#pragma once
// A time server for one machine: answers with the machine's own time, moved by the offset that was asked for.

#include "tools/services/Faults.h"

#include <atomic>
#include <thread>

class TimeService {
public:
    // Port 0 takes a free one.
    TimeService(int port, const Faults& faults);
    ~TimeService();

    int Port() const { return m_Port; }

private:
    void Serve();

    const Faults& m_Faults;
    int m_Descriptor = -1;
    int m_Port = 0;
    std::atomic<bool> m_IsEnding = false;
    std::thread m_Thread;
};
