#pragma once
// Makes the object that a tray's entry becomes where it is dropped. The latest one of a scene counts.

#include "engine/base/Static.h"
#include "engine/scene/Component.h"

#include <string>
#include <string_view>

class ScrollItemAssetManager : public Engine::Component {
public:
    static void Describe(Engine::Class<ScrollItemAssetManager>& type);

    static ScrollItemAssetManager* Instance() { return m_Instance->Get(); } // none before there is one
    // A fresh one for this id; none if its folder has none.
    virtual Engine::SceneObject* LoadDropItem(std::string_view itemId);

protected:
    void OnCreated() override { *m_Instance = this; }

private:
    static inline Engine::Static<Engine::Ref<ScrollItemAssetManager>> m_Instance;
    std::string m_TemplatePath;
    bool m_UseDefaultLoadDropItem = true;
};
