#pragma once
// A stage of stickers as text. Creations on the disk hold it, so its form stays as it is.

#include "engine/base/Math.h"
#include "orders/stickers/DroppedItem.h"

#include <vector>

namespace StickerXml {

struct Entry {
    std::string id;
    Engine::Vector3 position, rotation, scale;
    std::string sheetName;
    DroppedItem::Parameters parameters;
};

std::string Write(const std::vector<Entry>& entries);
// A sticker that can't be read is left out, with a line in the log.
std::vector<Entry> Read(const std::string& text);

} // namespace StickerXml
