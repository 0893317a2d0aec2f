#include "input/scrolling/OneSlideScrollBehaviour.h"

#include "engine/scene/Transform.h"
#include "input/scrolling/ScrollItemController.h"
#include "input/scrolling/ScrollTouchController.h"

OneSlideScrollBehaviour::OneSlideScrollBehaviour(ScrollItemController& controller)
    : ScrollBehaviour(controller), m_AreLimitItemsCentered(controller.AreLimitItemsCentered()),
      m_VelocityThreshold(controller.GetVelocityThreshold()) {
    SetScrollThreshold(controller.GetScrollThreshold());
}

void OneSlideScrollBehaviour::SetScrollThreshold(float share) {
    m_ScrollThreshold = std::clamp(share, MIN_SCROLL_THRESHOLD, MAX_SCROLL_THRESHOLD);
}

bool OneSlideScrollBehaviour::OnScrollTouchStart(ScrollTouchController& touchController) {
    m_ScrollItemController.FindSelectedComponent();
    m_StartItemIndex = GetSelectedDataIndex();
    return ScrollBehaviour::OnScrollTouchStart(touchController);
}

void OneSlideScrollBehaviour::OnScrollTouchEnd(ScrollTouchController& touchController) {
    m_ScrollItemController.FindSelectedComponent();
    const int selected = m_ScrollItemController.GetSelectedIndex();
    int target = selected;
    if (GetSelectedDataIndex() == m_StartItemIndex) { // else the drag itself has chosen
        const int way = ChooseWay(touchController);
        if (way < 0) target = m_ScrollItemController.GetPreviousIndex(selected);
        if (way > 0) target = m_ScrollItemController.GetNextIndex(selected);
    }
    ScrollTo(m_ScrollVelocity, m_ScrollItemController.GetDataIndex(target), true, false);
    if (!m_IsScrolling) OnScrollFinished(); // it lies there already
    m_ScrollItemController.NotifyObservers(&touchController);
}

int OneSlideScrollBehaviour::ChooseWay(ScrollTouchController& touchController) const {
    const int selected = GetSelectedDataIndex(), last = m_ScrollItemController.CountItems() - 1;
    const bool hasPrevious = m_ScrollItemController.IsLoopable() || selected > 0;
    const bool hasNext = m_ScrollItemController.IsLoopable() || selected < last;

    float dragged = GetDragVelocity(touchController), needed = 0.0f;
    if (std::abs(dragged) < m_VelocityThreshold) {
        const Engine::Vector2 tolerance = touchController.GetDragDeltaTolerance();
        dragged = GetDragPosition(touchController) -
                  m_ScrollItemController.Along(touchController.GetTransform().GetPosition());
        needed = std::max(m_ScrollItemController.GetSelectedItemSpace() * m_ScrollThreshold,
                          m_ScrollItemController.IsVertical() ? tolerance.y : tolerance.x);
    }
    if (dragged > needed) return hasPrevious ? -1 : 0;
    if (dragged < -needed) return hasNext ? 1 : 0;
    return 0;
}

bool OneSlideScrollBehaviour::CanMove(float position, bool isForward) {
    ScrollItemController& controller = m_ScrollItemController;
    if (!m_AreLimitItemsCentered || controller.IsLoopable()) return ScrollBehaviour::CanMove(position, isForward);
    const int limitIndex = isForward ? m_BottomIndex : m_TopIndex;
    const ItemContainer* limit = controller.GetItemContainer(limitIndex);
    if (!limit || controller.GetDataIndex(limitIndex) != (isForward ? controller.CountItems() - 1 : 0)) return true;
    const float beyond = GetPlace(*limit) - GetCenter();
    if (isForward ? beyond > 0.0f : beyond < 0.0f) return true;
    OffsetContainers(beyond, position);
    return false;
}
