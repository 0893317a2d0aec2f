#include "techniques/dough/RollingController.h"

#include "core/pause/PauseManager.h"
#include "engine/base/Probes.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/LineHintAnimation.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "input/gestures/DragLimitedBehaviour.h"
#include "input/gestures/TouchController.h"
#include "techniques/dough/RollableDough.h"
#include "techniques/dough/RollingPin.h"

using namespace Engine;
using enum RollingController::eRollingState;

namespace {

constexpr float HitThreshold = 0.95f;
constexpr float AutoCompleteSpeed = 130.0f; // units a second
constexpr float LongestStep = 8.0f;         // so that a quick stroke meets the halves where a slow one does

void Grow(Transform* section, Vector2 by) {
    if (!section) return;
    const Vector3 scale = section->GetLocalScale();
    section->SetLocalScale({Clamp01(scale.x + by.x), Clamp01(scale.y + by.y), scale.z});
}

} // namespace

void RollingController::Describe(Class<RollingController>& type) {
    type.Base<SubjectObserver>()
        .Field("rollingCompletionThresholdValue", &RollingController::m_RollingCompletionThresholdValue)
        .Field("scaleSpeedThreshold", &RollingController::m_ScaleSpeedThreshold)
        .Field("startingDoughAlphaReductionStart", &RollingController::m_StartingDoughAlphaReductionStart)
        .Field("startingDoughAlphaReductionEnd", &RollingController::m_StartingDoughAlphaReductionEnd)
        .Field("autoCompletePercent", &RollingController::m_AutoCompletePercent);
}

void RollingController::SetDessert(RollableDough& dough) {
    m_Dessert = &dough;
}

void RollingController::SetRollingPin(RollingPin& pin) {
    Probes::RegisterPhase(this, m_CurrentState, "Rolling Stopped Completed");
    m_Tool = &pin;
    m_RolledHeight = pin.GetTransform().GetPosition().y;
    pin.GetTouchController().RegisterObserver(*this);
    DragLimitedBehaviour& drag = pin.GetDrag();
    drag.SetHitTargetThreshold(HitThreshold);
    drag.SetTargetPosition(GetTarget());
    drag.SetDraggable(true);
    ResetHints();
}

// --- Strokes

void RollingController::OnNotify(ISubject& subject, const Value& args) {
    SubjectObserver::OnNotify(subject, args);
    if (m_CurrentState == Completed) return;
    if (m_IsAutoCompleting && args == Value(TouchableComponent::TouchableComponentState::TouchBegan))
        EndAutoComplete(); // a quick hand's next stroke counts, too
    using enum DragLimitedBehaviour::eDragEvent;
    const auto* event = args.Get<DragLimitedBehaviour::eDragEvent>();
    if (!event) return;
    if (*event == HitTarget || *event == TurnBack) SwapTarget(); // short strokes to and fro roll, too
    if (*event != TurnBack) SetState(*event == MoveTowardTarget ? Rolling : Stopped);
    ResetHints();
    if (*event == MoveTowardTarget) Roll();
}

void RollingController::SetState(eRollingState state) {
    if (std::exchange(m_CurrentState, state) == state) return;
    NotifyObservers(state);
    if (state == Stopped) OnRollingStopped();
}

Vector3 RollingController::GetTarget() const {
    const Vector3 target = m_TargetIsTop ? m_Dessert->TopRollingTarget() : m_Dessert->BottomRollingTarget();
    return {target.XY(), m_Tool->GetTransform().GetPosition().z};
}

void RollingController::SwapTarget() {
    m_TargetIsTop = !m_TargetIsTop;
    m_Tool->GetDrag().SetTargetPosition(GetTarget());
}

// However short the stroke was: so near to its target it leaves too little way for a finger, or for a hint.
void RollingController::OnRollingStopped() {
    const float whole = Distance(m_Dessert->TopRollingTarget(), m_Dessert->BottomRollingTarget());
    const float left = Distance(m_Tool->GetTransform().GetPosition(), GetTarget());
    m_IsAutoCompleting = left < (1.0f - m_AutoCompletePercent) * whole;
    if (m_IsAutoCompleting) m_Tool->GetDrag().SetDraggable(false);
}

void RollingController::AutoComplete() {
    Transform& pin = m_Tool->GetTransform();
    const float left = Distance(pin.GetPosition(), GetTarget()), step = AutoCompleteSpeed * Time::Delta();
    pin.SetPosition(step < left ? Lerp(pin.GetPosition(), GetTarget(), step / left) : GetTarget());
    Roll();
    if (step >= left && m_CurrentState != Completed) EndAutoComplete();
}

void RollingController::EndAutoComplete() {
    m_IsAutoCompleting = false;
    SwapTarget();
    m_Tool->GetDrag().SetDraggable(true);
    ResetHints();
}

// --- The dough grows

void RollingController::Roll() {
    const float height = m_Tool->GetTransform().GetPosition().y;
    const float way = height - std::exchange(m_RolledHeight, height);
    m_Tool->OnRoll(way, RollingCompletion());

    RollableDough& dough = *m_Dessert;
    Bounds pin = m_Tool->GetTouchController().GetComponent<Collider>()->GetBounds();
    const int steps = int(std::abs(way) / LongestStep) + 1;
    const float step = way / float(steps);
    pin.center.y -= way;
    for (int i = 0; i < steps; ++i) {
        pin.center.y += step;
        if (pin.Intersects(dough.TopCollider().GetBounds()))
            m_TopCompletion = Expand(dough.TopSection(), dough.TopStartingDoughSection(), std::abs(step));
        if (pin.Intersects(dough.BottomCollider().GetBounds()))
            m_BottomCompletion = Expand(dough.BottomSection(), dough.BottomStartingDoughSection(), std::abs(step));
    }
    ReduceStartingDough(RollingCompletion());
    if (RollingCompletion() < m_RollingCompletionThresholdValue) return;
    m_Tool->GetDrag().SetDraggable(false);
    m_Tool->StopInactivityHints();
    SetState(Completed);
}

float RollingController::Expand(Transform& half, Transform* lump, float distance) {
    const float growth = distance * m_ScaleSpeedThreshold;
    for (Transform* section : {&half, lump})
        Grow(section, {0.0f, growth});
    const RollableDough& dough = *m_Dessert;
    for (Transform* section : {&dough.TopSection(), &dough.BottomSection(), dough.TopStartingDoughSection(),
                               dough.BottomStartingDoughSection()})
        Grow(section, {growth * 0.5f, 0.0f});
    return (half.GetLocalScale().x + half.GetLocalScale().y) * 0.5f;
}

void RollingController::ReduceStartingDough(float rollingCompletion) {
    ZuvekSprite* lump = m_Dessert->StartingDoughSprite();
    const float start = m_StartingDoughAlphaReductionStart, end = m_StartingDoughAlphaReductionEnd;
    if (!lump || rollingCompletion < start) return;
    if (rollingCompletion < end)
        lump->ChangeAlpha(1.0f - (rollingCompletion - start) / (end - start));
    else
        lump->GetObject().SetActive(false);
}

// --- When nothing happens

void RollingController::OnUpdate() {
    if (!m_Tool || !m_Dessert || m_CurrentState == Completed || PauseManager::Instance().IsPaused()) return;
    if (m_IsAutoCompleting)
        AutoComplete();
    else if (!m_HintIsPlaying && (m_HintDelay -= Time::Delta()) <= 0.0f)
        StartHintAnimation();
}

void RollingController::StartHintAnimation() {
    m_HintIsPlaying = true;
    auto* hint = m_TargetIsTop ? m_Dessert->LineHintAnimationGoingUp() : m_Dessert->LineHintAnimationGoingDown();
    if (!hint) return;
    hint->BeginAt(m_Tool->GetTransform().GetPosition().XY()); // it may have been left half way
    hint->StartAnimation();
}

void RollingController::ResetHints() {
    m_HintIsPlaying = false;
    m_HintDelay = HINT_DELAY;
    m_Dessert->StopHints();
    m_Tool->ResetInactivityHints(m_TargetIsTop);
}
