/*
 * Makes products in a cache and copies them to an output folder. Deliver picks out the products
 * whose key or files don't match the list read at the start, and handles these in parallel: make
 * in the cache unless the key's folder exists, copy to the output, record. The workers share
 * m_Delivered and the counter, both under one mutex. The list is written back once, when the
 * workers are done.
 */
#include "tools/workshop/base/Store.h"

#include "tools/workshop/base/Files.h"
#include "tools/workshop/base/SourceError.h"
#include "tools/workshop/base/Workers.h"

#include <cstdio>
#include <cstdlib>
#include <mutex>
#include <set>
#include <sstream>
#include <unistd.h>

namespace Workshop {

namespace fs = std::filesystem;

namespace {
constexpr const char* ListName = ".delivered"; // in the output folder: which product brought which files
}

Store::Store(fs::path cache, fs::path output) : m_Cache(std::move(cache)), m_Output(std::move(output)) {
    fs::create_directories(m_Cache / "made");
    fs::create_directories(m_Output);
    ReadDelivered();
}

fs::path Store::DefaultCache() {
    const char* folder = std::getenv("XDG_CACHE_HOME");
    // A variable that is set but empty counts as missing. With HOME=/home/me and no XDG_CACHE_HOME
    // the result is /home/me/.cache/tavrin-workshop.
    if (folder && *folder) return fs::path(folder) / "tavrin-workshop";
    const char* home = std::getenv("HOME");
    return fs::path(home ? home : "/tmp") / ".cache" / "tavrin-workshop";
}

std::vector<std::string> Store::Deliver(const std::vector<Product>& products) {
    std::vector<const Product*> waiting;
    std::set<std::string> names;
    for (const Product& product : products) {
        // Names are the keys of m_Delivered, so a second product of the same name would overwrite
        // the first one's record. This returns before anything is made.
        if (!names.insert(product.name).second)
            return {product.name + " is made twice. Give one of them another name."};
        if (!IsDelivered(product)) waiting.push_back(&product);
    }

    std::mutex mutex;
    size_t made = 0;
    std::vector<std::string> errors = ForEachParallel(waiting.size(), [&](size_t i) {
        const Product& product = *waiting[i];
        // A folder under this key is already finished, as MakeInCache renames it into place last;
        // then only the copying is left.
        if (!fs::exists(Folder(product))) {
            MakeInCache(product);
            const std::lock_guard lock(mutex);
            std::printf("[%zu] %s\n", ++made, product.name.c_str());
            std::fflush(stdout);
        }
        Delivered delivered = CopyToOutput(product);
        const std::lock_guard lock(mutex);
        // Reached only when making and copying went well. A product that threw before this keeps
        // its old record, or has none.
        Delivered& old = m_Delivered[product.name];
        const std::set<std::string> kept(delivered.files.begin(), delivered.files.end());
        for (const std::string& file : old.files)
            if (!kept.contains(file)) fs::remove(m_Output / file);
        old = std::move(delivered);
    });

    std::erase_if(m_Delivered, [&](const auto& entry) {
        if (names.contains(entry.first)) return false;
        for (const std::string& file : entry.second.files)
            fs::remove(m_Output / file);
        return true;
    });
    WriteDelivered();
    return errors;
}

// Compares the key and looks whether the recorded files exist; their content isn't read.
bool Store::IsDelivered(const Product& product) const {
    const auto entry = m_Delivered.find(product.name);
    if (entry == m_Delivered.end() || entry->second.key != product.key) return false;
    for (const std::string& file : entry->second.files)
        if (!fs::exists(m_Output / file)) return false;
    return true;
}

void Store::MakeInCache(const Product& product) const {
    const fs::path folder = Folder(product);
    fs::path unfinished = folder;
    // Two processes making the same product at once work in different folders, such as KEY.101 and
    // KEY.102.
    unfinished += "." + std::to_string(getpid());
    // An earlier process with the same id may have died here, and its leftovers would become part
    // of the product.
    fs::remove_all(unfinished);
    fs::create_directories(unfinished);
    try {
        product.make(unfinished);
    } catch (...) {
        fs::remove_all(unfinished);
        throw;
    }
    std::error_code taken; // another checkout may have made the same in the meantime
    // Renaming onto a folder that holds files fails. The other folder has the same key, so this
    // one is dropped and the other is used.
    fs::rename(unfinished, folder, taken);
    if (taken) fs::remove_all(unfinished);
}

Store::Delivered Store::CopyToOutput(const Product& product) const {
    Delivered delivered{product.key, {}};
    const fs::path folder = Folder(product);
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder)) {
        if (!entry.is_regular_file()) continue;
        // The path below the product's folder is also the path below the output folder, so make
        // decides where a file ends up.
        const fs::path file = entry.path().lexically_relative(folder);
        WriteFile(m_Output / file, ReadFile(entry.path()));
        delivered.files.push_back(file.string());
    }
    if (delivered.files.empty()) throw SourceError(product.name + ": nothing was made.");
    return delivered;
}

// One line for each product: key, name and files, separated by tabs.
void Store::ReadDelivered() {
    if (!fs::exists(m_Output / ListName)) return;
    std::istringstream lines(ReadFile(m_Output / ListName));
    for (std::string line; std::getline(lines, line);) {
        std::istringstream parts(line);
        std::string name;
        Delivered delivered;
        // The line "k1", "Bell", "a.mp3", "b.mp3" with tabs between gives key k1, name Bell and
        // two files.
        std::getline(parts, delivered.key, '\t');
        std::getline(parts, name, '\t');
        for (std::string file; std::getline(parts, file, '\t');)
            delivered.files.push_back(file);
        m_Delivered[name] = std::move(delivered);
    }
}

void Store::WriteDelivered() const {
    std::string text;
    for (const auto& [name, delivered] : m_Delivered) {
        // Nothing is escaped, so names and paths must hold no tab and no line break.
        text += delivered.key + '\t' + name;
        for (const std::string& file : delivered.files)
            text += '\t' + file;
        text += '\n';
    }
    WriteFile(m_Output / ListName, text);
}

} // namespace Workshop
