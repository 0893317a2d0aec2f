#pragma once
// Where the dish stands while it is decorated, and the stage that lies over it. It stands in the step's scene.

#include "engine/base/Math.h"
#include "recipes/screens/SceneSetup.h"

class StickerOnStageManager;

class DecoratingSceneSetup : public SceneSetup {
public:
    static void Describe(Engine::Class<DecoratingSceneSetup>& type);

    Engine::Transform* GetButtonAnchor() const { return m_ButtonAnchor.Get(); } // none: the tabs stay on their tray
    Engine::Transform* GetDessertAnchor() const { return m_DessertAnchor.Get(); }
    Engine::Transform* GetDefaultStickerPosition() const { return m_DefaultStickerPosition.Get(); }
    StickerOnStageManager* GetOnStageManager() const { return m_OnStageManager.Get(); }

    // New stickers get the size of the dish, unless the scene says another.
    void InitScale();

private:
    Engine::Ref<Engine::Transform> m_ButtonAnchor, m_DessertAnchor, m_DefaultStickerPosition;
    Engine::Ref<StickerOnStageManager> m_OnStageManager;
    Engine::Vector3 m_OverrideAnchorScale{1, 1, 1};
};
