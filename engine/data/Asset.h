#pragma once
// Settings and other typed data that are authored as a file of their own. Shared by everyone who loaded them;
// the resource cache keeps them until unused ones are released.

#include "engine/resources/Resources.h"

namespace Engine {

class ClassInfo;

class Asset : public Resource {
public:
    static const ResourceKind Kind;
    ~Asset() override;

    const ClassInfo& GetClass() const { return *m_Class; }

    // One with default values, for when there is no file.
    template <class T>
    static std::shared_ptr<T> Make() {
        return std::static_pointer_cast<T>(MakeOf(typeid(T)));
    }
    template <class T>
    static std::shared_ptr<T> LoadOrMake(std::string_view path) {
        auto loaded = Resources::Load<T>(path);
        return loaded ? loaded : Make<T>();
    }
    // Ends its life before the cache lets go: hooks first, then references to it read as none.
    void End();

protected:
    virtual void OnCreated() {}
    virtual void OnEnabled() {} // right after it was made, before its fields are read
    virtual void OnLoaded() {}  // its fields are set
    virtual void OnDisabled() {}
    virtual void OnDestroyed() {}

private:
    friend class SceneFile;
    static std::shared_ptr<Asset> MakeOf(const std::type_info& type);
    static std::shared_ptr<Asset> Share(std::unique_ptr<Asset> asset);
    void Begin();
    void TellLoaded();

    const ClassInfo* m_Class = nullptr;
    bool m_IsAlive = false;
};

} // namespace Engine
