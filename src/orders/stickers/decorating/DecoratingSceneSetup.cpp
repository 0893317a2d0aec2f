/*
 * Binds the anchors and the stage to the names the scene uses for them, and hands the stage its
 * canvas scale.
 */
#include "orders/stickers/decorating/DecoratingSceneSetup.h"

#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "orders/stickers/StickerOnStageManager.h"

void DecoratingSceneSetup::Describe(Engine::Class<DecoratingSceneSetup>& type) {
    using Self = DecoratingSceneSetup;
    type.Base<SceneSetup>().Field("buttonAnchor", &Self::m_ButtonAnchor);
    type.Field("dessertAnchor", &Self::m_DessertAnchor).Needed();
    type.Field("defaultStickerPosition", &Self::m_DefaultStickerPosition);
    type.Field("onStageManager", &Self::m_OnStageManager).Needed();
    type.Field("overrideAnchorScale", &Self::m_OverrideAnchorScale);
}

void DecoratingSceneSetup::InitScale() {
    if (!m_DessertAnchor || !m_OnStageManager) return;
    // The value (1, 1, 1) means "not overridden": (2, 2, 1) is used as it is, while (1, 1, 1)
    // gives way to the dessert anchor's local scale.
    const bool isOverridden = m_OverrideAnchorScale != Engine::Vector3(1, 1, 1);
    m_OnStageManager->SetStickerCanvasScale(isOverridden ? m_OverrideAnchorScale : m_DessertAnchor->GetLocalScale());
}
