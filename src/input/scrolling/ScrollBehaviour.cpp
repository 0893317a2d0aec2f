#include "input/scrolling/ScrollBehaviour.h"

#include "core/pause/PauseManager.h"
#include "engine/base/Time.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "input/scrolling/ScrollItemController.h"
#include "input/scrolling/ScrollTouchController.h"

using NotifyState = BaseItemController::eNotifyState;

ScrollBehaviour::ScrollBehaviour(ScrollItemController& controller)
    : m_ScrollItemController(controller), m_ScrollVelocity(controller.GetScrollVelocity()),
      m_SnapSpeed(std::max(controller.GetSnapSpeed(), 0.0f)), m_CurrentVelocity(m_ScrollVelocity) {}

void ScrollBehaviour::ResetBounds() {
    m_TopIndex = 0;
    m_BottomIndex = m_ScrollItemController.CountContainers() - 1;
}

void ScrollBehaviour::FindBounds() {
    m_TopIndex = m_ScrollItemController.GetTopIndex();
    m_BottomIndex = m_ScrollItemController.GetBottomIndex();
}

void ScrollBehaviour::ResetScrollState() {
    m_ItemContainerTouched = m_IsItemContainerDragged = false;
    m_IsScrolling = m_IsScrollControllerMoved = m_IsScrollLooping = m_IgnoreScrollOnIndex = false;
}

// --- Places

float ScrollBehaviour::GetPlace(const ItemContainer& container) const {
    return m_ScrollItemController.Along(container.GetTransform().GetPosition());
}
float ScrollBehaviour::GetCenter() const {
    return m_ScrollItemController.Along(m_ScrollItemController.GetCenterPoint().GetTransform().GetPosition());
}
float ScrollBehaviour::GetHalfLength(const ItemContainer& container) const {
    return m_ScrollItemController.LengthOf(container.GetCollider().GetBounds().extents);
}
int ScrollBehaviour::GetSelectedDataIndex() const {
    return m_ScrollItemController.GetDataIndex(m_ScrollItemController.GetSelectedIndex());
}

static float GetColliderPlace(const ScrollItemController& controller, const ItemContainer& container) {
    return controller.Along(container.GetCollider().GetBounds().center);
}

// --- Moving the cells

bool ScrollBehaviour::MoveTo(float position, bool isForward) {
    m_ScrollPosition = position;
    if (CanMove(position, isForward)) {
        MoveItemContainersByPositionOffset(position);
        SwitchItemContainers(position, isForward);
        if (CanMove(position, isForward)) return true;
    }
    ResetScrollState();
    return false;
}

void ScrollBehaviour::MoveItemContainersByPositionOffset(float position) {
    m_IsScrollControllerMoved = true;
    for (int i = 0; i < m_ScrollItemController.CountContainers(); ++i)
        if (ItemContainer* container = m_ScrollItemController.GetItemContainer(i))
            m_ScrollItemController.SetAlong(container->GetTransform(),
                                            m_ScrollItemController.GetContainerOffset(i) + position);
}

void ScrollBehaviour::OffsetContainers(float distance, float position) {
    for (int i = 0; i < m_ScrollItemController.CountContainers(); ++i) {
        ItemContainer* container = m_ScrollItemController.GetItemContainer(i);
        if (!container) continue;
        const float place = GetPlace(*container) - distance;
        m_ScrollItemController.SetAlong(container->GetTransform(), place);
        m_ScrollItemController.SetContainerOffset(i, place - position);
    }
}

bool ScrollBehaviour::CanMove(float position, bool isForward) {
    ScrollItemController& controller = m_ScrollItemController;
    const int limitIndex = isForward ? m_BottomIndex : m_TopIndex;
    const ItemContainer* limit = controller.GetItemContainer(limitIndex);
    if (controller.IsLoopable() || !limit) return controller.IsLoopable();
    if (controller.GetDataIndex(limitIndex) != (isForward ? controller.CountItems() - 1 : 0)) return true;
    const Engine::SceneObject* end = isForward ? controller.GetEndClippingPoint() : controller.GetBeginClippingPoint();
    if (!end) return false;
    const float side = isForward ? 1.0f : -1.0f;
    const float edge = GetColliderPlace(controller, *limit) + side * GetHalfLength(*limit);
    const float last = controller.Along(end->GetTransform().GetPosition()) - side * controller.GetPaddingPerItem();
    const float beyond = edge - last;
    if (beyond * side > 0.0f) return true;
    OffsetContainers(beyond, position);
    return false;
}

// Cells that have left the band come in again at the other end, with the next entry.
void ScrollBehaviour::SwitchItemContainers(float position, bool isForward) {
    ScrollItemController& controller = m_ScrollItemController;
    const Engine::SceneObject* end = isForward ? controller.GetBeginClippingPoint() : controller.GetEndClippingPoint();
    if (!end) return;
    const float side = isForward ? 1.0f : -1.0f; // where the cell comes in again
    const float border = controller.Along(end->GetTransform().GetPosition());
    for (int i = 0; i < controller.CountContainers(); ++i) {
        const int leavingIndex = isForward ? m_TopIndex : m_BottomIndex;
        const int lastIndex = isForward ? m_BottomIndex : m_TopIndex;
        ItemContainer* leaving = controller.GetItemContainer(leavingIndex);
        const ItemContainer* last = controller.GetItemContainer(lastIndex);
        if (!leaving || !last || leaving == last) return;
        if ((border - GetPlace(*leaving)) * side <= GetHalfLength(*leaving)) return;
        const int lastData = controller.GetDataIndex(lastIndex);
        const int nextData =
            isForward ? controller.GetNextDataIndex(lastData) : controller.GetPreviousDataIndex(lastData);
        const bool isFurther = isForward ? nextData > lastData : nextData < lastData;
        if (!controller.IsLoopable() && !isFurther) return;

        controller.ShowDataItem(leavingIndex, nextData);
        const float room = GetHalfLength(*last) + controller.GetPaddingPerItem() + GetHalfLength(*leaving);
        controller.PlaceContainer(*leaving, GetColliderPlace(controller, *last) + side * room);
        controller.SetContainerOffset(leavingIndex, GetPlace(*leaving) - position);
        if (isForward) {
            m_BottomIndex = leavingIndex;
            m_TopIndex = controller.GetNextIndex(leavingIndex);
        } else {
            m_TopIndex = leavingIndex;
            m_BottomIndex = controller.GetPreviousIndex(leavingIndex);
        }
    }
}

// --- After the finger

float ScrollBehaviour::GetDragPosition(const ScrollTouchController& touchController) const {
    return m_ScrollItemController.Along(touchController.GetDragPositionOffSet());
}

// The finger lifts in the frame after its last movement; if it rested before, it was slower.
float ScrollBehaviour::GetDragVelocity(const ScrollTouchController& touchController) const {
    const double seconds = Engine::Time::Game() - m_ScrollStartTime - Engine::Time::Delta();
    return seconds > 0.0 ? (GetDragPosition(touchController) - m_ScrollStartPosition) / float(seconds) : 0.0f;
}

void ScrollBehaviour::RebaseContainers() {
    for (int i = 0; i < m_ScrollItemController.CountContainers(); ++i)
        if (const ItemContainer* container = m_ScrollItemController.GetItemContainer(i))
            m_ScrollItemController.SetContainerOffset(i, GetPlace(*container) - m_ScrollPosition);
}

bool ScrollBehaviour::OnScrollTouchStart(ScrollTouchController& touchController) {
    ResetScrollState();
    m_DragPosition = touchController.GetDragPositionOffSet();
    m_ScrollPosition = m_ScrollStartPosition = GetDragPosition(touchController);
    m_PreviousTime = m_ScrollStartTime = Engine::Time::Game();
    RebaseContainers();
    m_ScrollItemController.NotifyObservers(&touchController);
    return IsScrollable();
}

void ScrollBehaviour::OnScrollTouchMoved(ScrollTouchController& touchController) {
    const Engine::Vector3 drag = touchController.GetDragPositionOffSet();
    const float position = GetDragPosition(touchController), before = m_ScrollItemController.Along(m_DragPosition);
    m_IsWithinDragAngle = false;
    if (IsScrollable() && touchController.GetTouchSubState() != ScrollTouchController::TouchSubStates::TouchFail) {
        const Engine::Vector3 way = drag - m_DragPosition;
        const float along = position - before, across = m_ScrollItemController.IsVertical() ? way.x : way.y;
        if (std::abs(across) < std::abs(along) * m_ScrollItemController.GetMaxScrollableAngleRatio()) {
            MoveTo(position, along < 0.0f);
            m_IsWithinDragAngle = true;
        }
    }
    m_ScrollStartPosition = before;
    m_ScrollStartTime = m_PreviousTime;
    m_DragPosition = drag;
    m_ScrollPosition = position;
    m_PreviousTime = Engine::Time::Game();
    m_ScrollItemController.FindSelectedComponent();
    if (m_IsScrollControllerMoved) m_ScrollItemController.NotifyObservers(&touchController);
}

void ScrollBehaviour::OnScrollTouchEnd(ScrollTouchController& touchController) {
    m_ScrollItemController.NotifyObservers(&touchController);
    Settle(true);
}

void ScrollBehaviour::Settle(bool scrollToClosest) {
    if (m_SnapSpeed <= 0.0f || !m_ScrollItemController.SnapsItems()) return OnScrollFinished();
    ScrollTo(m_SnapSpeed, GetSelectedDataIndex(), scrollToClosest, false);
    if (!m_IsScrolling) OnScrollFinished(); // it lies there already
}

void ScrollBehaviour::OnItemContainerTouchStart(ItemContainer& container) {
    m_ItemContainerTouched = true;
    m_ScrollItemController.NotifyObservers(&container);
}

void ScrollBehaviour::OnItemContainerTouchMoved(ItemContainer& container) {
    if (container.GetTouchSubState() == ItemContainer::TouchSubStates::TouchDrag) m_IsItemContainerDragged = true;
    m_ScrollItemController.NotifyObservers(&container);
}

void ScrollBehaviour::OnItemContainerTouchEnd(ItemContainer& container) {
    m_ItemContainerTouched = m_IsItemContainerDragged = false;
    m_ScrollItemController.NotifyObservers(&container);
}

// --- By itself

void ScrollBehaviour::Update() {
    if (!m_IsScrolling || (m_IsHandlingPauseManager && PauseManager::Instance().IsPaused())) return;
    Scroll();
}

// Shorter than from an entry's middle to where the next one counts as selected.
float ScrollBehaviour::GetLongestStep() const {
    float shortest = std::numeric_limits<float>::max();
    for (int i = 0; i < m_ScrollItemController.CountContainers(); ++i)
        if (const ItemContainer* container = m_ScrollItemController.GetItemContainer(i))
            shortest = std::min(shortest, GetHalfLength(*container) * 2.0f);
    return std::max((shortest + m_ScrollItemController.GetPaddingPerItem()) * 0.5f, 1.0f);
}

void ScrollBehaviour::Scroll() {
    float left = std::abs(m_CurrentVelocity) * Engine::Time::Delta();
    const float longest = HasTarget() ? GetLongestStep() : std::numeric_limits<float>::max();
    do {
        const float step = std::min(left, longest);
        left -= step;
        MoveTo(m_ScrollPosition + step * m_Direction, m_Direction < 0.0f);
        CheckScrollEnd();
    } while (m_IsScrolling && left > 0.0f);
}

void ScrollBehaviour::ScrollTo(float velocity, int index, bool scrollToClosest, bool ignoreCurrentIndex) {
    if (!IsScrollable()) return;
    const int last = m_ScrollItemController.CountItems() - 1;
    const bool isLoopable = m_ScrollItemController.IsLoopable();
    if (index < 0)
        index = isLoopable ? last : 0;
    else if (index > last)
        index = isLoopable ? 0 : last;
    m_IsScrollLooping = false;
    m_ScrollingToIndex = index;
    m_CurrentVelocity = velocity;
    m_IsScrolling = true;
    m_IgnoreScrollOnIndex = ignoreCurrentIndex;
    CheckScrollDirection(scrollToClosest);
    if (m_IsScrolling) m_ScrollItemController.NotifyObservers(NotifyState::SCROLL_STARTED);
}

void ScrollBehaviour::CheckScrollDirection(bool scrollToClosest) {
    constexpr float Forward = -1.0f, Backward = 1.0f;
    constexpr float SamePlace = 0.01f; // of a world unit
    m_ScrollItemController.FindSelectedComponent();
    const ItemContainer* container = m_ScrollItemController.GetItemContainer(m_ScrollItemController.GetSelectedIndex());
    const int selected = GetSelectedDataIndex(), count = m_ScrollItemController.CountItems();
    if (selected == m_ScrollingToIndex && container) {
        const float beyond = GetPlace(*container) - GetCenter();
        if (std::abs(beyond) < SamePlace)
            m_IsScrolling = m_IgnoreScrollOnIndex;
        else
            m_Direction = beyond > 0.0f ? Forward : Backward;
    } else if (!m_ScrollItemController.IsLoopable()) {
        m_Direction = m_ScrollingToIndex < selected ? Backward : Forward;
    } else if (!scrollToClosest) {
        m_Direction = Forward;
    } else if (m_ScrollingToIndex > selected) {
        m_Direction = m_ScrollingToIndex - selected > count / 2 ? Backward : Forward;
    } else if (selected - m_ScrollingToIndex < (count + 1) / 2) {
        m_Direction = Backward;
    } else if (selected - m_ScrollingToIndex > count / 2) {
        m_Direction = Forward;
    } // else both ways are equally long, and it goes on as it went
}

void ScrollBehaviour::CheckScrollEnd() {
    if (!m_IsScrollLooping) {
        const ItemContainer* container =
            m_ScrollItemController.GetItemContainer(m_ScrollItemController.GetSelectedIndex());
        if (container && GetSelectedDataIndex() == m_ScrollingToIndex) {
            if ((GetPlace(*container) - GetCenter()) * m_Direction >= 0.0f) m_IsScrolling = m_IgnoreScrollOnIndex;
        } else {
            m_IgnoreScrollOnIndex = false;
        }
    }
    m_ScrollItemController.FindSelectedComponent();
    if (!m_IsScrolling) OnScrollFinished();
}

void ScrollBehaviour::OnScrollFinished() {
    if (m_ScrollItemController.SnapsItems()) SnapToSelectedComponent();
    ResetScrollState();
    m_ScrollItemController.NotifyObservers(NotifyState::SCROLL_FINISHED);
}

void ScrollBehaviour::SnapToSelectedComponent() {
    m_ScrollItemController.FindSelectedComponent();
    const ItemContainer* container = m_ScrollItemController.GetItemContainer(m_ScrollItemController.GetSelectedIndex());
    if (!container) return;
    const float beyond = GetPlace(*container) - GetCenter();
    MoveTo(m_ScrollPosition - beyond, beyond > 0.0f);
    m_ScrollItemController.NotifyObservers(NotifyState::ITEM_SNAPPED);
}

void ScrollBehaviour::ScrollLoop(float velocity, bool upward) {
    m_IsScrollLooping = m_IsScrolling = true;
    m_CurrentVelocity = std::abs(velocity);
    m_Direction = upward ? -1.0f : 1.0f;
}
