#pragma once
// The base of settings that exist once, in a file of their own. Loaded by whoever asks first, kept until the run ends.
// The class names its file: static constexpr const char* ResourcePath = "UI/Style";

#include "engine/base/Static.h"
#include "engine/data/Asset.h"

#include <string>

// Where such a file lies, below the content folders. One slash at the front is forgiven.
class ResourcePathAttribute {
public:
    explicit ResourcePathAttribute(std::string_view path);
    const std::string& GetPath() const { return m_Path; }

private:
    std::string m_Path;
};

template <class T>
class ScriptableSingleton : public Engine::Asset {
public:
    // None while its file is missing.
    static T* Instance() {
        if (IsInstanceNull()) *m_Instance = Engine::Resources::Load<T>(GetResourcePath());
        return m_Instance->get();
    }
    // Never loads it.
    static bool IsInstanceNull() { return !Engine::Ref<T>(m_Instance->get()); }
    static std::string GetResourcePath() { return ResourcePathAttribute(T::ResourcePath).GetPath(); }

private:
    static inline Engine::Static<std::shared_ptr<T>> m_Instance;
};
