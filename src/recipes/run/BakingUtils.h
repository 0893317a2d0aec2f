#pragma once
// Small calculations of the kitchen: millilitres, kitchen fractions, and the colour of what was mixed.

#include "engine/base/Math.h"
#include "recipes/ingredients/RecipeIngredient.h"

namespace Engine {
class SceneObject;
class Transform;
} // namespace Engine

class BakingUtils {
public:
    static constexpr float COLOR_CHANNEL_REDUCTION_RATIO = 0.8f;
    static constexpr float COLOR_CHANNEL_AUGMENTATION_RATIO = 1.2f;
    static constexpr float MIN_COLOR_CHANNEL_DIFFERENCE = 0.1f;
    enum class eColorChannel { NONE = 0, RED = 1, GREEN = 2, BLUE = 3 };
    using Amounts = Engine::OrderedMap<float>;

    static float ConvertToMillimiters(std::string_view ingredientType, float quantity,
                                      BakingEnums::eIngredientUnit unit);
    // The sum of one category. Ingredients that the catalogue lacks have none.
    static float GetQuantity(const Engine::OrderedMap<RecipeIngredient>& ingredients,
                             BakingEnums::eIngredientCategory category);
    static float GetQuantity(const Amounts& millilitres, BakingEnums::eIngredientCategory category);

    // The colour of a bowl's content. Of ingredients that lie in it as pieces, mixedRatios says how far the first piece
    // is mixed in; those that aren't named there count whole.
    static Engine::Color GetAverageTint(const Amounts& ingredients, const Amounts& mixedRatios = {});
    // The same, stronger with every ingredient, so that it doesn't turn grey.
    static Engine::Color GetSmoothieAverageTint(const Amounts& ingredients, const Amounts& mixedRatios = {});
    static Engine::Color AdjustAverageTint(Engine::Color color);
    // Only of a colour that is nearly grey.
    static eColorChannel GetLowestColourChannel(Engine::Color color);

    // As recipes are read: "1 1/3". Empty for nearly nothing.
    static std::string ConvertFloatToFraction(float x);
    // From hundredths to those of the nearest part that kitchens know.
    static int RoundToNearestRecipeFraction(int hundredths);

    // Half the height of all that the object and those below it show; 0 if that is nothing.
    static float GetHeightExtent(const Engine::SceneObject& parent);
    // One for none.
    static Engine::Vector3 GetWorldScale(const Engine::Transform* objectTransform);
    // Itself, or the first of that name below it, depth first.
    static Engine::Transform* FindTransformInHierarchy(const Engine::Transform& from, std::string_view name);
};
