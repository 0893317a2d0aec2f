#include "input/scrolling/MomentumScrollBehaviour.h"

#include "engine/base/Time.h"
#include "input/scrolling/ScrollItemController.h"
#include "input/scrolling/ScrollTouchController.h"

MomentumScrollBehaviour::MomentumScrollBehaviour(ScrollItemController& controller)
    : ScrollBehaviour(controller), m_Decceleration(controller.GetDecceleration()),
      m_IgnoreTapOnScrollingMomentum(controller.IgnoresTapOnScrollingMomentum()) {}

void MomentumScrollBehaviour::ResetScrollState() {
    ScrollBehaviour::ResetScrollState();
    m_IsScrollingMomentum = m_IsScrolling360 = false;
    m_RemainingDistanceToAutoScroll = 0.0f;
}

void MomentumScrollBehaviour::OnScrollTouchEnd(ScrollTouchController& touchController) {
    // Without any movement left it settles, as after a slow drag.
    const float velocity = m_IsWithinDragAngle ? GetDragVelocity(touchController) : 0.0f;
    if (velocity != 0.0f)
        ScrollAtMomemtumVelocity(velocity);
    else
        Settle(false);
    m_IsWithinDragAngle = false;
    m_ScrollItemController.NotifyObservers(&touchController);
}

void MomentumScrollBehaviour::ScrollAtMomemtumVelocity(float velocity) {
    m_CurrentVelocity = std::abs(velocity);
    m_Direction = velocity > 0.0f ? 1.0f : -1.0f;
    m_IsScrollingMomentum = m_IsScrolling = true;
}

void MomentumScrollBehaviour::Scroll360() {
    if (!IsScrollable()) return;
    m_RemainingDistanceToAutoScroll = m_ScrollItemController.CalculateScrollerDistance();
    const float velocity = std::sqrt(2.0f * m_RemainingDistanceToAutoScroll * m_Decceleration);
    ScrollAtMomemtumVelocity(m_ScrollItemController.IsVertical() ? -velocity : velocity);
    m_IsScrolling360 = true;
}

void MomentumScrollBehaviour::ScrollTo(float velocity, int index, bool scrollToClosest, bool ignoreCurrentIndex) {
    if (IsScrollable()) m_IsScrollingMomentum = m_IsScrolling360 = false;
    ScrollBehaviour::ScrollTo(velocity, index, scrollToClosest, ignoreCurrentIndex);
}

void MomentumScrollBehaviour::CheckScrollEnd() {
    if (m_IsScrollingMomentum)
        Deccelerate();
    else
        ScrollBehaviour::CheckScrollEnd();
}

void MomentumScrollBehaviour::Deccelerate() {
    const float seconds = Engine::Time::Delta();
    m_ScrollItemController.FindSelectedComponent();
    m_RemainingDistanceToAutoScroll = std::max(m_RemainingDistanceToAutoScroll - m_CurrentVelocity * seconds, 0.0f);
    if (m_IsScrolling360) m_CurrentVelocity = std::sqrt(2.0f * m_RemainingDistanceToAutoScroll * m_Decceleration);
    m_CurrentVelocity -= m_Decceleration * seconds;
    if (m_CurrentVelocity > 0.0f) return;
    m_CurrentVelocity = 0.0f;
    m_IsScrollingMomentum = m_IsScrolling = m_IsScrolling360 = false;
    Settle(false);
}

void MomentumScrollBehaviour::OnItemContainerTouchEnd(ItemContainer& container) {
    const bool isCoasting = m_IsScrollingMomentum, isMoved = m_IsScrollControllerMoved;
    if (isCoasting && !isMoved) ResetScrollState(); // the tap stops it before it has begun
    m_ItemContainerTouched = m_IsItemContainerDragged = false;
    if (!isCoasting || (!isMoved && !m_IgnoreTapOnScrollingMomentum))
        m_ScrollItemController.NotifyObservers(&container);
}
