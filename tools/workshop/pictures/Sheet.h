// All pictures of some atlases side by side, for the eye: one style, one light, nothing cut, readable when small.
#pragma once

#include "tools/workshop/pictures/AtlasMaker.h"

#include <filesystem>
#include <vector>

namespace Workshop {

/** Each picture fits a cell of so many pixels, with its name below when there is room. */
void WriteSheet(const AtlasMaker& maker, const std::vector<const SpriteSource*>& sprites, int cell,
                const std::filesystem::path& file);

} // namespace Workshop
