#include "techniques/ovens/Freezer.h"

#include "audio/sound/AudioManager.h"
#include "audio/voice/VOController.h"
#include "core/pause/PauseManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/base/Probes.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIButton.h"
#include "gameui/hints/HintAnimation.h"
#include "recipes/items/BakingCommonFunctions.h"

using namespace Engine;
using enum Freezer::FreezerState;

namespace {

constexpr const char* HummingTag = "Freezer";
constexpr const char* IceBlockClip = "ice_block";

void Play(const std::shared_ptr<AudioClip>& sound) {
    if (sound) AudioManager::Instance().PlaySFX(sound);
}

void Silence(const std::shared_ptr<AudioClip>& sound) {
    if (sound && AudioManager::Instance().IsSFXPlaying(sound)) AudioManager::Instance().StopSFX(sound);
}

void Scrub(ClipPlayer& player, float share) {
    ClipState* clip = player.GetState(Freezer::INSIDE_ANIMATION_NAME);
    if (!clip) return;
    clip->SetSpeed(0.0f);
    if (!player.IsPlaying()) player.Play(Freezer::INSIDE_ANIMATION_NAME);
    clip->SetTime(clip->GetLength() * Clamp01(share));
}

} // namespace

void Freezer::Describe(Class<Freezer>& type) {
    type.Base<ApplianceTool>();
    type.Field("dessertSpace", &Freezer::m_DessertSpace).Needed();
    type.Field("dessertAnchor", &Freezer::m_DessertAnchor).Needed();
    type.Field("thermometer", &Freezer::m_Thermometer).Needed();
    type.Field("top", &Freezer::m_Top).Needed().Field("bottom", &Freezer::m_Bottom).Needed();
    type.Field("frontRenderer", &Freezer::m_FrontRenderer).Needed();
    type.Field("miniCheckmarkOn", &Freezer::m_MiniCheckmark_On).Needed();
    type.Field("iceBlockAnimation", &Freezer::m_IceBlockAnimation).Needed();
    type.Field("insideAnimation", &Freezer::m_InsideAnimation).Field("hint", &Freezer::m_Hint);
    type.Field("letGoHint", &Freezer::m_LetGoHint);
    type.Field("freezeUpSFX", &Freezer::m_FreezeUpSFX).Field("freezeDownSFX", &Freezer::m_FreezeDownSFX);
    type.Field("freezeFailSFX", &Freezer::m_FreezeFailSFX).Field("timerLoopSFX", &Freezer::m_TimerLoopSFX);
    type.Field("freezeSpeedPerUpdate", &Freezer::m_FreezeSpeedPerUpdate);
    type.Field("okStateStart", &Freezer::m_OkStateStart).Field("failStateStart", &Freezer::m_FailStateStart);
}

Transform& Freezer::DessertAnchor() const {
    return *m_DessertAnchor;
}

Collider& Freezer::DessertSpace() const {
    return *m_DessertSpace;
}

// --- Life

void Freezer::OnStarted() {
    ApplianceTool::OnStarted();
    UpdateMask();
    SetPlayable(m_InitCalled);
}

void Freezer::Init(SceneObject& dessert) {
    m_InitCalled = true;
    m_IsPressing = false;
    m_Dessert = dessert.GetComponent<FreezingItem>();
    m_Thermometer->RegisterObserver(*this);
    m_MiniCheckmark_On->SetEnabled(false);
    UpdateMask();
    if (m_InsideAnimation) m_InsideAnimation->GetObject().SetActive(true);
    UpdateAnimations();
    Probes::RegisterPhase(this, m_FreezerState,
                          "Normal Success Overfreezing Overfrozen WaitingForReset Finished ChangeStep");
    Probes::Register("cold", this, [this] { return m_MiniCheckmark_On->IsEnabled() ? "Right" : "Wrong"; });
}

void Freezer::Reset() {
    ApplianceTool::Reset();
    m_FreezerState = NORMAL;
    m_CurrentFreezeRatio = 0.0f;
    m_InitCalled = m_EndCalled = m_FreezeUpSFXIsPlaying = m_MiniCheckmarkDingSFXPlayed = false;
    m_IsCheckmarkDisappeared = m_IsReactionVOCompleted = false;
    m_IceBlockAnimation->Stop();
    m_IceBlockAnimation->GetObject().SetActive(false);
    m_MiniCheckmark_On->SetEnabled(false);
    SetPlayable(true);
}

void Freezer::OnDestroyed() {
    ApplianceTool::OnDestroyed();
    if (m_IsHumming && !AudioManager::IsInstanceNull()) AudioManager::Instance().RemoveLoopingSFX(HummingTag);
}

void Freezer::SetPlayable(bool isPlayable) {
    m_Thermometer->SetButtonEnabled(isPlayable);
    if (m_Hint) m_Hint->SetActive(isPlayable);
    if (isPlayable) return;
    m_IsPressing = false;
    SetHumming(false);
}

// --- The button

void Freezer::OnNotify(ISubject& subject, const Value& args) {
    ApplianceTool::OnNotify(subject, args);
    if (m_FreezerState != NORMAL && m_FreezerState != OVERFREEZING) return; // a second finger lifts later
    const UIButton& button = *m_Thermometer;
    if (button.IsDown(subject, args))
        m_IsPressing = true;
    else if (button.IsUp(subject, args) || button.IsCanceled(subject, args) || button.IsFired(subject, args))
        OnReleased();
}

void Freezer::OnReleased() {
    m_IsPressing = false;
    if (m_FreezerState == OVERFREEZING) {
        Overfreeze();
    } else if (m_CurrentFreezeRatio >= m_OkStateStart && m_CurrentFreezeRatio < m_FailStateStart) {
        m_FreezerState = SUCCESS;
        SetPlayable(false);
    }
}

// --- The cold

void Freezer::OnUpdate() {
    if (PauseManager::Instance().IsPaused()) return;
    switch (m_FreezerState) {
    case NORMAL:
        SetHumming(m_IsPressing);
        m_IsPressing ? SpeedUp() : SpeedDown();
        break;
    case OVERFREEZING:
        SpeedUp();
        break;
    case OVERFROZEN:
        if (!m_IceBlockAnimation->IsPlaying()) End(false);
        break;
    case SUCCESS:
        Celebrate();
        break;
    case FINISHED:
        UpdateFinishedState();
        break;
    case CHANGE_STEP:
        if (!std::exchange(m_EndCalled, true)) End(true);
        break;
    case WAITING_FOR_RESET:
        break;
    }
    UpdateAnimations();
    UpdateMask();
    UpdateLetGoHint();
}

void Freezer::UpdateLetGoHint() {
    const bool isTime = m_IsPressing && m_MiniCheckmark_On->IsEnabled();
    if (!m_LetGoHint || std::exchange(m_IsTimeToLetGo, isTime) == isTime) return;
    isTime ? m_LetGoHint->StartAnimation() : m_LetGoHint->StopAnimation();
}

void Freezer::SpeedUp() {
    m_CurrentFreezeRatio = std::min(m_CurrentFreezeRatio + m_FreezeSpeedPerUpdate * Time::Delta(), 1.0f);
    m_MiniCheckmark_On->SetEnabled(m_CurrentFreezeRatio >= m_OkStateStart && m_CurrentFreezeRatio < m_FailStateStart);
    if (m_CurrentFreezeRatio >= 1.0f)
        Overfreeze();
    else if (m_CurrentFreezeRatio >= m_FailStateStart)
        m_FreezerState = OVERFREEZING;
    else if (m_CurrentFreezeRatio >= m_OkStateStart && !std::exchange(m_MiniCheckmarkDingSFXPlayed, true))
        AudioManager::Instance().PlaySFX(MINI_CHECKMARK_DING_SFX, false, 0.0f, 1.0f);

    if (std::exchange(m_FreezeUpSFXIsPlaying, true)) return;
    Silence(m_FreezeDownSFX);
    Play(m_FreezeUpSFX);
}

void Freezer::SpeedDown() {
    m_CurrentFreezeRatio = std::max(m_CurrentFreezeRatio - 2.0f * m_FreezeSpeedPerUpdate * Time::Delta(), 0.0f);
    if (std::exchange(m_FreezeUpSFXIsPlaying, false)) {
        Silence(m_FreezeUpSFX);
        Play(m_FreezeDownSFX);
    }
    if (m_CurrentFreezeRatio == 0.0f) Silence(m_FreezeDownSFX);
}

void Freezer::SetHumming(bool isHumming) {
    if (!m_TimerLoopSFX || std::exchange(m_IsHumming, isHumming) == isHumming) return;
    if (isHumming)
        AudioManager::Instance().PlayLoopingSFX(HummingTag, m_TimerLoopSFX, 1.0f, false);
    else
        AudioManager::Instance().StopLoopingSFX(HummingTag, false);
}

void Freezer::UpdateAnimations() {
    if (m_InsideAnimation) Scrub(*m_InsideAnimation, m_CurrentFreezeRatio);
    if (m_Dessert) m_Dessert->ShowFrozen(m_CurrentFreezeRatio / m_OkStateStart);
}

void Freezer::UpdateMask() {
    const float bottom = m_Bottom->GetPosition().y;
    Material& filling = *m_FrontRenderer->GetMaterial();
    filling.SetNumber("_PositionBottom", bottom);
    filling.SetNumber("_PositionTop", Lerp(bottom, m_Top->GetPosition().y, m_CurrentFreezeRatio));
}

// --- The two ends

void Freezer::Overfreeze() {
    m_FreezerState = OVERFROZEN;
    SetPlayable(false);
    CreateIceBlock();
}

void Freezer::CreateIceBlock() {
    m_IceBlockAnimation->GetObject().SetActive(true);
    m_IceBlockAnimation->Play(IceBlockClip);
}

void Freezer::Celebrate() {
    m_FreezerState = FINISHED;
    Silence(m_FreezeUpSFX);
    VOController::Instance().StopVO();
    AudioManager::Instance().PlayVOSFX(SUCCESS_VO_REACTION_PATH, {this, &Freezer::OnVoReactionCompleted});
    BakingCommonFunctions::Instance().ShowCheckmark({}, {this, &Freezer::OnCheckmarkDisappeared}, CHECKMARK_SUFFIX);
}

// A reaction that was cut short, as by the pause, never tells of its end.
void Freezer::UpdateFinishedState() {
    const AudioManager& audio = AudioManager::Instance();
    if (m_IsCheckmarkDisappeared && (m_IsReactionVOCompleted || !audio.IsVOEnabled() || !audio.IsVOSFXPlaying()))
        m_FreezerState = CHANGE_STEP;
}

void Freezer::End(bool success) {
    m_Thermometer->UnregisterObserver(*this);
    Silence(m_FreezeUpSFX);
    if (!success) {
        m_FreezerState = WAITING_FOR_RESET;
        Play(m_FreezeFailSFX);
    }
    NotifyObservers(success);
}

void BlasterFreezer::Init(SceneObject& dessert) {
    m_FreezeSpeedPerUpdate = ENHANCED_FREEZE_SPEED_PER_UPDATE;
    Freezer::Init(dessert);
}

// --- What is frozen

void FreezingItem::Describe(Class<FreezingItem>& type) {
    type.Base<RecipeItem>().Field("freezeAnimation", &FreezingItem::m_FreezeAnimation).Needed();
}

void FreezingItem::ShowFrozen(float share) {
    Scrub(*m_FreezeAnimation, share);
}
