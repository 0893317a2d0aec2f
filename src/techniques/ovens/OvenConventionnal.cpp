#include "techniques/ovens/OvenConventionnal.h"

#include "audio/sound/AudioManager.h"
#include "core/pause/PauseManager.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "techniques/ovens/BakingConventionnalTimerVisual.h"

namespace {
constexpr const char* TickingLoop = "TikTok";
constexpr const char* CookingLoop = "Cooking";
} // namespace

void OvenConventionnal::Describe(Engine::Class<OvenConventionnal>& type) {
    type.Base<ApplianceTool>();
    type.Field("bakeDessertAnchor", &OvenConventionnal::m_BakeDessertAnchor).Needed();
    type.Field("bakingConventionnalTimerVisual", &OvenConventionnal::m_BakingConventionnalTimerVisual).Needed();
    type.Field("tikTokSFX", &OvenConventionnal::m_TikTokSFX)
        .Field("doneSFX", &OvenConventionnal::m_DoneSFX)
        .Field("cookingSFXLoop", &OvenConventionnal::m_CookingSFXLoop)
        .Field("cookingSFX", &OvenConventionnal::m_CookingSFX)
        .Field("spriteAffectedByRatio", &OvenConventionnal::m_SpriteAffectedByRatio)
        .Field("ovenBakeDurationFactor", &OvenConventionnal::m_OvenBakeDurationFactor)
        .Field("coolingSpeed", &OvenConventionnal::m_CoolingSpeed);
}

void OvenConventionnal::OnStarted() {
    ApplianceTool::OnStarted();
    ShowHeat(0.0f);
}

void OvenConventionnal::OnDestroyed() {
    ApplianceTool::OnDestroyed();
    if (AudioManager::IsInstanceNull()) return;
    if (m_TikTokSFX) AudioManager::Instance().RemoveLoopingSFX(TickingLoop);
    if (m_CookingSFXLoop) AudioManager::Instance().RemoveLoopingSFX(CookingLoop);
}

void OvenConventionnal::Init(float bakeDuration) {
    m_BakingConventionnalTimerVisual->Init(bakeDuration);
    AudioManager& audio = AudioManager::Instance();
    if (m_TikTokSFX) audio.PlayLoopingSFX(TickingLoop, m_TikTokSFX, 1.0f, false);
    if (m_CookingSFX) audio.PlaySFX(m_CookingSFX);
    if (m_CookingSFXLoop) audio.PlayLoopingSFX(CookingLoop, m_CookingSFXLoop, 1.0f, false);
}

void OvenConventionnal::UpdateRatio(float ratio) {
    if (m_IsCoolingDown) return;
    ShowHeat(ratio);
    m_BakingConventionnalTimerVisual->UpdateRatio(ratio);
}

void OvenConventionnal::End() {
    m_IsCoolingDown = true;
    m_CurrentHeat = 1.0f;
    AudioManager& audio = AudioManager::Instance();
    if (m_TikTokSFX) audio.StopLoopingSFX(TickingLoop, false);
    if (m_CookingSFXLoop) audio.StopLoopingSFX(CookingLoop, true);
    if (m_DoneSFX) audio.PlaySFX(m_DoneSFX);
}

void OvenConventionnal::OnUpdate() {
    if (!m_IsCoolingDown || PauseManager::Instance().IsPaused()) return;
    if (m_CurrentHeat >= 0.0f) {
        m_CurrentHeat -= m_CoolingSpeed * Engine::Time::Delta();
        ShowHeat(m_CurrentHeat);
        return;
    }
    m_IsCoolingDown = false;
    NotifyObservers(eOvenConventionnalEvent::COOLDOWN_ENDED);
}

void OvenConventionnal::ShowHeat(float heat) {
    for (const auto& sprite : m_SpriteAffectedByRatio)
        if (sprite) sprite->SetColor(sprite->GetColor().WithAlpha(Engine::Clamp01(heat)));
}
