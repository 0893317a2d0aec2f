/*
 * Plays a clip on a hand for each showing, while HintAnimation decides when it comes and goes.
 * Hiding disables the renderer and does not stop the clip.
 */
#include "gameui/hints/CurveHint.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/Transform.h"

void CurveHint::Describe(Engine::Class<CurveHint>& type) {
    type.Base<HintAnimation>()
        .Field("animation", &CurveHint::m_Animation)
        .Needed()
        .Field("sprite", &CurveHint::m_Sprite)
        .Needed();
}

void CurveHint::OnDestroyed() {
    HintAnimation::OnDestroyed();
    m_Animation = nullptr;
    m_Sprite = nullptr;
}

void CurveHint::HideItems() {
    if (m_Sprite) m_Sprite->SetEnabled(false);
}

void CurveHint::ShowItems() {
    HintAnimation::ShowItems();
    // The base already counts the showing as begun, so without a sprite it runs its time unseen.
    if (!m_Sprite) return;
    if (Engine::SceneObject* parent = m_Sprite->GetObject().GetParent()) {
        Engine::Transform& place = parent->GetTransform();
        // Moves the parent, not the sprite itself, and keeps its depth.
        place.SetLocalPosition({DEFAULT_CURVE_HINT_POSITION.XY(), place.GetLocalPosition().z});
    }
    m_Sprite->SetEnabled(true);
    if (m_Animation) m_Animation->Play(HINT_ANIMATION_NAME);
}
