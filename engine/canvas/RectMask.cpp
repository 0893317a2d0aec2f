/*
 * Describes both masks' data and lets the graphic on a Mask's own object decide its shape, looked
 * up at each call.
 */
#include "engine/canvas/RectMask.h"

#include "engine/canvas/Graphic.h"
#include "engine/data/Describe.h"

namespace Engine {

void RectMask::Describe(Class<RectMask>& type) {
    type.Base<CanvasComponent>();
}

void Mask::Describe(Class<Mask>& type) {
    type.Base<RectMask>();
    type.Field("showGraphic", &Mask::m_ShowsGraphic);
}

const Graphic* Mask::GetShape() const {
    return GetComponent<Graphic>();
}

} // namespace Engine
