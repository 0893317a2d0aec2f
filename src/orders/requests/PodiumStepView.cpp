/*
 * Runs the podium screen and decides when it leads on. Loading refreshes the order's state before
 * the base view loads; after that a completed order takes the base view's way with confetti and
 * ribbon, while a failed one just lets the timer run and waits for the voice to finish. A tap cuts
 * these waits short through m_Timer and m_IsSkipped.
 */
#include "orders/requests/PodiumStepView.h"

#include "audio/voice/VOController.h"
#include "engine/data/Describe.h"
#include "gameui/buttons/UIButton.h"
#include "recipes/run/RecipeManager.h"

using namespace Engine;

bool PodiumRecipeStep::HasJustBeen() {
    return !RecipeManager::IsInstanceNull() &&
           dynamic_cast<const PodiumRecipeStep*>(RecipeManager::Instance().GetPreviousRecipeStep());
}

void PodiumStepView::Describe(Class<PodiumStepView>& type) {
    type.Base<TavrinPayoffStepView>().Field("skipButton", &PodiumStepView::m_SkipButton).Needed();
}

// The podium looks at the order while the screen loads.
void PodiumStepView::OnViewLoaded(const Parameters& parameters) {
    UpdateSpecialOrderRequests();
    UpdateSpecialOrderStatus();
    m_SkipButton->RegisterObserver(*this);
    TavrinPayoffStepView::OnViewLoaded(parameters);
}

void PodiumStepView::StartConfetti() {
    if (RecipeManager::Instance().CompletedSpecialOrder()) return TavrinPayoffStepView::StartConfetti();
    // With no confetti the timer still gets the same duration, so the step stays as long and can
    // be skipped alike.
    m_Timer = TAVRIN_CONFETTI_DURATION;
}

void PodiumStepView::OnNotify(ISubject& subject, const Value& args) {
    TavrinPayoffStepView::OnNotify(subject, args);
    if (!m_SkipButton->IsFired(subject, args) || m_Timer > TAVRIN_CONFETTI_DURATION - SHORTEST_LOOK) return;
    m_IsSkipped = true;
    // Zeroing the timer first keeps a second tap from ending it again; that tap merely leaves
    // m_IsSkipped set, which stops the wait in GoOnWhenSilent.
    if (std::exchange(m_Timer, 0.0f) > 0.0f) OnTimerEnded();
}

void PodiumStepView::OpenRibbonPopup() {
    if (RecipeManager::Instance().CompletedSpecialOrder()) return TavrinPayoffStepView::OpenRibbonPopup();
    StartRoutine(GoOnWhenSilent());
}

// The praise goes on while the ribbon comes. Below any other popup a step is silent.
void PodiumStepView::OnFocusLost() {
    if (GetPayoffState() == ePayoffState::RIBBON_POPUP && RecipeManager::Instance().CompletedSpecialOrder())
        View::OnFocusLost();
    else
        TavrinPayoffStepView::OnFocusLost();
}

Routine PodiumStepView::GoOnWhenSilent() {
    while (!m_IsSkipped && VOController::Instance().IsVOPlaying())
        co_await NextFrame();
    OnPopupClosed();
}
