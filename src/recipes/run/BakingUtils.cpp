/*
 * Converts recipe amounts to millilitres, sums them by category, blends ingredient tints into one
 * colour, words decimals as kitchen fractions and measures scene objects. The functions keep no
 * state of their own; what they know of an ingredient comes from RecipeManager, asked by id. The
 * smoothie colour starts from the average tint and is then pushed away from grey once for each
 * ingredient that is mixed in. Fractions pass through a table of hundredths before they become
 * text.
 */
#include "recipes/run/BakingUtils.h"

#include "engine/base/Text.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "recipes/ingredients/Ingredient.h"
#include "recipes/run/RecipeManager.h"

using namespace Engine;

// --- Amounts

float BakingUtils::ConvertToMillimiters(std::string_view ingredientType, float quantity,
                                        BakingEnums::eIngredientUnit unit) {
    constexpr float Cup = 250.0f, Teaspoon = 24.93f;
    switch (unit) {
    case BakingEnums::eIngredientUnit::CUP:
        return quantity * Cup;
    case BakingEnums::eIngredientUnit::TEASPOON:
        return quantity * Teaspoon;
    // What one unit holds depends on the ingredient, so the recipe manager is asked. The other
    // units have a fixed factor: 2 cups give 500, and 3 drops count as 3.
    case BakingEnums::eIngredientUnit::UNIT:
        return quantity * RecipeManager::GetIngredientUnitToMillimeter(ingredientType);
    case BakingEnums::eIngredientUnit::DROP:
    case BakingEnums::eIngredientUnit::ML:
        return quantity;
    }
    return 0.0f;
}

// Each amount is converted by its own unit before it is added: 1 cup and 2 teaspoons of one
// category give 250 + 49.86 = 299.86.
float BakingUtils::GetQuantity(const OrderedMap<RecipeIngredient>& ingredients,
                               BakingEnums::eIngredientCategory category) {
    float sum = 0.0f;
    for (const auto& [id, amount] : ingredients)
        if (const Ingredient* known = RecipeManager::FindIngredient(id);
            known && known->IngredientCategory() == category)
            sum += ConvertToMillimiters(id, amount.Quantity(), amount.QuantityUnit());
    return sum;
}

// These amounts are millilitres already, so they are added as they stand.
float BakingUtils::GetQuantity(const Amounts& millilitres, BakingEnums::eIngredientCategory category) {
    float sum = 0.0f;
    for (const auto& [id, quantity] : millilitres)
        if (const Ingredient* known = RecipeManager::FindIngredient(id);
            known && known->IngredientCategory() == category)
            sum += quantity;
    return sum;
}

// --- Colours

Color BakingUtils::GetAverageTint(const Amounts& ingredients, const Amounts& mixedRatios) {
    Color color = Color::White;
    float sum = 0.0f;
    for (const auto& [id, quantity] : ingredients) {
        const Ingredient* known = RecipeManager::FindIngredient(id);
        const RecipeIngredient* total = RecipeManager::Instance().CurrentRecipeIngredients().Find(id);
        const float* ratio = mixedRatios.Find(id);
        // Skips what the catalogue or the current recipe lacks, and pieces of which nothing is
        // mixed in yet. An id without a ratio stays in.
        if (!known || !total || (ratio && *ratio <= 0.0f)) continue;
        // Amounts of a bowl are millilitres already; that they are converted again makes what the recipe measures in
        // cups count more.
        const float weight =
            ConvertToMillimiters(id, quantity, total->QuantityUnit()) * known->Intensity() * (ratio ? *ratio : 1.0f);
        sum += weight;
        // A running weighted average: each tint is blended in by its share of the sum so far. The
        // first has the share 1 and replaces the white completely; with weights 100 and 300, the
        // second gets 300 / 400 = 0.75. The test also keeps 0 / 0 out while the sum is still zero.
        if (weight > 0.0f) color = Lerp(color, known->Tint(), weight / sum);
    }
    return color;
}

Color BakingUtils::GetSmoothieAverageTint(const Amounts& ingredients, const Amounts& mixedRatios) {
    Color color = GetAverageTint(ingredients, mixedRatios);
    // A single ingredient keeps its own tint, as there is no blend that could turn grey.
    if (ingredients.Size() < 2) return color;
    for (const auto& [id, quantity] : ingredients) {
        const float* ratio = mixedRatios.Find(id);
        if (!ratio || *ratio > 0.0f) color = AdjustAverageTint(color);
    }
    return color;
}

Color BakingUtils::AdjustAverageTint(Color color) {
    constexpr float Bright = 0.7f, Less = COLOR_CHANNEL_REDUCTION_RATIO, More = COLOR_CHANNEL_AUGMENTATION_RATIO;
    // A colour with all three channels above 0.7 is bright enough and is only clamped.
    if (color.r <= Bright || color.g <= Bright || color.b <= Bright) {
        switch (GetLowestColourChannel(color)) {
        case eColorChannel::RED:
            color = color * Color(Less, More, More);
            break;
        case eColorChannel::GREEN:
            color = color * Color(Less, Less, More);
            break;
        case eColorChannel::BLUE:
            // For example (0.6, 0.6, 0.55) becomes (0.72, 0.72, 0.44). Its channels then lie 0.28
            // apart, so a further pass finds NONE and leaves it alone.
            color = color * Color(More, More, Less);
            break;
        case eColorChannel::NONE:
            break;
        }
    }
    return {Clamp01(color.r), Clamp01(color.g), Clamp01(color.b), color.a};
}

BakingUtils::eColorChannel BakingUtils::GetLowestColourChannel(Color color) {
    // On a tie red wins over green, and blue must be strictly lower than both, so a pure grey
    // gives RED.
    eColorChannel channel = color.g < color.r ? eColorChannel::GREEN : eColorChannel::RED;
    float lowest = std::min(color.r, color.g);
    if (color.b < lowest) {
        channel = eColorChannel::BLUE;
        lowest = color.b;
    }
    const float highest = std::max({color.r, color.g, color.b});
    return highest - lowest > MIN_COLOR_CHANNEL_DIFFERENCE ? eColorChannel::NONE : channel;
}

// --- Fractions

int BakingUtils::RoundToNearestRecipeFraction(int hundredths) {
    // Each band ends just before its first number, and the order must stay ascending because the
    // first match wins: 28 gives 25, 29 gives 33, and 88 or more gives a whole.
    constexpr struct {
        int below, nearest;
    } Bands[] = {{5, 0}, {29, 25}, {42, 33}, {58, 50}, {71, 66}, {88, 75}};
    for (const auto& band : Bands)
        if (hundredths < band.below) return band.nearest;
    return 100;
}

std::string BakingUtils::ConvertFloatToFraction(float x) {
    const int whole = int(std::floor(x));
    const int nearest = RoundToNearestRecipeFraction(int((x - float(whole)) * 100.0f));
    // Rounding up carries into the whole number: 2.9 becomes "3" and 0.9 becomes "1".
    if (nearest == 100) return Text::From(std::max(whole, 0) + 1);
    const char* part = nearest == 0    ? ""
                       : nearest == 25 ? "1/4"
                       : nearest == 33 ? "1/3"
                       : nearest == 50 ? "1/2"
                       : nearest == 66 ? "2/3"
                                       : "3/4";
    // Without a whole number only the part is shown, so 0.35 gives "1/3" and 0.03 an empty text,
    // while 1.35 gives "1 1/3".
    if (whole <= 0) return part;
    return nearest == 0 ? Text::From(whole) : Text::From(whole) + " " + part;
}

// --- Scene objects

float BakingUtils::GetHeightExtent(const SceneObject& parent) {
    const auto renderers = parent.GetComponentsInChildren<Renderer>(Inactive::Included);
    if (renderers.empty()) return 0.0f;
    // Starts from a real box rather than an empty one, which could pull the origin into the
    // result.
    Bounds bounds = renderers.front()->GetBounds();
    for (const Renderer* renderer : renderers)
        bounds = bounds.Including(renderer->GetBounds());
    return bounds.extents.y;
}

Vector3 BakingUtils::GetWorldScale(const Transform* objectTransform) {
    return objectTransform ? objectTransform->GetScale() : Vector3(1, 1, 1);
}

Transform* BakingUtils::FindTransformInHierarchy(const Transform& from, std::string_view name) {
    SceneObject* found = from.GetObject().FindBelow(name);
    return found ? &found->GetTransform() : nullptr;
}
