/*
 * Turns the events of the two frying screens into spoken lines. The screens send event names
 * through SendEvent and know nothing of the voice; each listener compares the name and plays the
 * matching line, and other events pass in silence.
 */
#include "steps/frying/FryingStepListeners.h"

#include "steps/frying/DipAndFlipStepView.h"
#include "steps/frying/GrillAndFryStepView.h"

void GrillAndFryStepListener::OnRecipeStepEvent(BaseRecipeStepView& stepView, std::string_view eventName,
                                                const Engine::Value&) {
    if (eventName == GrillAndFryStepView::EVENT_APPLIANCE_CHOOSEN) {
        stepView.PlayCustomVO("GRILL1");
    } else if (eventName == GrillAndFryStepView::EVENT_ITEM_PLACED_ABOVE_GRILL) {
        // A line that blocks the voice is cut off first, so that this one can be heard.
        if (!VOController::Instance().CanPlayVO()) VOController::Instance().StopVO();
        stepView.PlayCustomVO("GRILL_PART_2");
    } else if (eventName == GrillAndFryStepView::EVENT_SIDE_COOKED) {
        VOController::Instance().StopVO(); // the prompt to let go is urgent, and waits for silence
    } else if (eventName == GrillAndFryStepView::EVENT_ITEM_FLIPPED) {
        stepView.PlayCustomVO("GRILL_PART_3");
    } else if (eventName == GrillAndFryStepView::EVENT_GRILLING_FAILED) {
        stepView.PlayCustomVO("FAIL");
    }
}

void DipAndFlipStepListener::OnRecipeStepEvent(BaseRecipeStepView& stepView, std::string_view eventName,
                                               const Engine::Value&) {
    // The event comes as the food leaves the bowl, before any flip has begun.
    if (eventName == DipAndFlipStepView::EVENT_READY_TO_FLIP) stepView.PlayCustomVO("FLIP");
}
