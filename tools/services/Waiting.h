#pragma once
// How a service takes its time on request, without keeping the program from ending.

#include <atomic>
#include <chrono>
#include <thread>

namespace Waiting {

constexpr std::chrono::seconds Slow{3}, Silent{40}; // the second one is longer than any client waits
inline std::atomic<bool> IsEnding = false;

} // namespace Waiting

template <class Condition>
void WaitWhile(std::chrono::seconds atMost, Condition holds) {
    const auto end = std::chrono::steady_clock::now() + atMost;
    while (!Waiting::IsEnding && holds() && std::chrono::steady_clock::now() < end)
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
}
