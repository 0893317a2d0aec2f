#pragma once
// The base of a manager that exists once and lives on a scene object: placed in a scene, or made when first asked for.
// Of two the one that woke last counts; only one that was made on request survives scene loads.

#include "core/observers/SubjectObserver.h"
#include "engine/base/Static.h"
#include "engine/data/ClassInfo.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"

template <class T>
class SingletonComponent : public SubjectObserver {
public:
    static T& Instance() {
        PrewarmInstance();
        return **m_Instance;
    }
    // Never makes one.
    static bool IsInstanceNull() { return !*m_Instance; }
    static void PrewarmInstance() {
        if (IsInstanceNull()) CreateInstance();
    }

    // Overrides call these first, then set up or put away what is theirs.
    virtual void Initialize() { *m_Instance = static_cast<T*>(this); }
    virtual void Clear() {
        if (*m_Instance == static_cast<T*>(this)) *m_Instance = nullptr;
    }

protected:
    void OnCreated() override { Initialize(); }
    void OnDestroyed() override {
        SubjectObserver::OnDestroyed();
        Clear();
    }

private:
    static void CreateInstance() {
        const std::string name(Engine::ClassOf<T>().GetShortName());
        Engine::SceneObject* object = Engine::Scenes::FindObject(name);
        if (!object) object = &Engine::SceneObject::Create(name);
        *m_Instance = &object->GetOrAddComponent<T>();
        Engine::Scenes::KeepAcrossLoads(*object);
    }

    static inline Engine::Static<Engine::Ref<T>> m_Instance;
};
