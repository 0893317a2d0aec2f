/*
 * Describes the isDraggable flag in addition to what ScrollDataItem describes.
 */
#include "input/dragout/DraggableScrollDataItem.h"

#include "engine/data/Describe.h"

void DraggableScrollDataItem::Describe(Engine::Class<DraggableScrollDataItem>& type) {
    type.Base<ScrollDataItem>().Field("isDraggable", &DraggableScrollDataItem::m_IsDraggable);
}
