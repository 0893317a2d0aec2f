/*
 * Holds the drag settings for a whole carousel. Cells get their own copy of them in
 * SetUpItemContainer, so a later change reaches a cell only when it is set up again.
 */
#pragma once
// A carousel whose entries can be pulled out.

#include "input/dragout/DraggableItemContainer.h"
#include "input/scrolling/ScrollItemController.h"

class DraggableScrollItemController : public ScrollItemController {
public:
    static void Describe(Engine::Class<DraggableScrollItemController>& type);

    bool HandlesMultipleTouch() const { return m_HandleMultipleTouch; }
    void Initialize(bool force) override;
    void SetUpItemContainer(ItemContainer& container) override;

protected:
    ItemContainer& CreateItemContainer(std::string_view name) override;

private:
    Engine::Vector2 m_ItemDragDeltaTolerance{30, 30};
    Engine::Ref<DraggableItemContainerManager> m_ItemContainersManager;
    bool m_ItemContainerIsDraggable = true;
    // If false, a dropped cell is only marked as ready for destruction.
    bool m_AutoDestroyDraggableItemContainer = true;
};
