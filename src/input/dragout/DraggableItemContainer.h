#pragma once
// A cell whose entry can be pulled out across the tray. The cell under the finger leaves with it, and a copy takes its
// place; when it is dropped, it goes.

#include "engine/base/Event.h"
#include "input/scrolling/ItemContainer.h"

class DraggableItemContainerManager;

class DraggableItemContainer : public ItemContainer {
public:
    // Told at the moment of the pull.
    Engine::Event<ItemContainer&>& OnItemDraggedOut() { return m_OnItemDraggedOut; }

    bool HasBeenCloned() const { return m_HasBeenCloned; } // it was pulled out
    bool IsReadyForDestruction() const { return m_IsReadyForDestruction; }
    bool IsDragging() const;
    // Ends the drag without a drop.
    void CancelDragging();
    void DestroyDraggableContainer();
    // The cell that took its place in the tray.
    ItemContainer* GetTrayPair() const { return m_OriginalContainer.Get(); }

    struct DragSettings {
        Engine::Vector2 dragDeltaTolerance{30, 30}; // how far across the tray pulls it out
        bool autoDestroy = true;
    };
    void SetUpDragging(const DragSettings& settings, DraggableItemContainerManager* manager);

    void OnTouchMoved(const TouchEvent& evt) override;
    void OnTouchEnded(const TouchEvent& evt) override;

protected:
    void OnUpdate() override;
    void OnDestroyed() override;
    void OnApplicationPause(bool isPaused) override;

private:
    bool ShowsDraggableItem() const;
    bool IsPulled() const;
    void PullOut();
    // The drag is over: it goes, unless somebody else decides about it.
    void Finish();

    DragSettings m_DragSettings;
    Engine::Ref<DraggableItemContainerManager> m_ItemContainersManager;
    bool m_IsReadyForDestruction = false;
    Engine::Ref<ItemContainer> m_OriginalContainer;
    Engine::Vector3 m_LastValidPosition;
    bool m_HasBeenCloned = false;
    Engine::Event<ItemContainer&> m_OnItemDraggedOut;
};
