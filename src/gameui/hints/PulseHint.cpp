/*
 * A burst is a chain of strokes: PulseUp begins an upward one, UpdateStroke follows it with a
 * downward one and then returns to PulseUp, until the count is used up and a last stroke leads
 * back to the initial size. The pause is counted in OnUpdate, which then starts the next burst.
 * Strokes and pause both stand still while the game is paused.
 */
#include "gameui/hints/PulseHint.h"

#include "core/pause/PauseManager.h"
#include "core/timing/InterpolationAnimation.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/Transform.h"

using Engine::Vector3;

void PulseHint::Describe(Engine::Class<PulseHint>& type) {
    type.Field("maxScale", &PulseHint::m_MaxScale).Field("minScale", &PulseHint::m_MinScale);
    type.Field("pulseDuration", &PulseHint::m_PulseDuration).Field("nbPulse", &PulseHint::m_NbPulse);
    type.Field("isLooping", &PulseHint::m_IsLooping).Field("delayBetweenLoop", &PulseHint::m_DelayBetweenLoop);
    type.Field("requiresDirectTapToStopPulsing", &PulseHint::m_RequiresDirectTapToStopPulsing);
    type.Field("hintSprite", &PulseHint::m_HintSprite);
}

void PulseHint::OnCreated() {
    ShowHintSprite(false);
}

void PulseHint::OnStarted() {
    TakeInitialScale();
}

// It may be asked to pulse before its first frame.
void PulseHint::TakeInitialScale() {
    // Taken only once, because a later call may come in the middle of a stroke and would take the
    // swollen size for the object's own.
    if (!std::exchange(m_HasInitialScale, true)) m_InitialScale = GetTransform().GetLocalScale();
}

void PulseHint::OnUpdate() {
    if (PauseManager::Instance().IsPaused()) return;
    if (m_Stroke != Stroke::None) UpdateStroke();
    if (m_CurrentDelayBetweenLoop <= 0.0f) return;
    m_CurrentDelayBetweenLoop -= Engine::Time::Delta();
    // Forced, since m_IsPulsing stays true through the pause and an unforced call would return at
    // once.
    if (m_CurrentDelayBetweenLoop <= 0.0f) StartPulsing(true, false);
}

void PulseHint::StartPulsing(bool forcePulsing, bool withDelay) {
    if (m_IsPulsing && !forcePulsing) return;
    if (withDelay) {
        m_CurrentDelayBetweenLoop = m_DelayBetweenLoop;
        return;
    }
    TakeInitialScale();
    m_CurrentDelayBetweenLoop = 0.0f;
    m_IsPulsing = true;
    m_CurrentNbPulse = m_NbPulse;
    ShowHintSprite(true);
    PulseUp();
}

void PulseHint::PulseUp() {
    const bool isEndless = m_IsLooping && m_DelayBetweenLoop < 0.0f;
    // With two pulses the count goes 2, 1, 0: the first two calls begin a stroke up, the third
    // finds 0 and goes back. Endless pulsing needs a negative pause and leaves the count alone.
    if (!isEndless && m_CurrentNbPulse-- <= 0) {
        m_CurrentDelayBetweenLoop = m_DelayBetweenLoop;
        return BeginStroke(Stroke::Back);
    }
    BeginStroke(Stroke::Up);
}

void PulseHint::StopPulsing(bool forceStop, bool tapInput, const Engine::SceneObject* container) {
    if (container && container != &GetObject()) return;
    // A container that gets this far is this object itself, so a tap together with a container is
    // a direct tap.
    const bool isAllowed = !m_RequiresDirectTapToStopPulsing || (tapInput && container);
    if (!forceStop && !(m_IsPulsing && isAllowed)) return;
    m_IsPulsing = false;
    m_CurrentNbPulse = 0;
    // Otherwise OnUpdate would start another burst when the pause runs out.
    m_CurrentDelayBetweenLoop = 0.0f;
    if (!forceStop) return BeginStroke(Stroke::Back);
    m_Stroke = Stroke::None;
    // Without the check, a hint that never took its size would be set to the default of (1, 1, 1).
    if (m_HasInitialScale) GetTransform().SetLocalScale(m_InitialScale);
}

void PulseHint::BeginStroke(Stroke stroke) {
    m_Stroke = stroke;
    m_StrokeTime = 0.0f;
    // Starting from the present scale lets a stroke that interrupts another go on without a jump.
    m_StrokeStart = GetTransform().GetLocalScale();
}

void PulseHint::UpdateStroke() {
    m_StrokeTime += Engine::Time::Delta();
    const float ratio = InterpolationAnimation::GetInterpolationRatio(0.0f, m_PulseDuration, m_StrokeTime,
                                                                      InterpolationAnimation::EaseInOutType::Quad);
    if (m_StrokeTime < m_PulseDuration)
        return GetTransform().SetLocalScale(Engine::Lerp(m_StrokeStart, GetStrokeTarget(), ratio));
    GetTransform().SetLocalScale(GetStrokeTarget());
    // Cleared only after the final scale is set, because GetStrokeTarget reads m_Stroke. After a
    // stroke back it stays None.
    const Stroke ended = std::exchange(m_Stroke, Stroke::None);
    if (ended == Stroke::Up)
        BeginStroke(Stroke::Down);
    else if (ended == Stroke::Down)
        PulseUp();
    else
        ShowHintSprite(false);
}

Vector3 PulseHint::GetStrokeTarget() const {
    if (m_Stroke == Stroke::Back) return m_InitialScale;
    const float factor = m_Stroke == Stroke::Up ? m_MaxScale : m_MinScale;
    // An initial size of (2, 2, 1) goes up to (2.2, 2.2, 1) and down to (1.8, 1.8, 1) with the
    // default factors.
    return {m_InitialScale.x * factor, m_InitialScale.y * factor, 1.0f};
}

void PulseHint::ShowHintSprite(bool isShown) {
    if (m_HintSprite) m_HintSprite->SetEnabled(isShown);
}
