/*
 * Turns the motion of a crank into blending speed and into the speed of the handle's clip. The
 * crank's notifications start and stop the blending, while OnUpdate measures how fast it turns and
 * stops the blending when no turn has been reported for a while. The hint plays from the moment
 * the appliance is enabled until the first turn the right way, and starts over when the player
 * stops too early.
 */
#include "cooking/tools/blenders/ManualBlender.h"

#include "core/loading/RecipeAssetsLoader.h"
#include "core/pause/PauseManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/CircularHintAnimation.h"
#include "input/gestures/CrankingBehaviour.h"

using namespace Engine;

namespace {
constexpr float RestingSeconds = 0.25f; // a finger that lies still tells nothing
}

void ManualBlender::Describe(Class<ManualBlender>& type) {
    type.Base<BlenderBase>().Field("crankingBehaviour", &ManualBlender::m_CrankingBehaviour).Needed();
    type.Field("handleAnimation", &ManualBlender::m_HandleAnimation)
        .Field("handleAnimationName", &ManualBlender::m_HandleAnimationName)
        .Field("invertedHandleAnimation", &ManualBlender::m_InvertedHandleAnimation)
        .Field("handleRotationSpeed", &ManualBlender::m_HandleRotationSpeed);
}

void ManualBlender::OnCreated() {
    BlenderBase::OnCreated();
    m_CrankingBehaviour->RegisterObserver(*this);
    if (m_HandleAnimation && !m_HandleAnimation->GetState(m_HandleAnimationName))
        Log::Error("m_HandleAnimation is missing clip: {0}", m_HandleAnimationName);
}

void ManualBlender::EnableAppliance(bool isEnabled) {
    BlenderBase::EnableAppliance(isEnabled);
    m_CrankingBehaviour->SetEnable(isEnabled);
    PlayHint(isEnabled);
}

void ManualBlender::Reset() {
    BlenderBase::Reset();
    ReadTimes("ManualBlender", 7.0f, 12.0f);
}

// --- The crank

bool ManualBlender::TurnsClockwise() const {
    return m_CrankingBehaviour->GetRotationDirection() == eRotationDirection::CLOCKWISE;
}

void ManualBlender::OnNotify(ISubject& subject, const Value& args) {
    BlenderBase::OnNotify(subject, args);
    using enum CrankingBehaviour::eStates;
    // The right direction is tested first, so of the two directions named in the second test only
    // the wrong one can get there, and it stops the blending just as a standstill does.
    if (args == Value(TurnsClockwise() ? MOVING_CLOCKWISE : MOVING_COUNTER_CLOCKWISE))
        OnBlend();
    else if (args == Value(STOPPED) || args == Value(MOVING_CLOCKWISE) || args == Value(MOVING_COUNTER_CLOCKWISE))
        OnStopBlend();
}

void ManualBlender::OnBlend() {
    m_TimeSinceTurn = 0.0f;
    BlenderBase::OnBlend();
    PlayHint(false);
}

void ManualBlender::OnStopBlend() {
    // Read before the base class handles the stop, which may change the answer. Repeated stops,
    // such as those from turning the wrong way, then leave the hint alone.
    const bool wasBlending = IsBlending();
    BlenderBase::OnStopBlend();
    if (wasBlending && IsWaitingForPlayer() && m_Hint) m_Hint->Reset(); // not at each stumble of the finger
}

void ManualBlender::OnUpdate() {
    BlenderBase::OnUpdate();
    float turnsASecond = 0.0f;
    if (IsBlending() && !PauseManager::Instance().IsPaused() && Time::Delta() > 0.0f) {
        // A turn of 6 degrees in a frame of 1/60 second, at a rotation speed of 1, makes 6 / 360 *
        // 60 = 1 turn a second. The blender's target is capped at 1, but the handle gets the full
        // value. The test for a positive delta keeps this from dividing by zero.
        turnsASecond = m_CrankingBehaviour->LastDeltaAngle() / 360.0f * m_HandleRotationSpeed / Time::Delta();
        ApproachSpeed(Clamp01(turnsASecond), ACCERATING_LOW_PASS_FILTER_FACTOR);
        if (m_TimeSinceTurn > RestingSeconds) OnStopBlend();
        m_TimeSinceTurn += Time::Delta();
    }
    UpdateHandle(turnsASecond);
}

void ManualBlender::UpdateHandle(float handleSpeed) {
    ClipState* clip = m_HandleAnimation ? m_HandleAnimation->GetState(m_HandleAnimationName) : nullptr;
    if (!clip) return;
    // The clip runs forward for a clockwise crank, or for a counter-clockwise one whose clip is
    // marked as inverted; otherwise it runs backward. A speed of zero, as in a pause, freezes the
    // handle where it is.
    clip->SetSpeed(TurnsClockwise() != m_InvertedHandleAnimation ? handleSpeed : -handleSpeed);
    if (handleSpeed > 0.0f && m_HandleAnimation->GetCurrent() != clip) m_HandleAnimation->Play(m_HandleAnimationName);
}

void ManualBlender::PlayHint(bool play) {
    // The hint is loaded when it is first asked to play. If loading fails, the next request tries
    // again.
    if (!m_Hint && play) {
        m_Hint = RecipeAssetsLoader::LoadAssetItem<CircularHintAnimation>("CircularHint", "Hints");
        if (!m_Hint) return;
        const Vector3 middle = m_CrankingBehaviour->GetCenterPositionAnchor()->GetTransform().GetPosition();
        m_Hint->GetObject().SetParent(&GetObject(), Keep::World);
        m_Hint->GetTransform().SetPosition({middle.XY(), m_Hint->GetTransform().GetPosition().z});
    }
    if (m_Hint) play ? m_Hint->StartAnimation() : m_Hint->StopAnimation();
}
