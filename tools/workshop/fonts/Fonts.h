// Lists the fonts of content/source/fonts/: plain files with readable names below Fonts/.
#pragma once

#include "tools/workshop/base/Store.h"

#include <filesystem>
#include <string>
#include <vector>

namespace Workshop {

/** Looks for used characters in all texts of the folder content, where a font is cut to them. */
std::vector<Product> ListFonts(const std::filesystem::path& content, const std::filesystem::path& nodeModules,
                               std::vector<std::string>& errors);

} // namespace Workshop
