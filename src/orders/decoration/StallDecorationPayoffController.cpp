/*
 * Plays the show after a fulfilled order: a ribbon flies to the booth, then a present opens and
 * its reward flies to its button in the panel. SetStage must come first, then StartPayoffSequence;
 * from there animation events and the ends of flights lead from step to step. Without a reward
 * name the show ends after the ribbon's flight, and no ribbon is hung. Finishing and skipping meet
 * in Complete, which acts once, starts the tour of the tabs and tells the observers.
 */
#include "orders/decoration/StallDecorationPayoffController.h"

#include "audio/sound/AudioManager.h"
#include "core/timing/InterpolationAnimation.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "graphics/animations/AnimationEventListener.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "orders/decoration/DecorationAnchor.h"
#include "orders/decoration/DecorationManager.h"
#include "orders/decoration/StallDecorationController.h"
#include "orders/decoration/StallDecorationDataItem.h"
#include "orders/decoration/StallDecorationItemManager.h"
#include "orders/requests/OrderHelpers.h"

using namespace Engine;
using Self = StallDecorationPayoffController;

// As long as the fade of the panel's button, so the reward arrives just as its wrapping is gone.
static constexpr float FlightTime = 1.0f;

void StallDecorationPayoffController::Describe(Class<Self>& type) {
    type.Base<SubjectObserver>().Field("bigRibbonSprite", &Self::m_BigRibbonSprite).Needed();
    type.Field("ribbonAnimation", &Self::m_RibbonAnimation).Needed();
    type.Field("ribbonAppearingAnimationName", &Self::m_RibbonAppearingAnimationName);
    type.Field("ribbonAppearingTime", &Self::m_RibbonAppearingTime).Field("startDelay", &Self::m_StartDelay);
    type.Field("finalRibbonScale", &Self::m_FinalRibbonScale);
    type.Field("presentRevealAnimation", &Self::m_PresentRevealAnimation).Needed();
    type.Field("presentRevealSFX", &Self::m_PresentRevealSFX).Field("rewardSprite", &Self::m_RewardSprite);
    type.Field("newDecoUnlockedJingle", &Self::m_NewDecoUnlockedJingle);
    type.Field("buttonContainer", &Self::m_ButtonContainer).Needed();
}

void StallDecorationPayoffController::SetStage(StallDecorationController& booth, StallDecorationItemManager& panel) {
    m_StallDecorationController = &booth;
    m_StallDecorationItemManager = &panel;
}

void StallDecorationPayoffController::StartPayoffSequence(std::string_view rewardName) {
    m_RewardName = rewardName;
    // The copy has to be ready before the animations run, because their events show it and send it
    // off.
    if (!m_RewardName.empty()) PrepareReward();
    StartRoutine(StartRibbonAnimation());
}

// The reward is unlocked already; in the panel it stays wrapped until it arrives there.
void StallDecorationPayoffController::PrepareReward() {
    const DecorationManager& catalogue = DecorationManager::Instance();
    const std::string category = catalogue.GetControllerId(m_RewardName);
    if (m_RewardSprite) OrderHelpers::ShowReward(*m_RewardSprite, m_RewardName);
    // The panel holds the buttons of one tab, so the reward's tab must be shown before its button
    // can be found. The callback wraps that button again.
    m_StallDecorationItemManager->SwitchCategory(category, {this, &Self::OnCategorySelected});
    StallDecorationDataItem* inPanel = FindButtonInPanel();
    if (!inPanel) return;
    m_RewardButton = &inPanel->GetObject().Copy(m_ButtonContainer.Get(), Keep::Nothing);
    // The original was wrapped just before it was copied, so the copy must be unlocked by itself.
    // It stays hidden until OnRewardShown.
    m_RewardButton->GetComponent<StallDecorationDataItem>()->EnableLock(false);
    m_RewardButton->SetActive(false);
}

void StallDecorationPayoffController::SwitchToItemCategory() {
    m_StallDecorationItemManager->CycleToCategory(DecorationManager::Instance().GetControllerId(m_RewardName),
                                                  {this, &Self::OnCategorySelected});
}

void StallDecorationPayoffController::OnCategorySelected(const std::string&) {
    // A new button takes its lock from the order manager, where this reward is already won;
    // without this it would appear unwrapped too early.
    if (StallDecorationDataItem* inPanel = FindButtonInPanel()) inPanel->EnableLock(true);
}

StallDecorationDataItem* StallDecorationPayoffController::FindButtonInPanel() const {
    return m_StallDecorationItemManager->GetDecorationDataItemByID(m_RewardName);
}

void StallDecorationPayoffController::OnNotify(ISubject& subject, const Value&) {
    if (m_IsComplete || !dynamic_cast<AnimationEventListener*>(&subject)) return;
    // The events are told apart by their order alone, counted over both animations: the first
    // sends the ribbon off, the second shows the reward, the third opens the present. One more
    // event in a clip would shift those after it.
    ++m_AnimationCallbackCount;
    if (m_AnimationCallbackCount == 1) OnRibbonScaled();
    if (m_AnimationCallbackCount == 2) OnRewardShown();
    if (m_AnimationCallbackCount == 3) OnPresentReveal();
}

// It keeps its depth, so that it never dives behind anything.
void StallDecorationPayoffController::Fly(SceneObject& object, Vector3 place, Vector3 scale,
                                          void (Self::*onArrived)(SceneObject&)) {
    auto& flight = InterpolationAnimation::InterpolateObject(
        object, {place.XY(), object.GetTransform().GetPosition().z}, {}, scale, FlightTime,
        InterpolationAnimation::EaseInOutType::Quad, {this, onArrived});
    // The target is a position in the world, not one relative to the parent.
    flight.SetLocal(false);
    flight.StartAnimation();
    // Remembered so that a skip can stop the flight that began last.
    m_Flight = &flight;
}

// Jumps to the state a full show would leave. The ribbon is hung unless it already was, the copy
// is removed and the panel's button unlocked. The last call to Complete matters when there is no
// copy; otherwise it has already run.
void StallDecorationPayoffController::SkipPayoffSequence() {
    if (m_IsComplete) return;
    // Left flying, the ribbon would still arrive and start the present after the end.
    if (m_Flight) m_Flight->StopAnimation(false);
    for (const auto& show : {m_RibbonAnimation, m_PresentRevealAnimation})
        show->GetObject().SetActive(false);
    if (!m_RewardName.empty()) UnlockRibbon();
    if (m_RewardButton) OnButtonMoveComplete(*m_RewardButton);
    Complete();
}

// --- The ribbon

Routine StallDecorationPayoffController::StartRibbonAnimation() {
    co_await Seconds(m_StartDelay);
    // The wait isn't stopped by a skip, so the ribbon would otherwise appear after the show is
    // over.
    if (m_IsComplete) co_return;
    m_RibbonAnimation->GetObject().SetActive(true);
    m_RibbonAnimation->Play(m_RibbonAppearingAnimationName);
    // The speed is the inverse of the time, so a time of 2 plays at half speed. The time must be
    // above zero.
    if (ClipState* clip = m_RibbonAnimation->GetCurrent()) clip->SetSpeed(1.0f / m_RibbonAppearingTime);
}

// The last challenge comes again and again, also when every anchor has its ribbon.
void StallDecorationPayoffController::OnRibbonScaled() {
    SceneObject& ribbon = m_BigRibbonSprite->GetObject();
    const DecorationAnchor* anchor = m_StallDecorationController->FindNextRibbonAnchor();
    // UnlockNextRibbon looks for its anchor in the same way, so the ribbon is hung where this one
    // lands. Without a free anchor or a reward it flies to the booth itself.
    if (anchor && !m_RewardName.empty())
        Fly(ribbon, anchor->GetTransform().GetPosition(), m_FinalRibbonScale, &Self::OnRibbonMoved);
    else
        Fly(ribbon, m_StallDecorationController->GetTransform().GetPosition(), {}, &Self::OnRibbonMoved);
}

void StallDecorationPayoffController::OnRibbonMoved(SceneObject& ribbon) {
    ribbon.SetActive(false);
    if (m_RewardName.empty()) return Complete();
    UnlockRibbon();
    m_PresentRevealAnimation->GetObject().SetActive(true);
    m_PresentRevealAnimation->GetTransform().SetLocalScale({1.0f, 1.0f, 1.0f});
    m_PresentRevealAnimation->Play();
    if (m_PresentRevealSFX) AudioManager::Instance().PlaySFX(m_PresentRevealSFX);
}

void StallDecorationPayoffController::UnlockRibbon() {
    // Both the arrival and a skip come here, and a second ribbon would be hung and saved without
    // this guard.
    if (std::exchange(m_RibbonUnlocked, true)) return;
    m_StallDecorationController->UnlockNextRibbon();
    NotifyObservers(ePayoffEvent::RibbonUnlocked);
}

// --- The present

void StallDecorationPayoffController::OnRewardShown() {
    if (m_RewardButton) m_RewardButton->SetActive(true);
    if (m_NewDecoUnlockedJingle) AudioManager::Instance().PlaySFXMuteMusic(m_NewDecoUnlockedJingle);
}

void StallDecorationPayoffController::OnPresentReveal() {
    m_PresentRevealAnimation->GetObject().SetActive(false);
    StallDecorationDataItem* inPanel = FindButtonInPanel();
    // Without a button to fly to, or a copy to send, the show ends here.
    if (!inPanel || !m_RewardButton) return Complete();
    inPanel->FadeAndUnlock(0.0f, nullptr);
    // It leaves its container but stays where it is seen, so the flight starts from there.
    m_RewardButton->SetParent(&GetObject(), Keep::World);
    const Transform& target = inPanel->GetTransform();
    Fly(*m_RewardButton, target.GetPosition(), target.GetScale(), &Self::OnButtonMoveComplete);
}

void StallDecorationPayoffController::OnButtonMoveComplete(SceneObject& button) {
    Destroy(&button);
    // After a full show the fade does this as well; after a skip there may have been no fade.
    if (StallDecorationDataItem* inPanel = FindButtonInPanel()) inPanel->EnableLock(false);
    Complete();
}

void StallDecorationPayoffController::Complete() {
    // Set before anything else, so that late events and a second end are ignored.
    if (std::exchange(m_IsComplete, true)) return;
    if (!m_RewardName.empty()) m_StallDecorationController->PlaySparkleAnimation();
    // The tour begins and ends at the reward's category, so the player is left at the tab with the
    // new item.
    m_StallDecorationItemManager->CycleCategories(DecorationManager::Instance().GetControllerId(m_RewardName));
    NotifyObservers(ePayoffEvent::PayoffComplete);
}
