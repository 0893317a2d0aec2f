#pragma once
// The server's verified answers on disk, by the game's version, the key, the country and the region.
// Owned by the configuration server's client. Trouble with the disk is logged and never raised.

#include <string>
#include <string_view>

class DataServerClientLocale;

class DataServerClientCache {
public:
    static constexpr const char* DEBUG_TAG = "DataServerClientCache";
    static constexpr const char* CACHE_FILE_EXTENSION = ".json";
    static constexpr int MIN_REQUIRED_DISK_SPACE = 5; // megabytes

    DataServerClientCache(std::string path, DataServerClientLocale& locale);

    // Every part of it is written so that nothing leads out of the cache.
    std::string GetFilePath(std::string_view key) const;
    std::string Read(std::string_view key) const; // empty when there is none
    void Write(std::string_view key, const std::string& content);
    void Delete(std::string_view key);
    void Delete(); // all of it

private:
    static void Create(const std::string& path);
    std::string GetOldFilePath(std::string_view key) const; // of an older layout

    DataServerClientLocale& m_Locale;
    std::string m_Path;
};
