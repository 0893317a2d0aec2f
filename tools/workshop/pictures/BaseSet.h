// The vector pictures of the npm package @iconify-json/fluent-emoji, by name.
#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

namespace Workshop {

class BaseSet {
public:
    /** The package is one file of 100 MB: what was used once is kept on its own in the cache. */
    BaseSet(const std::filesystem::path& nodeModules, const std::filesystem::path& cache);

    /** The picture's SVG elements, drawn in a box of 32 × 32. Null when there is no such picture. */
    const std::string* Find(const std::string& name);
    /** The names that hold this word, for messages and for whoever draws. */
    std::vector<std::string> FindNames(const std::string& word);

private:
    void ReadPackage();

    std::filesystem::path m_Folder;
    std::filesystem::path m_Cache;
    std::map<std::string, std::string> m_Used;
    std::map<std::string, std::string> m_Package; ///< all of them, once a picture was sought that the cache lacks
};

} // namespace Workshop
