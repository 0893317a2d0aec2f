/*
 * Moves whole files between disk and memory as raw bytes, turns text into a SHA-1 hex string and
 * lists files by extension. Writing fills a neighbouring file first and then renames it over the
 * target. A file that can't be opened for reading or fully written throws SourceError.
 */
#include "tools/workshop/base/Files.h"

#include "tools/workshop/base/SourceError.h"

#include <algorithm>
#include <atomic>
#include <fstream>
#include <glib.h>
#include <memory>
#include <sstream>
#include <unistd.h>

namespace Workshop {

namespace fs = std::filesystem;

std::string ReadFile(const fs::path& file) {
    std::ifstream stream(file, std::ios::binary);
    if (!stream) throw SourceError(file.string() + " can't be read.");
    std::ostringstream text;
    // An empty file inserts nothing and sets the failbit of text, yet str() still gives an empty
    // string.
    text << stream.rdbuf();
    return std::move(text).str();
}

void WriteFile(const fs::path& file, std::string_view content) {
    static std::atomic<int> count = 0;
    fs::create_directories(file.parent_path());
    fs::path beside = file;
    // Process id and counter keep two writers of the same target, in one process or in two, from
    // sharing a file.
    beside += "." + std::to_string(getpid()) + "-" + std::to_string(count++);
    std::ofstream stream(beside, std::ios::binary);
    stream.write(content.data(), static_cast<std::streamsize>(content.size()));
    // Closing flushes the buffer, so a disk that fills up only now still shows in the check below.
    stream.close();
    if (!stream) {
        fs::remove(beside);
        throw SourceError(file.string() + " can't be written. Is the disk full?");
    }
    fs::rename(beside, file);
}

std::string Hash(std::string_view content) {
    const std::unique_ptr<gchar, decltype(&g_free)> sum(
        g_compute_checksum_for_data(G_CHECKSUM_SHA1, reinterpret_cast<const guchar*>(content.data()), content.size()),
        &g_free);
    return sum.get();
}

std::vector<fs::path> FindFiles(const fs::path& folder, std::string_view extension) {
    std::vector<fs::path> files;
    if (!fs::exists(folder)) return files;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder))
        if (entry.is_regular_file() && entry.path().extension() == extension) files.push_back(entry.path());
    std::sort(files.begin(), files.end());
    return files;
}

} // namespace Workshop
