/*
 * Makes the carousel's cells draggable and links them with the manager that copies them. Each cell
 * that passes through SetUpItemContainer gets the drag settings, and so do the copies, because the
 * manager's Clone calls it as well.
 */
#include "input/dragout/DraggableScrollItemController.h"

#include "engine/data/Describe.h"
#include "input/dragout/DraggableItemContainerManager.h"

void DraggableScrollItemController::Describe(Engine::Class<DraggableScrollItemController>& type) {
    using Self = DraggableScrollItemController;
    type.Base<ScrollItemController>().Field("itemDragDeltaTolerance", &Self::m_ItemDragDeltaTolerance);
    type.Field("itemContainersManager", &Self::m_ItemContainersManager);
    type.Field("itemContainerIsDraggable", &Self::m_ItemContainerIsDraggable);
    type.Field("autoDestroyDraggableItemContainer", &Self::m_AutoDestroyDraggableItemContainer);
}

void DraggableScrollItemController::Initialize(bool force) {
    // Linked before the base initializes, since Clone needs the controller to set up a copy.
    if (m_ItemContainersManager) m_ItemContainersManager->SetScrollController(this);
    ScrollItemController::Initialize(force);
}

void DraggableScrollItemController::SetUpItemContainer(ItemContainer& container) {
    ScrollItemController::SetUpItemContainer(container);
    // Cells of other classes stay as the base has set them up. A null manager is passed on too,
    // and such a cell can't be pulled out.
    if (auto* draggable = dynamic_cast<DraggableItemContainer*>(&container))
        draggable->SetUpDragging({m_ItemDragDeltaTolerance, m_AutoDestroyDraggableItemContainer},
                                 m_ItemContainersManager.Get());
}

ItemContainer& DraggableScrollItemController::CreateItemContainer(std::string_view name) {
    if (!m_ItemContainerIsDraggable) return ScrollItemController::CreateItemContainer(name);
    return MakeItemContainer(name, Engine::ClassOf<DraggableItemContainer>(),
                             m_ItemContainersManager ? m_ItemContainersManager->GetObject() : GetObject());
}
