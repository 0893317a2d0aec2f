/*
 * Carries a thing through one dip by a small state machine. Touch events move it from IDLE to
 * DRAGGED and then either towards the bowl or back; from there each finished animation calls
 * OnArrived, which sets the next state, and SetState starts the next animation. The place, angles
 * and depth at the first touch are kept for the whole round, since the way back ends there.
 * Observers are told at the bottom, and whether the thing counts as dipped once it is home decides
 * between the end and another try. Init must come first, as it supplies the bowl.
 */
#include "techniques/frying/DippingController.h"

#include "audio/sound/AudioManager.h"
#include "cooking/bowls/Bowl.h"
#include "cooking/bowls/BowlContentController.h"
#include "cooking/mixtures/BowlContent.h"
#include "core/timing/InterpolationAnimation.h"
#include "engine/base/Probes.h"
#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/DragHintAnimation.h"
#include "gameui/hints/InactivityManager.h"
#include "input/gestures/TouchableObject.h"
#include "input/touch/TouchManager.h"
#include "techniques/frying/DippingTool.h"

using namespace Engine;
using enum DippingController::eDippingState;
using News = DippingController::eDippingEvent;
using TouchState = TouchableComponent::TouchableComponentState;

void DippingController::Describe(Class<DippingController>& type) {
    type.Base<SubjectObserver>()
        .Field("touchableObject", &DippingController::m_TouchableObject)
        .Field("centerAssetInBowl", &DippingController::m_CenterAssetInBowl)
        .Field("dippingAngle", &DippingController::m_DippingAngle)
        .Field("dippedSFX", &DippingController::m_DippedSFX)
        .Field("sequenceEndedSFX", &DippingController::m_SequenceEndedSFX)
        .Field("curveHint", &DippingController::m_CurveHint);
}

void DippingController::OnCreated() {
    SubjectObserver::OnCreated();
    if (!m_TouchableObject) m_TouchableObject = GetComponentInChildren<TouchableObject>(Inactive::Included);
    m_TouchableObject->RegisterObserver(*this);
}

void DippingController::Init(Bowl& bowl) {
    // The names follow the order of the enum's values: Returning, the fourth, is
    // MOVE_TO_DROP_ANCHOR.
    Probes::RegisterPhase(this, m_CurrentState, "None Waiting Dragged Returning ToBowl Down Up");
    m_Bowl = &bowl;
    m_BowlAnchor = bowl.AddIngredientAnchor() ? bowl.AddIngredientAnchor() : &bowl.GetTransform();
    // A hint that drags needs its way before SetState(IDLE) starts it.
    if (auto* hint = dynamic_cast<DragHintAnimation*>(m_CurveHint.Get()))
        hint->SetWay(GetTransform(), bowl.GetTransform());
    SetState(IDLE);
}

void DippingController::SetActive(bool isActive) {
    if (m_CurveHint) isActive ? m_CurveHint->StartAnimation() : m_CurveHint->StopAnimation();
    m_TouchableObject->SetActive(isActive);
}

void DippingController::SetState(eDippingState state) {
    switch (m_CurrentState = state) {
    case NONE:
    case IDLE:
    case DRAGGED:
        // Only IDLE switches the touchable object and the hint on. The moving states leave both
        // alone, because each round passes through DRAGGED, which has switched them off.
        return SetActive(state == IDLE);
    case MOVE_TO_CONTAINER_ANCHOR:
        return MoveTo(m_TargetPosition, m_DippingAngle);
    case DIP_IN:
        // The drag and the way to the bowl keep the raised depth; here the thing jumps to the
        // depth of the anchor before it sinks.
        SetDepth(m_BowlAnchor->GetPosition().z);
        return MoveTo(GetBottomPosition(), m_DippingAngle);
    case DIP_OUT:
        return MoveTo(m_BowlAnchor->GetPosition(), m_DippingAngle);
    case MOVE_TO_DROP_ANCHOR:
        return MoveTo(m_InitialPosition, m_InitialAngles);
    }
}

// --- On the finger

void DippingController::OnNotify(ISubject& subject, const Value& args) {
    SubjectObserver::OnNotify(subject, args);
    const TouchState* touch = IsEnabled() ? args.Get<TouchState>() : nullptr;
    if (!touch) return;
    if (m_CurrentState == IDLE && *touch == TouchState::TouchBegan) {
        OnValidTouchBegan();
    } else if (m_CurrentState == DRAGGED && IsInDraggingZone()) {
        OnDraggedInsideZone();
        // The state has already left DRAGGED, so the finger is no longer needed.
        if (*touch == TouchState::TouchMoved) TouchManager::Instance().CancelAllTouches();
    } else if (m_CurrentState == DRAGGED && *touch == TouchState::TouchEnded) {
        NotifyObservers(News::DRAG_RELEASE_OUTSIDE_TARGET_ZONE);
        SetState(MOVE_TO_DROP_ANCHOR);
    }
}

void DippingController::OnValidTouchBegan() {
    InactivityManager::Instance().StopAllInactivityObjects();
    // Place and angles are stored before the depth changes, so that the way back ends at the true
    // start.
    m_InitialPosition = GetTransform().GetPosition();
    m_InitialAngles = GetTransform().GetAngles();
    // A start at z 5 gives -15 during the drag. The target below takes this raised depth, so the
    // glide to the bowl stays level.
    SetDepth(m_InitialPosition.z + INGREDIENT_POSITIONER_DEPTH_OFFSET);
    m_TargetPosition = {m_BowlAnchor->GetPosition().XY(), GetTransform().GetPosition().z};
    const BowlContent* content = m_Bowl->GetBowlContentController()->CurrentBowlContent();
    if (m_CenterAssetInBowl && content) m_TargetPosition.x = content->GetTransform().GetPosition().x;
    NotifyObservers(News::DRAG_BEGAN);
    SetState(DRAGGED);
}

// The test is flat: the place borrows the z of the zone's centre, so the raised depth cannot spoil
// it. Without a zone a circle around the target serves, its edge included: 120 across and 160 up
// is exactly 200 and counts.
bool DippingController::IsInDraggingZone() const {
    const Vector2 place = GetTransform().GetPosition().XY();
    if (!m_Bowl) return false;
    if (!m_Bowl->DraggingZone()) return Distance(place, m_TargetPosition.XY()) <= TARGET_RADIUS;
    const Bounds zone = m_Bowl->DraggingZone()->GetBounds();
    return zone.Contains({place, zone.center.z});
}

void DippingController::OnDraggedInsideZone() {
    NotifyObservers(News::DRAG_SUCCESSFUL);
    SetState(MOVE_TO_CONTAINER_ANCHOR);
}

// --- By itself

// The lowest point of a flat bottom lies in its corner.
Vector3 DippingController::GetBottomPosition() const {
    Vector3 bottom = m_Bowl->GetBowlContentController()->GetBottomPosition();
    if (m_CenterAssetInBowl) bottom.x = m_TargetPosition.x;
    return bottom;
}

void DippingController::SetDepth(float depth) {
    GetTransform().SetPosition({GetTransform().GetPosition().XY(), depth});
}

void DippingController::MoveTo(Vector3 position, Vector3 angles) {
    if (m_CurrentAnimation) m_CurrentAnimation->StopAnimation(false);
    // This makes 1000 units a second: 500 units take 500 * 0.3 / 300 = 0.5 seconds.
    const float duration = Distance(GetTransform().GetPosition(), position) * ANIMATION_TIME / ANIMATION_SPEED;
    m_CurrentAnimation = &InterpolationAnimation::InterpolateObject(
        GetObject(), position, angles, GetTransform().GetLocalScale(), duration,
        InterpolationAnimation::EaseInOutType::Quad, {this, &DippingController::OnArrived});
    // The positions are world positions, so this must be set before the start.
    m_CurrentAnimation->SetLocal(false);
    m_CurrentAnimation->StartAnimation();
}

void DippingController::OnArrived(SceneObject&) {
    // Cleared first, because the next SetState calls MoveTo, which would otherwise stop the
    // animation that has just ended.
    m_CurrentAnimation = nullptr;
    if (!m_Bowl) return; // the recipe was left
    if (m_CurrentState == MOVE_TO_CONTAINER_ANCHOR) {
        SetState(DIP_IN);
    } else if (m_CurrentState == DIP_IN) {
        // Told before the thing rises, so a coat given in answer is on it for the way up and for
        // the check in OnReturned.
        NotifyObservers(News::DIP_COMPLETED);
        SetState(DIP_OUT);
        if (m_DippedSFX) AudioManager::Instance().PlaySFX(m_DippedSFX);
    } else if (m_CurrentState == DIP_OUT) {
        SetDepth(m_InitialPosition.z);
        SetState(MOVE_TO_DROP_ANCHOR);
    } else if (m_CurrentState == MOVE_TO_DROP_ANCHOR) {
        OnReturned();
    }
}

void DippingController::OnReturned() {
    GetTransform().SetPosition(m_InitialPosition);
    const auto* item = GetComponent<RecipeItem>();
    const auto* dippable = GetComponent<IDippable>();
    if (item && item->MarkedAsHiding()) {
        // Set directly, not by SetState: a thing that is being hidden gets no event, and its hint
        // and touchable object are left as they are.
        m_CurrentState = NONE;
    } else if (dippable && dippable->IsDipped()) {
        // The state is set before the event, so an observer that calls Init in answer makes the
        // thing ready again.
        SetState(NONE);
        NotifyObservers(News::DIP_SEQUENCE_COMPLETED);
        if (m_SequenceEndedSFX) AudioManager::Instance().PlaySFX(m_SequenceEndedSFX);
    } else {
        // Reached after a drop beside the bowl, and after a dip that left no coat or a thing that
        // is not dippable. It can then be taken again.
        NotifyObservers(News::BACK_TO_IDLE);
        SetState(IDLE);
        InactivityManager::Instance().StartInactivityObject();
    }
}
