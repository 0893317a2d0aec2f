#pragma once
// One scene object's way to its touches: who comes first, who else may have the finger, and which fingers it holds.
// Owned by the touch component that it reports to; the touch manager only refers to it.

#include "engine/base/Object.h"
#include "engine/data/FieldType.h"
#include "input/touch/TouchEvent.h"

#include <optional>
#include <string>
#include <vector>

class ITouchHandler;

class TouchHandler final : public Engine::Object {
public:
    // Lower ones are offered a finger first; among equals the nearer collider.
    enum class Priority {
        Critical = 0,
        Interface1,
        Interface2,
        Interface3,
        Interface4,
        Interface5,
        Interface6,
        High,
        High2,
        Medium,
        Low,
        Low2,
        Lowest
    };
    static constexpr Priority DEFAULT_PRIORITY = Priority::Lowest;
    static constexpr Priority HIGHEST_PRIORITY = Priority::Critical;

    explicit TouchHandler(ITouchHandler& delegate) : m_delegate(delegate) {
        m_ClaimedTouches.reserve(2); // no memory is asked for during a touch
    }

    Priority GetPriority() const { return m_Priority; }
    void SetPriority(Priority priority) { m_Priority = priority; }
    // A finger that it claims is offered to nobody behind it.
    bool SwallowsTouches() const { return m_swallowsTouches; }
    void SetSwallowsTouches(bool swallowsTouches) { m_swallowsTouches = swallowsTouches; }
    // Takes fingers only from those behind it. They count as idle.
    void SetOnlyBlocks(bool onlyBlocks) { m_OnlyBlocks = onlyBlocks; }
    bool OnlyBlocks() const { return m_OnlyBlocks; }
    void SetEnabled(bool isEnabled) { m_IsEnabled = isEnabled; }
    // Held as long as one likes: what rests on such a button presses it, too.
    void SetHeldForLong(bool isHeldForLong) { m_IsHeldForLong = isHeldForLong; }
    bool IsHeldForLong() const { return m_IsHeldForLong; }
    // Takes a finger also while it holds another, or somebody else keeps one for himself. A thumb that merely rests
    // is never in the way.
    void SetHandleMultipleTouch(bool handleMultipleTouch) { m_HandleMultipleTouch = handleMultipleTouch; }
    bool HandlesMultipleTouch() const { return m_HandleMultipleTouch; }
    // Also takes a finger that comes over it later, if nobody holds that one who would have kept it for himself.
    void SetTakesPassingTouches(bool takesPassingTouches) { m_TakesPassingTouches = takesPassingTouches; }
    bool TakesPassingTouches() const { return m_TakesPassingTouches; }
    // A new finger ends those that it holds already.
    void SetCancelPreviousTouches(bool cancelPreviousTouches) { m_CancelPreviousTouches = cancelPreviousTouches; }
    // But not one at work: what comes down beside that is the hand's palm.
    void SetKeepsBusyTouches(bool keepsBusyTouches) { m_KeepsBusyTouches = keepsBusyTouches; }

    // For the touch manager. False declines the finger.
    bool TouchBegan(const TouchEvent& evt);
    void TouchMoved(const TouchEvent& evt);
    void TouchEnded(const TouchEvent& evt);
    void TouchCanceled(const TouchEvent& evt);

    // The sample with which each finger that it holds was claimed.
    const std::vector<TouchEvent>& GetClaimedTouches() const { return m_ClaimedTouches; }
    bool HasClaimed(int fingerId) const;
    void Claim(const TouchEvent& evt);
    void Release(int fingerId);
    // Without telling anyone.
    void ClearClaimedTouches() { m_ClaimedTouches.clear(); }
    // Each finger that it holds ends as canceled.
    void CancelAllTouches();

    Engine::SceneObject* GetOwner() const;
    std::string ToString() const;

private:
    void CancelTouches(std::optional<int> exceptFinger);

    ITouchHandler& m_delegate;
    std::vector<TouchEvent> m_ClaimedTouches;
    Priority m_Priority = DEFAULT_PRIORITY;
    bool m_swallowsTouches = false;
    bool m_OnlyBlocks = false;
    bool m_IsEnabled = true;
    bool m_IsHeldForLong = false;
    bool m_HandleMultipleTouch = false;
    bool m_TakesPassingTouches = false;
    bool m_CancelPreviousTouches = false;
    bool m_KeepsBusyTouches = false;
};

Engine::EnumMembers MembersOf(TouchHandler::Priority);
