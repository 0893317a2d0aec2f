#pragma once
// Where the oven stands in the baking step, and how large.

#include "recipes/screens/SceneSetup.h"

class BakingConventionnalSceneSetup : public SceneSetup {
public:
    static void Describe(Engine::Class<BakingConventionnalSceneSetup>& type);

    Engine::Transform& ToolAnchor() const { return *m_ToolAnchor; }

private:
    Engine::Ref<Engine::Transform> m_ToolAnchor;
};
