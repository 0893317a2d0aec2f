#pragma once
// Where the dish stands while it is eaten or drunk.

#include "recipes/screens/SceneSetup.h"

class EatSceneSetup : public SceneSetup {
public:
    static void Describe(Engine::Class<EatSceneSetup>& type);
    Engine::SceneObject* DessertAnchor() const { return m_DessertAnchor.Get(); }

private:
    Engine::Ref<Engine::SceneObject> m_DessertAnchor;
};
