/*
 * Runs callbacks later from the update runner, in two separate ways. One-frame calls wait in one
 * list, move to a second at the next update and run at the one after. Timed calls count down in
 * reusable places until they fire or are cancelled. Each way subscribes its own update method with
 * the first call and removes it once an update finds nothing left, so its flag must change
 * together with the subscription.
 */
#include "core/timing/DelayCall.h"

#include "core/timing/UpdateRunner.h"
#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/base/Time.h"

#include <algorithm>

namespace {

struct Calls {
    std::vector<DelayCall::DelayedDelegate> queued;
    std::vector<DelayCall::DelayedDelegate> due;
    bool isDelayedSubscribed = false;

    std::vector<DelayCall::TimeDelayedCall> timed; // places are used again, never removed
    bool isTimedSubscribed = false;
    uint16_t lastID = 0;
};
Engine::Static<Calls> s_Calls;

// The first failure ends the batch. One whose owner is gone is only passed over: the others can't help it.
void Invoke(const std::vector<DelayCall::DelayedDelegate>& batch) {
    constexpr const char* Destroyed =
        "The Engine Object assigned to the callback has been destroyed. Make sure you cancel "
        "any requests that you don't need before cleaning up. {0}";
    try {
        for (const auto& callback : batch) {
            if (callback.IsAlive())
                callback();
            else
                Engine::Log::Error(Destroyed, "");
        }
    } catch (const Engine::MissingReference& missing) {
        Engine::Log::Error(Destroyed, missing.what());
    } catch (...) {
        Engine::Log::CurrentException("A call delayed by one frame");
    }
}

} // namespace

void DelayCall::ByOneFrame(DelayedDelegate callback) {
    s_Calls->queued.push_back(std::move(callback));
    if (s_Calls->isDelayedSubscribed) return;
    s_Calls->isDelayedSubscribed = true;
    UpdateRunner::UpdateCallback().Add(&DelayCall::RunDelayed);
}

void DelayCall::RunDelayed() {
    // Moved out before anything runs, so no callback can change the list being walked. A
    // ByOneFrame call made by one of them lands in the queue, becomes due just below and runs at
    // the next update.
    const auto due = std::move(s_Calls->due);
    Invoke(due);
    s_Calls->due = std::exchange(s_Calls->queued, {});
    if (!s_Calls->due.empty()) return;
    UpdateRunner::UpdateCallback().Remove(&DelayCall::RunDelayed);
    s_Calls->isDelayedSubscribed = false;
}

int DelayCall::BySeconds(float length, DelayedDelegate callback, std::string tag) {
    auto& timed = s_Calls->timed;
    auto place = std::ranges::find_if(timed, &TimeDelayedCall::IsComplete);
    if (place == timed.end()) {
        place = timed.emplace(timed.end(), length, std::move(callback), std::move(tag));
    } else {
        place->SecondsRemaining = length;
        place->IsComplete = false;
        // A new id for a place used again: whoever still holds the old one can't cancel the new
        // call with it.
        place->UpdateID();
        place->Tag = std::move(tag);
        place->SetCallback(std::move(callback));
    }
    const int id = place->ID;
    if (!s_Calls->isTimedSubscribed) {
        s_Calls->isTimedSubscribed = true;
        UpdateRunner::UpdateCallback().Add(&DelayCall::RunTimeDelayed);
    }
    return id;
}

void DelayCall::RunTimeDelayed() {
    bool isAnyPending = false;
    // The size is read anew each round because a callback may add calls; one added at the end is
    // ticked in this same pass.
    for (size_t i = 0; i < s_Calls->timed.size(); ++i) {
        if (s_Calls->timed[i].IsComplete) continue;
        // Set before the tick, so the update that fires the last call stays subscribed, and the
        // next one unsubscribes.
        isAnyPending = true;
        TimeDelayedCall call = s_Calls->timed[i]; // a copy: what it calls may move the list
        call.Tick(Engine::Time::Delta());
        // Until this write the place still counts as taken, so a call added by the callback can't
        // land in it and be overwritten here.
        s_Calls->timed[i] = std::move(call);
    }
    if (isAnyPending) return;
    UpdateRunner::UpdateCallback().Remove(&DelayCall::RunTimeDelayed);
    s_Calls->isTimedSubscribed = false;
}

bool DelayCall::CancelWithID(int callID) {
    for (TimeDelayedCall& call : s_Calls->timed) {
        if (call.IsComplete || call.ID != callID) continue;
        call.IsComplete = true;
        return true;
    }
    return false;
}

bool DelayCall::CancelWithTag(std::string_view callTag) {
    // Calls made without a tag have an empty one, and would otherwise all be cancelled together.
    if (callTag.empty()) return false;
    bool isAnyCancelled = false;
    for (TimeDelayedCall& call : s_Calls->timed) {
        if (call.IsComplete || call.Tag != callTag) continue;
        call.IsComplete = true;
        isAnyCancelled = true;
    }
    return isAnyCancelled;
}

DelayCall::TimeDelayedCall::TimeDelayedCall(float seconds, DelayedDelegate callback, std::string tag)
    : SecondsRemaining(seconds), ID(GetNextID()), Tag(std::move(tag)), m_Callback(std::move(callback)) {}

void DelayCall::TimeDelayedCall::SetCallback(DelayedDelegate callback) {
    if (callback) m_Callback = std::move(callback);
}

int DelayCall::TimeDelayedCall::GetNextID() {
    // The counter has 16 bits: after 65535 it wraps to 0, which is skipped, and goes on at 1.
    if (++s_Calls->lastID == 0) s_Calls->lastID = 1;
    return s_Calls->lastID;
}

void DelayCall::TimeDelayedCall::Tick(float delta) {
    if (IsComplete) return;
    SecondsRemaining -= delta;
    if (SecondsRemaining > 0.0f) return;
    try {
        if (!m_Callback) throw std::invalid_argument("There is nothing to call.");
        m_Callback();
    } catch (...) {
        Engine::Log::Error("Unable to invoke delayed call '[Non-Debug Build]' as an exception was thrown");
        Engine::Log::CurrentException("A delayed call");
    }
    // Reached after a failure too: the callback lets go of what it holds, and the call isn't tried
    // again.
    m_Callback = nullptr;
    IsComplete = true;
}
