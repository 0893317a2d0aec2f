#include "techniques/frying/GrillAppliance.h"

#include "core/pause/PauseManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "gameui/panels/Meter.h"
#include "graphics/effects/Flash.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "techniques/ovens/OvenSmokeRustic.h"

using namespace Engine;

void GrillAppliance::Describe(Class<GrillAppliance>& type) {
    type.Base<ApplianceTool>();
    type.Field("flipAnchor", &GrillAppliance::m_FlipAnchor).Needed();
    type.Field("grilledItemAnchor", &GrillAppliance::m_GrilledItemAnchor).Needed();
    type.Field("meter", &GrillAppliance::m_Meter).Needed();
    type.Field("grillSpeed", &GrillAppliance::m_GrillSpeed)
        .Field("spriteAffectedByRatio", &GrillAppliance::m_SpriteAffectedByRatio)
        .Field("ovenSmokeRustic", &GrillAppliance::m_OvenSmokeRustic)
        .Field("minSmokeAlpha", &GrillAppliance::m_MinSmokeAlpha)
        .Field("failureAnimation", &GrillAppliance::m_FailureAnimation)
        .Field("failureAnimationName", &GrillAppliance::m_FailureAnimationName)
        .Field("failureSmokeColor", &GrillAppliance::m_FailureSmokeColor)
        .Field("flash", &GrillAppliance::m_Flash);
}

void GrillAppliance::OnCreated() {
    ApplianceTool::OnCreated();
    m_Meter->GetObject().SetActive(false);
    if (m_OvenSmokeRustic) m_OvenSmokeRustic->SetAlpha(0.0f);
    if (m_FailureAnimation) m_FailureAnimation->GetObject().SetActive(false);
    SetHeat(0.0f);
}

void GrillAppliance::Reset() {
    ApplianceTool::Reset();
    SetHeat(0.0f);
    m_Meter->UpdateRatio(0.0f);
    if (!m_OvenSmokeRustic) return;
    m_OvenSmokeRustic->ResetColor();
    m_OvenSmokeRustic->SetAlpha(0.0f);
}

// --- Cooking

void GrillAppliance::UpdateRatio(float ratio) {
    if (ratio > m_CurrentRatio) SetHeat(ratio);
    m_Meter->UpdateRatio(ratio);
    SetSmokeAlpha(ratio);
}

void GrillAppliance::SetHeat(float ratio) {
    m_CurrentRatio = ratio;
    for (const auto& sprite : m_SpriteAffectedByRatio)
        sprite->ChangeAlpha(Clamp01(ratio));
}

void GrillAppliance::SetSmokeAlpha(float currentTemperatureRatio) {
    if (m_OvenSmokeRustic) m_OvenSmokeRustic->SetAlpha(Lerp(m_MinSmokeAlpha, 1.0f, currentTemperatureRatio));
}

void GrillAppliance::StopSmoke() {
    if (m_OvenSmokeRustic) m_OvenSmokeRustic->SetColor(0.0f, COLOR_CHANGE_TIME);
}

// --- Burning

void GrillAppliance::PlayFailureAnimation() {
    const ClipState* clip = nullptr;
    if (m_FailureAnimation) {
        m_FailureAnimation->GetObject().SetActive(true);
        m_FailureAnimation->Play(m_FailureAnimationName);
        clip = m_FailureAnimation->GetState(m_FailureAnimationName);
    }
    if (!clip) {
        PlayFlash();
        return;
    }
    m_IsPlayingFailureAnimation = true;
    if (m_OvenSmokeRustic)
        m_OvenSmokeRustic->SetColor(m_FailureSmokeColor, std::min(COLOR_CHANGE_TIME, clip->GetLength()));
}

void GrillAppliance::OnUpdate() {
    if (!m_IsPlayingFailureAnimation || m_FailureAnimation->IsPlaying() || PauseManager::Instance().IsPaused()) return;
    m_IsPlayingFailureAnimation = false;
    m_FailureAnimation->GetObject().SetActive(false);
    PlayFlash();
}

void GrillAppliance::PlayFlash() {
    if (m_Flash)
        m_Flash->Play({this, &GrillAppliance::OnFlashOver});
    else
        OnFlashOver();
}
