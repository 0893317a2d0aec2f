#pragma once
// A sprite whose picture, opacity and visibility follow numbers that a clip moves: explosions, splashes.

#include "graphics/sprites/ZuvekSprite.h"

#include <limits>

class ZuvekAnimationCurveSprite : public ZuvekSprite {
public:
    static void Describe(Engine::Class<ZuvekAnimationCurveSprite>& type);

    // Which of the three are taken over in each frame.
    void SetAnimatingSpriteId(bool isAnimating) { m_IsAnimatingSpriteId = isAnimating; }
    void SetAnimatingAlpha(bool isAnimating) { m_IsAnimatingAlpha = isAnimating; }
    void SetAnimatingRenderer(bool isAnimating) { m_IsAnimatingRenderer = isAnimating; }

    float GetAnimationSpriteId() const { return m_AnimationSpriteId; }
    void SetAnimationSpriteId(float id); // shown at once, without its fraction
    bool IsRendererEnabled() const;
    void SetRendererEnabled(float value); // shown from the threshold on

protected:
    void OnLateUpdate() override;

private:
    float m_EnabledThreshold = 0.5f;
    bool m_IsAnimatingSpriteId = false, m_IsAnimatingAlpha = false, m_IsAnimatingRenderer = false;
    float m_AnimationSpriteId = 0.0f;
    float m_IsRendererEnabled = 1.0f;
    float m_PrevAlpha = std::numeric_limits<float>::quiet_NaN(); // unlike any: the first one counts
};
