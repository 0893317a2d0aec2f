/*
 * Adds three things to the base jar while it blends: scrolling waves, spinning sprites on top, and
 * an overlay that fades in as time passes. The waves and the spin follow the blade speed, whereas
 * the overlay and the wave colour follow the time done. When the blades stand still after the full
 * time, or when the step ends, a final surface takes the place of the overlay's two top sprites.
 * Each override runs the base version first, except StopAnimatedLayers, whose base does nothing.
 * Missing sprites, renderers or materials are passed over.
 */
#include "cooking/tools/blenders/FrenchToastBlenderContentController.h"

#include "cooking/mixtures/DynamicLiquidMixture.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "graphics/sprites/ZuvekAnimatedSprite.h"

using namespace Engine;
using Self = FrenchToastBlenderContentController;

namespace {

constexpr float StandstillSpeed = 0.01f;

void SetShown(ZuvekSprite* sprite, bool isShown) {
    if (sprite) sprite->GetMeshRenderer().SetEnabled(isShown);
}

} // namespace

void FrenchToastBlenderContentController::Describe(Class<Self>& type) {
    type.Base<BlenderContentController>()
        .Field("overlayLiquidAsset", &Self::m_OverlayLiquidAsset)
        .Field("overlayLiquidTop", &Self::m_OverlayLiquidTop)
        .Field("overlayLiquidTopBack", &Self::m_OverlayLiquidTopBack)
        .Field("overlayLiquidTopFinal", &Self::m_OverlayLiquidTopFinal)
        .Field("overlayLiquidRevealDelay", &Self::m_OverlayLiquidRevealDelay)
        .Field("blendingWaves", &Self::m_BlendingWaves)
        .Field("blendingWavesStartColor", &Self::m_BlendingWavesStartColor)
        .Field("blendingWavesEndColor", &Self::m_BlendingWavesEndColor)
        .Field("topSpinningFrontAnimation", &Self::m_TopSpinningFrontAnimation)
        .Field("topSpinningBackAnimation", &Self::m_TopSpinningBackAnimation);
}

void FrenchToastBlenderContentController::ResetBlendingStep() {
    BlenderContentController::ResetBlendingStep();
    for (const auto& sprite :
         {m_OverlayLiquidAsset, m_OverlayLiquidTop, m_OverlayLiquidTopBack, m_OverlayLiquidTopFinal})
        SetShown(sprite.Get(), false);
    // The waves and the spinning tops are made invisible through their alpha; their renderers are
    // left on.
    StopAnimatedLayers();
}

void FrenchToastBlenderContentController::UpdateBlendingAnimation(float speed, float timer, float duration) {
    BlenderContentController::UpdateBlendingAnimation(speed, timer, duration);
    SetWavesTiling(speed * BLENDING_WAVES_SPEED_MODIFIER * Time::Delta());
    // The colour is set before the alpha, so that the alpha from the speed has the last word.
    SetColorOnWave(timer / duration);
    // The modifier makes the waves reach full strength early: a speed of 0.1 gives an alpha of
    // 0.5, and from 0.2 on it is clamped to 1.
    SetAlphaOnWave(speed * BLENDING_WAVES_SPEED_MODIFIER);
    SetTopSpinning(speed > StandstillSpeed);
    SetTopSpinningSpeed(speed);
    SetTopSpinningAlpha(speed);
    const float delay = m_OverlayLiquidRevealDelay;
    // With a delay of 1 second and a duration of 5, a timer of 3 gives an alpha of 0.5. If the
    // delay is as long as the duration or longer, the timer has passed both by the time this runs,
    // so the division by their difference is not reached.
    if (timer > delay) RevealOverlay(timer < duration ? (timer - delay) / (duration - delay) : 1.0f);
    // Has to follow RevealOverlay, which switches the two top sprites on each time;
    // ShowFinalSurface switches them off again. Waiting for the blades keeps the final surface
    // away while the liquid still whirls.
    if (speed < StandstillSpeed && timer >= duration) ShowFinalSurface();
}

void FrenchToastBlenderContentController::OnStepChanged() {
    BlenderContentController::OnStepChanged();
    StopAnimatedLayers();
    // The step may end before the time is up or the blades are still, so the final surface is
    // shown here regardless.
    ShowFinalSurface();
}

void FrenchToastBlenderContentController::StopAnimatedLayers() {
    SetAlphaOnWave(0.0f);
    SetTopSpinningSpeed(0.0f);
    SetTopSpinningAlpha(0.0f);
}

// --- The waves

Material* FrenchToastBlenderContentController::GetWaves() const {
    return m_BlendingWaves ? m_BlendingWaves->GetMaterial() : nullptr;
}

void FrenchToastBlenderContentController::SetWavesTiling(float tiling) {
    Material* waves = GetWaves();
    if (!waves) return;
    const Vector2 offset = waves->GetTextureOffset("_SrcTex");
    // Only the fraction is kept, so the offset does not grow without end. At speed 1 and a frame
    // of 0.02 seconds the tiling is 0.1, and an offset of 0.95 becomes 0.05. With a repeating
    // texture that wrap is not seen.
    waves->SetTextureOffset("_SrcTex", {std::fmod(offset.x + tiling, 1.0f), offset.y});
}

void FrenchToastBlenderContentController::SetColorOnWave(float ratio) {
    if (Material* waves = GetWaves()) waves->SetColor(Lerp(m_BlendingWavesStartColor, m_BlendingWavesEndColor, ratio));
}

void FrenchToastBlenderContentController::SetAlphaOnWave(float alpha) {
    if (Material* waves = GetWaves()) waves->SetAlpha(Clamp01(alpha));
}

// --- The whirl

void FrenchToastBlenderContentController::SetTopSpinning(bool isSpinning) {
    for (ZuvekAnimatedSprite* top : {m_TopSpinningFrontAnimation.Get(), m_TopSpinningBackAnimation.Get()})
        if (top && top->IsPlaying() != isSpinning) isSpinning ? top->Play(0) : top->Stop();
}

void FrenchToastBlenderContentController::SetTopSpinningSpeed(float speed) {
    // Rounded down to whole frames: speed 0.5 gives 16 and speed 0.3 gives 12 instead of 12.8.
    // Speed 0 still gives 8, so it is the alpha that makes the tops disappear in
    // StopAnimatedLayers.
    const float fps = std::floor(Lerp(SPINNING_TOP_ANIMATION_MIN_FPS, SPINNING_TOP_ANIMATION_MAX_FPS, speed));
    for (ZuvekAnimatedSprite* top : {m_TopSpinningFrontAnimation.Get(), m_TopSpinningBackAnimation.Get()})
        if (top && top->GetAnimationData()) top->GetAnimationData()->SetClipFPS(0, fps);
}

void FrenchToastBlenderContentController::SetTopSpinningAlpha(float speed) {
    for (ZuvekAnimatedSprite* top : {m_TopSpinningFrontAnimation.Get(), m_TopSpinningBackAnimation.Get()})
        if (top) top->ChangeAlpha(Clamp01(speed));
}

// --- The blended liquid

void FrenchToastBlenderContentController::RevealOverlay(float alpha) {
    for (ZuvekSprite* sprite : {m_OverlayLiquidAsset.Get(), m_OverlayLiquidTop.Get(), m_OverlayLiquidTopBack.Get()}) {
        SetShown(sprite, true);
        if (sprite) sprite->ChangeAlpha(alpha);
    }
    // Gives the back the front's colour, so that the two halves of the surface match.
    if (m_OverlayLiquidTop && m_OverlayLiquidTopBack) m_OverlayLiquidTopBack->SetColor(m_OverlayLiquidTop->GetColor());
    // Repeated with each reveal, so the cut follows the liquid's height if that changes.
    ClipAtSurface(m_OverlayLiquidAsset.Get());
}

void FrenchToastBlenderContentController::ShowFinalSurface() {
    // Without a final sprite the two top sprites stay, or the liquid would be left with no
    // surface.
    if (!m_OverlayLiquidTopFinal) return;
    SetShown(m_OverlayLiquidTopFinal.Get(), true);
    ClipAtSurface(m_OverlayLiquidTopFinal.Get());
    SetShown(m_OverlayLiquidTop.Get(), false);
    SetShown(m_OverlayLiquidTopBack.Get(), false);
}

// Hands the liquid's height to the sprite's material as its upper limit. If the bowl holds no
// DynamicLiquidMixture, the material keeps the limit it had.
void FrenchToastBlenderContentController::ClipAtSurface(ZuvekSprite* sprite) const {
    const auto* liquid = dynamic_cast<DynamicLiquidMixture*>(CurrentBowlContent());
    if (Material* material = sprite && liquid ? sprite->GetMeshRenderer().GetMaterial() : nullptr)
        material->SetNumber("_PositionMax", liquid->GetTopAssetHeight());
}
