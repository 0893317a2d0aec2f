#pragma once
// Where things lie in the scenes of the revealing steps. Owned by the scene.

#include "recipes/screens/SceneSetup.h"

namespace Engine {
class BoxCollider;
}

class RevealingSceneSetup : public SceneSetup {
public:
    static void Describe(Engine::Class<RevealingSceneSetup>& type);

    Engine::Transform* GetToolAnchor() const { return m_ToolAnchor.Get(); }
    Engine::Transform* GetRecipeItemAnchor() const { return m_RecipeItemAnchor.Get(); }
    // The column that the buttons of several tools share.
    Engine::BoxCollider* GetApplianceButtonsAnchor() const { return m_ApplianceButtonsAnchor.Get(); }

private:
    Engine::Ref<Engine::Transform> m_ToolAnchor, m_RecipeItemAnchor;
    Engine::Ref<Engine::BoxCollider> m_ApplianceButtonsAnchor;
};

class IcingSceneSetup : public RevealingSceneSetup {
public:
    static void Describe(Engine::Class<IcingSceneSetup>& type);
};

class GreaseSceneSetup : public RevealingSceneSetup {
public:
    static void Describe(Engine::Class<GreaseSceneSetup>& type);
};

class FryGreaseSceneSetup : public GreaseSceneSetup {
public:
    static void Describe(Engine::Class<FryGreaseSceneSetup>& type);

    Engine::Transform* GetBackgroundToolAnchor() const { return m_BackgroundToolAnchor.Get(); }

private:
    Engine::Ref<Engine::Transform> m_BackgroundToolAnchor;
};
