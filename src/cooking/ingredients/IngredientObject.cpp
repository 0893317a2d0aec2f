/*
 * Carries a prop from its place to the bowl and moves its amount in, as a state machine driven by
 * touches, glides and animation callbacks. UpdateToNextState picks the state and OnStateChanged
 * starts what belongs to it; the end of each glide or show asks for the next state. Some steps
 * write m_CurrentState directly so that this handler does not run. The amount leaves the
 * RecipeIngredient in Add, which tells the bowl and the recipe step. InitIngredient and
 * SetIngredientParameters have to come before a drag, since the target, the zone and the amount
 * come from them.
 */
#include "cooking/ingredients/IngredientObject.h"

#include "cooking/bowls/Bowl.h"
#include "cooking/bowls/BowlContentController.h"
#include "cooking/ingredients/AddIngredientsRecipeStep.h"
#include "cooking/ingredients/animations/IngredientAnimation.h"
#include "cooking/mixtures/BowlContent.h"
#include "core/pause/PauseManager.h"
#include "core/timing/InterpolationAnimation.h"
#include "engine/animation/Tweens.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/HintAnimation.h"
#include "gameui/hints/InactivityManager.h"
#include "input/gestures/Shadow.h"
#include "input/gestures/TouchableObject.h"
#include "input/touch/TouchManager.h"

using namespace Engine;
using enum IngredientObject::eIngredientObjectState;
using Told = IngredientObject::eIngredientObjectEvent;

// OnMovedBackToStartAnchor is registered because MoveBackToStartAnchor hands it to its tween as a
// string. Rename one without the other and the prop never gets back to IDLE.
void IngredientObject::Describe(Class<IngredientObject>& type) {
    type.Base<RecipeItem>()
        .Field("touchableObject", &IngredientObject::m_TouchableObject)
        .Field("centerAssetInBowl", &IngredientObject::m_CenterAssetInBowl)
        .Field("isMultiComponent", &IngredientObject::m_IsMultiComponent)
        .Field("anchorRotation", &IngredientObject::m_AnchorRotation)
        .Field("anchorPositionOffset", &IngredientObject::m_AnchorPositionOffset)
        .Field("animationTime", &IngredientObject::m_AnimationTime)
        .Field("hintAnimation", &IngredientObject::m_HintAnimation)
        .Field("content", &IngredientObject::m_Content)
        .Field("fullLevel", &IngredientObject::m_FullLevel)
        .Method("OnMovedBackToStartAnchor", &IngredientObject::OnMovedBackToStartAnchor);
}

void IngredientObject::OnCreated() {
    RecipeItem::OnCreated();
    m_IngredientAnimation = GetComponentInChildren<IngredientAnimation>(Inactive::Included);
    // A touchable set in the data wins over the first one found among the children. Without any,
    // OnNotify hears no touches and GetDragged falls back to the prop's own transform.
    if (!m_TouchableObject) m_TouchableObject = GetComponentInChildren<TouchableObject>(Inactive::Included);
    if (m_TouchableObject) m_TouchableObject->RegisterObserver(*this);
}

void IngredientObject::InitIngredient(std::shared_ptr<RecipeIngredient> recipeIngredient) {
    // From here on the member is read, as the parameter is empty after the move. The ingredient
    // must not be null.
    m_RecipeIngredient = std::move(recipeIngredient);
    m_IngredientType = m_RecipeIngredient->IngredientType();
    SetItemID(m_IngredientType);
}

void IngredientObject::SetIngredientParameters(Bowl* bowl, AddIngredientsRecipeStep* step, bool isDynamicIngredient) {
    m_Bowl = bowl;
    // A null bowl is accepted: there is then no anchor, and IsInDraggingZone refuses every place.
    m_BowlAnchor = bowl ? bowl->AddIngredientAnchor() : nullptr;
    m_RecipeStep = step;
    m_IsDynamicIngredient = isDynamicIngredient;
    InitSpecialIngredient(bowl);
}

void IngredientObject::InitSpecialIngredient(Bowl* bowl) {
    if (m_IngredientAnimation) m_IngredientAnimation->InitAnimatedIngredient(bowl);
}

void IngredientObject::SetHintAnimation(HintAnimation* hint) {
    m_HintAnimation = hint;
    // Runs SetActive again so that a hint that arrives late starts at once on a prop already in
    // play.
    if (IsActive()) SetActive(true);
}

bool IngredientObject::IsActive() const {
    return m_TouchableObject && m_TouchableObject->IsActive();
}

void IngredientObject::SetActive(bool isActive) {
    if (m_TouchableObject) m_TouchableObject->SetActive(isActive);
    if (m_HintAnimation && isActive && m_TouchableObject && m_TouchableObject->IsDraggable())
        m_HintAnimation->StartAnimation();
    else if (m_HintAnimation)
        m_HintAnimation->StopAnimation();
    // From NONE this leads to IDLE, whose handler calls SetActive(true) a second time. That call
    // finds IDLE and stops here, so the recursion is one level deep.
    if (isActive && m_CurrentState == NONE) UpdateToNextState();
}

// --- States

void IngredientObject::UpdateToNextState(std::optional<eIngredientObjectState> nextState) {
    // Indexed by the current state, so its order must match the enum: entry 2, DRAGGED, gives
    // MOVE_TO_CONTAINER_ANCHOR, and entry 5, ADD_INGREDIENTS, gives EXIT.
    constexpr eIngredientObjectState Following[] = {IDLE, DRAGGED, MOVE_TO_CONTAINER_ANCHOR, IDLE, ADD_INGREDIENTS,
                                                    EXIT, EXIT};
    const auto previous = std::exchange(m_CurrentState, nextState.value_or(Following[int(m_CurrentState)]));
    // Asking for the state it is already in does nothing, so a handler is not started twice.
    if (previous != m_CurrentState) OnStateChanged(previous);
}

void IngredientObject::OnStateChanged(eIngredientObjectState) {
    switch (m_CurrentState) {
    case NONE:
    case DRAGGED:
        SetActive(false); // a drag that has begun goes on
        break;
    case IDLE:
        SetActive(true);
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

void IngredientObject::OnStepChange() {
    if (m_CurrentState == DRAGGED) {
        TouchManager::Instance().CancelAllTouches(); // it is dropped where it is
        // Set directly, whatever the cancelled touch may have led to, so that the prop counts as
        // ready to exit.
        m_CurrentState = NONE;
    }
    if (m_CurrentState == MOVE_TO_CONTAINER_ANCHOR) m_CurrentState = NONE;
    // Adding and gliding home run on to their own end. Until then IsReadyToExit stays false.
    if (m_CurrentState != IDLE && m_CurrentState != NONE) return;
    StopInterpolationAnimation();
    SetActive(false);
}

bool IngredientObject::IsReadyToExit() const {
    return m_CurrentState == IDLE || m_CurrentState == NONE;
}

// --- In the hand

Transform& IngredientObject::GetDragged() const {
    return m_TouchableObject ? m_TouchableObject->GetTransform() : GetTransform();
}

void IngredientObject::OnNotify(ISubject& subject, const Value& args) {
    using enum TouchableComponent::TouchableComponentState;
    const auto* touch = args.Get<TouchableComponent::TouchableComponentState>();
    // Other notifications and other kinds of subject are ignored, so an observer list shared with
    // them does no harm.
    if (!touch || !dynamic_cast<TouchableObject*>(&subject)) return;
    if (*touch == TouchBegan)
        OnValidTouchBegan();
    else if (*touch == TouchMoved)
        OnTouchMoved();
    else if (*touch == TouchEnded)
        OnTouchEnd();
}

void IngredientObject::OnValidTouchBegan() {
    if (m_CurrentState != IDLE) return;
    InactivityManager::Instance().StopAllInactivityObjects();
    Transform& dragged = GetDragged();
    // The home is noted before the prop is lifted, so that it returns to its own depth and not to
    // the lifted one.
    m_InitialIngredientPosition = dragged.GetPosition();
    m_InitialIngredientAngles = dragged.GetAngles();
    dragged.SetPosition(m_InitialIngredientPosition + Vector3(0.0f, 0.0f, INGREDIENT_POSITIONER_DEPTH_OFFSET));
    // Comes after the lift, because AimAt takes over the current depth: from z 0 the prop is at
    // -20 by now, and so is its target. TakeAnchorDepth sets the bowl's depth on arrival.
    if (m_BowlAnchor) AimAt(*m_BowlAnchor);
    NotifyObservers(Told::DRAG_BEGAN);
    UpdateToNextState();
    LiftShadow();
}

void IngredientObject::AimAt(const Transform& anchor) {
    m_TargetPosition = {anchor.GetPosition().XY(), GetDragged().GetPosition().z};
    // Replaces x alone, by that of the bowl's current content; y stays the anchor's.
    if (m_CenterAssetInBowl && m_Bowl)
        m_TargetPosition.x = m_Bowl->GetBowlContentController()->CurrentBowlContent()->GetTransform().GetPosition().x;
}

// A tool that is taken off its plate leaves the shadow there.
void IngredientObject::LiftShadow() {
    if (!GetShadow() || GetObject().FindChild("Tool") || GetObject().FindChild("Plate")) return;
    GetShadow()->SetDragged(true);
    DesactivateShadow();
}

void IngredientObject::OnTouchMoved() {
    if (m_CurrentState != DRAGGED || !IsInDraggingZone()) return;
    // The state has to leave DRAGGED before the touches are cancelled. A touch end that follows
    // from the cancelling is then ignored by OnTouchEnd, instead of being taken for a second drop.
    OnDraggedInsideZone();
    TouchManager::Instance().CancelAllTouches();
}

void IngredientObject::OnTouchEnd() {
    if (m_CurrentState != DRAGGED) return;
    // The zone is asked before the tap, so a prop let go inside it goes in even if it has hardly
    // moved.
    if (IsInDraggingZone())
        OnDraggedInsideZone();
    else if (TapHop::IsTap(GetDragged().GetPosition().XY(), m_InitialIngredientPosition.XY()))
        OnTapped();
    else
        OnDraggedOutsideZone();
}

void IngredientObject::OnTapped() {
    // Once TapHop has counted enough taps they stand for a drag. Without an anchor there is
    // nowhere to go, and each tap ends in a hop.
    if (m_TapHop.CountTap() && m_BowlAnchor) {
        OnDraggedInsideZone();
        return;
    }
    NotifyObservers(Told::TAPPED);
    // UpdateToNextState would start the way home at once, against the hop. Written directly, the
    // state already fits when the glide arrives and calls MoveBackToStartAnchor.
    m_CurrentState = MOVE_BACK_TO_START_ANCHOR; // by way of the hop
    Glide(m_InitialIngredientPosition + Vector3(0.0f, TapHop::Height, 0.0f), m_InitialIngredientAngles, TapHop::Seconds,
          &IngredientObject::MoveBackToStartAnchor);
}

bool IngredientObject::IsInDraggingZone() const {
    if (!m_Bowl) return false;
    const Vector2 place = GetDragged().GetPosition().XY();
    // Without a zone the distance to the target decides, limit included: 120 across and 160 up
    // make 200 and still count.
    if (!m_Bowl->DraggingZone()) return Distance(place, m_TargetPosition.XY()) <= TARGET_RADIUS;
    const Bounds zone = m_Bowl->DraggingZone()->GetBounds();
    // Takes the zone's own depth for the test, as the lifted prop would otherwise lie in front of
    // the box.
    return zone.Contains({place, zone.center.z});
}

void IngredientObject::OnDraggedInsideZone() {
    NotifyObservers(Told::DRAG_SUCCESSFUL);
    UpdateToNextState();
}

void IngredientObject::OnDraggedOutsideZone() {
    NotifyObservers(Told::DRAG_RELEASE_OUTSIDE_TARGET_ZONE);
    UpdateToNextState(MOVE_BACK_TO_START_ANCHOR);
}

// --- Gliding

void IngredientObject::MoveBackToStartAnchor() {
    // The tween runs on the dragged object, which may be a child, but its end is reported to the
    // object that carries this component.
    Tweens::Move(GetDragged().GetObject(), {.position = m_InitialIngredientPosition,
                                            .speed = MOVE_TO_START_VELOCITY,
                                            .easeType = Ease::QuadInOut,
                                            .onComplete = "OnMovedBackToStartAnchor",
                                            .onCompleteTarget = &GetObject()});
    ActivateShadow();
    if (GetShadow()) GetShadow()->SetDragged(true);
}

void IngredientObject::OnMovedBackToStartAnchor() {
    // Sets the exact place, so that small errors of the tween don't add up over many drags.
    GetDragged().SetPosition(m_InitialIngredientPosition);
    ActivateShadow();
    if (MarkedAsHiding()) {
        // The step is being left: no handler, no observers and no return to IDLE, which would make
        // it touchable again.
        m_CurrentState = NONE;
        return;
    }
    InactivityManager::Instance().StartInactivityObject();
    NotifyObservers(Told::BACK_TO_IDLE);
    UpdateToNextState();
}

// The offset counts here and once more on the way.
void IngredientObject::MoveToAnchorPosition(Transform* anchor) {
    // No touch has noted the home on this path, so it is done here, for props that are put back
    // later.
    m_InitialIngredientPosition = GetDragged().GetPosition();
    m_InitialIngredientAngles = GetDragged().GetAngles();
    if (anchor) {
        AimAt(*anchor);
        // With an offset of 10 in y the prop ends 20 above the anchor on this path, as
        // MoveToContainerAnchor adds it again. After a drag it is 10.
        m_TargetPosition += m_AnchorPositionOffset;
    }
    SetActive(false);
    UpdateToNextState(MOVE_TO_CONTAINER_ANCHOR);
}

void IngredientObject::MoveToContainerAnchor() {
    m_TargetPosition += m_AnchorPositionOffset;
    // Keeps the pace equal for each distance: with the default 0.3 seconds for 400, a way of 800
    // takes 0.6. It is measured after the offset has moved the target.
    const float duration =
        Distance(GetDragged().GetPosition(), m_TargetPosition) * m_AnimationTime / ANIMATION_DISTANCE;
    Glide(m_TargetPosition, m_AnchorRotation, duration, &IngredientObject::OnMovedToContainerAnchor);
    LiftShadow();
}

void IngredientObject::OnMovedToContainerAnchor() {
    // Done on arrival and not on the way, so that the prop passes in front of the rest until it is
    // there.
    TakeAnchorDepth();
    UpdateToNextState();
}

void IngredientObject::TakeAnchorDepth() {
    if (m_BowlAnchor) GetDragged().SetPosition({GetDragged().GetPosition().XY(), m_BowlAnchor->GetPosition().z});
}

void IngredientObject::Glide(Vector3 position, Vector3 angles, float duration, void (IngredientObject::*arrived)()) {
    Transform& dragged = GetDragged();
    m_CurrentAnimation = &InterpolationAnimation::InterpolateObject(
        dragged.GetObject(), position, angles, dragged.GetLocalScale(), duration,
        InterpolationAnimation::EaseInOutType::Quad, {this, [this, arrived](SceneObject&) {
                                                          // Cleared before the call, because what follows may
                                                          // start a glide of its own, whose reference would be
                                                          // lost if this came after. The call through the
                                                          // member pointer is virtual, so overrides of derived
                                                          // props are reached.
                                                          m_CurrentAnimation = nullptr;
                                                          (this->*arrived)();
                                                      }});
    // The positions and angles given are those of the world, as GetPosition and GetAngles return
    // them.
    m_CurrentAnimation->SetLocal(false);
    m_CurrentAnimation->StartAnimation();
}

void IngredientObject::StopInterpolationAnimation() {
    // The reference is given up first, so nothing that runs during the stop finds the old glide.
    if (const auto glide = std::exchange(m_CurrentAnimation, nullptr)) glide->StopAnimation(false);
}

// --- At the bowl

void IngredientObject::AddIngredients() {
    NotifyObservers(Told::ADD_INGREDIENTS_START);
    // The callbacks are in place before the show starts, so its first event isn't missed.
    if (ListenToAnimation()) m_IngredientAnimation->StartAnimation();
}

bool IngredientObject::ListenToAnimation() {
    DisableInactivityAnimation();
    if (m_IngredientAnimation) {
        // These three are taken off again in OnAnimationSequenceFinished; add one here and it must
        // go there too, or the next round hears it twice.
        m_IngredientAnimation->m_OnAddAnimationStarted.Add(this, &IngredientObject::OnAddIngredientsAnimationStarted);
        m_IngredientAnimation->m_OnAddAnimationEnded.Add(this, &IngredientObject::OnAddIngredientsAnimationEnded);
        m_IngredientAnimation->m_OnAnimationSequenceEnded.Add(this, &IngredientObject::OnAnimationSequenceFinished);
    } else if (NeedsAddAnimation()) {
        Log::Error("The prop '{0}' has no add animation; it goes in at once.", m_IngredientType);
        AddRestToContainer();
        Finish();
    }
    return bool(m_IngredientAnimation);
}

void IngredientObject::StopAnimation() {
    if (m_IngredientAnimation && m_CurrentState != IDLE) m_IngredientAnimation->StopAnimation();
}

void IngredientObject::OnUpdate() {
    if (!PauseManager::Instance().IsPaused()) UpdateState();
}

void IngredientObject::OnLateUpdate() {
    if (!m_Content) return;
    const Bounds bounds = m_Content->GetBounds();
    // The level follows the bounds as they are this frame, so it stays level while the prop tilts.
    // With bounds from 10 to 50, a full level of 0.8 and half the amount left, it is 10 + 40 * 0.4
    // = 26.
    m_Content->GetMaterial()->SetNumber("_PositionMax",
                                        Lerp(bounds.Min().y, bounds.Max().y, GetShareLeft() * m_FullLevel));
}

void IngredientObject::UpdateState() {
    // Both are needed: the state begins with the show, but the flag waits until the show says that
    // pouring has started.
    if (m_CurrentState == ADD_INGREDIENTS && m_IsAddingIngredients) AddIngredientToContainer(false);
}

void IngredientObject::AddIngredientToContainer(bool isTransfer) {
    const RecipeIngredient& amount = *m_RecipeIngredient;
    // A share of the initial amount, so the flow is even: of 180, a frame of 0.03 seconds moves
    // 0.03 / 0.9 * 180 = 6. The last slice is cut to what is left.
    const float slice = Time::Delta() / m_CurrentAddIngredientDuration * amount.InitialQuantity();
    const bool isCounted = amount.QuantityUnit() == BakingEnums::eIngredientUnit::UNIT;
    Add(isCounted ? amount.Quantity() : std::min(slice, amount.Quantity()), isTransfer);
}

float IngredientObject::GetShareLeft() const {
    const float whole = m_RecipeIngredient ? m_RecipeIngredient->InitialQuantity() : 0.0f;
    // An initial amount of zero would divide by zero; it counts as full, as does a prop without an
    // ingredient.
    return whole > 0.0f ? m_RecipeIngredient->Quantity() / whole : 1.0f;
}

void IngredientObject::AddRestToContainer() {
    Add(m_RecipeIngredient->Quantity(), false);
}

void IngredientObject::Add(float quantity, bool isTransfer) {
    RecipeIngredient& amount = *m_RecipeIngredient;
    if (quantity > 0.0f && m_Bowl && m_RecipeStep) {
        // Comes before the quantity is removed, so the totals receive the amount still whole. The
        // exchange makes it happen once.
        if (std::exchange(m_IsDynamicIngredient, false)) m_RecipeStep->AddToTotals(amount);
        m_Bowl->AddIngredient(m_IngredientType, quantity, isTransfer);
        m_RecipeStep->AddIngredientsForStep(m_IngredientType, quantity, amount.QuantityUnit());
        amount.RemoveQuantity(quantity);
    }
    // Also reached when nothing was left to add, for instance because another prop of the same
    // recipe line used up the shared amount. The show has to go on then too.
    if (amount.Quantity() <= 0.0f) OnIngredientsAdded();
}

void IngredientObject::OnIngredientsAdded() {
    if (!m_IngredientAnimation) return;
    m_IngredientAnimation->SetAddingCompleted(true);
    m_IngredientAnimation->StartNextAnimation();
}

// A show that ends by itself may be over a slice too early.
void IngredientObject::OnAddIngredientsAnimationEnded() {
    // Cleared first, so that UpdateState adds no more slices after the rest.
    m_IsAddingIngredients = false;
    if (m_RecipeIngredient->Quantity() > 0.0f) AddRestToContainer();
}

void IngredientObject::OnAnimationSequenceFinished() {
    m_IngredientAnimation->m_OnAddAnimationStarted.Remove(this, &IngredientObject::OnAddIngredientsAnimationStarted);
    m_IngredientAnimation->m_OnAddAnimationEnded.Remove(this, &IngredientObject::OnAddIngredientsAnimationEnded);
    m_IngredientAnimation->m_OnAnimationSequenceEnded.Remove(this, &IngredientObject::OnAnimationSequenceFinished);
    if (m_CurrentState != ADD_INGREDIENTS) return; // the last tap has ended it
    if (!m_IsMultiComponent) {
        Finish();
        return;
    }
    // Takes the home depth before the glide. The state stays ADD_INGREDIENTS on the way, so the
    // prop is not ready to exit until OnIngredientTransitionEnded calls Finish.
    GetDragged().SetPosition({GetDragged().GetPosition().XY(), m_InitialIngredientPosition.z});
    Glide(m_InitialIngredientPosition, m_InitialIngredientAngles, m_AnimationTime,
          &IngredientObject::OnIngredientTransitionEnded);
}

void IngredientObject::Finish() {
    UpdateToNextState(MarkedAsHiding() ? NONE : EXIT);
}

void IngredientObject::OnAnimationSequenceCompleted() {
    m_OnAnimationOver.Raise(*this);
    NotifyObservers(Told::SEQUENCE_FINISHED);
    // Set after both notices, so listeners still read EXIT. From NONE a later SetActive(true) can
    // bring the prop into play again.
    m_CurrentState = NONE;
    if (m_TouchableObject) m_TouchableObject->SetActive(false);
}

SpecialIngredient* IngredientObject::FindPieceInBowl() const {
    return m_Bowl ? m_Bowl->GetBowlContentController()->GetLastAddedSpecialIngredient(m_IngredientType) : nullptr;
}
