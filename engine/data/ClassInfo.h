#pragma once
// What the engine knows of a class by its name: its fields, its methods, how to make one.
// One table serves scenes, templates, copies, clips, messages and creation by name. Filled once, before anything runs.

#include "engine/base/Object.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

namespace Engine {

class Component;
class CopyMap;
class FieldType;
class Value;

enum class Hook : uint32_t {
    Update = 1,
    LateUpdate = 2,
    PhysicsStep = 4,
    CameraRendered = 8,
    ApplicationPause = 16,
    ApplicationFocus = 32,
    ApplicationQuit = 64
};

struct Field {
    std::string name;
    const FieldType* type = nullptr;
    bool isNeeded = false; // its class can't work while it is unset
    // Where the field lies in an object of its class. None for a property, which has these two instead.
    std::function<void*(void* object)> locate;
    std::function<void(const void* object, void* value)> get;
    std::function<void(void* object, const void* value)> set;
};

struct Method {
    std::string name;
    std::function<void(Object& object, const Value& argument)> call;
};

class ClassInfo {
public:
    // As authored files write it; carries its namespace only where two classes share the short name.
    const std::string& GetName() const { return m_Name; }
    std::string_view GetShortName() const;
    const ClassInfo* GetBase() const;
    bool DerivesFrom(const ClassInfo& other) const;
    bool CanBeMade() const { return bool(m_Create); }
    std::unique_ptr<Object> Create() const; // throws for a class that can't be made
    int GetStartOrder() const;
    bool Overrides(Hook hook) const { return m_Hooks & uint32_t(hook); }

    // Its own first, then those of its bases.
    const Field* FindField(std::string_view name) const;
    const Method* FindMethod(std::string_view name) const;
    std::vector<const Field*> GetFields() const;
    const std::vector<Method>& GetOwnMethods() const { return m_Methods; }

    // The authored fields only. References into what the map knows are turned to the copies.
    void CopyFields(Component& to, const Component& from, const CopyMap& map) const;
    void CopyFields(void* to, const void* from, const CopyMap& map) const;

private:
    friend class ClassRegistry;
    template <class T>
    friend class Class;

    std::string m_Name;
    std::type_index m_Type = typeid(void);
    std::type_index m_BaseType = typeid(void);
    mutable const ClassInfo* m_Base = nullptr;
    std::function<std::unique_ptr<Object>()> m_Create;
    std::vector<Field> m_Fields;
    std::vector<Method> m_Methods;
    uint32_t m_Hooks = 0;
    int m_StartOrder = 0;
};

class ClassRegistry {
public:
    // Each module lists its classes in one function: registry.Add<SteamPot>("SteamPot"). Include Describe.h there.
    template <class T>
    void Add(std::string_view name);

    static const ClassInfo& Get(const std::type_info& type); // throws for a class that no module lists
    // By its full name, or by its short name if only one class bears it. None if there is none.
    static const ClassInfo* Find(std::string_view name);
    static std::vector<const ClassInfo*> GetAll();

private:
    static void Insert(std::unique_ptr<ClassInfo> info);
};

template <class T>
const ClassInfo& ClassOf() {
    static const ClassInfo& info = ClassRegistry::Get(typeid(T));
    return info;
}

} // namespace Engine
