#include "techniques/canvases/RevealingTool.h"

#include "audio/sound/AudioManager.h"
#include "core/pause/PauseManager.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Texture.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/InactivityManager.h"
#include "input/touch/GameCameras.h"
#include "input/touch/TouchManager.h"

using Engine::Vector2;
using Engine::Vector3;

static constexpr const char* LoopTag = "REVEALING";

void RevealingTool::Describe(Engine::Class<RevealingTool>& type) {
    using Self = RevealingTool;
    type.Base<ApplianceTool>();
    type.Field("toolVisual", &Self::m_ToolVisual).Needed();
    type.Field("brushTexture", &Self::m_BrushTexture).Needed();
    type.Field("inLineBrushScale", &Self::m_InLineBrushScale).Field("outLineBrushScale", &Self::m_OutLineBrushScale);
    type.Field("randomSFX", &Self::m_RandomSFX);
    type.Field("sfxStart", &Self::m_SFXStart).Field("sfxLoop", &Self::m_SFXLoop).Field("sfxEnd", &Self::m_SFXEnd);
    type.Field("touchPriority", &Self::m_TouchPriority).Field("swallowsTouches", &Self::m_SwallowsTouches);
    type.Field("useMultiTouches", &Self::m_UseMultiTouches);
    type.Field("restDelay", &Self::m_RestDelay).Field("restSpeed", &Self::m_RestSpeed);
    type.Field("followSpeed", &Self::m_FollowSpeed);
}

// --- Life

void RevealingTool::OnStarted() {
    ApplianceTool::OnStarted();
    m_TouchableComponent = std::make_unique<TouchableComponent>(*this, m_SwallowsTouches);
    m_TouchableComponent->RegisterTouchComponent(m_TouchPriority);
    m_TouchableComponent->GetTouchHandler().SetHandleMultipleTouch(m_UseMultiTouches);
    InactivityManager::Instance().AddInactivityObject(GetObject());
    InactivityManager::Instance().StartInactivityObject();
}

void RevealingTool::OnUpdate() {
    if (!m_IsApplianceEnabled || !m_ToolVisual || PauseManager::Instance().IsPaused()) return;
    if (IsDragging()) return Follow(Engine::Time::Delta());
    if (!m_RestPosition) return;
    m_TimeLeftAlone += Engine::Time::Delta();
    if (m_TimeLeftAlone < m_RestDelay) return;
    const Vector3 place = m_ToolVisual->GetPosition();
    const Vector2 way = *m_RestPosition - place.XY();
    const float share = 1.0f - std::exp(-m_RestSpeed * Engine::Time::Delta());
    m_ToolVisual->SetPosition({place.XY() + way * share, place.z});
}

void RevealingTool::OnDestroyed() {
    ApplianceTool::OnDestroyed();
    StopSFX();
    m_TouchableComponent = nullptr;
}

void RevealingTool::RestAt(Vector3 position) {
    m_RestPosition = position.XY();
    if (m_ToolVisual) m_ToolVisual->SetPosition(position);
}

void RevealingTool::EnableAppliance(bool isEnabled) {
    m_IsApplianceEnabled = isEnabled;
    if (isEnabled) return;
    if (m_TouchableComponent) m_TouchableComponent->GetTouchHandler().CancelAllTouches();
    LetGo();
}

// --- Touches

bool RevealingTool::OnTouchBegan(const TouchEvent& evt) {
    if (!m_IsApplianceEnabled) return false;
    DisableInactivityAnimation();
    m_FingerId = evt.fingerId;
    if (m_ToolVisual) m_WayToFinger = GameCameras::ToWorld(evt.position).XY() - m_ToolVisual->GetPosition().XY();
    MoveTo(evt);
    return true;
}

void RevealingTool::OnTouchMoved(const TouchEvent& evt) {
    if (!m_IsApplianceEnabled) return;
    // The finger that held it has gone, or rests like the thumb that holds the tablet: this one takes over.
    constexpr float Resting = 0.5f; // seconds
    const bool isFree = !m_FingerId || TouchManager::GetRestTime(*m_FingerId) > Resting;
    if (isFree && TouchManager::GetRestTime(evt.fingerId) == 0.0f) RevealingTool::OnTouchBegan(evt);
    if (m_FingerId == evt.fingerId) MoveTo(evt);
}

void RevealingTool::OnTouchEnded(const TouchEvent& evt) {
    if (m_FingerId != evt.fingerId) return;
    if (m_IsApplianceEnabled) EnableInactivityAnimation(InactivityObject::InactivityAnimation::SHAKE_ANIMATION);
    LetGo();
}

void RevealingTool::MoveTo(const TouchEvent& evt) {
    m_FingerPosition = GameCameras::ToWorld(evt.position).XY();
    Follow(0.0f);
}

// It flies to a finger that comes down far from it, and from then on stays below it.
void RevealingTool::Follow(float seconds) {
    if (!m_ToolVisual) return;
    m_WayToFinger = m_WayToFinger * std::exp(-m_FollowSpeed * seconds);
    m_ToolVisual->SetPosition({m_FingerPosition - m_WayToFinger, m_ToolVisual->GetPosition().z});
}

void RevealingTool::LetGo() {
    m_FingerId.reset();
    m_TimeLeftAlone = 0.0f;
}

// --- Sounds

void RevealingTool::SetPainting(bool isPainting) {
    m_IsPainting = isPainting;
    isPainting ? PlaySFX() : StopSFX();
}

void RevealingTool::PlaySFX() {
    if (m_SFXIsPlaying || !m_IsPainting) return;
    m_SFXIsPlaying = true;
    AudioManager& audio = AudioManager::Instance();
    if (m_SFXLoop && !std::exchange(m_LoopIsPlaying, true))
        audio.PlayLoopingSFX(LoopTag, m_SFXStart, m_SFXLoop, m_SFXEnd, 1.0f, false);
    if (!m_RandomSFX.empty()) audio.PlayRandomSFX(m_RandomSFX, {this, &RevealingTool::PlayNextSFX});
}

void RevealingTool::PlayNextSFX() {
    m_SFXIsPlaying = false;
    PlaySFX();
}

void RevealingTool::StopSFX() {
    const bool wasPlaying = std::exchange(m_SFXIsPlaying, false), wasLooping = std::exchange(m_LoopIsPlaying, false);
    if (AudioManager::IsInstanceNull()) return;
    if (wasLooping) AudioManager::Instance().StopLoopingSFX(LoopTag, false);
    if (wasPlaying && !m_RandomSFX.empty()) AudioManager::Instance().StopRandomSFX();
}
