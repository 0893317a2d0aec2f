#pragma once
// Fruit for kabobs is cut one step before it counts for an order. There, and where the order is told, cards show the
// whole fruit instead of the piece on the stick.

#include <string_view>

class KabobSpecialOrderUtility {
public:
    static constexpr std::string_view REPLACEMENT_ICON_CATEGORY_NAME = "Fruit";
    static constexpr std::string_view STEP_NAME = "IngredientCutting";
    static constexpr std::string_view REQUEST_TYPE = "KabobItems";
    static constexpr std::string_view INTRO_STEP_NAME = "Intro";
    static constexpr std::string_view STALL_DECORATION_STEP_NAME = "StallDecorating";

    // It has a template of its own for the board.
    static bool IsCuttableItem(std::string_view itemName);
    static bool OrderHasCuttableItemRequest();
    static bool IsCorrectScene();
    static bool ShouldUpdateRequestItem();
    static bool IsFruitKabobCuttingStep();
};
