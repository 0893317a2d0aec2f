/*
 * Turns dragging into swept degrees and reports progress to its observers. A touch first settles
 * the handle and the starting angle; every move then measures the turn, holds the handle within
 * the mixture, and passes the angle through OnMixing and Stir to the total and the mixture. The
 * total decides between going on, finished and explosion. The mixture has to be set before its
 * volume, and both before the tool is enabled for touch.
 */
#include "cooking/tools/MixingTool.h"

#include "audio/sound/AudioManager.h"
#include "cooking/mixtures/ScalableMixture.h"
#include "cooking/mixtures/Volume.h"
#include "cooking/tools/ToolSettings.h"
#include "core/pause/PauseManager.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/HintAnimation.h"
#include "graphics/effects/Afterimage.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "input/gestures/TouchableObject.h"
#include "input/touch/TouchManager.h"

using namespace Engine;

namespace {

// Moves ask for their sound again and again; a clip that is still playing isn't started a second
// time.
void PlayUnlessPlaying(const AudioManager::AudioClip& clip) {
    if (clip && !AudioManager::Instance().IsSFXPlaying(clip)) AudioManager::Instance().PlaySFX(clip);
}

} // namespace

void MixingTool::Describe(Class<MixingTool>& type) {
    type.Base<ApplianceTool>();
    type.Field("touchableObject", &MixingTool::m_TouchableObject).Needed();
    type.Field("toolSprite", &MixingTool::m_ToolSprite).Needed();
    type.Field("fadingStartAnchor", &MixingTool::m_FadingStartAnchor).Needed();
    type.Field("mixingOffset", &MixingTool::m_MixingOffset)
        .Field("offSetFromBorder", &MixingTool::m_OffSetFromBorder)
        .Field("assetFadeDistance", &MixingTool::m_AssetFadeDistance)
        .Field("useFading", &MixingTool::m_UseFading)
        .Field("hintAnimation", &MixingTool::m_HintAnimation)
        .Field("mixingStartSFX", &MixingTool::m_MixingStartSFX)
        .Field("mixingMoveSFX", &MixingTool::m_MixingMoveSFX)
        .Field("explosionOnFail", &MixingTool::m_ExplosionOnFail)
        .Field("mixOnMovement", &MixingTool::m_MixOnMovement)
        .Field("tilt", &MixingTool::m_Tilt);
}

void MixingTool::OnCreated() {
    ApplianceTool::OnCreated();
    // No touch counts until EnableAppliance switches this on, which the controller does once the
    // tool stands in the mixture.
    m_TouchableObject->SetActive(false);
    m_TouchableObject->RegisterObserver(*this);
    m_HandleRestPosition = GetHandle().GetLocalPosition();
    m_HandleRestAngles = GetHandle().GetLocalAngles();
    m_MixtureShaderClipping = Shader::Find("Zuvek Studios/Generic Clip Height Fade");
    // Collected once, inactive ones included, so that parts shown later are clipped too. A
    // renderer added afterwards would be missed.
    m_ClippedRenderers = m_ToolSprite->GetComponentsInChildren<Renderer>(Inactive::Included);
    m_DegreesAmountCompletion = ToolSettings::ReadAbove("MixingCompletionAngle", DefaultCompletionAngle);
    m_ExtraDegreesForExplosion = ToolSettings::ReadAbove("ManualMixingExtraAngleForExplosion", DefaultExtraAngle);
}

Transform& MixingTool::GetHandle() const {
    return m_TouchableObject->GetTransform();
}

// --- For the controller

void MixingTool::SetDegreesAmountCompletion(float degrees) {
    // MixedRatio divides by this value, so 0 must never get in.
    if (degrees > 0.0f) m_DegreesAmountCompletion = degrees;
}

void MixingTool::SetScalableMixture(ScalableMixture* mixture) {
    m_Mixture = mixture;
}

void MixingTool::SetMixtureVolume(Volume* volume) {
    m_MixtureVolume = volume;
    // Asks the mixture for its size, so SetScalableMixture has to come before any volume that
    // isn't null.
    if (volume) m_MaxMixingDistance = m_Mixture->GetHighestVolumeSize();
}

void MixingTool::SetAssetFadeAnchor(Transform* anchor) {
    m_AssetFadeAnchor = anchor;
}

float MixingTool::GetFadingStartHeight() const {
    return m_FadingStartAnchor->GetPosition().y;
}

Vector3 MixingTool::ToolBottomPosition() const {
    const Bounds bounds = m_ToolSprite->GetMeshRenderer().GetBounds();
    return {bounds.center.x, bounds.Min().y, bounds.center.z};
}

void MixingTool::EnableAppliance(bool isEnabled) {
    ApplianceTool::EnableAppliance(isEnabled);
    m_TouchableObject->SetActive(isEnabled);
    if (m_HintAnimation) isEnabled ? m_HintAnimation->StartAnimation() : m_HintAnimation->StopAnimation();
}

// Doesn't make the tool touchable itself: after an explosion that comes with EnableAppliance, when
// the controller has brought the tool back.
void MixingTool::Reset() {
    ApplianceTool::Reset();
    m_TotalAngle = 0.0f;
    m_IsExploding = false;
    GetHandle().SetLocalPosition(m_HandleRestPosition);
    GetHandle().SetLocalAngles(m_HandleRestAngles);
}

void MixingTool::OnStepChange() {
    // Before the exit is announced, so that no finger still holds the tool when the controller
    // starts to move it out.
    TouchManager::Instance().CancelAllTouches();
    NotifyObservers(eMixingEvent::MixingExit);
}

// --- Under the finger

void MixingTool::OnNotify(ISubject& subject, const Value& args) {
    ApplianceTool::OnNotify(subject, args);
    using Touch = TouchableComponent::TouchableComponentState;
    if (args == Value(Touch::TouchBegan))
        OnToolTouchBegan();
    else if (args == Value(Touch::TouchMoved))
        OnToolTouchMoved();
    else if (args == Value(Touch::TouchEnded))
        OnToolTouchEnded();
}

void MixingTool::OnToolTouchBegan() {
    if (m_HintAnimation) m_HintAnimation->StopAnimation();
    // Has to come before MixingBegan: on that event the controller places the fade anchor by the
    // tool's new position.
    TakeToFingerInMixture();
    PlayUnlessPlaying(m_MixingStartSFX);
    NotifyObservers(eMixingEvent::MixingBegan);
}

// Who takes the tool by its grip keeps that hold. Who draws circles in the bowl, as the hint does, gets it under his
// finger.
void MixingTool::TakeToFingerInMixture() {
    const Vector3 finger(m_TouchableObject->GetLastTouchWorldPosition().XY(), GetHandle().GetPosition().z);
    const bool isInMixture = m_MixtureVolume && Distance(finger.XY(), m_MixtureVolume->Level().GetPosition().XY()) <
                                                    m_Mixture->GetHighestVolumeSize();
    if (isInMixture) {
        // Without an offset the handle stays right under the finger in the moves that follow.
        m_TouchableObject->SetDraggingOffset({});
        // Taken before the handle jumps, while the tool is still in its old place.
        Afterimage::LeaveOf(m_ToolSprite->GetObject());
        GetHandle().SetPosition(finger);
        // The finger may be inside the mixture and yet beyond the border offset that the handle
        // has to keep.
        KeepHandleInside(GetAngle(finger));
        TiltHandle();
    }
    // Counting starts here, so the jump to the finger adds nothing to the total.
    m_LastAngle = GetAngle(isInMixture ? finger : GetHandle().GetPosition());
}

void MixingTool::OnToolTouchMoved() {
    // Chosen anew with each move, since stirring can change which level is the highest.
    SetMixtureVolume(m_Mixture->GetHighestContentVolumeBetweenLiquidAndMixedPowder());
    if (FollowHandle() && !m_IsExploding) PlayUnlessPlaying(m_MixingMoveSFX);
}

void MixingTool::OnToolTouchEnded() {
    if (MixedRatio() < 1.0f) {
        // The hint comes back only while the tool can still be touched, not when it has been
        // disabled under the finger.
        if (m_HintAnimation && m_TouchableObject->IsActive()) m_HintAnimation->StartAnimation();
        NotifyObservers(eMixingEvent::MixingStopped);
    } else {
        // All is mixed: the tool can't be taken up again and waits to be removed.
        m_TouchableObject->SetActive(false);
    }
    for (const auto* clip : {&m_MixingStartSFX, &m_MixingMoveSFX})
        if (*clip) AudioManager::Instance().StopSFX(*clip);
    // After an explosion the controller has already stopped the shaking and the sounds, and
    // MixingEnd would offer the exit.
    if (!m_IsExploding) NotifyObservers(eMixingEvent::MixingEnd);
}

bool MixingTool::FollowHandle() {
    const float angle = GetAngle(GetHandle().GetPosition());
    // Stores the new angle while reading the old one, so that each move counts from the one
    // before. Pulling the handle in afterwards moves it along the same direction, which leaves the
    // stored angle valid.
    const float delta = AngleBetween(std::exchange(m_LastAngle, angle), angle);
    KeepHandleInside(angle);
    if (m_MixOnMovement) OnMixing(delta, m_TouchableObject->GetDeltaTime());
    // The touch is over then, and nothing would end the sounds that this starts.
    if (!m_IsExploding) NotifyObservers(eMixingEvent::Mixing);
    return delta != 0.0f;
}

Vector3 MixingTool::GetDirection(Vector3 point) const {
    return m_MixtureVolume ? (point - m_MixtureVolume->Level().GetPosition()).Normalized() : Vector3();
}

// In degrees from -180 to 180, with 0 to the right. Without a volume the direction is zero, and
// atan2 of two zeros gives 0.
float MixingTool::GetAngle(Vector3 point) const {
    const Vector3 direction = GetDirection(point);
    return std::atan2(direction.y, direction.x) * RadiansToDegrees;
}

void MixingTool::KeepHandleInside(float angle) {
    if (!m_MixtureVolume) return;
    const Vector3 middle(m_MixtureVolume->Level().GetPosition().XY(), GetTransform().GetPosition().z);
    // With a size of 150 and a border of 20 the handle may go 130 from the middle. A border wider
    // than the mixture gives 0 and pins it to the middle.
    const float radius = std::max(m_MaxMixingDistance - m_OffSetFromBorder, 0.0f);
    if (Distance(GetHandle().GetPosition(), middle) <= radius) return;
    const float turn = angle * DegreesToRadians;
    GetHandle().SetPosition(middle + Vector3(std::cos(turn), std::sin(turn)) * radius);
}

// --- Mixing

void MixingTool::OnMixing(float deltaAngle, float deltaTime) {
    Stir(deltaAngle, deltaTime);
    TiltHandle();
}

void MixingTool::Stir(float deltaAngle, float deltaTime) {
    // Added first, so that the ratio handed to the mixture includes this move. A move of 6 degrees
    // in 0.02 seconds then mixes at 300 degrees a second.
    AddTotalAngle(std::abs(deltaAngle));
    if (deltaTime > 0.0f) m_Mixture->Mix(deltaAngle / deltaTime, deltaAngle, MixedRatio()); // else it has no speed
}

void MixingTool::TiltHandle() {
    if (!m_Tilt || !m_MixtureVolume) return;
    // A size of 160 gives a reach of 100; a handle 50 to the left of the middle then has side 0.5
    // and leans by -10 degrees. The lower bound keeps the reach at 40 or more, so the division
    // never meets 0.
    const float reach =
        std::max(m_Mixture->GetHighestVolumeSize(), MIN_MIXING_MOVEMENT_THRESHOLD) - MAX_MIXING_MOVEMENT_THRESHOLD;
    const float side = (m_MixtureVolume->Level().GetPosition().x - GetHandle().GetPosition().x) / reach;
    const float tilt = Lerp(0.0f, MAX_TILTING_ANGLE, std::abs(side));
    GetHandle().SetLocalAngles({GetHandle().GetLocalAngles().XY(), side >= 0.0f ? tilt : -tilt});
}

void MixingTool::AddTotalAngle(float angle) {
    m_TotalAngle += std::max(angle, 0.0f);
    // Tested before completion, because an exploding total is past that as well. With the
    // defaults, completion comes at 3600 degrees and the explosion at 5760.
    if (m_ExplosionOnFail && m_TotalAngle >= m_DegreesAmountCompletion + m_ExtraDegreesForExplosion) {
        // Set before anyone is told and before the touches are cancelled, since OnToolTouchEnded
        // and FollowHandle read it to hold back their events. Until Reset, further angle reports
        // nothing.
        if (std::exchange(m_IsExploding, true)) return;
        NotifyObservers(eMixingEvent::MixingExplosion);
        TouchManager::Instance().CancelAllTouches();
        m_TouchableObject->SetActive(false);
    } else if (m_TotalAngle >= m_DegreesAmountCompletion) {
        NotifyObservers(eMixingEvent::MixingFinished);
    }
}

// --- Hidden below the surface

void MixingTool::OnLateUpdate() {
    // ApplyShader reads the anchor unchecked, so an overriding or additional caller has to make
    // sure of it too.
    if (m_AssetFadeAnchor && !PauseManager::Instance().IsPaused()) ApplyShader();
}

void MixingTool::ApplyShader() {
    if (!m_MixtureShaderClipping || !m_UseFading) return;
    for (Renderer* renderer : m_ClippedRenderers) {
        Material* material = renderer->IsActiveAndEnabled() ? renderer->GetMaterial() : nullptr;
        if (!material) continue;
        // The shader is changed once, but the heights below are written every frame because tool
        // and surface move.
        if (material->GetShader() != m_MixtureShaderClipping) material->SetShader(m_MixtureShaderClipping);
        material->SetNumber("_PositionMin", m_AssetFadeAnchor->GetPosition().y);
        // Each renderer has its own upper edge, so the range differs from part to part.
        material->SetNumber("_PositionMax", renderer->GetBounds().Max().y);
        material->SetNumber("_FadeDistance", m_AssetFadeDistance);
    }
}
