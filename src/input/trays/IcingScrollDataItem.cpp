/*
 * Puts the icing's two colours under their data names, on top of what a draggable entry already
 * describes.
 */
#include "input/trays/IcingScrollDataItem.h"

#include "engine/data/Describe.h"

void IcingScrollDataItem::Describe(Engine::Class<IcingScrollDataItem>& type) {
    type.Base<DraggableScrollDataItem>().Field("inlineColor", &IcingScrollDataItem::m_InlineColor);
    type.Field("outlineColor", &IcingScrollDataItem::m_OutlineColor);
}
