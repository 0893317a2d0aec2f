/*
 * Plays a payoff as a chain of states that moves itself on: opening the view starts the confetti,
 * the end of its timer opens the ribbon popup, and the focus coming back from that popup closes
 * the step. Each move goes through UpdateToNextState, and OnStateChanged then does the work of the
 * new state.
 */
#include "recipes/screens/TavrinPayoffStepView.h"

#include "engine/base/Log.h"
#include "recipes/run/RecipeManager.h"

void TavrinPayoffStepView::OnViewOpened() {
    PayoffStepView::OnViewOpened();
    UpdateDynamicOrders();
    UpdateToNextState();
}

void TavrinPayoffStepView::OnStepStarted() {
    PayoffStepView::OnStepStarted();
    HideNextButton(); // the ribbon comes by itself
}

// Only the order of this run: the friend's next one may be fulfilled by chance, and deserves a dish of its own.
void TavrinPayoffStepView::UpdateDynamicOrders() {
    UpdateSpecialOrderRequests();
    UpdateSpecialOrderStatus();
}

void TavrinPayoffStepView::UpdateToNextState() {
    // CLOSING is the last state: a further call must neither add 1 to it nor finish the step
    // twice.
    if (m_PayoffState == ePayoffState::CLOSING) return;
    const ePayoffState previous = m_PayoffState;
    m_PayoffState = ePayoffState(int(previous) + 1);
    // The member is set beforehand, since OnStateChanged switches on it and not on its argument.
    OnStateChanged(previous);
}

void TavrinPayoffStepView::OnStateChanged(ePayoffState) {
    switch (m_PayoffState) {
    case ePayoffState::CONFETTI:
        StartConfetti();
        break;
    case ePayoffState::RIBBON_POPUP:
        OpenRibbonPopup();
        break;
    case ePayoffState::CLOSING:
        ClosePayoff();
        break;
    case ePayoffState::LOADING:
        break;
    }
}

void TavrinPayoffStepView::StartConfetti() {
    PayoffStepView::StartConfetti();
    m_Timer = TAVRIN_CONFETTI_DURATION;
}

void TavrinPayoffStepView::OnTimerEnded() {
    // A timer that ends in another state must not skip a stage.
    if (m_PayoffState == ePayoffState::CONFETTI) UpdateToNextState();
}

void TavrinPayoffStepView::OpenRibbonPopup() {
    Parameters parameters;
    if (RecipeManager::Instance().CompletedSpecialOrder()) parameters.Set("ORDER_RIBBON_POPUP", true);
    OpenPopup(RIBBON_POPUP_ACTION, parameters);
}

void TavrinPayoffStepView::OnFocusGain() {
    PayoffStepView::OnFocusGain();
    const auto from = GetParameter("FROM").Or<std::string>("");
    Engine::Log::Information("FROM_PARAM : {0}", from);
    if (from == RIBBON_POPUP_VIEW) OnPopupClosed();
}

void TavrinPayoffStepView::OnPopupClosed() {
    m_IsPopUpClosed = true;
    if (IsReadyToExit()) UpdateToNextState();
}
