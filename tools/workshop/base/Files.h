// Whole files in and out, and the hash that names everything in the cache.
#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

namespace Workshop {

std::string ReadFile(const std::filesystem::path& file);

/** Writes beside the target and renames, so that an interrupted build never leaves half a file. */
void WriteFile(const std::filesystem::path& file, std::string_view content);

std::string Hash(std::string_view content);

/** All files below the folder with that extension (with its dot), in a fixed order. None when the folder is missing. */
std::vector<std::filesystem::path> FindFiles(const std::filesystem::path& folder, std::string_view extension);

} // namespace Workshop
