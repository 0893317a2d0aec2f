/*
 * Puts the brush's texture and scale under their data names, beside the fields of a plain entry.
 */
#include "input/trays/SprinklesDataItem.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Texture.h"

void SprinklesDataItem::Describe(Engine::Class<SprinklesDataItem>& type) {
    type.Base<ScrollDataItem>().Field("brushTexture", &SprinklesDataItem::m_BrushTexture);
    type.Field("brushScale", &SprinklesDataItem::m_BrushScale);
}
