#pragma once
// The game's own carousel: its cells are as large as their entry without its highlight.

#include "input/dragout/DraggableScrollItemController.h"

class CustomDraggableScrollItemController : public DraggableScrollItemController {
public:
    static void Describe(Engine::Class<CustomDraggableScrollItemController>& type);

protected:
    bool IsMeasured(const Engine::SceneObject& object) const override;
};
