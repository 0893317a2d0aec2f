/*
 * Runs the order's card through one cycle of opening, waiting and closing, and tells its observers
 * of each stage. OnViewOpened judges the order anew and opens the panel; the panel's own
 * notifications then lead to OnPanelOpened and OnPanelClosed. The OK button, the back key and the
 * timer all lead towards CloseOrderPanel, which ignores a second call. The booth's variant decides
 * on loading whether the card closes by itself, and picks what is said once it is open.
 */
#include "orders/requests/SpecialOrderScenePopup.h"

#include "audio/sound/AudioManager.h"
#include "audio/voice/VOData.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/data/Describe.h"
#include "engine/physics/Collider.h"
#include "gameui/buttons/UIButton.h"
#include "gameui/panels/SidePanel.h"
#include "orders/requests/CustomSpecialOrderItem.h"
#include "orders/requests/OrderHelpers.h"
#include "orders/requests/PodiumStepView.h"
#include "orders/requests/SpecialOrder.h"
#include "recipes/run/RecipeManager.h"
#include "shell/flow/FlowManager.h"

using namespace Engine;

void SpecialOrderScenePopup::Describe(Class<SpecialOrderScenePopup>& type) {
    using Self = SpecialOrderScenePopup;
    type.Base<SubjectObserver>().Field("panel", &Self::m_Panel).Needed();
    type.Field("okButton", &Self::m_OKButton).Needed().Field("specialOrderItem", &Self::m_SpecialOrderItem);
    type.Field("autoClose", &Self::m_AutoClose).Field("autoCloseTime", &Self::m_AutoCloseTime);
    type.Field("waitForVOsBeforeClosing", &Self::m_WaitForVOsBeforeClosing);
    type.Field("openingSFX", &Self::m_OpeningSFX);
}

void SpecialOrderScenePopup::OnCreated() {
    // Looked up once and kept, so the card stays with this order even if the run moves on.
    m_CurrentOrder = OrderHelpers::FindOrderOfRun();
    m_Panel->RegisterObserver(*this);
    m_OKButton->RegisterObserver(*this);
    m_AutoCloseTimer.m_OnDone.Add(this, &SpecialOrderScenePopup::OnTimerDone);
}

void SpecialOrderScenePopup::OnDestroyed() {
    ViewComponent::OnDestroyed();
    const Callback<> own(this, &SpecialOrderScenePopup::OnAndroidBackButtonPressed);
    // The handler is taken back just if it is still this popup's own, since another screen may
    // have set its own by now. Left in place, it would call into a destroyed object.
    if (!FlowManager::IsInstanceNull() && FlowManager::Instance().OnBackButtonPressed() == own)
        FlowManager::Instance().SetOnBackButtonPressed(nullptr);
}

void SpecialOrderScenePopup::OnViewOpened() {
    FlowManager::Instance().SetOnBackButtonPressed({this, &SpecialOrderScenePopup::OnAndroidBackButtonPressed});
    // Without an order the panel stays shut, but observers that wait for the end are still told
    // Closed.
    if (!m_CurrentOrder) return OnPanelClosed();
    // The card shows stored verdicts, so they are renewed before it is filled.
    m_CurrentOrder->UpdateRequestAccomplishment();
    ShowOrderPanel();
    if (m_SpecialOrderItem) m_SpecialOrderItem->UpdateItem(m_CurrentOrder.Get(), false);
}

void SpecialOrderScenePopup::OnNotify(ISubject& subject, const Value& args) {
    if (m_OKButton->IsFired(subject, args)) return OnButtonPressed();
    // Null if the notification carries something other than a panel state.
    const auto* state = args.Get<SidePanel::eState>();
    if (state && *state == SidePanel::eState::OPENED) OnPanelOpened();
    if (state && *state == SidePanel::eState::CLOSED) OnPanelClosed();
}

void SpecialOrderScenePopup::OnAndroidBackButtonPressed() {
    // Fires the button instead of closing the panel, so that the key and a tap share one path,
    // including what a derived class does on a press.
    m_OKButton->OnButtonFire();
}

void SpecialOrderScenePopup::ShowOrderPanel() {
    NotifyObservers(ePanelAction::Opening);
    if (m_OpeningSFX) AudioManager::Instance().PlaySFX(m_OpeningSFX);
    m_Panel->Open();
}

void SpecialOrderScenePopup::OnPanelOpened() {
    NotifyObservers(ePanelAction::Opened);
    // The time counts from when the panel is fully open, so its slide doesn't shorten the reading
    // time.
    if (m_AutoClose) m_AutoCloseTimer.Start(m_AutoCloseTime);
}

void SpecialOrderScenePopup::OnTimerDone() {
    StartRoutine(CloseWhenSilent());
}

Routine SpecialOrderScenePopup::CloseWhenSilent() {
    // Looks once a frame whether a voice still speaks. If the card is closed by its button during
    // this wait, the call below finds the panel closing and does nothing.
    while (m_WaitForVOsBeforeClosing && VOController::Instance().IsVOPlaying())
        co_await NextFrame();
    CloseOrderPanel();
}

void SpecialOrderScenePopup::CloseOrderPanel() {
    using enum SidePanel::eState;
    if (m_Panel->GetState() == CLOSING || m_Panel->GetState() == CLOSED) return; // the back key needs no collider
    NotifyObservers(ePanelAction::Closing);
    // The timer and the button are both put out of action before the panel moves, so neither can
    // ask for closing again during the slide.
    m_AutoCloseTimer.Stop();
    if (auto* collider = m_OKButton->GetComponent<Collider>()) collider->SetEnabled(false);
    m_Panel->Close();
}

void SpecialOrderScenePopup::SetButtonVisbility(bool visible) {
    m_OKButton->GetObject().SetActive(visible);
}

// --- At the booth

void StallSpecialOrderScenePopup::Describe(Class<StallSpecialOrderScenePopup>& type) {
    type.Base<SpecialOrderScenePopup>().Field("friendAnimation", &StallSpecialOrderScenePopup::m_FriendAnimation);
}

void StallSpecialOrderScenePopup::OnViewLoaded(const Parameters&) {
    // Overrides the described setting. It has to be decided before the panel is open, because that
    // is when the timer is started or not.
    m_AutoClose = m_CurrentOrder && m_CurrentOrder->IsCompleted();
    if (!m_AutoClose) return;
    SetButtonVisbility(false);
    if (m_FriendAnimation) m_FriendAnimation->Play("Cheer");
}

void StallSpecialOrderScenePopup::OnPanelOpened() {
    SpecialOrderScenePopup::OnPanelOpened();
    // The order can't be null here, as OnViewOpened doesn't open the panel without one.
    if (m_CurrentOrder->IsCompleted()) return;
    // After the podium step the line about the missing decoration is spoken just for an order with
    // a reward; without one nothing is said.
    if (!PodiumRecipeStep::HasJustBeen()) // where the player was comforted
        VOController::Instance().PlayRandomVO({VOData::PODIUM_THIRDPLACE01, VOData::PODIUM_THIRDPLACE02});
    else if (!m_CurrentOrder->RewardName().empty())
        VOController::Instance().PlayVO(VOData::BOOTH_NO_DECO);
    if (m_SpecialOrderItem) m_SpecialOrderItem->StartPulsingIncompleteRequests();
}

void StallSpecialOrderScenePopup::OnButtonPressed() {
    // With an order completed in this run the card closes first, so observers hear Closing before
    // Done. Otherwise the card stays, and Done alone goes out.
    if (RecipeManager::Instance().CompletedSpecialOrder()) SpecialOrderScenePopup::OnButtonPressed();
    NotifyObservers(eStallPopupAction::Done);
}
