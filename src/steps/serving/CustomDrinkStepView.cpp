#include "steps/serving/CustomDrinkStepView.h"

#include "audio/sound/AudioManager.h"
#include "audio/voice/VOData.h"
#include "core/pause/PauseManager.h"
#include "engine/base/Probes.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "gameui/panels/Meter.h"
#include "techniques/slush/SlushMixture.h"
#include "techniques/slush/SlushTopController.h"

using namespace Engine;

static constexpr const char* FreezeTag = "BrainFreeze";

void CustomDrinkStepView::Describe(Class<CustomDrinkStepView>& type) {
    using Self = CustomDrinkStepView;
    type.Base<DrinkStepView>().Field("freezeSFXLoop", &Self::m_FreezeSFXLoop);
    type.Field("freezeSprite", &Self::m_FreezeSprite).Needed().Field("freezeMeter", &Self::m_FreezeMeter).Needed();
    type.Field("freezeStartTimeThreshold", &Self::m_FreezeStartTimeThreshold);
    type.Field("touchTimeThreshold", &Self::m_TouchTimeThreshold).Field("freezeSpeed", &Self::m_FreezeSpeed);
    type.Field("freezeValue", &Self::m_FreezeValue);
    type.Field("resumeDrinkingFreezeRatio", &Self::m_ResumeDrinkingFreezeRatio);
    type.Field("freezeRatioDrinkModifier", &Self::m_FreezeRatioDrinkModifier);
}

// --- Opening

void CustomDrinkStepView::OnStarted() {
    DrinkStepView::OnStarted();
    m_TimeDrinking = 0.0f;
    m_OriginalDrinkSpeed = m_DrinkSpeed;
}

void CustomDrinkStepView::LoadStep() {
    DrinkStepView::LoadStep();
    auto& slush = dynamic_cast<SlushMixture&>(*m_Mixture);
    slush.SetFilling(false);
    // It has the last band's colour, and would carry it down over all the others.
    if (SlushTopController* pile = slush.GetSlushTopController()) pile->PlayResorbingSlushAnimation();
    Probes::Register("head", this, [this] { return m_IsFrozen ? "Frozen" : m_FreezeRatio > 0.0f ? "Cold" : "Warm"; });
}

void CustomDrinkStepView::OnStepViewLoaded(const Parameters& parameters) {
    DrinkStepView::OnStepViewLoaded(parameters);
    VOController::Instance().PlayVO(VOData::RECIPES_PROMPT_DRINKING1,
                                    {this, &CustomDrinkStepView::PlaySecondDrinkPrompt});
}

void CustomDrinkStepView::PlaySecondDrinkPrompt() {
    VOController::Instance().PlayVO(VOData::RECIPES_PROMPT_DRINKING2);
}

void CustomDrinkStepView::OnStepStarted() {
    DrinkStepView::OnStepStarted();
    if (m_FreezeSFXLoop) AudioManager::Instance().PlayLoopingSFX(FreezeTag, m_FreezeSFXLoop, 0.0f, true);
}

// --- Drinking

void CustomDrinkStepView::OnDrinkingElementTouched() {
    if (m_IsFrozen) return;
    const double before = std::exchange(m_LastTouch, Time::Game());
    if (m_LastTouch - before > m_TouchTimeThreshold) DrinkStepView::OnDrinkingElementTouched();
}

void CustomDrinkStepView::Drink() {
    if (!m_IsFrozen) DrinkStepView::Drink();
}

void CustomDrinkStepView::OnUpdate() {
    DrinkStepView::OnUpdate();
    if (m_DrinkIsFinished || PauseManager::Instance().IsPaused()) return;
    m_IsDrinking ? Chill() : Thaw();
    UpdateFreeze(m_FreezeRatio);
}

void CustomDrinkStepView::Chill() {
    if (m_DrinkTimer >= m_FreezeStartTimeThreshold)
        m_FreezeRatio = Clamp01(m_FreezeRatio + m_FreezeSpeed * Time::Delta());
    m_DrinkTimer = Clamp01(m_DrinkTimer + Time::Delta());
    if (m_FreezeRatio < m_FreezeValue || std::exchange(m_IsFrozen, true)) return;
    VOController::Instance().PlayVO(VOData::RECIPES_PROMPT_BRAIN_FREEZE);
    StopDrinkingSound();
}

void CustomDrinkStepView::Thaw() {
    m_FreezeRatio = Clamp01(m_FreezeRatio - m_FreezeSpeed * Time::Delta());
    m_DrinkTimer = Clamp01(m_DrinkTimer - Time::Delta());
    if (m_FreezeRatio <= m_ResumeDrinkingFreezeRatio) m_IsFrozen = false;
}

void CustomDrinkStepView::UpdateFreeze(float ratio) {
    m_DrinkSpeed = m_OriginalDrinkSpeed * (1.0f - ratio * m_FreezeRatioDrinkModifier);
    m_FreezeSprite->SetEnabled(ratio > 0.0f); // it is as large as the screen
    m_FreezeSprite->GetMaterial()->SetAlpha(ratio);
    m_FreezeMeter->UpdateRatio(1.0f - ratio);
    if (AudioManager::Instance().IsLoopingSFXPlaying(FreezeTag))
        AudioManager::Instance().SetSFXLoopVolume(FreezeTag, ratio);
}

void CustomDrinkStepView::OnDrinkingFinished() {
    if (m_FreezeSFXLoop) AudioManager::Instance().SetSFXLoopVolume(FreezeTag, 0.0f);
    DrinkStepView::OnDrinkingFinished();
}

void CustomDrinkStepView::ResetDrink() {
    DrinkStepView::ResetDrink();
    m_IsFrozen = false;
    m_DrinkTimer = m_FreezeRatio = 0.0f;
    UpdateFreeze(0.0f);
}

void CustomDrinkStepView::OnDestroyed() {
    if (m_FreezeSFXLoop && !AudioManager::IsInstanceNull()) AudioManager::Instance().RemoveLoopingSFX(FreezeTag);
    DrinkStepView::OnDestroyed();
}
