// Draws SVG text into pixels with librsvg. May be called from several threads at once.
#pragma once

#include "tools/workshop/pictures/Picture.h"

#include <filesystem>
#include <string>

namespace Workshop {

/** Makes our fonts known for pictures that hold text, such as the title's logo. Once, before the first drawing. */
void AddFontsForDrawing(const std::filesystem::path& folder);

/** The elements are drawn in a window of the design space, at so many pixels for each unit. */
Picture DrawSvg(const std::string& elements, double x, double y, double width, double height, double scale);

} // namespace Workshop
