#pragma once
// Content by its path, without extension: texts, templates, settings, pictures, sounds.
// The same path gives the same object, which the cache keeps until unused ones are released.
// "Icons/Tray#Egg" is the part Egg of a file that holds several; its kind gets the same word behind the file's name.

#include "engine/base/AsyncOperation.h"
#include "engine/base/Object.h"

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class Resource : public Object {
public:
    Resource() = default;
    Resource(const Resource& other) : Object(other) {} // a copy was made, not loaded
    Resource& operator=(const Resource&) { return *this; }

    // As it was asked for: "Audio/SFX/Pop". Empty for one that was made, not loaded.
    const std::string& GetPath() const { return m_Path; }

private:
    friend class Resources;
    std::string m_Path;
};

// What a resource class says of its files. Each has one as its static member Kind, shared by its subclasses.
struct ResourceKind {
    std::string name;
    std::vector<std::string> extensions; // the first that exists is taken
    std::shared_ptr<Resource> (*load)(const std::string& file);
};

class TextResource final : public Resource {
public:
    static const ResourceKind Kind;
    explicit TextResource(std::string text) : m_Text(std::move(text)) {}
    const std::string& GetText() const { return m_Text; } // UTF-8 without a byte-order mark

private:
    std::string m_Text;
};

template <class T>
class ResourceRequest final : public AsyncOperation {
public:
    std::shared_ptr<T> Result;
};

class Resources {
public:
    // None if there is none, or if it is of another type.
    template <class T>
    static std::shared_ptr<T> Load(std::string_view path) {
        return std::dynamic_pointer_cast<T>(LoadOf(T::Kind, path));
    }
    template <class T>
    static bool Exists(std::string_view path) {
        return !FindFile(T::Kind, path).empty();
    }
    // A single file, or all files right inside a folder, or both where they share the name; in the order of file names.
    template <class T>
    static std::vector<std::shared_ptr<T>> LoadAll(std::string_view path) {
        std::vector<std::shared_ptr<T>> all;
        for (const std::string& one : ListPaths(T::Kind, path))
            if (auto resource = Load<T>(one)) all.push_back(std::move(resource));
        return all;
    }
    // Takes one frame at least.
    template <class T>
    static std::shared_ptr<ResourceRequest<T>> LoadAsync(std::string_view path) {
        auto request = std::make_shared<ResourceRequest<T>>();
        Later([request, path = std::string(path)] {
            request->Result = Load<T>(path);
            request->Complete();
        });
        return request;
    }
    // Forgets what nobody holds any more.
    static void ReleaseUnused();

    // The folders in which paths are looked up, the first one first. Without any, they are found beside the program.
    static void SetFolders(std::vector<std::string> folders);
    static const std::vector<std::string>& GetFolders();

    // The file of this name anywhere below a folder; empty if there is none.
    static std::string FindBelow(std::string_view folder, std::string_view name, std::string_view extension);
    // Where the file of this path lies, extension and all, or the folder; empty if there is none.
    static std::string Locate(std::string_view path);
    static std::optional<std::string> ReadFile(const std::string& file);
    // Single slashes, no "." and no way out of the content folders: then none.
    static std::optional<std::string> CleanPath(std::string_view path);

private:
    static std::shared_ptr<Resource> LoadOf(const ResourceKind& kind, std::string_view path);
    static std::string FindFile(const ResourceKind& kind, std::string_view path);
    static std::vector<std::string> ListPaths(const ResourceKind& kind, std::string_view path);
    static void Later(std::function<void()> load);
};

} // namespace Engine
