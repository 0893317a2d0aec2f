/*
 * Runs a bowl's pour as a state machine driven by touch notices, glide callbacks and mixture
 * notices. SetTransferPercentage has to come before InitBowlTransfer, which snapshots the contents
 * and works out the share to pour. A drag into the target zone starts a glide, the glide's end
 * enables pouring, and each fall of the mixture level then moves a slice of the snapshot across
 * and logs it in the recipe step. UpdateToNextState runs the entry work of a new state, while a
 * few methods write m_BowlTransferState directly to skip that work.
 */
#include "cooking/transfer/BowlTransferController.h"

#include "audio/sound/AudioManager.h"
#include "cooking/bowls/Bowl.h"
#include "cooking/mixtures/DynamicMixture.h"
#include "cooking/transfer/BowlTransferRecipeStep.h"
#include "core/timing/InterpolationAnimation.h"
#include "engine/base/Log.h"
#include "engine/base/Probes.h"
#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/DragHintAnimation.h"
#include "gameui/hints/InactivityManager.h"
#include "input/gestures/Shadow.h"
#include "input/gestures/TouchableObject.h"
#include "input/touch/TouchManager.h"
#include "recipes/run/RecipeManager.h"

using namespace Engine;
using enum BowlTransferController::eBowlTransferState;

void BowlTransferController::Describe(Class<BowlTransferController>& type) {
    type.Base<SubjectObserver>()
        .Field("touchableObject", &BowlTransferController::m_TouchableObject)
        .Field("bowlMovementDuration", &BowlTransferController::m_BowlMovementDuration)
        .Field("bowlTransferOffset", &BowlTransferController::m_BowlTransferOffset)
        .Field("pouringLoopSFXStart", &BowlTransferController::m_PouringLoopSFXStart)
        .Field("pouringLoopSFXLoop", &BowlTransferController::m_PouringLoopSFXLoop)
        .Field("pouringLoopSFXEnd", &BowlTransferController::m_PouringLoopSFXEnd)
        .Field("pouringSFXDelay", &BowlTransferController::m_PouringSFXDelay)
        .Field("hintAnimation", &BowlTransferController::m_HintAnimation);
}

void BowlTransferController::OnCreated() {
    SubjectObserver::OnCreated();
    m_Bowl = GetComponent<Bowl>();
    // Inactive children are searched too, so a hint object or mixture that starts switched off is
    // still found.
    m_BowlInactivityObject = GetComponentInChildren<InactivityObject>(Inactive::Included);
    m_MixtureController = GetComponentInChildren<DynamicMixture>(Inactive::Included);
    if (m_MixtureController) m_MixtureController->RegisterObserver(*this);
    if (m_TouchableObject) m_TouchableObject->RegisterObserver(*this);
    SetActive(false); // the bowl also stands in steps that don't pour it
}

void BowlTransferController::OnDestroyed() {
    SubjectObserver::OnDestroyed();
    // The sound tag is shared by all controllers, so one without a destination must not remove a
    // loop that another may be playing. The null check covers a shutdown in which the audio
    // manager goes first.
    if (m_PouringLoopSFXLoop && m_DestinationBowl && !AudioManager::IsInstanceNull())
        AudioManager::Instance().RemoveLoopingSFX(PouringSoundTag);
}

// --- For the step's screen

void BowlTransferController::SetTransferPercentage(float share) {
    // A share of 0.8 gives a minimum ratio of 0.2, the level at which IsAtLowestLevel ends the
    // pour.
    m_MinimumMixtureRatio = 1.0f - share;
    if (m_MixtureController) m_MixtureController->SetMinimumMixtureRatio(m_MinimumMixtureRatio);
}

void BowlTransferController::InitBowlTransfer(Transform* bowlSceneAnchor, Bowl* destinationBowl) {
    // If the current step is of another type, the cast gives null, and the methods that move
    // ingredients and colouring then do nothing.
    m_RecipeStep = dynamic_cast<BowlTransferRecipeStep*>(RecipeManager::Instance().GetCurrentRecipeStep());
    m_BowlAnchor = bowlSceneAnchor;
    m_DestinationBowl = destinationBowl;
    // Slices are measured against this snapshot, so it has to be taken before the first one leaves
    // the bowl.
    m_BowlContentCopy = m_Bowl->CurrentIngredientsInBowl();
    m_FirstTransferOnSubContainer = true;
    m_IsPoured = m_MarkedForExit = false;
    if (m_MixtureController) {
        const float level = m_MixtureController->CurrentMixtureRatio();
        m_StartMixtureRatio = m_LastMixtureRatio = std::min(level, m_MixtureController->LiquidFullRatio());
        // The part of the present contents that lies above the minimum. With level 0.8 and minimum
        // 0.2 it is 0.6 / 0.8 = 0.75. An empty bowl gets 1, which also avoids dividing by zero.
        m_ShareToPour = level > 0.0f ? Clamp01((level - m_MinimumMixtureRatio) / level) : 1.0f;
    }
    // Onto the bowl that is meant: the pouring place beside it may lie over another one.
    const BoxCollider* zone = destinationBowl ? destinationBowl->DraggingZone() : nullptr;
    Transform* goal = zone ? &zone->GetTransform() : destinationBowl ? destinationBowl->TransferAnchor() : nullptr;
    auto* hint = dynamic_cast<DragHintAnimation*>(m_HintAnimation.Get());
    if (hint && goal) hint->SetWay(GetTransform(), *goal);
    SetActive(destinationBowl != nullptr);
    // The names stand in the order of the enum's values, from NONE = 0 to EXIT = 6, and have to be
    // kept in step with it.
    if (destinationBowl)
        Probes::RegisterPhase(this, m_BowlTransferState, "None Idle Dragged MovingThere Pouring MovingBack Exit");
}

void BowlTransferController::MoveToTransferAnchor() {
    // With this flag off, GetStateAfter leads from a finished pour to IDLE and not to the glide
    // home.
    m_TransferStartedInternally = false;
    UpdateToNextState(MOVING_TO_TRANSFER_ANCHOR);
}

void BowlTransferController::EnableBowlTransfer(bool isEnabled) {
    if (isEnabled) {
        // Only NONE is left here, so enabling a bowl that is already in use does not disturb its
        // state.
        if (m_BowlTransferState == NONE) UpdateToNextState();
        return;
    }
    // Disabling stops the hint and the pouring but leaves m_BowlTransferState as it is; callers
    // that need NONE set it themselves.
    if (m_BowlInactivityObject) m_BowlInactivityObject->StopAnimation();
    if (m_MixtureController) m_MixtureController->EnablePouring(false);
    m_Bowl->SetTransfering(false);
}

void BowlTransferController::StartTransferSequence() {
    if (m_BowlTransferState == IDLE) UpdateToNextState();
}

// Needs a mixture. Its callers are reached through the mixture's own notices.
bool BowlTransferController::IsAtLowestLevel() const {
    return m_MixtureController->CurrentMixtureRatio() <= m_MinimumMixtureRatio;
}

void BowlTransferController::ResetBowl(const Transform& bowlAnchor, Amounts* ingredients, Amounts* foodColoring) {
    m_Bowl->SetTransfering(false);
    GetTransform().SetPosition(bowlAnchor.GetPosition());
    GetTransform().SetAngles(bowlAnchor.GetAngles());
    GetTransform().SetLocalScale(bowlAnchor.GetLocalScale());
    // Written directly, so OnStateChanged does not run. The next SetActive(true) or
    // EnableBowlTransfer(true) takes the bowl from NONE to IDLE.
    m_BowlTransferState = NONE;
    StopInterpolationAnimation();
    // With the copy empty a slice would move no ingredients, so InitBowlTransfer has to run again
    // before the next pour.
    m_BowlContentCopy.Clear();
    m_FirstTransferOnSubContainer = true;
    m_IsPoured = false;
    // The exchange empties the caller's list while the loop runs over the old contents. The sign
    // is turned round: an entry of -50, logged when 50 left this bowl, puts 50 back.
    for (const auto& [id, quantity] : ingredients ? std::exchange(*ingredients, {}) : Amounts())
        m_Bowl->AddIngredient(id, -quantity, true);
    for (const auto& [id, drops] : foodColoring ? std::exchange(*foodColoring, {}) : Amounts())
        m_Bowl->AddFoodColoring(id, -drops);
    if (m_MixtureController) m_MixtureController->Reset(m_StartMixtureRatio);
    m_Bowl->UpdateAverageTint(); // the start ratio is less than a full bowl's level
}

bool BowlTransferController::IsActive() const {
    return m_TouchableObject && m_TouchableObject->IsActive();
}

void BowlTransferController::SetActive(bool isActive) {
    if (m_HintAnimation) isActive ? m_HintAnimation->StartAnimation() : m_HintAnimation->StopAnimation();
    if (m_TouchableObject) m_TouchableObject->SetActive(isActive);
    // Entering IDLE calls SetActive(true) again if the bowl is not yet poured. By then the state
    // is no longer NONE, so the recursion ends there.
    if (isActive && m_BowlTransferState == NONE) UpdateToNextState();
}

// --- When the step changes

// In whatever state: nothing may be left that the step would wait for, or that a finger could start later.
void BowlTransferController::GetReadyToExit() {
    m_MarkedForExit = true;
    StopInterpolationAnimation();
    SetActive(false);
    // IDLE already counts as ready in IsReadyToExit. Other states are forced to NONE, which also
    // switches pouring off.
    if (m_BowlTransferState != IDLE) OnTransferStopped();
}

void BowlTransferController::OnTransferStopped() {
    // Does nothing unless GetReadyToExit has marked the bowl, so a stop in the middle of a step
    // keeps its state.
    if (!m_MarkedForExit) return;
    m_BowlTransferState = NONE;
    EnableBowlTransfer(false);
}

bool BowlTransferController::IsReadyToExit() const {
    return m_BowlTransferState == IDLE || m_BowlTransferState == NONE;
}

// --- States

void BowlTransferController::OnNotify(ISubject& subject, const Value& args) {
    SubjectObserver::OnNotify(subject, args);
    // Touch and mixture notices both arrive here and are told apart by value. A bowl without a
    // destination ignores them, as it has nowhere to pour.
    if (!m_DestinationBowl) return;
    using Touch = TouchableComponent::TouchableComponentState;
    using Pouring = DynamicMixture::ePouringEvent;
    if (args == Value(Touch::TouchBegan))
        OnValidTouchBegan();
    else if (args == Value(Touch::TouchMoved))
        OnTouchMoved();
    else if (args == Value(Touch::TouchEnded))
        OnTouchEnd();
    else if (args == Value(Pouring::POURING_IN_STARTED))
        OnTippedIn();
    else if (args == Value(Pouring::POURING_OUT_STARTED))
        OnTippedBack();
    else if (args == Value(Pouring::POURING_MIXTURE_RATIO_CHANGED))
        OnLevelFallen();
}

// A transfer by finger runs NONE, IDLE, DRAGGED, MOVING_TO_TRANSFER_ANCHOR, POURING,
// MOVING_BACK_TO_ANCHOR and IDLE again. An unfinished pour leads back to the pouring place, and
// EXIT leads nowhere else.
BowlTransferController::eBowlTransferState BowlTransferController::GetStateAfter() const {
    switch (m_BowlTransferState) {
    case NONE:
    case MOVING_BACK_TO_ANCHOR:
        return IDLE;
    case IDLE:
        return DRAGGED;
    case DRAGGED:
        return MOVING_TO_TRANSFER_ANCHOR;
    case MOVING_TO_TRANSFER_ANCHOR:
        return POURING;
    case POURING:
        if (!IsTransferCompleted()) return MOVING_TO_TRANSFER_ANCHOR;
        return m_TransferStartedInternally ? MOVING_BACK_TO_ANCHOR : IDLE;
    case EXIT:
        break;
    }
    return EXIT;
}

void BowlTransferController::UpdateToNextState(std::optional<eBowlTransferState> nextState) {
    const eBowlTransferState previous = m_BowlTransferState;
    m_BowlTransferState = nextState.value_or(GetStateAfter());
    // Told after the new state is set but before its entry work. A state that was asked for by
    // name does not report POURING_DONE.
    if (!nextState && previous == POURING && IsTransferCompleted()) NotifyObservers(eBowlObjectEvent::POURING_DONE);
    // Compares the member and not a local copy: if an observer has just changed the state, the one
    // now in force is handled. Asking for the present state does nothing.
    if (m_BowlTransferState != previous) OnStateChanged(previous);
}

void BowlTransferController::OnStateChanged(eBowlTransferState) {
    switch (m_BowlTransferState) {
    case NONE:
        SetActive(false);
        EnableBowlTransfer(false);
        break;
    case IDLE:
        if (m_IsPoured) { // there is nothing more to do with it
            EnableBowlTransfer(false);
            break;
        }
        SetActive(true);
        if (m_BowlInactivityObject) m_BowlInactivityObject->StartInactivityAnimation();
        break;
    case MOVING_TO_TRANSFER_ANCHOR:
        MoveBowlToPourAnchor();
        break;
    case POURING:
        SetActive(false);
        if (!m_MixtureController) break;
        // Read afresh on arrival, so that a change of level before this point is not counted as
        // poured.
        m_LastMixtureRatio = m_MixtureController->CurrentMixtureRatio();
        m_MixtureController->EnablePouring(true);
        break;
    case MOVING_BACK_TO_ANCHOR:
        MoveBowlBackToStartAnchor();
        break;
    case DRAGGED:
    case EXIT:
        break;
    }
}

// --- In the player's hand

void BowlTransferController::OnValidTouchBegan() {
    if (m_BowlTransferState != IDLE) return; // a second finger
    InactivityManager::Instance().StopAllInactivityObjects();
    if (m_BowlInactivityObject) m_BowlInactivityObject->StopAnimation();
    Transform& handle = m_TouchableObject->GetTransform();
    // Only the depth changes: a handle at z = 10 goes to -10.
    handle.SetPosition(handle.GetPosition() + Vector3(0.0f, 0.0f, BOWL_DEPTH_OFFSET));
    LiftShadow();
    if (m_HintAnimation) m_HintAnimation->StopAnimation();
    // The state changes first, so observers that hear DRAG_BEGAN already read DRAGGED.
    UpdateToNextState();
    NotifyObservers(eBowlObjectEvent::DRAG_BEGAN);
}

void BowlTransferController::OnTouchMoved() {
    if (m_BowlTransferState != DRAGGED || !IsInDraggingZone()) return;
    // The bowl goes off as soon as it enters the zone, without waiting for the finger to lift. The
    // state has to leave DRAGGED before the touches are cancelled; a TouchEnded that follows is
    // then ignored by OnTouchEnd.
    OnDraggedInsideZone();
    TouchManager::Instance().CancelAllTouches();
}

void BowlTransferController::OnTouchEnd() {
    if (m_BowlTransferState != DRAGGED) return;
    if (IsInDraggingZone())
        OnDraggedInsideZone();
    else if (TapHop::IsTap(GetTransform().GetPosition().XY(), GetHome().XY()))
        OnTapped();
    else
        OnDraggedOutsideZone();
}

Vector3 BowlTransferController::GetHome() const {
    return m_BowlAnchor->GetPosition() + m_BowlTransferOffset;
}

void BowlTransferController::OnTapped() {
    // Once CountTap says yes, tapping does the same as dragging the bowl into the zone. Until then
    // each tap only makes it hop.
    if (m_TapHop.CountTap()) {
        OnDraggedInsideZone();
        return;
    }
    SetActive(false);
    // Set directly, because UpdateToNextState would call MoveBowlBackToStartAnchor and start a
    // straight glide home in place of the hop.
    m_BowlTransferState = MOVING_BACK_TO_ANCHOR; // by way of the hop
    Glide(GetHome() + Vector3(0.0f, TapHop::Height, 0.0f), m_BowlAnchor->GetAngles(), TapHop::Seconds,
          &BowlTransferController::LandAfterHop);
}

void BowlTransferController::LandAfterHop(SceneObject&) {
    // This glide has ended, so it is forgotten before Glide would try to stop it.
    m_CurrentAnimation = nullptr;
    m_Bowl->ActivateShadow();
    // The second half ends in OnTransitionFinished like a normal return, which brings the bowl
    // back to IDLE.
    Glide(GetHome(), m_BowlAnchor->GetAngles(), TapHop::Seconds, &BowlTransferController::OnTransitionFinished);
}

bool BowlTransferController::IsInDraggingZone() const {
    if (!m_DestinationBowl) return false;
    const Vector2 handle = m_TouchableObject->GetTransform().GetPosition().XY();
    if (const BoxCollider* zone = m_DestinationBowl->DraggingZone()) {
        const Bounds bounds = zone->GetBounds();
        // The handle is tested at the depth of the box's centre, so the offset it gets while
        // dragged cannot push it out of the zone.
        return bounds.Contains({handle, bounds.center.z});
    }
    const Transform* anchor = m_DestinationBowl->TransferAnchor();
    // Without a zone the distance in the plane decides. A handle 120 across and 160 up from the
    // anchor is exactly 200 away and still counts.
    return Distance(handle, (anchor ? *anchor : m_DestinationBowl->GetTransform()).GetPosition().XY()) <= TARGET_RADIUS;
}

// --- There and back

void BowlTransferController::Glide(Vector3 position, Vector3 angles, float seconds,
                                   void (BowlTransferController::*arrived)(SceneObject&)) {
    // One glide at a time: an older one could otherwise pull the bowl elsewhere and call its own
    // arrival method.
    StopInterpolationAnimation();
    m_CurrentAnimation = &InterpolationAnimation::InterpolateObject(
        GetObject(), position, angles, GetTransform().GetLocalScale(), seconds,
        InterpolationAnimation::EaseInOutType::Quad, {this, arrived});
    // The targets passed in are world positions, so the glide must not read them as local ones.
    m_CurrentAnimation->SetLocal(false);
    m_CurrentAnimation->StartAnimation();
}

void BowlTransferController::StopInterpolationAnimation() {
    // The member is cleared before the call, so anything that comes back here during the stop
    // finds no glide.
    if (const auto glide = std::exchange(m_CurrentAnimation, nullptr)) glide->StopAnimation(false);
}

void BowlTransferController::LiftShadow() {
    if (Shadow* shadow = m_Bowl->GetShadow()) shadow->SetDragged(true);
    m_Bowl->DesactivateShadow();
}

void BowlTransferController::MoveBowlToPourAnchor() {
    SetActive(false);
    if (m_BowlInactivityObject) m_BowlInactivityObject->StopAnimation();
    const Transform* anchor = m_DestinationBowl ? m_DestinationBowl->TransferAnchor() : nullptr;
    if (!anchor) Log::Error("{0} has no transferAnchor to go to: it is poured where it is.", GetObject().GetPath());
    // Without an anchor the bowl glides to where it already is. The arrival callback still comes,
    // and with it the step to POURING.
    Glide((anchor ? *anchor : GetTransform()).GetPosition(), GetTransform().GetAngles(), m_BowlMovementDuration,
          &BowlTransferController::OnTransitionFinished);
    // A bowl sent here by MoveToTransferAnchor was never touched, so its shadow has not been
    // lifted yet.
    LiftShadow();
}

void BowlTransferController::MoveBowlBackToStartAnchor() {
    SetActive(false);
    if (m_MixtureController) m_MixtureController->EnablePouring(false);
    Glide(GetHome(), m_BowlAnchor->GetAngles(), BOWL_MOVEMENT_DURATION, &BowlTransferController::OnTransitionFinished);
    m_Bowl->ActivateShadow();
    if (Shadow* shadow = m_Bowl->GetShadow()) shadow->SetDragged(true);
}

void BowlTransferController::OnTransitionFinished(SceneObject&) {
    m_CurrentAnimation = nullptr;
    // Arrival at the pouring place. READY_TO_POUR goes out after the state change, when the
    // mixture has already been enabled.
    if (m_BowlTransferState != MOVING_BACK_TO_ANCHOR) {
        UpdateToNextState();
        NotifyObservers(eBowlObjectEvent::READY_TO_POUR);
        return;
    }
    if (m_Bowl->MarkedAsHiding()) {
        // A bowl that is being hidden ends in NONE without passing IDLE, which would make it
        // touchable again.
        m_BowlTransferState = NONE;
    } else {
        InactivityManager::Instance().StartInactivityObject();
        // Observers hear this while the state is still MOVING_BACK_TO_ANCHOR. The notice without a
        // value below comes after the change to IDLE.
        NotifyObservers(eBowlObjectEvent::BACK_TO_IDLE);
        UpdateToNextState();
    }
    NotifyObservers({});
    m_Bowl->ActivateShadow();
}

// --- Pouring

void BowlTransferController::OnTippedIn() {
    // Tipping twice in quick succession must not leave two delayed starts waiting.
    m_PouringDelay.Stop();
    NotifyObservers(eBowlObjectEvent::POURING_STARTED);
    m_PouringDelay = StoppableRoutine(*this, DelaySFXStart(m_PouringSFXDelay), true);
}

Routine BowlTransferController::DelaySFXStart(float delay) {
    co_await Seconds(delay);
    // The bowl may have been tipped back during the delay, so the pouring state is asked for again
    // before the loop starts.
    if (m_PouringLoopSFXLoop && m_MixtureController->PouringState() == DynamicMixture::ePouringState::POURING_IN)
        AudioManager::Instance().PlayLoopingSFX(PouringSoundTag, m_PouringLoopSFXStart, m_PouringLoopSFXLoop,
                                                m_PouringLoopSFXEnd, 1.0f, false);
}

void BowlTransferController::OnTippedBack() {
    m_PouringDelay.Stop();
    if (m_PouringLoopSFXLoop) AudioManager::Instance().StopLoopingSFX(PouringSoundTag, false);
    NotifyObservers(eBowlObjectEvent::POURING_STOPPED);
    if (IsAtLowestLevel()) OnLevelFallen(); // a bowl with nothing to give never tells of a falling level
}

// The last slice is all that is still to go, so that the sum is right however the frames fall.
void BowlTransferController::OnLevelFallen() {
    // Notices outside POURING, or after the last slice, must not move more.
    if (m_BowlTransferState != POURING || m_IsPoured) return;
    const float fallen = m_LastMixtureRatio - m_MixtureController->CurrentMixtureRatio();
    if (IsAtLowestLevel())
        Transfer(m_ShareToPour);
    else if (fallen > 0.0f)
        Transfer(std::min(fallen / m_StartMixtureRatio, m_ShareToPour));
}

void BowlTransferController::Transfer(float share) {
    OnTransferStarted();
    TransferIngredients(share);
    m_ShareToPour -= share;
    m_LastMixtureRatio = m_MixtureController->CurrentMixtureRatio();
    // Set before the notice, so that observers who look at the progress can already see the pour
    // as complete.
    m_IsPoured = m_ShareToPour <= 0.0f || IsAtLowestLevel();
    NotifyObservers({});
    if (m_IsPoured) OnTransferFinished();
}

void BowlTransferController::OnTransferStarted() {
    m_Bowl->SetTransfering(true);
    NotifyObservers(eBowlObjectEvent::POURING_STARTED);
    // The flag is set again only by InitBowlTransfer and ResetBowl, so colouring crosses with the
    // first slice and not with later ones.
    if (std::exchange(m_FirstTransferOnSubContainer, false)) OnTransferToBowlStarted();
}

// Colouring goes across whole, and the source keeps its own.
void BowlTransferController::OnTransferToBowlStarted() {
    if (!m_RecipeStep) return;
    for (const auto& [id, drops] : m_Bowl->FoodColoringIngredients()) {
        m_DestinationBowl->AddFoodColoring(id, drops);
        // Logged in the step as well, so that the drops can be taken back out.
        BowlTransferRecipeStep::AddIngredient(m_RecipeStep->AddedFoodColoringToBowl(), id, drops);
    }
}

void BowlTransferController::TransferIngredients(float share) {
    // Shares refer to the copy and not to the shrinking contents. Of 200, slices of 0.25 and 0.5
    // move 50 and 100; taken from what was left, the second would be only 75. The loop also stays
    // clear of the bowl's own list, which changes meanwhile.
    for (const auto& [id, quantity] : m_BowlContentCopy) {
        AddIngredientToDestinationBowl(id, quantity * share);
        RemoveIngredientFromBowl(id, quantity * share);
    }
}

void BowlTransferController::AddIngredientToDestinationBowl(std::string_view id, float quantity) {
    if (!m_DestinationBowl || !m_RecipeStep) return;
    m_DestinationBowl->AddIngredient(id, quantity, true);
    BowlTransferRecipeStep::AddIngredient(m_RecipeStep->AddedIngredientsToBowl(), id, quantity);
}

void BowlTransferController::RemoveIngredientFromBowl(std::string_view id, float quantity) {
    if (!m_RecipeStep) return;
    m_Bowl->AddIngredient(id, -quantity, true);
    // Logged below zero, the sign that ResetBowl turns round to refill the bowl.
    BowlTransferRecipeStep::AddIngredient(m_RecipeStep->RemovedIngredientsFromBowl(), id, -quantity);
}

void BowlTransferController::OnTransferFinished() {
    m_Bowl->SetTransfering(false);
    // Raised once per completed pour, from 0 to 1 for example, and before observers hear
    // POURING_DONE.
    m_DestinationBowl->SetSubContainerIndex(m_DestinationBowl->SubContainerIndex() + 1);
    if (m_BowlTransferState == POURING) UpdateToNextState(); // else the step has changed on the last notice
}
