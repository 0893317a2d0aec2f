#include "input/touch/TouchHandler.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/input/Input.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "input/touch/ITouchHandler.h"
#include "input/touch/TouchManager.h"

#include <algorithm>

using Engine::TouchPhase;

namespace {

// What rests where nobody keeps it doesn't count, such as the thumb of the hand that holds the tablet; nor does a
// finger that lifts in the frame in which the next one lands.
bool IsOnlyFinger(const TouchHandler& handler, int fingerId) {
    return std::ranges::none_of(Engine::Input::GetTouches(), [&](const Engine::Touch& other) {
        return other.fingerId != fingerId && other.phase != TouchPhase::Ended && other.phase != TouchPhase::Canceled &&
               (handler.HasClaimed(other.fingerId) || TouchManager::Instance().IsHeld(other.fingerId));
    });
}

TouchEvent AsCanceled(TouchEvent evt) {
    evt.phase = TouchPhase::Canceled;
    return evt;
}

} // namespace

Engine::EnumMembers MembersOf(TouchHandler::Priority) {
    using enum TouchHandler::Priority;
    return {{"Critical", int(Critical)},
            {"Interface1", int(Interface1)},
            {"Interface2", int(Interface2)},
            {"Interface3", int(Interface3)},
            {"Interface4", int(Interface4)},
            {"Interface5", int(Interface5)},
            {"Interface6", int(Interface6)},
            {"High", int(High)},
            {"High2", int(High2)},
            {"Medium", int(Medium)},
            {"Low", int(Low)},
            {"Low2", int(Low2)},
            {"Lowest", int(Lowest)}};
}

bool TouchHandler::TouchBegan(const TouchEvent& evt) {
    if (!m_IsEnabled || (!m_HandleMultipleTouch && !IsOnlyFinger(*this, evt.fingerId))) return false;
    // At work is who has moved just now, and later than the new one: a palm goes on trembling where it lies. One that
    // has merely come down gives way to whoever moves.
    const float resting = std::max(0.2f, TouchManager::GetRestTime(evt.fingerId));
    const bool hasMoved = TouchManager::HasMoved(evt.fingerId);
    const auto isBusy = [&](const TouchEvent& claim) {
        return TouchManager::GetRestTime(claim.fingerId) < resting &&
               (TouchManager::HasMoved(claim.fingerId) || !hasMoved);
    };
    if (m_KeepsBusyTouches && std::ranges::any_of(m_ClaimedTouches, isBusy)) return false;
    if (m_HandleMultipleTouch && m_CancelPreviousTouches) {
        Engine::Ref<TouchHandler> self = this;
        CancelTouches(evt.fingerId);
        if (!self) return false;
    }
    return m_delegate.FingerBegin(evt);
}

void TouchHandler::TouchMoved(const TouchEvent& evt) {
    m_delegate.FingerMove(evt);
}
void TouchHandler::TouchEnded(const TouchEvent& evt) {
    m_delegate.FingerEnd(evt);
}
// Released first: its owner may cancel all that it holds when he hears of one.
void TouchHandler::TouchCanceled(const TouchEvent& evt) {
    Release(evt.fingerId);
    m_delegate.FingerCancel(evt);
}

bool TouchHandler::HasClaimed(int fingerId) const {
    return std::ranges::any_of(m_ClaimedTouches, [&](const TouchEvent& claim) { return claim.fingerId == fingerId; });
}

void TouchHandler::Claim(const TouchEvent& evt) {
    Release(evt.fingerId);
    m_ClaimedTouches.push_back(evt);
}

void TouchHandler::Release(int fingerId) {
    std::erase_if(m_ClaimedTouches, [&](const TouchEvent& claim) { return claim.fingerId == fingerId; });
}

void TouchHandler::CancelAllTouches() {
    CancelTouches(std::nullopt);
}

void TouchHandler::CancelTouches(std::optional<int> exceptFinger) {
    const Engine::Ref<TouchHandler> self = this;
    const auto claims = m_ClaimedTouches;
    for (const TouchEvent& claim : claims) {
        if (claim.fingerId == exceptFinger || !HasClaimed(claim.fingerId)) continue;
        try {
            TouchCanceled(AsCanceled(claim));
        } catch (...) {
            Engine::Log::CurrentException("A touch handler's cancel");
        }
        if (!self) return;
    }
}

Engine::SceneObject* TouchHandler::GetOwner() const {
    return m_delegate.GetOwner();
}

std::string TouchHandler::ToString() const {
    const Engine::SceneObject* owner = GetOwner();
    return Engine::Text::Format("[TouchHandler: priority={0}, owner={1}, depth={2}]", Engine::EnumToText(m_Priority),
                                owner ? owner->GetName() : "NULL",
                                owner ? Engine::Text::From(owner->GetTransform().GetPosition().z) : "NaN");
}
