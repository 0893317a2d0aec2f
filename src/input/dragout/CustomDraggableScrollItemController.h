#pragma once
// The game's own carousel: one finger to a cell, and cells as large as their entry without its highlight.

#include "input/dragout/DraggableScrollItemController.h"

class CustomDraggableScrollItemController : public DraggableScrollItemController {
public:
    static void Describe(Engine::Class<CustomDraggableScrollItemController>& type);
    ItemContainer::Settings GetItemContainerSettings() const override;

protected:
    bool IsMeasured(const Engine::SceneObject& object) const override;
};
