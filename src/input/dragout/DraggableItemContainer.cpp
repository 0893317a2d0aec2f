/*
 * Turns a finger's movement on a tray cell into either scrolling or a drag. OnTouchMoved waits
 * until the finger has gone far enough across the tray, then PullOut has the manager put a copy in
 * the tray while this cell follows the finger. m_HasBeenCloned marks that change and is not taken
 * back: from then on the cell is only moved, finished or destroyed. Entries that can't be dragged
 * are left to ItemContainer. SetUpDragging must have given a manager, or no pull happens.
 */
#include "input/dragout/DraggableItemContainer.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "input/dragout/DraggableItemContainerManager.h"
#include "input/dragout/DraggableScrollDataItem.h"
#include "input/scrolling/ScrollItemController.h"

using Engine::Vector3;

void DraggableItemContainer::SetUpDragging(const DragSettings& settings, DraggableItemContainerManager* manager) {
    m_DragSettings = settings;
    m_ItemContainersManager = manager;
}

// One that was pulled out stays what it is, whatever becomes of its entry.
bool DraggableItemContainer::ShowsDraggableItem() const {
    if (m_HasBeenCloned) return true;
    const auto* item = dynamic_cast<const DraggableScrollDataItem*>(GetScrollDataItem());
    return item && item->IsDraggable();
}

bool DraggableItemContainer::IsDragging() const {
    return m_TouchState == TouchStates::TouchMove && m_TouchSubState == TouchSubStates::TouchDrag;
}

void DraggableItemContainer::OnTouchMoved(const TouchEvent& evt) {
    if (!ShowsDraggableItem()) return ItemContainer::OnTouchMoved(evt);
    const BaseItemController* controller = GetScrollController();
    const bool isTrayMoving = controller && (controller->IsItemControllerMoved() || controller->IsScrollingMomentum());
    // A moving tray blocks only the pull; a cell that is already out keeps following the finger.
    if (IsAnimating() || (isTrayMoving && !m_HasBeenCloned) || m_TouchSubState == TouchSubStates::TouchTap) return;
    m_CurrentTouchedPosition = ToWorld(evt);
    if (!m_HasBeenCloned) {
        if (!IsPulled()) return; // the same finger scrolls the tray
        PullOut();
    }
    Vector3 place = ToWorld(evt, m_ScreenPoint.z) + m_OffSet;
    // The finger sets x and y alone, so the cell keeps the depth that Clone gave it before the
    // tray.
    place.z = GetTransform().GetPosition().z;
    GetTransform().SetPosition(place);
    Notify();
}

bool DraggableItemContainer::IsPulled() const {
    const Vector3 way = m_CurrentTouchedPosition - m_LastTouchedPosition;
    // Only the way across the tray counts. With a tolerance of 30 in a vertical tray, a way of
    // (31, 5) pulls the cell out, while (30, 200) doesn't.
    const bool isFar = m_Settings.isVertical ? std::abs(way.x) > m_DragSettings.dragDeltaTolerance.x
                                             : std::abs(way.y) > m_DragSettings.dragDeltaTolerance.y;
    return isFar && m_ItemContainersManager;
}

void DraggableItemContainer::PullOut() {
    m_OnItemDraggedOut.Raise(*this);
    m_TouchState = TouchStates::TouchMove;
    m_TouchSubState = TouchSubStates::TouchDrag;
    // The flag is still false while the cell is being copied, so the copy can't start out as one
    // that was pulled.
    m_OriginalContainer = m_ItemContainersManager->Clone(*this);
    m_HasBeenCloned = true;
    PlaySFX(m_SFXTouchBegin);
}

void DraggableItemContainer::OnTouchEnded(const TouchEvent& evt) {
    if (!ShowsDraggableItem()) return ItemContainer::OnTouchEnded(evt);
    if (IsAnimating()) return ResetTouchStates(); // nobody hears of it, but the next finger finds it free
    m_CurrentTouchedPosition = ToWorld(evt);
    if (!GetScrollController() || !GetScrollController()->IsItemControllerMoved()) {
        CheckEndTapAction(evt);
        if (IsDragging()) PlaySFX(m_SFXTouchEnded);
    }
    // The cell is already marked as ready for destruction when EndTouch runs.
    if (m_HasBeenCloned) Finish();
    EndTouch(evt);
}

void DraggableItemContainer::Finish() {
    m_IsReadyForDestruction = true;
    // Without autoDestroy or a manager the mark is all that happens, and the cell stays.
    if (m_DragSettings.autoDestroy && m_ItemContainersManager) DestroyDraggableContainer();
}

void DraggableItemContainer::CancelDragging() {
    if (GetTouchComponent()) GetTouchComponent()->GetTouchHandler().CancelAllTouches();
    // Unlike Finish, this doesn't ask for autoDestroy.
    if (m_HasBeenCloned && m_ItemContainersManager) DestroyDraggableContainer();
}

void DraggableItemContainer::DestroyDraggableContainer() {
    // The manager destroys only cells on its list, so one that isn't there has to be destroyed
    // directly.
    if (m_ItemContainersManager && m_ItemContainersManager->IsManaged(*this))
        m_ItemContainersManager->DestroyDraggableItemContainer(this);
    else
        Engine::Destroy(&GetObject());
}

// A camera that can't tell where the finger is gives no numbers.
void DraggableItemContainer::OnUpdate() {
    const Vector3 place = GetTransform().GetPosition();
    if (std::isnan(place.x))
        GetTransform().SetPosition(m_LastValidPosition);
    else
        m_LastValidPosition = place;
}

void DraggableItemContainer::OnDestroyed() {
    ItemContainer::OnDestroyed();
    m_ItemContainersManager = nullptr;
}

// The finger that held it is gone when the player comes back.
void DraggableItemContainer::OnApplicationPause(bool isPaused) {
    if (isPaused || !m_HasBeenCloned || IsAnimating() || !ShowsDraggableItem() || m_IsReadyForDestruction) return;
    // Fetched first, since the steps below may destroy this cell.
    auto* controller = dynamic_cast<ScrollItemController*>(GetScrollController());
    if (GetTouchComponent()) GetTouchComponent()->GetTouchHandler().CancelAllTouches(); // its tray's manager hears it
    // Cancelling the touches may have finished the cell already; the second look at the flag keeps
    // Finish from running twice.
    if (!m_IsReadyForDestruction) Finish();
    if (m_DragSettings.autoDestroy && controller) controller->ResetScrollController();
}
