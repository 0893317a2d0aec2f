/*
 * Follows the order's card through its notifications: opening is passed on as an event with the
 * current order, closing ends the step, and a step that starts without an order ends at once.
 */
#include "recipes/screens/IntroStepView.h"

#include "recipes/run/ISpecialOrders.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"

namespace {

ISpecialOrder* FindOrder() {
    Recipe* recipe = RecipeManager::Instance().CurrentRecipe();
    return recipe ? recipe->CurrentSpecialOrder() : nullptr;
}

} // namespace

void IntroStepView::OnNotify(ISubject& subject, const Engine::Value& args) {
    RecipeStepView::OnNotify(subject, args);
    const auto* action = args.Get<eOrderPanelAction>();
    if (!action) return;
    if (*action == eOrderPanelAction::Opened) SendEvent(EVENT_PANEL_OPENED, FindOrder());
    // A card that closes during loading ends nothing here; OnStepStarted looks for the order again
    // and leads on if it is gone.
    if (*action == eOrderPanelAction::Closed && StepState() != eStepState::LOADING) OnNextStep();
}

// Without an order the card has closed before the step could end.
void IntroStepView::OnStepStarted() {
    RecipeStepView::OnStepStarted();
    if (!FindOrder()) OnNextStep();
}

void IntroStepView::OnNextStep() {
    const ISpecialOrder* order = FindOrder();
    if (order && GetRecipeStep())
        GetRecipeStep()->NotifyTelemetry(std::string(TELEMETRY_SPECIAL_ORDER_SERVED_KEY) + "_PAID", order->Friend());
    RecipeStepView::OnNextStep();
}
