/*
 * Turns two events of the cutting view into speech. A chosen food is named by its own voice-over
 * before the step's custom line plays.
 */
#include "steps/cutting/IngredientCuttingStepListener.h"

#include "audio/voice/VOData.h"
#include "steps/cutting/IngredientCuttingStepView.h"

void IngredientCuttingStepListener::OnRecipeStepEvent(BaseRecipeStepView& stepView, std::string_view eventName,
                                                      const Engine::Value& parameter) {
    if (eventName == IngredientCuttingStepView::EVENT_ITEM_ADDED) {
        stepView.PlayCustomVO(ON_ITEM_ADDED);
    } else if (eventName == IngredientCuttingStepView::EVENT_INGREDIENT_SELECTED && !parameter.IsNone()) {
        // A food with no entry, or with NULL_VO, goes unnamed, yet the custom line below still
        // plays.
        const auto* name = VOData::SCROLL_DATA_VOICEOVERS.Find(parameter.Or<std::string>(""));
        if (name && *name != VOData::NULL_VO) VOController::Instance().PlayVO(*name);
        stepView.PlayCustomVO(ON_ITEM_SELECTED);
    }
}
