#pragma once
// Held for as long as an answer of another process is awaited: a server, a page. Such a process knows nothing of the
// game's time, so a stepped run keeps real time meanwhile, and no time limit runs out before its time.

#include <atomic>

namespace Engine {

class OutsideWait {
public:
    OutsideWait() { ++s_Count; }
    OutsideWait(const OutsideWait&) { ++s_Count; }
    ~OutsideWait() { --s_Count; }

    static bool IsAny() { return s_Count > 0; }

private:
    static inline std::atomic<int> s_Count = 0;
};

} // namespace Engine
