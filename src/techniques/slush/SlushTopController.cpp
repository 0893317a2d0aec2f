/*
 * Drives two clips from one number, the liquid ratio. The pile's clip stands at speed zero and
 * UpdateLiquidRatio sets its time by hand, while the looping clip runs by itself once the pile is
 * whole. Colours take a detour: the update stores the colour and raises flags, and OnLateUpdate
 * paints, so several updates in a frame cost one walk through the objects. Resorbing swaps the
 * pile's clip, stops the loop and keeps it from starting again.
 */
#include "techniques/slush/SlushTopController.h"

#include "cooking/mixtures/MixtureLayer.h"
#include "core/pause/PauseManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/renderers/Renderer.h"

using namespace Engine;

void SlushTopController::SetColorOnSlushTop(SceneObject& target, Color color) {
    auto* renderer = target.GetComponent<Renderer>();
    // An object without a fitting material is passed over, but its children are still visited.
    if (renderer && renderer->GetSharedMaterial() && renderer->GetSharedMaterial()->HasProperty("_BaseColor"))
        MixtureLayer::Paint(*renderer->GetMaterial(), color, ShadeAmount, ShadeAmount);
    for (int i = 0; i < target.CountChildren(); ++i)
        SetColorOnSlushTop(*target.GetChild(i), color);
}

// --- The pile

void TavrinSlushTopController::Describe(Class<TavrinSlushTopController>& type) {
    type.Field("slushStaticAnimation", &TavrinSlushTopController::m_SlushStaticAnimation);
    type.Field("slushLoopingAnimation", &TavrinSlushTopController::m_SlushLoopingAnimation);
}

void TavrinSlushTopController::OnStarted() {
    SetSlushTopShaders();
    ClipState* heaping =
        m_SlushStaticAnimation ? m_SlushStaticAnimation->GetState(SLUSH_TOP_STATIC_ANIMATION_NAME) : nullptr;
    if (!heaping) return;
    // Frozen, so that the pile grows with the liquid and not with the clock.
    heaping->SetSpeed(0.0f);
    m_SlushStaticAnimation->Play(SLUSH_TOP_STATIC_ANIMATION_NAME);
}

void TavrinSlushTopController::SetSlushTopShaders() {
    const auto shader = Shader::Find("Zuvek Studios/Icing");
    for (const ClipPlayer* part : {m_SlushStaticAnimation.Get(), m_SlushLoopingAnimation.Get()}) {
        if (!part) continue;
        // Inactive ones count too, since OnLateUpdate switches the looping object off whenever it
        // isn't playing.
        for (Renderer* renderer : part->GetComponentsInChildren<Renderer>(Inactive::Included))
            if (Material* material = renderer->GetMaterial()) material->SetShader(shader);
    }
}

void TavrinSlushTopController::UpdateLiquidRatio(float liquidRatio, Color currentColor) {
    m_CurrentPourColor = currentColor;
    if (ClipState* heaping =
            m_SlushStaticAnimation ? m_SlushStaticAnimation->GetState(SLUSH_TOP_STATIC_ANIMATION_NAME) : nullptr) {
        // At a ratio of 0.02 this is 0.02 / 0.05 = 0.4 of the clip; from 0.05 on the clamp holds
        // its end.
        heaping->SetTime(heaping->GetLength() * Clamp01(liquidRatio / LIQUID_FILL_TRESHOLD));
        // Beyond the threshold the pile keeps its colour until UpdateStaticPartColor asks for a
        // new one.
        if (liquidRatio < LIQUID_FILL_TRESHOLD) m_UpdateStaticPartColor = true;
    }
    if (!m_SlushLoopingAnimation) return;
    // Without the last condition the next update would restart the lumps that the resorbing has
    // stopped.
    if (liquidRatio >= LIQUID_FILL_TRESHOLD && !m_SlushLoopingAnimation->IsPlaying() && !m_IsResorbing) {
        m_SlushLoopingAnimation->GetObject().SetActive(true);
        m_SlushLoopingAnimation->Play();
    }
    if (m_SlushLoopingAnimation->IsPlaying()) m_UpdateDynamicPartColor = true;
}

void TavrinSlushTopController::OnLateUpdate() {
    if (PauseManager::Instance().IsPaused()) return;
    // A pause returns before this, so a raised flag waits until play goes on.
    if (std::exchange(m_UpdateStaticPartColor, false) && m_SlushStaticAnimation)
        SetColorOnSlushTop(m_SlushStaticAnimation->GetObject(), m_CurrentPourColor);
    if (!m_SlushLoopingAnimation) return;
    if (std::exchange(m_UpdateDynamicPartColor, false))
        SetColorOnSlushTop(m_SlushLoopingAnimation->GetObject(), m_CurrentPourColor);
    if (!m_SlushLoopingAnimation->IsPlaying()) m_SlushLoopingAnimation->GetObject().SetActive(false);
}

void TavrinSlushTopController::PlayResorbingSlushAnimation() {
    constexpr const char* Sinking = SLUSH_TOP_STATIC_RESORBING_ANIMATION_NAME;
    if (!m_SlushStaticAnimation || !m_SlushStaticAnimation->GetState(Sinking) ||
        m_SlushStaticAnimation->IsPlaying(Sinking))
        return;
    m_SlushStaticAnimation->Play(Sinking);
    if (m_SlushLoopingAnimation) m_SlushLoopingAnimation->Stop();
    m_IsResorbing = true;
}

void SlushTopEventCaller::Describe(Class<SlushTopEventCaller>& type) {
    type.Field("tavrinSlushTopController", &SlushTopEventCaller::m_TavrinSlushTopController).Needed();
    type.Method("UpdateTopStaticColor", &SlushTopEventCaller::UpdateTopStaticColor);
}

// Raises a flag only; the painting follows in OnLateUpdate, with the colour of the last
// UpdateLiquidRatio.
void SlushTopEventCaller::UpdateTopStaticColor() {
    m_TavrinSlushTopController->UpdateStaticPartColor();
}
