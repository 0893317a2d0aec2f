#pragma once
// The one road for background work: a job runs on another thread and touches only what it was given;
// its answer comes to the main thread in a later frame, if whoever asked still exists.

#include "engine/base/Callback.h"

#include <atomic>
#include <functional>
#include <memory>

namespace Engine {

bool IsMainThread();

class Jobs {
public:
    // The result of work() is handed to answer in a later frame. What work() throws is logged; then no answer comes.
    template <class Work, class Result = std::invoke_result_t<Work>>
    static void Run(Work work, Callback<Result> answer) {
        Start([work = std::move(work), answer = std::move(answer), promise = Promise()]() mutable {
            auto result = std::make_shared<Result>(work());
            OnMainThread([answer = std::move(answer), result] { answer(std::move(*result)); });
        });
    }
    // Work that nobody waits for.
    static void Start(std::function<void()> work);

    // From any thread: runs on the main thread at the beginning of a later frame.
    static void OnMainThread(std::function<void()> call);

    // For runs that are the same every time: each answer comes in the next frame, however long the work takes. Only
    // what other processes do isn't waited for.
    static void SetPatient(bool isPatient);

    // Called by the frame loop.
    static void DeliverAnswers();
    // Waits for what runs; what hasn't begun is dropped. Called when the run ends.
    static void Finish();
    // True while a job runs or an answer waits. For tests and the script runner.
    static bool IsBusy();

private:
    // Held by work whose answer is still to come.
    class Promise {
    public:
        Promise() { ++s_Count; }
        Promise(const Promise&) { ++s_Count; }
        ~Promise() { --s_Count; }
        static bool IsAny() { return s_Count > 0; }

    private:
        static inline std::atomic<int> s_Count = 0;
    };
};

} // namespace Engine
