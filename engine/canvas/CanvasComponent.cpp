/*
 * Makes sure that a part has a rectangle once it is enabled, and has every canvas collect its
 * graphics anew when one comes or goes.
 */
#include "engine/canvas/CanvasComponent.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

RectTransform& CanvasComponent::GetRect() const {
    RectTransform* present = RectTransform::Of(GetObject());
    return present ? *present : GetObject().AddComponent<RectTransform>();
}

void CanvasComponent::OnEnabled() {
    GetRect();
    Canvas::MarkStructureChanged();
}

void CanvasComponent::OnDisabled() {
    Canvas::MarkStructureChanged();
}

} // namespace Engine
