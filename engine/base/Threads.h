#pragma once
// The one road for background work: a job runs on another thread and touches only what it was given;
// its answer comes to the main thread in a later frame, if whoever asked still exists.

#include "engine/base/Callback.h"

#include <functional>
#include <memory>

namespace Engine {

bool IsMainThread();

class Jobs {
public:
    // The result of work() is handed to answer in a later frame. What work() throws is logged; then no answer comes.
    template <class Work, class Result = std::invoke_result_t<Work>>
    static void Run(Work work, Callback<Result> answer) {
        Start([work = std::move(work), answer = std::move(answer)]() mutable {
            auto result = std::make_shared<Result>(work());
            OnMainThread([answer = std::move(answer), result] { answer(std::move(*result)); });
        });
    }
    // Work that nobody waits for.
    static void Start(std::function<void()> work);

    // From any thread: runs on the main thread at the beginning of a later frame.
    static void OnMainThread(std::function<void()> call);

    // Called by the frame loop.
    static void DeliverAnswers();
    // Waits for what runs; what hasn't begun is dropped. Called when the run ends.
    static void Finish();
    // True while a job runs or an answer waits. For tests and the script runner.
    static bool IsBusy();
};

} // namespace Engine
