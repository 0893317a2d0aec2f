/*
 * Words one wish of an order and judges it against the running recipe. The verdict is stored by
 * UpdateRequestAccomplishment and stays as it is until that is called again, so callers refresh it
 * before they show it.
 */
#include "orders/requests/SpecialOrderRequest.h"

#include "engine/base/Text.h"
#include "gameui/texts/LocalizedTextUtility.h"
#include "orders/requests/OrderHelpers.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeStep.h"

using namespace Engine;

SpecialOrderRequest::SpecialOrderRequest(std::string requestType, std::string requestValue, std::string iconPath,
                                         int sortValue)
    : m_RequestType(std::move(requestType)), m_RequestValue(std::move(requestValue)), m_IconPath(std::move(iconPath)),
      m_PositionIndex(sortValue) {}

// An item without a text of its own is called what the recipe's sheet calls it.
std::string SpecialOrderRequest::GetText() const {
    // The texts fall back from the most special to the plainest. For type "Topping" and value
    // "Olive", SPECIAL_ORDER_REQUEST_Topping_Olive is tried first, then the ingredient's name,
    // then "Olive" itself. The result goes into the sentence of the type, or stands alone if there
    // is none.
    const std::string ingredient = LocalizedTextUtility::GetLocalizedText(
        "INGREDIENT_" + BakingEnums::AssetNameToEnum(m_RequestValue), m_RequestValue);
    const std::string item = LocalizedTextUtility::GetLocalizedText(
        Text::Format(LOCALIZED_KEY_REQUEST_GENERIC_VALUE, m_RequestType, m_RequestValue), ingredient);
    return Text::Format(
        LocalizedTextUtility::GetLocalizedText(Text::Format(LOCALIZED_KEY_REQUEST_GENERIC_TEXT, m_RequestType), "{0}"),
        item);
}

void SpecialOrderRequest::UpdateRequestAccomplishment() {
    const Recipe* recipe = OrderHelpers::FindRunningRecipe();
    // Judged from scratch each time, so without a running recipe a fulfilled wish is open again. A
    // wish for the dish itself is met as soon as a recipe runs, and its steps aren't searched.
    m_IsAccomplished = recipe && m_RequestType == RECIPE_SPECIAL_ORDER;
    for (int i = 0; recipe && !m_IsAccomplished && i < recipe->NbRecipeSteps(); ++i)
        m_IsAccomplished = IsRequestAccomplished(recipe->GetRecipeStep(i));
}

bool SpecialOrderRequest::IsRequestAccomplishable(const RecipeStep* step) const {
    // An empty type is refused, as it would match a step whose own type is empty.
    return step && !m_IsAccomplished && !m_RequestType.empty() && step->SpecialOrderType() == m_RequestType;
}

bool SpecialOrderRequest::IsRequestAccomplished(const RecipeStep* step) const {
    return step && step->AddedItems().Has(m_RequestValue);
}
