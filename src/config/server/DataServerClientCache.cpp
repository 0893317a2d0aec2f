/*
 * Maps a key to a file below the root folder and reads, writes or deletes the text there. The path
 * follows the country and region held at the moment of the call, so after a change of either the
 * same key leads to another file, while the former one stays on disk. Write and Delete also remove
 * what an older layout kept directly under the root. The text itself is not examined on the way in
 * or out.
 */
#include "config/server/DataServerClientCache.h"

#include "config/server/DataServerClientLocale.h"
#include "core/log/Vevovov.h"
#include "engine/base/Text.h"
#include "engine/platform/Files.h"
#include "native/Utils.h"

#include <stdexcept>

namespace Files = Engine::Files;
namespace Text = Engine::Text;

DataServerClientCache::DataServerClientCache(std::string path, DataServerClientLocale& locale)
    : m_Locale(locale), m_Path(std::move(path)) {
    if (m_Path.empty()) throw std::invalid_argument("Path cannot be null/empty.");
    Create(m_Path);
}

void DataServerClientCache::Create(const std::string& path) {
    if (Files::MakeFolder(path)) return;
    std::string message = "Could not create new directory.";
    const int64_t megabytes = Utils::GetAvailableFreeSpace() / 1'048'576;
    // The division drops the remainder: 5.9 MB free counts as 5 and is still mentioned, 6 MB is
    // not.
    if (megabytes <= MIN_REQUIRED_DISK_SPACE) message += Text::Format(" Free space: {0} MB.", megabytes);
    Vevovov::LogException(DEBUG_TAG, message);
}

std::string DataServerClientCache::GetFilePath(std::string_view key) const {
    if (key.empty()) return "";
    std::string path =
        m_Path + "/" + Files::AsFileName(Utils::GetNativeApplicationVersion()) + "/" + Files::AsFileName(key);
    if (const std::string country = m_Locale.CountryCode(); !country.empty()) path += "/" + Files::AsFileName(country);
    if (const std::string region = m_Locale.RegionCode(); !region.empty()) path += "/" + Files::AsFileName(region);
    // Only the last extension is cut, and a key without a dot stays whole. "Shop.json" in country
    // "US" and region "XX" ends in Shop.json/US/XX/Shop.json, if AsFileName leaves these parts as
    // they are.
    const std::string name = Files::AsFileName(key.substr(0, key.find_last_of('.')));
    return path + "/" + name + CACHE_FILE_EXTENSION;
}

std::string DataServerClientCache::GetOldFilePath(std::string_view key) const {
    return m_Path + "/" + Files::AsFileName(key);
}

std::string DataServerClientCache::Read(std::string_view key) const {
    const std::string path = GetFilePath(key);
    if (path.empty() || !Files::Exists(path)) return "";
    const auto content = Files::Read(path);
    if (!content) Vevovov::LogExceptionFormat(DEBUG_TAG, "Unable to read config from disk: {0}", path);
    return content.value_or("");
}

void DataServerClientCache::Write(std::string_view key, const std::string& content) {
    const std::string path = GetFilePath(key);
    const std::string old = GetOldFilePath(key);
    // A folder at the old path is no old answer and is left alone. An old file that can't be
    // removed keeps the new content from being written.
    const bool isOldGone = Files::IsFolder(old) || Files::Delete(old);
    if (path.empty() || !isOldGone || !Files::Write(path, content))
        Vevovov::LogExceptionFormat(DEBUG_TAG, "Unable to save config to disk: {0}", path);
}

void DataServerClientCache::Delete(std::string_view key) {
    const std::string path = GetFilePath(key);
    if (path.empty()) {
        Engine::Log::Error("Unable to delete config from disk. Key: {0}", key);
        return;
    }
    const std::string old = GetOldFilePath(key);
    if (!(Files::IsFolder(old) || Files::Delete(old)) || !Files::Delete(path))
        Vevovov::LogExceptionFormat(DEBUG_TAG, "Unable to delete config from disk: {0}", path);
}

void DataServerClientCache::Delete() {
    // Takes the answers for other versions, countries and regions too, which deleting by key
    // leaves behind.
    Files::DeleteTree(m_Path);
}
