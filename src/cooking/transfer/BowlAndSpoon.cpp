/*
 * Runs a spoon through a loop of states: scoop, wait, be dragged, glide to a spot, tip, return,
 * and scoop again until the receiver has no unfilled spot. Init has to come before Begin, because
 * nearly every state asks the receiver something. UpdateToNextState picks the state and
 * OnStateChanged starts its work, whose animation callbacks then ask for the next one. A second
 * touch area at the spoon's starting place records fingers that come while the spoon is busy, and
 * OnUpdate replays them once it is idle.
 */
#include "cooking/transfer/BowlAndSpoon.h"

#include "audio/sound/AudioManager.h"
#include "cooking/transfer/ISpoonTransferReceiver.h"
#include "cooking/transfer/SpoonBowl.h"
#include "cooking/transfer/SpoonTransferAnchor.h"
#include "cooking/transfer/SpoonTransferAnimation.h"
#include "core/pause/PauseManager.h"
#include "engine/animation/Tweens.h"
#include "engine/base/Probes.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/DragHintAnimation.h"
#include "gameui/hints/InactivityManager.h"
#include "input/gestures/TouchableObject.h"
#include "input/touch/TouchManager.h"

using namespace Engine;
using enum BowlAndSpoon::eObjectState;

namespace {

constexpr float CatchUpVelocity = 2000.0f; // of the spoon that comes after a finger

// The usual successor of each state. A spoon that has come back scoops again, even when it was let
// go outside a spot and tipped nothing. EXIT leads to itself, so it is left only by setting the
// state directly.
BowlAndSpoon::eObjectState GetStateAfter(BowlAndSpoon::eObjectState state) {
    switch (state) {
    case NONE:
    case MOVE_BACK_TO_START_ANCHOR:
        return SCOOP_INGREDIENTS;
    case SCOOP_INGREDIENTS:
        return IDLE;
    case IDLE:
        return DRAGGED;
    case DRAGGED:
        return MOVE_TO_CONTAINER_ANCHOR;
    case MOVE_TO_CONTAINER_ANCHOR:
        return ADD_INGREDIENTS;
    case ADD_INGREDIENTS:
        return MOVE_BACK_TO_START_ANCHOR;
    case EXIT:
        break;
    }
    return EXIT;
}

void SetDepth(Transform& transform, float depth) {
    transform.SetPosition({transform.GetPosition().XY(), depth});
}

} // namespace

// The tween in MoveBackToStartAnchor finds OnMovedBackToStartAnchor by the name registered here,
// so both strings have to change together.
void BowlAndSpoon::Describe(Class<BowlAndSpoon>& type) {
    type.Base<RecipeItem>();
    type.Field("spoon", &BowlAndSpoon::m_Spoon).Needed();
    type.Field("spoonTransferAnimation", &BowlAndSpoon::m_SpoonTransferAnimation).Needed();
    type.Field("spoonBowl", &BowlAndSpoon::m_SpoonBowl)
        .Field("anchorRotation", &BowlAndSpoon::m_AnchorRotation)
        .Field("animationTime", &BowlAndSpoon::m_AnimationTime)
        .Field("hintAnimation", &BowlAndSpoon::m_HintAnimation)
        .Field("scoopSFX", &BowlAndSpoon::m_ScoopSFX)
        .Field("pickUpSFX", &BowlAndSpoon::m_PickUpSFX)
        .Method("OnMovedBackToStartAnchor", &BowlAndSpoon::OnMovedBackToStartAnchor);
}

void BowlAndSpoon::OnCreated() {
    RecipeItem::OnCreated();
    SetActive(false);
}

void BowlAndSpoon::Init(ISpoonTransferReceiver& receiver) {
    m_Receiver = &receiver;
    m_Spoon->RegisterObserver(*this);
    m_SpoonTransferAnimation->RegisterObserver(*this);
}

void BowlAndSpoon::Begin() {
    // The words follow the numeric order of eObjectState: MovingBack is fifth because
    // MOVE_BACK_TO_START_ANCHOR is 4. A new state needs its word at the same place.
    Probes::RegisterPhase(this, m_CurrentState, "None Scooping Idle Dragged MovingBack MovingThere Tipping Exit");
    // The starting place is taken before MakeEarlyReach, which puts its touch area there, and
    // before the first scoop moves the spoon.
    m_InitialSpoonPosition = m_Spoon->GetTransform().GetPosition();
    m_InitialSpoonAngles = m_Spoon->GetTransform().GetAngles();
    MakeEarlyReach();
    UpdateToNextState();
}

bool BowlAndSpoon::IsActive() const {
    return m_Spoon && m_Spoon->IsActive();
}

void BowlAndSpoon::SetActive(bool isActive) {
    m_Spoon->SetActive(isActive);
    if (m_HintAnimation) isActive ? m_HintAnimation->StartAnimation() : m_HintAnimation->StopAnimation();
}

// Only a hint that shows a drag can be given a way; others play as they are. It is aimed before
// SetActive starts it, at a spot that is still unfilled.
void BowlAndSpoon::AimHint() {
    const SpoonTransferAnchor* spot = m_Receiver->FindUnfilledAnchor();
    auto* hint = dynamic_cast<DragHintAnimation*>(m_HintAnimation.Get());
    if (hint && spot) hint->SetWay(m_Spoon->GetTransform(), spot->GetTransform());
}

void BowlAndSpoon::OnNotify(ISubject& subject, const Value& args) {
    RecipeItem::OnNotify(subject, args);
    using Touch = TouchableComponent::TouchableComponentState;
    // The early reach sends the same touch values as the spoon, so the sender is checked first.
    // Otherwise its touches would be handled as if the spoon itself had been grabbed.
    if (&subject == m_EarlyReach.Get()) {
        OnEarlyTouch(args);
    } else if (args == Value(Touch::TouchBegan)) {
        OnValidTouchBegan();
    } else if (args == Value(Touch::TouchMoved)) {
        OnTouchMoved();
    } else if (args == Value(Touch::TouchEnded)) {
        OnTouchEnd();
    } else if (args.Is<SpoonTransferAnimation::SpoonTransferAnimationEvents>()) {
        if (m_ScoopSFX) AudioManager::Instance().PlaySFX(m_ScoopSFX);
        if (m_SpoonBowl) m_SpoonBowl->OnScoopAnimation();
    }
}

// --- States

void BowlAndSpoon::UpdateToNextState(std::optional<eObjectState> nextState) {
    const eObjectState previous = m_CurrentState;
    m_CurrentState = nextState.value_or(GetStateAfter(previous));
    // Asking for the current state again does nothing, so its work is not started twice. The new
    // state is already stored when OnStateChanged runs, and code called from there sees it.
    if (m_CurrentState != previous) OnStateChanged();
}

void BowlAndSpoon::OnStateChanged() {
    const bool isBusy = m_CurrentState != NONE && m_CurrentState != IDLE && m_CurrentState != DRAGGED;
    // Early touches are accepted only while the spoon cannot be taken and another round is still
    // to come.
    if (m_EarlyReach) m_EarlyReach->SetActive(isBusy && m_Receiver->GetNumberOfRecipientsUnfilled() > 0);
    switch (m_CurrentState) {
    case NONE:
    case DRAGGED: // the finger that has it keeps it
        SetActive(false);
        break;
    case SCOOP_INGREDIENTS:
        SetActive(false);
        ScoopIngredients();
        break;
    case IDLE:
        AimHint();
        SetActive(true);
        InactivityManager::Instance().StartInactivityObject();
        NotifyObservers(eObjectEvent::BACK_TO_IDLE);
        break;
    case MOVE_BACK_TO_START_ANCHOR:
        MoveBackToStartAnchor();
        break;
    case MOVE_TO_CONTAINER_ANCHOR:
        MoveToContainerAnchor();
        break;
    case ADD_INGREDIENTS:
        AddIngredients();
        break;
    case EXIT:
        OnAnimationSequenceCompleted();
        break;
    }
}

void BowlAndSpoon::ScoopIngredients() {
    NotifyObservers(eObjectEvent::SCOOP_INGREDIENTS_START);
    DisableInactivityAnimation();
    m_SpoonTransferAnimation->m_OnAnimationSequenceEnded.Add(this, &BowlAndSpoon::OnAnimationSequenceFinished);
    m_SpoonTransferAnimation->StartScoopAnimation();
}

// --- In the player's hand

void BowlAndSpoon::OnValidTouchBegan() {
    InactivityManager::Instance().StopAllInactivityObjects();
    SetDepth(m_Spoon->GetTransform(), m_InitialSpoonPosition.z + INGREDIENT_POSITIONER_DEPTH_OFFSET);
    if (m_PickUpSFX) AudioManager::Instance().PlaySFX(m_PickUpSFX);
    NotifyObservers(eObjectEvent::DRAG_BEGAN);
    UpdateToNextState(DRAGGED);
}

void BowlAndSpoon::OnUpdate() {
    if (PauseManager::Instance().IsPaused()) return;
    // A waiting early drag picks up the idle spoon as a real touch would. The state is then
    // DRAGGED, so the rest of this update already moves the spoon.
    if (m_CurrentState == IDLE && m_EarlyDrag) OnValidTouchBegan();
    if (m_CurrentState != DRAGGED) return;
    m_Pace.Update(m_Spoon->GetTransform().GetPosition().XY());
    // Called each frame as well as on touch moves, since a finger at rest may send none and the
    // spoon should still tip when it slows down. It may end the early drag, hence the fresh test
    // on the next line.
    OnTouchMoved();
    if (m_EarlyDrag) FollowEarlyDrag();
}

void BowlAndSpoon::OnTouchMoved() {
    if (m_CurrentState != DRAGGED || !m_Pace.IsSlow() || !IsInDraggingZone()) return;
    OnDraggedInsideZone();
    // By now the state is no longer DRAGGED, so if cancelling reports an end of touch, OnTouchEnd
    // ignores it.
    TouchManager::Instance().CancelAllTouches();
}

void BowlAndSpoon::OnTouchEnd() {
    if (m_CurrentState != DRAGGED) return;
    const Vector2 place = m_Spoon->GetTransform().GetPosition().XY();
    // A spot wins over a tap, and a tap over a miss. A tap is judged by how far the spoon is from
    // its starting place, not by how long it was held.
    if (IsInDraggingZone())
        OnDraggedInsideZone();
    else if (TapHop::IsTap(place, m_InitialSpoonPosition.XY()))
        OnTapped();
    else
        OnDraggedOutsideZone();
}

void BowlAndSpoon::OnTapped() {
    const SpoonTransferAnchor* spot = m_TapHop.CountTap() ? m_Receiver->FindUnfilledAnchor() : nullptr;
    // The zone is asked about the spot's own position, as the spoon is still at home.
    // OnDraggedInsideZone uses the receiver's current anchor, and here too it runs only after such
    // a question was answered with yes.
    if (spot && m_Receiver->IsToolInDraggingZone(spot->GetTransform().GetPosition())) {
        OnDraggedInsideZone();
        return;
    }
    // Set directly, because OnStateChanged would start the move home at once. The glide lifts the
    // spoon first, and its callback then starts that move.
    m_CurrentState = MOVE_BACK_TO_START_ANCHOR; // by way of the hop
    GlideSpoon(m_InitialSpoonPosition + Vector3(0.0f, TapHop::Height, 0.0f), m_InitialSpoonAngles, TapHop::Seconds,
               {this, [this](SceneObject&) { MoveBackToStartAnchor(); }});
}

bool BowlAndSpoon::IsInDraggingZone() {
    return m_Receiver->IsToolInDraggingZone(m_Spoon->GetTransform().GetPosition());
}

void BowlAndSpoon::OnDraggedInsideZone() {
    // A drag left over here would grab the spoon again the next time it is idle.
    m_EarlyDrag.reset();
    m_Receiver->GetCurrentAnchor()->OnDraggingZoneReached();
    DisableInactivityAnimation();
    UpdateToNextState();
}

void BowlAndSpoon::OnDraggedOutsideZone() {
    NotifyObservers(eObjectEvent::DRAG_RELEASE_OUTSIDE_TARGET_ZONE);
    UpdateToNextState(MOVE_BACK_TO_START_ANCHOR);
}

// --- In the hand of a quick player

void BowlAndSpoon::MakeEarlyReach() {
    // Copies the spoon's collider onto an object that stays at the starting place while the spoon
    // is away. It reports touches but cannot be dragged itself. A spoon without a box collider
    // gets no early reach, and a second Begin keeps the first one.
    const auto* reach = m_Spoon->GetComponent<BoxCollider>();
    if (!reach || m_EarlyReach) return;
    SceneObject& object = SceneObject::Create("EarlyReach", &GetObject());
    object.SetLayer(m_Spoon->GetObject().GetLayer());
    object.GetTransform().SetPosition(m_InitialSpoonPosition);
    auto& box = object.AddComponent<BoxCollider>();
    box.SetCenter(reach->GetCenter());
    box.SetSize(reach->GetSize());
    m_EarlyReach = &object.AddComponent<TouchableObject>();
    m_EarlyReach->SetDraggable(false);
    m_EarlyReach->RegisterObserver(*this);
}

void BowlAndSpoon::OnEarlyTouch(const Value& touch) {
    using enum TouchableComponent::TouchableComponentState;
    const Vector2 place = m_EarlyReach->GetLastTouchWorldPosition().XY();
    if (touch == Value(TouchBegan)) m_EarlyDrag = {.start = place};
    if (!m_EarlyDrag) return;
    m_EarlyDrag->place = place;
    m_EarlyDrag->isOver = touch == Value(TouchEnded);
    if (m_CurrentState == DRAGGED) return; // the finger has the spoon by now, and lets go of it as any other
    // A mere tap on the busy spoon is forgotten. A longer drag is kept even when it is already
    // over, and is played out once the spoon is idle.
    if (m_EarlyDrag->isOver && TapHop::IsTap(place, m_EarlyDrag->start)) m_EarlyDrag.reset();
}

void BowlAndSpoon::FollowEarlyDrag() {
    Transform& spoon = m_Spoon->GetTransform();
    // The spoon repeats the finger's way from its own starting place: a finger that went from
    // (100, 50) to (160, 50) sends a spoon from (300, 200) to (360, 200). At 2000 units a second,
    // a frame of 1/60 second covers about 33 of them.
    const Vector2 way =
        m_InitialSpoonPosition.XY() + m_EarlyDrag->place - m_EarlyDrag->start - spoon.GetPosition().XY();
    const float step = CatchUpVelocity * Time::Delta();
    // The last step lands exactly on the target instead of passing it, and a way of zero length is
    // never normalized.
    const bool isThere = way.Length() <= step;
    spoon.SetPosition(spoon.GetPosition() + (isThere ? way : way.Normalized() * step));
    if (!isThere || !m_EarlyDrag->isOver) return;
    // The release counts only when the spoon has caught up, so it is judged where the finger let
    // go. The drag is cleared first, or it would start anew at the next idle state.
    m_EarlyDrag.reset();
    OnTouchEnd();
}

// --- Over the spot

void BowlAndSpoon::GlideSpoon(Vector3 position, Vector3 angles, float seconds, Callback<SceneObject&> onArrived) {
    // The current scale is passed as the target, so only position and angles change. Both are
    // meant in the world, hence SetLocal(false) before the start.
    m_CurrentAnimation = &InterpolationAnimation::InterpolateObject(
        m_Spoon->GetObject(), position, angles, m_Spoon->GetTransform().GetLocalScale(), seconds,
        InterpolationAnimation::EaseInOutType::Quad, std::move(onArrived));
    m_CurrentAnimation->SetLocal(false);
    m_CurrentAnimation->StartAnimation();
}

void BowlAndSpoon::MoveToContainerAnchor() {
    const Vector3 target = m_Receiver->GetCurrentAnchor()->GetTransferPosition();
    // The time grows with the distance, so near and far spots are reached at the same average
    // speed. With the default 0.3 seconds for 400 units, 200 units take 0.15 seconds.
    const float seconds =
        Distance(m_Spoon->GetTransform().GetPosition(), target) * m_AnimationTime / ANIMATION_DISTANCE;
    GlideSpoon(target, m_AnchorRotation, seconds, {this, &BowlAndSpoon::OnMovedToContainerAnchor});
}

void BowlAndSpoon::OnMovedToContainerAnchor(SceneObject& spoon) {
    SetDepth(spoon.GetTransform(), m_Receiver->GetCurrentAnchor()->GetTransferPosition().z);
    UpdateToNextState();
}

void BowlAndSpoon::AddIngredients() {
    NotifyObservers(eObjectEvent::ADD_INGREDIENTS_START);
    DisableInactivityAnimation();
    SpoonTransferAnimation& animation = *m_SpoonTransferAnimation;
    // The target and the callbacks are set before the animation starts.
    // OnAnimationSequenceFinished takes the callbacks off again, so they do not pile up from one
    // round to the next.
    animation.SetTarget(m_Receiver->GetCurrentAnchor()->GetBottomPosition());
    animation.m_OnAnimationSequenceEnded.Add(this, &BowlAndSpoon::OnAnimationSequenceFinished);
    animation.m_OnAddAnimationStarted.Add(this, &BowlAndSpoon::OnAddIngredientsAnimationStarted);
    animation.m_OnAddAnimationEnded.Add(this, &BowlAndSpoon::OnAddIngredientsAnimationEnded);
    animation.StartAnimation();
}

void BowlAndSpoon::OnAddIngredientsAnimationStarted() {
    m_Receiver->OnTransferStarted();
}

void BowlAndSpoon::OnAddIngredientsAnimationEnded() {
    // The receiver hears of the filled spot before the sequence goes on, and so before
    // OnSpoonBackToStartAnchor asks how many are left.
    m_Receiver->OnTransferCompleted();
    OnIngredientsAdded();
}

void BowlAndSpoon::OnIngredientsAdded() {
    m_SpoonTransferAnimation->SetAddingCompleted(true);
    m_SpoonTransferAnimation->StartNextAnimation();
}

// --- Back to the bowl

void BowlAndSpoon::OnAnimationSequenceFinished() {
    SpoonTransferAnimation& animation = *m_SpoonTransferAnimation;
    animation.m_OnAnimationSequenceEnded.Remove(this, &BowlAndSpoon::OnAnimationSequenceFinished);
    animation.m_OnAddAnimationStarted.Remove(this, &BowlAndSpoon::OnAddIngredientsAnimationStarted);
    animation.m_OnAddAnimationEnded.Remove(this, &BowlAndSpoon::OnAddIngredientsAnimationEnded);
    SetDepth(m_Spoon->GetTransform(), m_InitialSpoonPosition.z);
    GlideSpoon(m_InitialSpoonPosition, m_InitialSpoonAngles, m_AnimationTime,
               {this, &BowlAndSpoon::OnSpoonBackToStartAnchor});
}

void BowlAndSpoon::OnSpoonBackToStartAnchor(SceneObject&) {
    // From scooping this leads to IDLE. From tipping it leads to MOVE_BACK_TO_START_ANCHOR with
    // the spoon already home, and from there to the next scoop.
    if (m_Receiver->GetNumberOfRecipientsUnfilled() > 0)
        UpdateToNextState();
    else
        UpdateToNextState(MarkedAsHiding() ? NONE : EXIT);
}

void BowlAndSpoon::MoveBackToStartAnchor() {
    Tweens::Move(m_Spoon->GetObject(), {.position = m_InitialSpoonPosition,
                                        .speed = MOVE_TO_START_VELOCITY,
                                        .easeType = Ease::QuadInOut,
                                        .onComplete = "OnMovedBackToStartAnchor",
                                        .onCompleteTarget = &GetObject()});
}

void BowlAndSpoon::OnMovedBackToStartAnchor() {
    // A hiding item stops the loop here, without running OnStateChanged.
    if (MarkedAsHiding())
        m_CurrentState = NONE;
    else
        UpdateToNextState();
}

void BowlAndSpoon::OnAnimationSequenceCompleted() {
    m_OnAnimationOver.Raise();
    NotifyObservers(eObjectEvent::SEQUENCE_FINISHED);
    // Observers are told while the state is still EXIT. Going back to NONE afterwards lets a later
    // Begin scoop again, as EXIT would only lead to itself.
    m_CurrentState = NONE;
    m_Spoon->SetActive(false);
}
