#include "input/touch/TouchHandler.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/input/Input.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "input/touch/ITouchHandler.h"

#include <algorithm>

using Engine::TouchPhase;

namespace {

// A finger that lifts in the frame in which the next one lands doesn't count.
bool IsOnlyFinger() {
    const auto& touches = Engine::Input::GetTouches();
    if (touches.size() != 2) return touches.size() < 2;
    const bool isFirstNew = touches[0].phase == TouchPhase::Began;
    const TouchPhase fresh = touches[isFirstNew ? 0 : 1].phase, other = touches[isFirstNew ? 1 : 0].phase;
    return fresh == TouchPhase::Began && (other == TouchPhase::Ended || other == TouchPhase::Canceled);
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
    if (!m_IsEnabled || (!m_HandleMultipleTouch && !IsOnlyFinger())) return false;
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
