// Keeps everything that was ever made, named by a hash of what it was made from, outside all build folders:
// a second checkout, or a change taken back, draws and records nothing again.
#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <vector>

namespace Workshop {

/** One thing that the workshop makes. */
struct Product {
    std::string name; ///< for messages, and to tell what belongs to it in the output folder
    std::string key;  ///< hash of everything it is made from, and of the way it is made
    /** Writes the finished files into the folder given, at the paths that the game will ask for. */
    std::function<void(const std::filesystem::path& folder)> make;
};

class Store {
public:
    Store(std::filesystem::path cache, std::filesystem::path output);

    /** Brings the output folder up to date: makes what the cache lacks, on all cores, and removes what no product has
     *  any more. Answers the errors; what failed keeps its old files. */
    std::vector<std::string> Deliver(const std::vector<Product>& products);

    const std::filesystem::path& Cache() const { return m_Cache; }

    /** ${XDG_CACHE_HOME:-~/.cache}/tavrin-workshop */
    static std::filesystem::path DefaultCache();

private:
    struct Delivered {
        std::string key;
        std::vector<std::string> files;
    };

    std::filesystem::path Folder(const Product& product) const { return m_Cache / "made" / product.key; }
    bool IsDelivered(const Product& product) const;
    void MakeInCache(const Product& product) const;
    Delivered CopyToOutput(const Product& product) const;
    void ReadDelivered();
    void WriteDelivered() const;

    std::filesystem::path m_Cache;
    std::filesystem::path m_Output;
    std::map<std::string, Delivered> m_Delivered;
};

} // namespace Workshop
