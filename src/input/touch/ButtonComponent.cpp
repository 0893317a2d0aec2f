#include "input/touch/ButtonComponent.h"

#include "input/touch/TouchManager.h"

#include <algorithm>

bool ButtonComponent::IsOver(int fingerId) const {
    const auto* hits = TouchManager::IsInstanceNull() ? nullptr : TouchManager::Instance().GetRaycastHitsList(fingerId);
    return hits && std::ranges::any_of(*hits, [&](const sTouchHit& hit) { return hit.IsOn(GetOwner()); });
}

bool ButtonComponent::FingerBegin(const TouchEvent& evt) {
    m_FingerBeginPosition = evt.position;
    return m_ButtonObj.OnButtonDown();
}

void ButtonComponent::FingerMove(const TouchEvent& evt) {
    if (m_CancelThreshold > 0.0f && Engine::Distance(m_FingerBeginPosition, evt.position) >= m_CancelThreshold) {
        Engine::Ref<ButtonComponent> self = this;
        GetTouchHandler().CancelAllTouches();
        if (!self) return;
    }
    const auto& claims = GetTouchHandler().GetClaimedTouches();
    if (std::ranges::any_of(claims, [&](const TouchEvent& claim) { return IsOver(claim.fingerId); }))
        m_ButtonObj.OnButtonDown();
    else
        m_ButtonObj.OnButtonUp();
}

void ButtonComponent::FingerEnd(const TouchEvent& evt) {
    const auto presses = [this](int fingerId) {
        return IsOver(fingerId) &&
               (GetTouchHandler().IsHeldForLong() || TouchManager::GetRestTime(fingerId) < TouchManager::LongestHold);
    };
    const auto& claims = GetTouchHandler().GetClaimedTouches();
    const bool isStillHeld = std::ranges::any_of(
        claims, [&](const TouchEvent& claim) { return claim.fingerId != evt.fingerId && presses(claim.fingerId); });
    if (isStillHeld) return;
    if (presses(evt.fingerId))
        m_ButtonObj.OnButtonFire();
    else
        m_ButtonObj.OnButtonCancel();
}

void ButtonComponent::FingerCancel(const TouchEvent& evt) {
    m_ButtonObj.OnButtonCancel();
}
