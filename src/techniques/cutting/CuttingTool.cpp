#include "techniques/cutting/CuttingTool.h"

#include "audio/sound/AudioManager.h"
#include "core/pause/PauseManager.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/InactivityManager.h"
#include "input/gestures/TouchableObject.h"

using namespace Engine;

namespace {
constexpr const char* SlicingLoop = "Slicing";
}

void CuttingTool::Describe(Class<CuttingTool>& type) {
    type.Base<ApplianceTool>();
    type.Field("touchableObject", &CuttingTool::m_TouchableObject).Needed();
    type.Field("randomSFX", &CuttingTool::m_RandomSFX)
        .Field("slicingLoopSFX", &CuttingTool::m_SlicingLoopSFX)
        .Field("orderedEndOfCutSFX", &CuttingTool::m_OrderedEndOfCutSFX)
        .Field("useSFXPerCut", &CuttingTool::m_UseSFXPerCut)
        .Field("sfxPerCut", &CuttingTool::m_SFXPerCut)
        .Field("autoCompleteRatio", &CuttingTool::m_AutoCompleteRatio)
        .Field("autoCompleteSlicingVelocity", &CuttingTool::m_AutoCompleteSlicingVelocity);
}

void CuttingTool::OnStarted() {
    ApplianceTool::OnStarted();
    m_TouchableObject->RegisterObserver(*this);
    InactivityManager::Instance().AddInactivityObject(GetObject());
    if (m_UseSFXPerCut)
        m_SFXIterator = 1.0f / float(m_SFXPerCut + 1);
    else
        m_SFXPerCut = 1;
}

void CuttingTool::OnDestroyed() {
    ApplianceTool::OnDestroyed();
    if (m_SlicingLoopSFX && !AudioManager::IsInstanceNull()) AudioManager::Instance().RemoveLoopingSFX(SlicingLoop);
}

void CuttingTool::SetTouchable(bool isTouchable) {
    m_TouchableObject->SetActive(isTouchable);
    if (isTouchable) return;
    m_EarlyStroke.reset();
    m_IsWaitingForFinger = false;
}

void CuttingTool::EnableAppliance(bool isEnabled) {
    ApplianceTool::EnableAppliance(isEnabled);
    if (isEnabled)
        InactivityManager::Instance().StartInactivityObject();
    else
        InactivityManager::Instance().StopAllInactivityObjects();
    SetTouchable(isEnabled);
}

void CuttingTool::StartSlicing(Vector3 target) {
    EnableAppliance(true);
    m_StartPosition = GetTransform().GetPosition();
    m_TargetPosition = target;
    m_DistanceToTarget = Distance(m_StartPosition.XY(), target.XY());
    Reset();
    m_IsWaitingForFinger = true;
    if (m_DistanceToTarget <= 0.0f)
        AutoCompleteCut();
    else if (m_EarlyStroke)
        TakeUpEarlyStroke();
}

void CuttingTool::Reset() {
    ApplianceTool::Reset();
    m_IsSlicing = m_IsAutoCompleting = false;
    m_CurrentRatio = m_CurrentTargetRatio = 0.0f;
    m_SFXPlayCount = 0;
}

// --- The finger

void CuttingTool::OnNotify(ISubject& subject, const Value& args) {
    ApplianceTool::OnNotify(subject, args);
    using enum TouchableComponent::TouchableComponentState;
    const auto* state = args.Get<TouchableComponent::TouchableComponentState>();
    if (!state || !dynamic_cast<TouchableObject*>(&subject)) return;
    m_TouchPosition = m_TouchableObject->GetLastTouchWorldPosition().XY();
    if (*state == TouchBegan && !m_IsWaitingForFinger)
        m_EarlyStroke = {.from = m_TouchPosition, .to = m_TouchPosition};
    else if (m_EarlyStroke && !m_EarlyStroke->isOver)
        m_EarlyStroke = {.from = m_EarlyStroke->from, .to = m_TouchPosition, .isOver = *state == TouchEnded};
    else if (*state == TouchBegan)
        OnToolTouchBegan();
    else if (*state == TouchMoved && m_IsWaitingForFinger)
        OnToolTouchMoved();
    else if (*state == TouchEnded)
        OnToolTouchEnded();
}

// As if the finger had come just now.
void CuttingTool::TakeUpEarlyStroke() {
    const EarlyStroke stroke = *std::exchange(m_EarlyStroke, std::nullopt);
    m_TouchPosition = stroke.from;
    OnToolTouchBegan();
    m_TouchPosition = stroke.to;
    if (IsMovingTowardsTarget(stroke.to)) SetTargetRatio(stroke.to);
    if (stroke.isOver) OnToolTouchEnded();
}

void CuttingTool::OnToolTouchBegan() {
    DisableInactivityAnimation();
    m_StartTouch = GetTouchPosition();
    m_ProjectedTargetPosition = m_StartTouch + (m_TargetPosition - GetTransform().GetPosition()).XY();
    NotifyObservers(eCuttingEvents::ToolTouchBegan);
}

bool CuttingTool::IsMovingTowardsTarget(Vector2 touch) const {
    return Dot(m_ProjectedTargetPosition - m_StartTouch, touch - m_StartTouch) >= 0.0f;
}

void CuttingTool::OnToolTouchMoved() {
    if (IsMovingTowardsTarget(GetTouchPosition())) PlaySlicingSFX();
}

void CuttingTool::SetTargetRatio(Vector2 touch) {
    const Vector2 wayLeft = m_ProjectedTargetPosition - m_StartTouch;
    const float progress = Dot(touch - m_StartTouch, wayLeft.Normalized());
    if (progress >= wayLeft.Length()) {
        m_CurrentTargetRatio = 1.0f;
        m_StartTouch = m_ProjectedTargetPosition;
    } else {
        m_CurrentTargetRatio = Clamp01(m_CurrentTargetRatio + std::max(progress, 0.0f) / m_DistanceToTarget);
        m_StartTouch = Lerp(m_StartTouch, m_ProjectedTargetPosition, progress / wayLeft.Length());
    }
    m_IsSlicing = true;
}

// Also comes from within the end of a cut, which cancels the finger.
void CuttingTool::OnToolTouchEnded() {
    if (m_IsWaitingForFinger) EnableInactivityAnimation(InactivityObject::InactivityAnimation::SHAKE_ANIMATION);
    StopSlicingSFX();
    // How far the finger has pushed: after a quick stroke the knife is still on its way there.
    if (m_IsWaitingForFinger && m_CurrentTargetRatio >= m_AutoCompleteRatio) AutoCompleteCut();
    NotifyObservers(eCuttingEvents::ToolTouchEnded);
}

// --- The knife

void CuttingTool::AutoCompleteCut() {
    m_IsSlicing = m_IsWaitingForFinger = false;
    m_IsAutoCompleting = true;
    m_CurrentTargetRatio = 1.0f;
    DisableInactivityAnimation();
}

void CuttingTool::OnUpdate() {
    if (PauseManager::Instance().IsPaused()) return;
    if (m_IsAutoCompleting) Advance(AutoCompleteSlicingVelocity());
}

void CuttingTool::Advance(float velocity) {
    const float step = m_DistanceToTarget > 0.0f ? velocity * Time::Delta() / m_DistanceToTarget : 1.0f;
    m_CurrentRatio = std::clamp(m_CurrentRatio + step, 0.0f, m_CurrentTargetRatio);
    if (m_CurrentRatio == m_CurrentTargetRatio) OnToolReachedTargetRatio();
    MoveTowardsTarget(m_CurrentRatio);
}

void CuttingTool::OnToolReachedTargetRatio() {
    m_IsSlicing = false;
    NotifyObservers(eCuttingEvents::CuttingStopped);
}

void CuttingTool::MoveTowardsTarget(float ratio) {
    GetTransform().SetPosition(Lerp(m_StartPosition, m_TargetPosition, ratio));
    m_CurrentRatio = ratio;
    OnToolMoved();
    if (ratio < 1.0f) {
        NotifyObservers(eCuttingEvents::ToolMoved);
    } else {
        m_IsSlicing = m_IsAutoCompleting = m_IsWaitingForFinger = false;
        NotifyObservers(eCuttingEvents::TargetReached);
        PlayEndOfCutSFX();
    }
    PlayRandomSFXIfDue();
}

// --- Its sounds

void CuttingTool::PlayEndOfCutSFX() {
    if (m_OrderedEndOfCutSFX.empty()) return;
    const size_t index = std::min(size_t(m_SFXPlayCount++), m_OrderedEndOfCutSFX.size() - 1);
    AudioManager::Instance().PlaySFX(m_OrderedEndOfCutSFX[index]);
}

void CuttingTool::PlayRandomSFXIfDue() {
    if (m_RandomSFX.empty() || m_SFXPlayCount >= m_SFXPerCut) return;
    if (m_CurrentRatio <= m_SFXIterator * float(m_SFXPlayCount + 1)) return;
    const Clip& clip = m_RandomSFX[size_t(Random::Range(0, int(m_RandomSFX.size())))];
    if (!clip) return;
    AudioManager::Instance().PlaySFX(clip);
    ++m_SFXPlayCount;
}

void CuttingTool::PlaySlicingSFX() {
    if (!m_SlicingLoopSFX || std::exchange(m_IsPlayingSLicingSFX, true)) return;
    AudioManager::Instance().PlayLoopingSFX(SlicingLoop, m_SlicingLoopSFX, 1.0f, false);
}

void CuttingTool::StopSlicingSFX() {
    if (std::exchange(m_IsPlayingSLicingSFX, false)) AudioManager::Instance().StopLoopingSFX(SlicingLoop, false);
}
