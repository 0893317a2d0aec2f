#include "orders/requests/KabobSpecialOrderUtility.h"

#include "core/loading/RecipeAssetsLoader.h"
#include "engine/data/Template.h"
#include "orders/requests/OrderHelpers.h"
#include "orders/requests/SpecialOrder.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeStep.h"

#include <algorithm>

namespace {

constexpr std::string_view CuttablePath = "IngredientObject/Cuttable/";

bool IsStep(std::string_view name) {
    const RecipeStep* step = OrderHelpers::FindRunningStep();
    return step && step->StepName() == name;
}

} // namespace

bool KabobSpecialOrderUtility::IsCuttableItem(std::string_view itemName) {
    std::string path(RecipeAssetsLoader::TEMPLATES_PATH);
    return Engine::Resources::Exists<Engine::Template>(path.append(CuttablePath).append(itemName));
}

bool KabobSpecialOrderUtility::OrderHasCuttableItemRequest() {
    const SpecialOrder* order = OrderHelpers::FindOrderOfRun();
    return order && std::ranges::any_of(order->Requests(), [](const auto& request) {
               return request->RequestType() == REQUEST_TYPE && IsCuttableItem(request->RequestValue());
           });
}

bool KabobSpecialOrderUtility::IsCorrectScene() {
    return IsStep(STEP_NAME) || IsStep(INTRO_STEP_NAME) || IsStep(STALL_DECORATION_STEP_NAME);
}

bool KabobSpecialOrderUtility::ShouldUpdateRequestItem() {
    return IsCorrectScene() && OrderHelpers::FindRunningRecipe()->RecipeName() == "GrilledFruitKabobs" &&
           OrderHasCuttableItemRequest();
}

bool KabobSpecialOrderUtility::IsFruitKabobCuttingStep() {
    return IsStep(STEP_NAME) && ShouldUpdateRequestItem();
}
