/*
 * Leaves an object out of measuring if it carries a HighlightComponent itself; one that merely has
 * such a child still counts.
 */
#include "input/dragout/CustomDraggableScrollItemController.h"

#include "engine/data/Describe.h"
#include "graphics/sprites/HighlightComponent.h"

void CustomDraggableScrollItemController::Describe(Engine::Class<CustomDraggableScrollItemController>& type) {
    type.Base<DraggableScrollItemController>();
}

bool CustomDraggableScrollItemController::IsMeasured(const Engine::SceneObject& object) const {
    return !object.GetComponent<HighlightComponent>();
}
