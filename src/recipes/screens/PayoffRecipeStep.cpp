/*
 * Reads from the element whether the payoff takes the recipe's photo, with the member's present
 * value as fallback; the friend's payoff also requires a completed special order.
 */
#include "recipes/screens/PayoffRecipeStep.h"

#include "recipes/run/RecipeManager.h"
#include "recipes/run/RecipeXml.h"

void PayoffRecipeStep::LoadStep(const Engine::XmlElement& element) {
    RecipeStep::LoadStep(element);
    m_TakeRecipePhotoInPayoff =
        RecipeXml::ReadBool(element, TAKE_RECIPE_PHOTO_IN_PAYOFF_ATTRIBUTE, m_TakeRecipePhotoInPayoff);
}

bool TavrinPayoffRecipeStep::AreRequirementsMet() const {
    return RecipeManager::Instance().CompletedSpecialOrder();
}
