#pragma once
// Scenes: groups of objects that come from one file and go together. Several are loaded at a time.
// Scenes owns them all; the home scene is the first one, stays for the whole run and takes in what belongs to no
// screen.

#include "engine/base/Object.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class AsyncOperation;
class SceneObject;

class Scene final : public Object {
public:
    explicit Scene(std::string_view name) : m_Name(name) {}
    ~Scene() override;

    const std::string& GetName() const { return m_Name; }
    const std::vector<std::unique_ptr<SceneObject>>& GetObjects() const { return m_Objects; }
    // The top-level object that bears the scene's name, else the first one.
    SceneObject* GetTopObject() const;
    bool IsGoing() const override { return m_IsGoing; }

private:
    friend class SceneObject;
    friend class Scenes;
    friend class World;
    std::string m_Name;
    std::vector<std::unique_ptr<SceneObject>> m_Objects;
    bool m_IsGoing = false;
};

enum class LoadMode { Single, Additive };

class Scenes {
public:
    // A scene is the file NAME.scene anywhere below "Scenes/". Its name is its file's name.
    static bool Exists(std::string_view name);
    // The name of a scene by its place in "Scenes/Index.txt"; empty if there is none. 0 is the start scene.
    static std::string GetNameByIndex(int index);

    // The objects are there with the next frame. False, with an error in the log, if there is no such scene.
    static bool Load(std::string_view name, LoadMode mode);
    // None if there is no such scene.
    static std::shared_ptr<AsyncOperation> LoadAsync(std::string_view name, LoadMode mode);
    // Switched off now, destroyed in a later frame.
    static std::shared_ptr<AsyncOperation> Unload(Scene& scene);

    // In the order of loading. Scenes that are going are left out.
    static std::vector<Scene*> GetAll();
    static Scene* Find(std::string_view name); // the one loaded last, if there are several
    static Scene& GetHome();
    static Scene& GetActive();
    static void SetActive(Scene& scene);
    static Scene& CreateEmpty(std::string_view name);

    // Moves a top-level object into the home scene.
    static void KeepAcrossLoads(SceneObject& object);

    // Looks over all loaded scenes, in the order of loading. Objects that are switched off are never found.
    static SceneObject* FindObject(std::string_view nameOrPath);
    static std::vector<SceneObject*> FindAllByTag(std::string_view tag);
    template <class T>
    static std::vector<T*> FindAll(); // include SceneObject.h and World.h to use it
    template <class T>
    static T* FindFirst();

    // For the frame loop.
    static void FinishLoads();
    static void FinishUnloads();
};

} // namespace Engine
