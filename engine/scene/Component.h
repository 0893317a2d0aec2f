#pragma once
// What gives a scene object its behaviour: a part with hooks that the frame loop calls.
// Owned by its scene object. Its constructor only sets members: it also runs for templates that never come alive.

#include "engine/base/Object.h"
#include "engine/scene/Routine.h"

#include <string_view>
#include <vector>

namespace Engine {

template <class T>
class Class;
class ClassInfo;
class SceneObject;
class Transform;
class Value;

enum class Keep;

// Whether a search also looks at objects that are switched off.
enum class Inactive { LeftOut, Included };

class Component : public Object {
public:
    Component();
    ~Component() override;

    SceneObject& GetObject() const { return *m_Object; }
    Transform& GetTransform() const;
    const ClassInfo& GetClass() const { return *m_Class; }

    bool IsEnabled() const { return m_IsEnabled; }
    void SetEnabled(bool isEnabled);
    // Enabled, and its object and all above it are active.
    bool IsActiveAndEnabled() const;
    bool IsGoing() const override;

    // The same searches as on SceneObject. Include SceneObject.h to use them.
    template <class T>
    T* GetComponent() const;
    template <class T>
    T* GetComponentInChildren(Inactive inactive) const;
    template <class T>
    T* GetComponentInParents(Inactive inactive) const;
    template <class T>
    std::vector<T*> GetComponentsInChildren(Inactive inactive) const;

    // Runs the routine up to its first wait before it returns. Fails on an inactive object, with an error in the log.
    RoutineHandle StartRoutine(Routine routine, std::string_view name = {});
    void StopRoutine(RoutineHandle& routine);
    void StopRoutines(std::string_view name);
    void StopAllRoutines();

    // Calls a method that the class lists by name. False if it has none of that name.
    bool CallByName(std::string_view method, const Value& argument);
    // The same after some seconds of game time, unless the component is gone or its object switched off by then.
    void CallByNameLater(std::string_view method, float seconds);

protected:
    virtual void OnLoaded() {}  // its authored fields are set; also for templates that never come alive
    virtual void OnCreated() {} // once, before anything else: at its first activation
    virtual void OnEnabled() {}
    virtual void OnStarted() {} // once, before its first update
    virtual void OnUpdate() {}
    virtual void OnLateUpdate() {}
    virtual void OnPhysicsStep() {}
    virtual void OnCameraRendered() {} // the camera beside it has drawn
    // Its object has another parent; its children came from elsewhere, went away, or changed their order.
    // Told to those that are switched off as well, perhaps before they are created.
    virtual void OnParentChanged(Keep keep) {}
    virtual void OnChildrenChanged() {}
    virtual void OnDisabled() {}
    virtual void OnDestroyed() {} // only if it was created
    virtual void OnApplicationPause(bool isPaused) {}
    virtual void OnApplicationFocus(bool hasFocus) {}
    virtual void OnApplicationQuit() {}

private:
    friend class SceneFile;
    friend class SceneObject;
    friend class World;
    friend void Destroy(Component* component);

    SceneObject* m_Object = nullptr;
    const ClassInfo* m_Class = nullptr;
    int64_t m_Number = 0; // in the order of creation
    bool m_IsEnabled = true;
    bool m_IsCreated = false;
    bool m_IsRunning = false; // between enabled and disabled
    bool m_IsStarted = false;
    bool m_IsWaitingForStart = false;
    bool m_IsGoing = false;
    bool m_IsGone = false;
};

} // namespace Engine
