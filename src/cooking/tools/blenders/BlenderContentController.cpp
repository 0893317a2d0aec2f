/*
 * Drives what shows in a jar while its blades turn: a start clip that gives way to a cycle clip,
 * an end clip, and ingredient layers that fade out early on. Pieces that come and go are handed on
 * from the base class to the layer controller, which stacks them. ResetBlendingStep puts
 * everything back to the beginning, UpdateBlendingAnimation then moves it on frame by frame, and
 * OnStepChanged closes with the end clip. The layer controller, the clip player and the clip names
 * may be missing, and the work that needs them is then skipped.
 */
#include "cooking/tools/blenders/BlenderContentController.h"

#include "cooking/bowls/Bowl.h"
#include "cooking/tools/blenders/BlenderLayer.h"
#include "cooking/tools/blenders/BlenderLayerController.h"
#include "core/loading/RecipeAssetsLoader.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"

using namespace Engine;

void BlenderContentController::Describe(Class<BlenderContentController>& type) {
    type.Base<BowlContentController>()
        .Field("blenderLayerController", &BlenderContentController::m_BlenderLayerController)
        .Field("blenderAnimation", &BlenderContentController::m_BlenderAnimation)
        .Field("blenderStartAnimationName", &BlenderContentController::m_BlenderStartAnimationName)
        .Field("blenderEndAnimationName", &BlenderContentController::m_BlenderEndAnimationName)
        .Field("blenderCycleAnimationName", &BlenderContentController::m_BlenderCycleAnimationName)
        .Field("layerFadeOutDuration", &BlenderContentController::m_LayerFadeOutDuration)
        .Field("forceExplosionColor", &BlenderContentController::m_ForceExplosionColor)
        .Field("explosionColor", &BlenderContentController::m_ExplosionColor);
}

void BlenderContentController::OnStarted() {
    BowlContentController::OnStarted();
    // The call is virtual, so a derived jar also puts its own pictures into their first state
    // here.
    ResetBlendingStep();
}

// --- Its layers

Vector3 BlenderContentController::GetBottomPosition() const {
    return m_BlenderLayerController ? m_BlenderLayerController->GetLastLayerPosition()
                                    : BowlContentController::GetBottomPosition();
}

SpecialIngredient* BlenderContentController::LoadSpecialIngredient(std::string_view id) {
    return RecipeAssetsLoader::LoadAssetItem<SpecialIngredient>(id, LAYER_PATH);
}

void BlenderContentController::OnSpecialIngredientAdded(SpecialIngredient& piece) {
    BowlContentController::OnSpecialIngredientAdded(piece);
    // The controller ignores a piece that is not a BlenderLayer, so no check is needed here.
    if (m_BlenderLayerController) m_BlenderLayerController->OnSpecialIngredientAdded(piece);
}

void BlenderContentController::OnSpecialIngredientRemoved(SpecialIngredient& piece) {
    BowlContentController::OnSpecialIngredientRemoved(piece);
    if (m_BlenderLayerController) m_BlenderLayerController->OnSpecialIngredientRemoved(piece);
}

void BlenderContentController::HideLayers(float ratio) {
    if (m_BlenderLayerController) m_BlenderLayerController->HideLayers(ratio);
}

// --- Blending

void BlenderContentController::ResetBlendingStep() {
    if (m_BlenderLayerController) {
        m_BlenderLayerController->ShowLayers();
        for (const auto& layer : m_BlenderLayerController->Layers()) {
            layer->SetMixedRatio(0.0f);
            layer->OnMixed(0.0f); // what has shrunk is whole again
        }
    }
    if (m_Bowl) m_Bowl->UpdateAverageTint();
    // Lets the next blending frame play the start clip again.
    m_BlenderAnimationStarted = false;
    ResetAnimation();
}

void BlenderContentController::UpdateBlendingAnimation(float speed, float timer, float duration) {
    OnMixingAction(timer / duration);
    // Only the first frame after a reset starts the clip. It has to come before the speed is set,
    // because SetBlenderAnimationSpeed picks its clip by what is playing.
    if (!std::exchange(m_BlenderAnimationStarted, true)) StartBlenderAnimation();
    SetBlenderAnimationSpeed(speed);
    // The share rises until the fade is over, and from then on 0 stands for gone. With a fade of
    // 0.5 seconds, a timer of 0.125 gives 0.25, which leaves a plain layer an alpha of 0.75; from
    // 0.5 on it gives 0. A fade of 0 is not divided by, since the timer is then not below it.
    HideLayers(timer < m_LayerFadeOutDuration ? timer / m_LayerFadeOutDuration : 0.0f);
}

void BlenderContentController::OnStepChanged() {
    // PlayEndBlenderAnimation is public and may have been called already; a running end clip is
    // not begun anew.
    if (m_BlenderAnimation && !m_BlenderAnimation->IsPlaying(m_BlenderEndAnimationName)) PlayEndBlenderAnimation();
}

// --- Its clips

ClipState* BlenderContentController::FindClip(const std::string& name) const {
    return m_BlenderAnimation && !name.empty() ? m_BlenderAnimation->GetState(name) : nullptr;
}

// The jar stands on the first frame of its start.
void BlenderContentController::ResetAnimation() {
    if (!m_BlenderAnimation) return;
    m_BlenderAnimation->Stop();
    for (const std::string* name :
         {&m_BlenderStartAnimationName, &m_BlenderCycleAnimationName, &m_BlenderEndAnimationName}) {
        // At speed 0 the start clip, played below, stands still until SetBlenderAnimationSpeed
        // gives it a speed. An empty name is allowed, but a name without a clip is logged.
        if (ClipState* clip = FindClip(*name))
            clip->SetSpeed(0.0f);
        else if (!name->empty())
            Log::Error("m_BlenderAnimation is missing clip: {0}", *name);
    }
    StartBlenderAnimation();
}

void BlenderContentController::StartBlenderAnimation() {
    if (FindClip(m_BlenderStartAnimationName)) m_BlenderAnimation->Play(m_BlenderStartAnimationName);
}

void BlenderContentController::SetBlenderAnimationSpeed(float speed) {
    if (!m_BlenderAnimation) return;
    // The speed goes to the start clip for as long as that plays, and to the cycle clip
    // afterwards.
    const bool isStarting = m_BlenderAnimation->IsPlaying(m_BlenderStartAnimationName);
    ClipState* clip = FindClip(isStarting ? m_BlenderStartAnimationName : m_BlenderCycleAnimationName);
    if (!clip) return;
    clip->SetSpeed(speed);
    // This is where the cycle takes over from the start. Playing only a clip that is not yet
    // current keeps it from being asked to play again each frame.
    if (m_BlenderAnimation->GetCurrent() != clip) m_BlenderAnimation->Play(clip->GetName());
}

void BlenderContentController::PlayEndBlenderAnimation() {
    ClipState* clip = FindClip(m_BlenderEndAnimationName);
    if (!clip) return;
    // ResetAnimation has left this clip at speed 0, at which it would not move.
    clip->SetSpeed(1.0f);
    m_BlenderAnimation->Play(m_BlenderEndAnimationName);
}
