#include "techniques/ovens/BakingConventionnalTimerHandle.h"

#include "audio/sound/AudioManager.h"
#include "core/pause/PauseManager.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/HintAnimation.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "input/touch/GameCameras.h"
#include "techniques/ovens/BakingConventionnalTimerVisual.h"
#include "techniques/ovens/TimerLamps.h"

using namespace Engine;

namespace {
constexpr const char* CrankingLoop = "Cranking";
constexpr float WayOfATap = 30.0f;
} // namespace

void BakingConventionnalTimerHandle::Describe(Class<BakingConventionnalTimerHandle>& type) {
    type.Base<Subject>();
    type.Field("timerHandleAsset", &BakingConventionnalTimerHandle::m_TimerHandleAsset).Needed();
    type.Field("hintAnimation", &BakingConventionnalTimerHandle::m_HintAnimation)
        .Field("lamps", &BakingConventionnalTimerHandle::m_Lamps)
        .Field("sfxCrank", &BakingConventionnalTimerHandle::m_SFXCrank)
        .Field("useMultiTouches", &BakingConventionnalTimerHandle::m_UseMultiTouches)
        .Field("catchAngle", &BakingConventionnalTimerHandle::m_CatchAngle);
}

void BakingConventionnalTimerHandle::OnCreated() {
    m_TouchableComponent = std::make_unique<TouchableComponent>(*this, true);
    m_TouchableComponent->RegisterTouchComponent(TouchHandler::Priority::Medium);
    m_TouchableComponent->GetTouchHandler().SetHandleMultipleTouch(m_UseMultiTouches);
    if (m_HintAnimation) m_HintAnimation->StopAnimation();
}

void BakingConventionnalTimerHandle::OnDestroyed() {
    Subject::OnDestroyed();
    m_TouchableComponent.reset();
    if (m_SFXCrank && !AudioManager::IsInstanceNull()) AudioManager::Instance().RemoveLoopingSFX(CrankingLoop);
}

void BakingConventionnalTimerHandle::Init(float bakeDuration) {
    m_BakeAngle = GetStandardAngle(BakingConventionnalTimerVisual::GetAngleOf(bakeDuration));
    if (m_Lamps) m_Lamps->SetMark(m_BakeAngle);
    if (m_HintAnimation) m_HintAnimation->StartAnimation();
}

float BakingConventionnalTimerHandle::GetStandardAngle(float angle) {
    const float rest = std::fmod(std::nearbyint(angle), 360.0f);
    return rest > 0.0f ? rest - 360.0f : rest;
}

// --- The finger

float BakingConventionnalTimerHandle::GetFingerAngle(const TouchEvent& evt) const {
    const Vector3 way = GameCameras::ToWorld(evt.position) - m_TimerHandleAsset->GetTransform().GetPosition();
    const float angle = GetStandardAngle(std::atan2(way.y, way.x) * RadiansToDegrees + HANDLE_ANGLE_ADJUSTMENT);
    return std::abs(angle - m_BakeAngle) <= m_CatchAngle ? m_BakeAngle : angle;
}

bool BakingConventionnalTimerHandle::IsOnKnob(const TouchEvent& evt) const {
    const auto* area = m_TimerHandleAsset->GetComponent<Collider>();
    return !area || area->Contains({GameCameras::ToWorld(evt.position).XY(), area->GetBounds().center.z});
}

bool BakingConventionnalTimerHandle::OnTouchBegan(const TouchEvent& evt) {
    NotifyObservers(events::TIMER_TOUCHED);
    if (!IsOnKnob(evt)) return false;
    m_RunsToMark = m_HasFingerTurned = false;
    m_TouchBeginPlace = GameCameras::ToWorld(evt.position).XY();
    if (m_HintAnimation) m_HintAnimation->StopAnimation();
    TurnTowards(GetFingerAngle(evt));
    return true;
}

void BakingConventionnalTimerHandle::OnTouchMoved(const TouchEvent& evt) {
    if (Distance(GameCameras::ToWorld(evt.position).XY(), m_TouchBeginPlace) > WayOfATap) m_HasFingerTurned = true;
    if (evt.deltaTime > 0.0f) TurnTowards(GetFingerAngle(evt));
}

void BakingConventionnalTimerHandle::OnTouchEnded(const TouchEvent&) {
    const bool isOnMark = GetStandardAngle(m_Angle) == m_BakeAngle;
    const bool wasTurnedToMark = m_NewAngle <= m_BakeAngle && !IsAngleCloserToLeft(m_NewAngle, m_BakeAngle);
    m_RunsToMark = !isOnMark && wasTurnedToMark && m_HasFingerTurned; // a quick finger is there before the knob
    if (m_RunsToMark) return;
    if (m_HintAnimation) m_HintAnimation->StartAnimation();
    m_NewAngle = m_Angle;
    StopCrankSFX();
    NotifyObservers(isOnMark ? events::TIMER_SET : events::TIMER_RELEASED);
}

void BakingConventionnalTimerHandle::TurnTowards(float angle) {
    if (std::exchange(m_NewAngle, angle) == angle)
        StopCrankSFX();
    else if (m_SFXCrank && !std::exchange(m_IsPlayingCrankSFX, true))
        AudioManager::Instance().PlayLoopingSFX(CrankingLoop, m_SFXCrank, 1.0f, false);
}

void BakingConventionnalTimerHandle::StopCrankSFX() {
    if (std::exchange(m_IsPlayingCrankSFX, false)) AudioManager::Instance().StopLoopingSFX(CrankingLoop, false);
}

// --- The knob

void BakingConventionnalTimerHandle::OnUpdate() {
    if (PauseManager::Instance().IsPaused()) return;
    const float reach = ROTATION_SPEED * Time::Delta();
    float angle = std::clamp(m_NewAngle, m_Angle - reach, m_Angle + reach);
    if (angle < m_BakeAngle) angle = IsAngleCloserToLeft(angle, m_BakeAngle) ? 0.0f : m_BakeAngle;
    if (std::exchange(m_Angle, angle) == angle) return;
    Transform& knob = m_TimerHandleAsset->GetTransform();
    knob.SetLocalAngles({knob.GetLocalAngles().XY(), angle});
    if (m_Lamps) m_Lamps->Show(angle);
    if (angle != m_BakeAngle || !std::exchange(m_RunsToMark, false)) return;
    StopCrankSFX();
    NotifyObservers(events::TIMER_SET);
}

bool BakingConventionnalTimerHandle::IsAngleCloserToLeft(float left, float right) {
    const float turned = std::abs(left), toRight = std::abs(std::abs(right) - turned);
    return turned < toRight || std::abs(360.0f - turned) < toRight;
}
