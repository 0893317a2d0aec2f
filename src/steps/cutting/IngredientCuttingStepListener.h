#pragma once
// Names the food that was chosen for cutting, and asks for the next one.

#include "recipes/screens/RecipeStepListener.h"

class IngredientCuttingStepListener : public RecipeStepListener {
public:
    // The keys of the step's own lines.
    static constexpr const char* ON_ITEM_ADDED = "ON_ITEM_ADDED";
    static constexpr const char* ON_ITEM_SELECTED = "ON_ITEM_SELECTED";

    void OnRecipeStepEvent(BaseRecipeStepView& stepView, std::string_view eventName,
                           const Engine::Value& parameter) override;
};
