#pragma once
// A jar of eggs and milk: waves run round it and a whirl spins on top, while the blended liquid fades in over the
// unblended one. It stands beside its bowl; each of its pictures may be missing.

#include "cooking/tools/blenders/BlenderContentController.h"

class ZuvekAnimatedSprite;
class ZuvekSprite;
namespace Engine {
class Material;
class Renderer;
} // namespace Engine

class FrenchToastBlenderContentController : public BlenderContentController {
public:
    static void Describe(Engine::Class<FrenchToastBlenderContentController>& type);

    static constexpr float OVERLAY_LIQUID_REVEAL_TIME_DELAY = 0.0f;
    static constexpr float BLENDING_WAVES_SPEED_MODIFIER = 5.0f;
    static constexpr float SPINNING_TOP_ANIMATION_MIN_FPS = 8.0f, SPINNING_TOP_ANIMATION_MAX_FPS = 24.0f;

    void ResetBlendingStep() override;
    void UpdateBlendingAnimation(float speed, float timer, float duration) override;
    void OnStepChanged() override;
    void StopAnimatedLayers() override;

protected:
    virtual void SetColorOnWave(float ratio);
    virtual void SetTopSpinningSpeed(float speed);
    virtual void SetTopSpinningAlpha(float speed);

private:
    Engine::Material* GetWaves() const;
    void SetAlphaOnWave(float alpha);
    void SetWavesTiling(float tiling); // moves them on by so much
    void SetTopSpinning(bool isSpinning);
    void RevealOverlay(float alpha);
    void ShowFinalSurface();
    void ClipAtSurface(ZuvekSprite* sprite) const;

    Engine::Ref<ZuvekSprite> m_OverlayLiquidAsset, m_OverlayLiquidTop, m_OverlayLiquidTopBack, m_OverlayLiquidTopFinal;
    float m_OverlayLiquidRevealDelay = OVERLAY_LIQUID_REVEAL_TIME_DELAY;
    Engine::Ref<Engine::Renderer> m_BlendingWaves;
    Engine::Color m_BlendingWavesStartColor, m_BlendingWavesEndColor;
    Engine::Ref<ZuvekAnimatedSprite> m_TopSpinningFrontAnimation, m_TopSpinningBackAnimation;
};
