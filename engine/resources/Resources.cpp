#include "engine/resources/Resources.h"

#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/base/Threads.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <unordered_map>

namespace Engine {

namespace fs = std::filesystem;

const ResourceKind TextResource::Kind = {
    "text", {".xml", ".json", ".txt", ".bytes"}, [](const std::string& file) -> std::shared_ptr<Resource> {
        auto text = Resources::ReadFile(file);
        if (!text) return nullptr;
        if (text->starts_with("\xEF\xBB\xBF")) text->erase(0, 3);
        return std::make_shared<TextResource>(std::move(*text));
    }};

namespace {

struct Cache {
    std::vector<std::string> folders;
    std::unordered_map<std::string, std::shared_ptr<Resource>> loaded; // by kind and path
    std::string askedFor;
    std::vector<std::string> beingLoaded;
    std::unordered_map<std::string, std::unordered_map<std::string, std::string>> filesBelow; // folder → file → path
};
Static<Cache> s_Cache;

// The content stands beside the program, or above it while it is being developed.
std::vector<std::string> FindContent() {
    std::error_code error;
    for (fs::path folder : {fs::current_path(error), fs::read_symlink("/proc/self/exe", error).parent_path()})
        for (; folder.has_relative_path(); folder = folder.parent_path())
            if (fs::is_directory(folder / "content/resources", error))
                return {(folder / "content/resources").string(), (folder / "build/content").string()};
    Log::Error("The folder 'content/resources' stands neither here nor beside the program.");
    return {};
}

} // namespace

void Resources::SetFolders(std::vector<std::string> folders) {
    s_Cache->folders = std::move(folders);
    s_Cache->filesBelow.clear();
}

const std::vector<std::string>& Resources::GetFolders() {
    if (s_Cache->folders.empty()) s_Cache->folders = FindContent();
    return s_Cache->folders;
}

std::optional<std::string> Resources::CleanPath(std::string_view path) {
    std::string clean;
    if (path.starts_with('/')) return std::nullopt;
    for (std::string_view part : Text::Split(path, '/')) {
        if (part.empty() || part == ".") continue;
        if (part == ".." || part.find_first_of(std::string_view("\\\0", 2)) != std::string_view::npos)
            return std::nullopt;
        if (!clean.empty()) clean += '/';
        clean += part;
    }
    return clean;
}

std::string Resources::FindFile(const ResourceKind& kind, std::string_view path) {
    auto clean = CleanPath(path);
    if (!clean || clean->empty()) return {};
    const std::string part = clean->substr(std::min(clean->find('#'), clean->size()));
    clean->resize(clean->size() - part.size());
    std::error_code error;
    for (const std::string& folder : GetFolders())
        for (const std::string& extension : kind.extensions)
            if (std::string file = folder + '/' + *clean + extension; fs::is_regular_file(file, error))
                return file + part;
    return {};
}

std::shared_ptr<Resource> Resources::LoadOf(const ResourceKind& kind, std::string_view path) {
    Cache& cache = *s_Cache;
    cache.askedFor.assign(kind.name).append(1, ':').append(path); // what is there already costs no memory
    if (auto found = cache.loaded.find(cache.askedFor); found != cache.loaded.end()) return found->second;
    auto clean = CleanPath(path);
    if (!clean) {
        Log::Error("The path '{0}' leads out of the content and is refused.", path);
        return nullptr;
    }
    const std::string key = kind.name + ':' + *clean;
    if (auto found = cache.loaded.find(key); found != cache.loaded.end()) return found->second;
    const std::string file = FindFile(kind, *clean);
    if (file.empty()) return nullptr;
    if (std::find(cache.beingLoaded.begin(), cache.beingLoaded.end(), key) != cache.beingLoaded.end()) {
        Log::Error("'{0}' uses itself.", *clean);
        return nullptr;
    }
    cache.beingLoaded.push_back(key);
    std::shared_ptr<Resource> resource;
    try {
        resource = kind.load(file);
    } catch (...) {
        Log::CurrentException(file);
    }
    cache.beingLoaded.pop_back();
    if (!resource) return nullptr;
    resource->m_Path = *clean;
    cache.loaded[key] = resource;
    return resource;
}

std::vector<std::string> Resources::ListPaths(const ResourceKind& kind, std::string_view path) {
    std::vector<std::string> paths;
    auto clean = CleanPath(path);
    if (!clean) return paths;
    if (!path.ends_with('/') && !FindFile(kind, *clean).empty()) paths.push_back(*clean);
    std::vector<std::string> inside;
    std::error_code error;
    for (const std::string& folder : GetFolders()) {
        for (const auto& entry : fs::directory_iterator(folder + '/' + *clean, error)) {
            const std::string extension = entry.path().extension().string();
            if (std::find(kind.extensions.begin(), kind.extensions.end(), extension) != kind.extensions.end())
                inside.push_back((clean->empty() ? "" : *clean + '/') + entry.path().stem().string());
        }
    }
    std::sort(inside.begin(), inside.end());
    inside.erase(std::unique(inside.begin(), inside.end()), inside.end());
    paths.insert(paths.end(), inside.begin(), inside.end());
    return paths;
}

void Resources::Later(std::function<void()> load) {
    Jobs::OnMainThread(std::move(load));
}

void Resources::ReleaseUnused() {
    // Letting go of one may leave another unused.
    while (std::erase_if(s_Cache->loaded, [](const auto& entry) { return entry.second.use_count() == 1; }) > 0) {
    }
}

std::string Resources::FindBelow(std::string_view folder, std::string_view name, std::string_view extension) {
    auto [entry, isNew] = s_Cache->filesBelow.try_emplace(std::string(folder));
    if (isNew) {
        std::error_code error;
        for (const std::string& root : GetFolders()) {
            for (const auto& file : fs::recursive_directory_iterator(root + '/' + std::string(folder), error)) {
                if (!file.is_regular_file(error)) continue;
                auto [known, isFirst] =
                    entry->second.try_emplace(file.path().filename().string(), file.path().string());
                // What an earlier folder holds counts before the others.
                if (!isFirst && known->second.starts_with(root + '/'))
                    Log::Error("'{0}' has the same name as '{1}'.", file.path().string(), known->second);
            }
        }
    }
    auto found = entry->second.find(std::string(name) + std::string(extension));
    return found == entry->second.end() ? std::string() : found->second;
}

std::string Resources::Locate(std::string_view path) {
    std::error_code error;
    if (const auto clean = CleanPath(path))
        for (const std::string& folder : GetFolders())
            if (std::string file = folder + '/' + *clean; fs::exists(file, error)) return file;
    return {};
}

std::optional<std::string> Resources::ReadFile(const std::string& file) {
    std::error_code error;
    const auto size = fs::file_size(file, error); // in one go: sounds are large
    if (error) return std::nullopt;
    std::string content(size, '\0');
    std::ifstream stream(file, std::ios::binary);
    if (!stream.read(content.data(), std::streamsize(size))) return std::nullopt;
    return content;
}

} // namespace Engine
