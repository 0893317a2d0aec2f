/*
 * Keeps the loaded scenes, and loads and unloads them in two steps. LoadAsync only queues a
 * request; FinishLoads takes it up in a later frame, reads the file, hands the objects to a new
 * scene and then switches them on. Unload takes a scene out of the list and switches its objects
 * off at once, while FinishUnloads ends their lives in a later frame, or sooner when the world is
 * quitting. The caller can follow either through an AsyncOperation, which completes after the last
 * step. The home scene is held apart from the list, so Unload refuses it.
 */
#include "engine/scene/Scene.h"

#include "engine/base/AsyncOperation.h"
#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/base/Time.h"
#include "engine/data/SceneFile.h"
#include "engine/resources/Resources.h"
#include "engine/scene/World.h"

#include <algorithm>

namespace Engine {

namespace {

struct Request {
    std::string name;
    std::string path;
    LoadMode mode;
    // The frame in which it was asked for; FinishLoads leaves it alone until that frame is over.
    int64_t frame;
    std::shared_ptr<AsyncOperation> operation;
};
// A scene that has left the list but must live on until its objects are destroyed. It is owned
// here in the meantime, so references to it stay valid.
struct Farewell {
    std::unique_ptr<Scene> scene;
    int64_t frame;
    std::shared_ptr<AsyncOperation> operation;
};

struct Loaded {
    std::unique_ptr<Scene> home = std::make_unique<Scene>("Home");
    std::vector<std::unique_ptr<Scene>> scenes;
    std::vector<Farewell> farewells;
    std::vector<Request> requests;
    Ref<Scene> active;
};
Static<Loaded> s_Loaded;

std::string PathOf(std::string_view name) {
    return Resources::FindBelow("Scenes", name, ".scene");
}

void CollectByTag(const SceneObject& object, std::string_view tag, std::vector<SceneObject*>& found) {
    // An object that is switched off hides everything below it, so the search needn't go deeper.
    if (!object.IsActive()) return;
    if (object.GetTag() == tag) found.push_back(const_cast<SceneObject*>(&object));
    for (int i = 0; i < object.CountChildren(); ++i)
        CollectByTag(*object.GetChild(i), tag, found);
}

// The first one of this name that also has what the rest of the path names below it.
SceneObject* FindActive(const SceneObject& object, std::string_view name, std::string_view rest) {
    if (!object.IsActive()) return nullptr;
    if (object.GetName() == name) {
        // For "A/B/C" the name is "A" and the rest is "B/C". If what FindChild returns is switched
        // off, the search goes on below this object.
        SceneObject* found = rest.empty() ? const_cast<SceneObject*>(&object) : object.FindChild(rest);
        if (found && found->IsActive()) return found;
    }
    for (int i = 0; i < object.CountChildren(); ++i)
        if (SceneObject* found = FindActive(*object.GetChild(i), name, rest)) return found;
    return nullptr;
}

} // namespace

Scene::~Scene() = default;

SceneObject* Scene::GetTopObject() const {
    for (const auto& object : m_Objects)
        if (object->GetName() == m_Name) return object.get();
    return m_Objects.empty() ? nullptr : m_Objects.front().get();
}

bool Scenes::Exists(std::string_view name) {
    return !PathOf(name).empty();
}

std::string Scenes::GetNameByIndex(int index) {
    auto text = Resources::Load<TextResource>("Scenes/Index");
    if (!text || index < 0) return {};
    for (std::string_view line : Text::Split(text->GetText(), '\n')) {
        line = Text::Trimmed(line);
        if (line.empty() || line[0] == '#') continue;
        // Counts down over the lines that hold a name. With index 1, the first name lowers it to 0
        // and the second is returned; blank lines and those with '#' don't count.
        if (index-- == 0) return std::string(line);
    }
    return {};
}

bool Scenes::Load(std::string_view name, LoadMode mode) {
    return LoadAsync(name, mode) != nullptr;
}

std::shared_ptr<AsyncOperation> Scenes::LoadAsync(std::string_view name, LoadMode mode) {
    std::string path = PathOf(name);
    if (path.empty()) {
        Log::Error("There is no scene '{0}': no file '{0}.scene' below 'Scenes/'.", name);
        return nullptr;
    }
    auto operation = std::make_shared<AsyncOperation>();
    s_Loaded->requests.push_back({std::string(name), path, mode, Time::Frame(), operation});
    return operation;
}

void Scenes::FinishLoads() {
    auto& requests = s_Loaded->requests;
    // Requests stand in the order of their frames, so once the first is too young the others are
    // as well. One that a hook adds during this loop waits for a later frame.
    while (!requests.empty() && requests.front().frame < Time::Frame()) {
        // Taken out of the queue before any hook runs: a hook may call LoadAsync, which can move
        // the vector's contents.
        Request request = std::move(requests.front());
        requests.erase(requests.begin());
        auto objects = SceneFile::ReadScene(request.path);
        if (request.mode == LoadMode::Single)
            for (Scene* old : GetAll())
                if (old != s_Loaded->home.get()) Unload(*old);
        Scene& scene = CreateEmpty(request.name);
        for (auto& object : objects) {
            object->SetScene(&scene);
            scene.m_Objects.push_back(std::move(object));
        }
        // An additive scene becomes the active one only if there is none yet, or if the former one
        // no longer exists.
        if (request.mode == LoadMode::Single || !s_Loaded->active) s_Loaded->active = &scene;
        std::vector<Ref<SceneObject>> loaded; // hooks may move or destroy some of them
        for (const auto& object : scene.m_Objects)
            loaded.push_back(object.get());
        // Switched on only after all of them belong to the scene, so the first hooks already find
        // the other objects in their places.
        for (const Ref<SceneObject>& object : loaded)
            if (object) object->UpdateActivity();
        request.operation->Complete();
    }
}

std::shared_ptr<AsyncOperation> Scenes::Unload(Scene& scene) {
    auto& scenes = s_Loaded->scenes;
    // Looks only among the listed scenes: the home scene and one that is already going both end in
    // the error.
    auto place = std::find_if(scenes.begin(), scenes.end(), [&](const auto& one) { return one.get() == &scene; });
    if (place == scenes.end()) {
        Log::Error("The scene '{0}' can't be unloaded.", scene.GetName());
        return nullptr;
    }
    auto operation = std::make_shared<AsyncOperation>();
    // Has to be set before UpdateActivity, which reads it to decide that the objects are inactive.
    scene.m_IsGoing = true;
    s_Loaded->farewells.push_back({std::move(*place), Time::Frame(), operation});
    scenes.erase(place);
    // The hooks of one object may destroy another or move it to a different scene, so the loop
    // goes over references of its own, which read as null for what is gone.
    std::vector<Ref<SceneObject>> objects;
    for (const auto& object : scene.m_Objects)
        objects.push_back(object.get());
    for (const Ref<SceneObject>& object : objects)
        if (object) object->UpdateActivity();
    return operation;
}

void Scenes::FinishUnloads() {
    auto& farewells = s_Loaded->farewells;
    while (!farewells.empty() && (farewells.front().frame < Time::Frame() || World::IsQuitting())) {
        Farewell farewell = std::move(farewells.front());
        farewells.erase(farewells.begin());
        auto& objects = farewell.scene->m_Objects;
        // Starts again at the front each time, for a hook can change the list. The loop ends only
        // because EndLife takes the object out of it.
        while (!objects.empty()) // their hooks may move others out
            World::EndLife(*objects.front());
        farewell.operation->Complete();
    }
}

std::vector<Scene*> Scenes::GetAll() {
    std::vector<Scene*> all{s_Loaded->home.get()};
    for (const auto& scene : s_Loaded->scenes)
        all.push_back(scene.get());
    return all;
}

Scene* Scenes::Find(std::string_view name) {
    auto& scenes = s_Loaded->scenes;
    // Goes backwards, so that of several scenes with one name the latest wins. The home scene
    // isn't searched.
    for (size_t i = scenes.size(); i-- > 0;)
        if (scenes[i]->GetName() == name) return scenes[i].get();
    return nullptr;
}

Scene& Scenes::GetHome() {
    return *s_Loaded->home;
}

Scene& Scenes::GetActive() {
    Scene* active = s_Loaded->active.Get();
    // A scene that is being unloaded still exists for a while, but must not take in anything new;
    // the home scene stands in for it.
    return active && !active->IsGoing() ? *active : GetHome();
}

void Scenes::SetActive(Scene& scene) {
    s_Loaded->active = &scene;
}

Scene& Scenes::CreateEmpty(std::string_view name) {
    return *s_Loaded->scenes.emplace_back(std::make_unique<Scene>(name));
}

void Scenes::KeepAcrossLoads(SceneObject& object) {
    if (object.GetParent())
        Log::Warning("'{0}' isn't a top-level object; it goes with the objects above it.", object.GetPath());
    else
        object.SetParent(nullptr, Keep::Local);
}

SceneObject* Scenes::FindObject(std::string_view nameOrPath) {
    const size_t slash = nameOrPath.find('/');
    const std::string_view name = nameOrPath.substr(0, slash);
    const std::string_view rest = slash == std::string_view::npos ? std::string_view() : nameOrPath.substr(slash + 1);
    // The home scene comes first in GetAll, so its objects win over those of the same name in
    // other scenes.
    for (Scene* scene : GetAll())
        for (const auto& object : scene->GetObjects())
            if (SceneObject* found = FindActive(*object, name, rest)) return found;
    return nullptr;
}

std::vector<SceneObject*> Scenes::FindAllByTag(std::string_view tag) {
    std::vector<SceneObject*> found;
    for (Scene* scene : GetAll())
        for (const auto& object : scene->GetObjects())
            CollectByTag(*object, tag, found);
    return found;
}

} // namespace Engine
