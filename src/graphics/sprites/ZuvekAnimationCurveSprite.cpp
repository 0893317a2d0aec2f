/*
 * Carries plain float fields over to the sprite's picture, opacity and visibility in each late
 * update, each only if its own flag is set. The setters can also be called directly and then take
 * effect at once.
 */
#include "graphics/sprites/ZuvekAnimationCurveSprite.h"

#include "engine/data/Describe.h"
#include "engine/graphics/renderers/MeshRenderer.h"

void ZuvekAnimationCurveSprite::Describe(Engine::Class<ZuvekAnimationCurveSprite>& type) {
    type.Base<ZuvekSprite>()
        .Field("enabledThreshold", &ZuvekAnimationCurveSprite::m_EnabledThreshold)
        .Field("isAnimatingSpriteId", &ZuvekAnimationCurveSprite::m_IsAnimatingSpriteId)
        .Field("animationSpriteId", &ZuvekAnimationCurveSprite::m_AnimationSpriteId)
        .Field("isAnimatingAlpha", &ZuvekAnimationCurveSprite::m_IsAnimatingAlpha)
        .Field("isAnimatingRenderer", &ZuvekAnimationCurveSprite::m_IsAnimatingRenderer)
        .Field("isRendererEnabled", &ZuvekAnimationCurveSprite::m_IsRendererEnabled);
}

void ZuvekAnimationCurveSprite::SetAnimationSpriteId(float id) {
    m_AnimationSpriteId = id;
    // The conversion cuts off the fraction: 2.7 shows picture 2.
    SetSpriteId(int(id));
}

bool ZuvekAnimationCurveSprite::IsRendererEnabled() const {
    return GetMeshRenderer().IsEnabled();
}

void ZuvekAnimationCurveSprite::SetRendererEnabled(float value) {
    m_IsRendererEnabled = value;
    // The threshold itself counts as visible: with 0.5, a value of 0.5 shows the sprite and 0.49
    // hides it.
    GetMeshRenderer().SetEnabled(value >= m_EnabledThreshold);
}

void ZuvekAnimationCurveSprite::OnLateUpdate() {
    // Rounds to the nearest picture, so 2.7 gives 3; in the default rounding mode halves go to the
    // even number, 2.5 to 2 and 3.5 to 4.
    if (m_IsAnimatingSpriteId) SetSpriteId(int(std::nearbyint(m_AnimationSpriteId)));
    // Opacity is set again only when it has changed. The initial NaN differs from every value,
    // which makes the first pass go through.
    if (m_IsAnimatingAlpha && GetAlpha() != m_PrevAlpha) {
        m_PrevAlpha = GetAlpha();
        SetAlpha(m_PrevAlpha);
    }
    if (m_IsAnimatingRenderer) SetRendererEnabled(m_IsRendererEnabled);
}
