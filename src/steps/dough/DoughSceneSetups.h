#pragma once
// Where things lie in the steps that work dough, and how large. Each stands in its step's scene.

#include "recipes/screens/SceneSetup.h"

class RollingDoughSceneSetup : public SceneSetup {
public:
    static void Describe(Engine::Class<RollingDoughSceneSetup>& type);

    Engine::Ref<Engine::Transform> m_ToolAnchor; // the dough lies where its template says
};

class CutDoughSceneSetup : public SceneSetup {
public:
    static void Describe(Engine::Class<CutDoughSceneSetup>& type);

    Engine::Ref<Engine::Transform> m_DessertAnchor;
    std::vector<Engine::Ref<Engine::Transform>> m_ToolAnchors; // in the order of the cutters
};

class CrimpDoughSceneSetup : public SceneSetup {
public:
    static void Describe(Engine::Class<CrimpDoughSceneSetup>& type);

    Engine::Ref<Engine::Transform> m_DessertAnchor;
};
