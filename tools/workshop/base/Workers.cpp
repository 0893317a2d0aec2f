/*
 * Runs numbered work on several threads, the caller's included, and gathers the messages of what
 * was thrown.
 */
#include "tools/workshop/base/Workers.h"

#include <algorithm>
#include <atomic>
#include <exception>
#include <mutex>
#include <thread>

namespace Workshop {

std::vector<std::string> ForEachParallel(size_t count, const std::function<void(size_t)>& work) {
    std::atomic<size_t> next = 0;
    std::mutex mutex;
    std::vector<std::string> errors;
    const auto run = [&] {
        // The atomic counter hands out each number once, to whichever thread is free.
        for (size_t i = next++; i < count; i = next++) {
            try {
                work(i);
            } catch (const std::exception& error) {
                const std::lock_guard lock(mutex);
                errors.emplace_back(error.what());
            }
        }
    };
    std::vector<std::jthread> threads;
    // Starts at 1 because the caller works too: ten pieces on four cores start three threads.
    for (size_t i = 1; i < std::min<size_t>(count, std::max(1u, std::thread::hardware_concurrency())); ++i)
        threads.emplace_back(run);
    run();
    // Joins the threads; after that errors needs no lock.
    threads.clear();
    std::sort(errors.begin(), errors.end());
    errors.erase(std::unique(errors.begin(), errors.end()), errors.end());
    return errors;
}

} // namespace Workshop
