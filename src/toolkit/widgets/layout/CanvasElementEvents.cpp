/*
 * Passes the canvas's callbacks on as events and can lay out on demand.
 */
#include "toolkit/widgets/layout/CanvasElementEvents.h"

#include "engine/canvas/Layout.h"
#include "engine/canvas/RectTransform.h"

void CanvasElementEvents::ForceRebuild() {
    if (auto* rect = Engine::RectTransform::Of(GetObject())) Engine::Layout::Rebuild(*rect);
    // Asked for even without a rectangle, so the events still follow.
    Engine::CanvasUpdates::RequestLayout(*this);
}
