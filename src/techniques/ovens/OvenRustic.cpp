#include "techniques/ovens/OvenRustic.h"

#include "audio/sound/AudioManager.h"
#include "audio/voice/VOController.h"
#include "core/pause/PauseManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/base/Probes.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/graphics/renderers/ParticleSystem.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIButton.h"
#include "gameui/hints/HintAnimation.h"
#include "graphics/animations/AnimationEventListener.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "recipes/items/BakingCommonFunctions.h"
#include "techniques/ovens/MoldInOven.h"
#include "techniques/ovens/OvenSmokeRustic.h"

using namespace Engine;

namespace {

void Play(const std::shared_ptr<AudioClip>& clip) {
    if (clip) AudioManager::Instance().PlaySFX(clip);
}

void Stop(const std::shared_ptr<AudioClip>& clip) {
    if (clip) AudioManager::Instance().StopSFX(clip);
}

void Rewind(ClipPlayer& player) {
    player.Stop();
    player.Sample();
}

} // namespace

void OvenRustic::Describe(Class<OvenRustic>& type) {
    type.Base<ApplianceTool>();
    type.Field("dessertSpace", &OvenRustic::m_DessertSpace).Needed();
    type.Field("dessertAnchor", &OvenRustic::m_DessertAnchor).Needed();
    type.Field("tool", &OvenRustic::m_Tool).Needed();
    type.Field("meterTop", &OvenRustic::m_MeterTop).Needed();
    type.Field("meterBottom", &OvenRustic::m_MeterBottom).Needed();
    type.Field("frontRenderer", &OvenRustic::m_FrontRenderer).Needed();
    type.Field("bellowAnimation", &OvenRustic::m_BellowAnimation).Needed();
    type.Field("burstParticleSystem", &OvenRustic::m_BurstParticleSystem).Needed();
    type.Field("miniCheckmarkOn", &OvenRustic::m_MiniCheckmark_On)
        .Field("filter", &OvenRustic::m_Filter)
        .Field("ovenSmoke", &OvenRustic::m_OvenSmoke)
        .Field("failAnimation", &OvenRustic::m_FailAnimation)
        .Field("hint", &OvenRustic::m_Hint)
        .Field("speedUpSFX", &OvenRustic::m_SpeedUpSFX)
        .Field("speedDownSFX", &OvenRustic::m_SpeedDownSFX)
        .Field("failSFX", &OvenRustic::m_FailSFX)
        .Field("timerLoopSFX", &OvenRustic::m_TimerLoopSFX)
        .Field("temperatureSpeedUpPerTap", &OvenRustic::m_TemperatureSpeedUpPerTap)
        .Field("temperatureSpeedDownPerUpdate", &OvenRustic::m_TemperatureSpeedDownPerUpdate)
        .Field("timeToWinOrFail", &OvenRustic::m_TimeToWinOrFail)
        .Field("okStateStart", &OvenRustic::m_OkStateStart)
        .Field("failStateStart", &OvenRustic::m_FailStateStart)
        .Field("bellowAnimationMultiplier", &OvenRustic::m_BellowAnimationMultiplier);
}

// --- Life

void OvenRustic::OnCreated() {
    ApplianceTool::OnCreated();
    Probes::RegisterPhase(this, m_OvenState, "Normal Ok Success GoingOver Over WaitingForReset Finished ChangeStep");
}

void OvenRustic::OnStarted() {
    ApplianceTool::OnStarted();
    if (ClipState* blow = m_BellowAnimation->GetState(BELLOW_ANIMATION_NAME))
        blow->SetSpeed(blow->GetSpeed() * m_BellowAnimationMultiplier);
    UpdateMask();
    m_Tool->SetAcceptsPresses(m_InitCalled);
}

void OvenRustic::OnDestroyed() {
    ApplianceTool::OnDestroyed();
    if (!AudioManager::IsInstanceNull()) SetLoopPlaying(false);
}

void OvenRustic::Init(RecipeItem* dessert) {
    m_InitCalled = true;
    m_Dessert = dessert;
    m_Tool->RegisterObserver(*this);
    m_Tool->SetAcceptsPresses(true);
    m_IsTapped = false;
    m_CurrentTimeInOKState = m_CurrentTimeInFailState = 0.0f;
    m_BurstParticleSystem->SetEmitting(false);
    m_BurstParticleSystem->Play();
    UpdateMask();
    SetMiniCheckMarkOnAlpha();
    SetFilterAlpha();
    if (m_Hint) m_Hint->StartAnimation();
}

void OvenRustic::Reset() {
    ApplianceTool::Reset();
    m_Tool->SetAcceptsPresses(true);
    m_OvenState = eState::NORMAL;
    m_CurrentTemperatureRatio = m_CurrentTimeInOKState = m_CurrentTimeInFailState = 0.0f;
    m_InitCalled = m_EndCalled = m_SpeedUpSFXIsPlaying = m_FailSFXPlayed = m_MiniCheckmarkDingSFXPlayed = false;
    m_IsCheckmarkDisappeared = m_IsReactionVOCompleted = false;
    SetMiniCheckMarkOnAlpha();
    SetFilterAlpha();
    Rewind(*m_BellowAnimation);
    if (m_FailAnimation) Rewind(*m_FailAnimation);
    m_BurstParticleSystem->SetEmitting(false);
    if (auto* mold = m_Dessert ? m_Dessert->GetComponent<MoldInOven>() : nullptr) mold->Reset();
}

// --- The bellows

bool OvenRustic::IsPlaying() const {
    return m_OvenState == eState::NORMAL || m_OvenState == eState::OK || m_OvenState == eState::GOING_OVER;
}

void OvenRustic::OnNotify(ISubject& subject, const Value& args) {
    ApplianceTool::OnNotify(subject, args);
    if (!IsPlaying()) return;
    if (dynamic_cast<AnimationEventListener*>(&subject)) {
        m_BurstParticleSystem->SetTime(0.0f);
        m_BurstParticleSystem->SetEmitting(true);
        m_BurstParticleSystem->Play();
    } else if (m_Tool->IsDown(subject, args)) {
        if (!std::exchange(m_IsTapped, true)) OnTap();
    } else if (m_Tool->IsUp(subject, args) || m_Tool->IsCanceled(subject, args) || m_Tool->IsFired(subject, args)) {
        m_IsTapped = false;
    }
}

void OvenRustic::OnTap() {
    m_BellowAnimation->Stop();
    m_BellowAnimation->Play(BELLOW_ANIMATION_NAME);
    if (m_Hint) m_Hint->Reset();
    NotifyObservers(eOvenAction::TAP);
    SpeedUp();
}

void OvenRustic::SpeedUp() {
    m_CurrentTemperatureRatio = std::min(m_CurrentTemperatureRatio + m_TemperatureSpeedUpPerTap, 1.0f);
    SetFilterAlpha();
    SetSmokeAlpha();
    if (std::exchange(m_SpeedUpSFXIsPlaying, true)) return;
    Stop(m_SpeedDownSFX);
    Play(m_SpeedUpSFX);
}

void OvenRustic::SpeedDown() {
    m_CurrentTemperatureRatio =
        std::max(m_CurrentTemperatureRatio - m_TemperatureSpeedDownPerUpdate * Time::Delta(), 0.0f);
    SetFilterAlpha();
    SetSmokeAlpha();
    if (std::exchange(m_SpeedUpSFXIsPlaying, false)) {
        Stop(m_SpeedUpSFX);
        Play(m_SpeedDownSFX);
    }
    if (m_CurrentTemperatureRatio == 0.0f) Stop(m_SpeedDownSFX);
}

// --- The game

void OvenRustic::OnUpdate() {
    if (PauseManager::Instance().IsPaused()) return;
    if (IsPlaying()) {
        UpdateGame();
    } else if (m_OvenState == eState::SUCCESS) {
        Celebrate();
    } else if (m_OvenState == eState::OVER) {
        End(false);
        UpdateMask();
    } else if (m_OvenState == eState::FINISHED) {
        UpdateFinishedState();
    } else if (m_OvenState == eState::CHANGE_STEP && !std::exchange(m_EndCalled, true)) {
        End(true);
    }
    if (std::exchange(m_InternalState, m_OvenState) != m_OvenState) NotifyObservers(m_OvenState);
}

void OvenRustic::UpdateGame() {
    SetLoopPlaying(m_BellowAnimation->IsPlaying());
    UpdateMask();
    UpdateState();
    UpdateTimer();
    SetMiniCheckMarkOnAlpha();
    UpdateMoldRising();
    SpeedDown();
}

void OvenRustic::UpdateState() {
    if (m_CurrentTemperatureRatio >= 1.0f) {
        Rewind(*m_BellowAnimation);
        Decide(eState::OVER);
    } else if (m_CurrentTemperatureRatio >= m_FailStateStart) {
        m_OvenState = eState::GOING_OVER;
    } else if (m_CurrentTemperatureRatio >= m_OkStateStart) {
        m_OvenState = eState::OK;
        if (!std::exchange(m_MiniCheckmarkDingSFXPlayed, true))
            AudioManager::Instance().PlaySFX(MINI_CHECKMARK_DING_SFX, false, 0.0f, 1.0f);
    } else {
        m_OvenState = eState::NORMAL;
    }
}

void OvenRustic::UpdateTimer() {
    if (!IsPlaying()) return;
    const auto run = [this](float& timer, eState its) {
        timer = std::max(timer + (m_OvenState == its ? Time::Delta() : -Time::Delta()), 0.0f);
    };
    run(m_CurrentTimeInOKState, eState::OK);
    run(m_CurrentTimeInFailState, eState::GOING_OVER);
    if (m_CurrentTimeInOKState >= m_TimeToWinOrFail)
        Decide(eState::SUCCESS);
    else if (m_CurrentTimeInFailState >= m_TimeToWinOrFail)
        Decide(eState::OVER);
}

void OvenRustic::UpdateMoldRising() {
    if (m_OvenState != eState::OK && m_OvenState != eState::SUCCESS) return;
    if (auto* mold = m_Dessert ? m_Dessert->GetComponent<MoldInOven>() : nullptr)
        mold->UpdateRise(Clamp01(m_CurrentTimeInOKState / m_TimeToWinOrFail));
}

void OvenRustic::Decide(eState outcome) {
    m_OvenState = outcome;
    m_Tool->SetAcceptsPresses(false);
    SetLoopPlaying(false);
    if (m_Hint) m_Hint->StopAnimation();
}

// --- Its end

void OvenRustic::Celebrate() {
    m_OvenState = eState::FINISHED;
    Stop(m_SpeedDownSFX);
    VOController::Instance().StopVO();
    AudioManager::Instance().PlayVOSFX(SUCCESS_VO_REACTION_PATH, {this, &OvenRustic::OnVoReactionCompleted});
    BakingCommonFunctions::Instance().ShowCheckmark({}, {this, &OvenRustic::OnCheckmarkDisappeared}, CHECKMARK_SUFFIX);
}

void OvenRustic::UpdateFinishedState() {
    if (m_IsCheckmarkDisappeared && (m_IsReactionVOCompleted || !AudioManager::Instance().IsVOEnabled()))
        m_OvenState = eState::CHANGE_STEP;
}

void OvenRustic::End(bool success) {
    m_Tool->UnregisterObserver(*this);
    Stop(m_SpeedUpSFX);
    if (!success) {
        if (!std::exchange(m_FailSFXPlayed, true)) Play(m_FailSFX);
        if (m_FailAnimation) m_FailAnimation->Play();
        m_OvenState = eState::WAITING_FOR_RESET;
    }
    NotifyObservers(success);
}

// --- What is seen and heard

void OvenRustic::SetFilterAlpha() {
    if (m_Filter)
        m_Filter->GetMeshRenderer().GetMaterial()->SetAlpha(Lerp(MIN_FILTER_ALPHA, 1.0f, m_CurrentTemperatureRatio));
}

void OvenRustic::SetSmokeAlpha() {
    if (m_OvenSmoke) m_OvenSmoke->SetAlpha(Lerp(MIN_SMOKE_ALPHA, 1.0f, m_CurrentTemperatureRatio));
}

void OvenRustic::SetMiniCheckMarkOnAlpha() {
    if (!m_MiniCheckmark_On) return;
    m_MiniCheckmark_On->SetEnabled(true);
    m_MiniCheckmark_On->GetMaterial()->SetAlpha(Clamp01(m_CurrentTimeInOKState / m_TimeToWinOrFail));
}

void OvenRustic::UpdateMask() {
    const float bottom = m_MeterBottom->GetPosition().y;
    Material& gauge = *m_FrontRenderer->GetMaterial();
    gauge.SetNumber("_PositionBottom", bottom);
    gauge.SetNumber("_PositionTop", Lerp(bottom, m_MeterTop->GetPosition().y, m_CurrentTemperatureRatio));
}

void OvenRustic::SetLoopPlaying(bool isPlaying) {
    if (!m_TimerLoopSFX || std::exchange(m_IsLoopPlaying, isPlaying) == isPlaying) return;
    if (isPlaying)
        AudioManager::Instance().PlayLoopingSFX(m_TimerLoopSFX->GetName(), m_TimerLoopSFX, 1.0f, false);
    else
        AudioManager::Instance().StopLoopingSFX(m_TimerLoopSFX->GetName(), false);
}

// --- Its kinds

void ImprovedOvenRustic::Init(RecipeItem* dessert) {
    OvenRustic::Init(dessert);
    m_TemperatureSpeedUpPerTap = IMPROVED_SPEEDUP_PER_TAP;
}

void ImprovedFreezerRustic::Init(RecipeItem* dessert) {
    FreezerRustic::Init(dessert);
    m_TemperatureSpeedUpPerTap = ImprovedOvenRustic::IMPROVED_SPEEDUP_PER_TAP;
}
