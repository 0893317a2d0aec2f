#include "recipes/ingredients/BakingEnums.h"

#include "engine/base/Text.h"

Engine::EnumMembers MembersOf(BakingEnums::eIngredientUnit) {
    using enum BakingEnums::eIngredientUnit;
    return {{"CUP", int(CUP)}, {"TEASPOON", int(TEASPOON)}, {"UNIT", int(UNIT)}, {"DROP", int(DROP)}, {"ML", int(ML)}};
}

Engine::EnumMembers MembersOf(BakingEnums::eIngredientCategory) {
    using enum BakingEnums::eIngredientCategory;
    return {{"LIQUID", int(LIQUID)}, {"POWDER", int(POWDER)}, {"SOLID", int(SOLID)}, {"OTHER", int(OTHER)}};
}

Engine::EnumMembers MembersOf(BakingEnums::eComponentTypes) {
    using enum BakingEnums::eComponentTypes;
    return {{"BOWL", int(BOWL)},
            {"DESSERT", int(DESSERT)},
            {"APPLIANCE_TOOL", int(APPLIANCE_TOOL)},
            {"INGREDIENT", int(INGREDIENT)},
            {"RECIPE_ITEM", int(RECIPE_ITEM)}};
}

Engine::EnumMembers MembersOf(BakingEnums::eDessertTypes) {
    using enum BakingEnums::eDessertTypes;
    return {{"SWEET_FRUIT_PIE", int(SWEET_FRUIT_PIE)},
            {"BERRY_DOUGHNUTS", int(BERRY_DOUGHNUTS)},
            {"STUFFED_FRENCH_TOAST", int(STUFFED_FRENCH_TOAST)},
            {"RAINBOW_SLUSH", int(RAINBOW_SLUSH)},
            {"GRILLED_FRUIT_KABOBS", int(GRILLED_FRUIT_KABOBS)}};
}

std::string BakingEnums::AssetNameToEnum(std::string_view assetName) {
    const auto isUpper = [](char c) { return c >= 'A' && c <= 'Z'; };
    const auto isLetter = [&](char c) { return isUpper(c) || (c >= 'a' && c <= 'z'); };
    std::string name;
    for (size_t i = 0; i < assetName.size(); ++i) {
        const char c = assetName[i];
        if (i > 0 && isLetter(assetName[i - 1]) && (isUpper(c) || !isLetter(c))) name += '_';
        name += c;
    }
    return Engine::Text::Upper(name);
}

std::string BakingEnums::EnumToAssetName(std::string_view enumValue) {
    std::string name;
    for (std::string_view word : Engine::Text::Split(enumValue, '_')) {
        if (word.empty()) continue;
        name += Engine::Text::Upper(word.substr(0, 1)) + Engine::Text::Lower(word.substr(1));
    }
    return name;
}
