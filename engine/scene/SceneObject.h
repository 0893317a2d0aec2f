#pragma once
// A named thing of a scene: a place in space, components that give it behaviour, and children that go with it.
// Owned by its parent, or by its scene if it stands at the top.

#include "engine/scene/Component.h"
#include "engine/scene/Layers.h"

#include <memory>
#include <string>

namespace Engine {

class Scene;

// What happens to an object's place when it gets another parent.
enum class Keep {
    World,  // it stays where it is seen
    Local,  // it keeps its values inside the parent
    Nothing // it takes the parent's place: position and angles 0, scale 1
};

class SceneObject final : public Object {
public:
    // A new, active object without a parent belongs to the home scene, so that no screen takes it along when it goes.
    static SceneObject& Create(std::string_view name, SceneObject* parent = nullptr);

    // A copy of the authored fields, of a template or of a live object, with fresh run-time state and "(Clone)" behind
    // its name. References between the copied objects point into the copy. It comes alive before the call returns.
    SceneObject& Copy(SceneObject* parent = nullptr, Keep keep = Keep::Local) const;

    const std::string& GetName() const { return m_Name; }
    void SetName(std::string_view name) { m_Name = name; }
    // "Menu/Booth/Sign"
    std::string GetPath() const;
    int GetLayer() const { return m_Layer; }
    void SetLayer(int layer) { m_Layer = layer; }
    void SetLayerWithChildren(int layer);
    const std::string& GetTag() const { return m_Tag; }
    void SetTag(std::string_view tag) { m_Tag = tag; }

    // Its own switch, and whether it and all above it are on.
    bool IsActiveSelf() const { return m_IsActiveSelf; }
    bool IsActive() const { return m_IsActive; }
    void SetActive(bool isActive);
    bool IsGoing() const override { return m_IsGoing; }

    Transform& GetTransform() const { return *m_Transform; }
    Scene* GetScene() const { return m_Scene; }

    SceneObject* GetParent() const { return m_Parent; }
    // None makes it a top-level object of the home scene.
    void SetParent(SceneObject* parent, Keep keep);
    int CountChildren() const { return int(m_Children.size()); }
    SceneObject* GetChild(int index) const;
    // Its place among its siblings.
    int GetPlace() const;
    void SetPlace(int place);
    bool IsBelow(const SceneObject& other) const; // also true for the object itself

    // A direct child, or one further down by a path "Tool/Handle". Inactive ones count.
    SceneObject* FindChild(std::string_view path) const;
    // By name at any depth, this object first.
    SceneObject* FindBelow(std::string_view name) const;

    template <class T>
    T& AddComponent() {
        return static_cast<T&>(AddComponent(FindClassOf(typeid(T))));
    }
    Component& AddComponent(const ClassInfo& type);

    // By class, base class or interface; this object first, then depth first in the order of the children.
    template <class T>
    T* GetComponent() const {
        for (const auto& component : m_Components)
            if (T* found = As<T>(*component)) return found;
        return nullptr;
    }
    template <class T>
    T& GetOrAddComponent() {
        T* present = GetComponent<T>();
        return present ? *present : AddComponent<T>();
    }
    template <class T>
    std::vector<T*> GetComponents() const {
        std::vector<T*> found;
        Collect(found);
        return found;
    }
    template <class T>
    T* GetComponentInChildren(Inactive inactive) const {
        return inactive == Inactive::LeftOut && !m_IsActive ? nullptr : FindDown<T>(inactive);
    }
    template <class T>
    std::vector<T*> GetComponentsInChildren(Inactive inactive) const {
        std::vector<T*> found;
        CollectInChildren(found, inactive);
        return found;
    }
    template <class T>
    T* GetComponentInParents(Inactive inactive) const {
        for (const SceneObject* object = this; object; object = object->m_Parent)
            if (inactive == Inactive::Included || object->m_IsActive)
                if (T* found = object->GetComponent<T>()) return found;
        return nullptr;
    }
    template <class T>
    void CollectInChildren(std::vector<T*>& found, Inactive inactive) const {
        if (inactive == Inactive::Included || m_IsActive) CollectDown(found, inactive);
    }
    const std::vector<std::unique_ptr<Component>>& GetAllComponents() const { return m_Components; }

    // Calls the method of this name on every component that lists one. False, with a line in the log, if none does.
    bool SendMessage(std::string_view method, const Value& argument);

    ~SceneObject() override;

private:
    friend class SceneFile;
    friend class Scene;
    friend class Scenes;
    friend class Transform;
    friend class World;
    friend void Destroy(SceneObject* object);

    explicit SceneObject(std::string_view name);
    static const ClassInfo& FindClassOf(const std::type_info& type);
    Component& Attach(const ClassInfo& type);
    SceneObject& Adopt(std::unique_ptr<SceneObject> child);
    std::unique_ptr<SceneObject> Release();
    std::unique_ptr<SceneObject> CopyAsleep() const;
    void SetScene(Scene* scene);
    void UpdateActivity();
    const std::vector<std::unique_ptr<SceneObject>>& Siblings() const;

    template <class T>
    static T* As(Component& component) {
        return component.m_IsGone ? nullptr : dynamic_cast<T*>(&component);
    }
    template <class T>
    void Collect(std::vector<T*>& found) const {
        for (const auto& component : m_Components)
            if (T* match = As<T>(*component)) found.push_back(match);
    }
    // An object wakes before its children, which count as active for its hooks all the same.
    bool IsSearched(Inactive inactive) const { return inactive == Inactive::Included || (m_IsActiveSelf && !m_IsGone); }
    template <class T>
    T* FindDown(Inactive inactive) const {
        T* found = GetComponent<T>();
        for (size_t i = 0; !found && i < m_Children.size(); ++i)
            if (m_Children[i]->IsSearched(inactive)) found = m_Children[i]->FindDown<T>(inactive);
        return found;
    }
    template <class T>
    void CollectDown(std::vector<T*>& found, Inactive inactive) const {
        Collect(found);
        for (const auto& child : m_Children)
            if (child->IsSearched(inactive)) child->CollectDown(found, inactive);
    }

    std::string m_Name;
    std::string m_Tag;
    int m_Layer = 0;
    Scene* m_Scene = nullptr; // none while it sleeps in a template or in a file that is being read
    SceneObject* m_Parent = nullptr;
    Transform* m_Transform = nullptr;
    std::vector<std::unique_ptr<Component>> m_Components;
    std::vector<std::unique_ptr<SceneObject>> m_Children;
    bool m_IsActiveSelf = true;
    bool m_IsActive = false;
    bool m_IsGoing = false;
    bool m_IsGone = false;
};

// Takes effect after the frame's late updates; until then the object is whole. Twice is harmless, and so is none.
void Destroy(SceneObject* object);
void Destroy(Component* component);
// Its hooks run before the call returns. The memory stays until nothing of it can be running any more.
void DestroyNow(SceneObject* object);
void DestroyNow(Component* component);

template <class T>
T* Component::GetComponent() const {
    return m_Object->GetComponent<T>();
}
template <class T>
T* Component::GetComponentInChildren(Inactive inactive) const {
    return m_Object->GetComponentInChildren<T>(inactive);
}
template <class T>
T* Component::GetComponentInParents(Inactive inactive) const {
    return m_Object->GetComponentInParents<T>(inactive);
}
template <class T>
std::vector<T*> Component::GetComponentsInChildren(Inactive inactive) const {
    return m_Object->GetComponentsInChildren<T>(inactive);
}

} // namespace Engine
