#pragma once
// The enumerations that everything around a recipe shares, and how names of classes and files turn into theirs and
// back.

#include "engine/data/FieldType.h"

class BakingEnums {
public:
    enum class eIngredientUnit { CUP = 0, TEASPOON = 1, UNIT = 2, DROP = 3, ML = 4 };
    enum class eIngredientCategory { LIQUID = 0, POWDER = 1, SOLID = 2, OTHER = 3 };
    enum class eComponentTypes { BOWL = 0, DESSERT = 1, APPLIANCE_TOOL = 2, INGREDIENT = 3, RECIPE_ITEM = 4 };
    // Their asset names are the ids of the menu's booths, and the names of the recipes.
    enum class eDessertTypes {
        SWEET_FRUIT_PIE = 0,
        BERRY_DOUGHNUTS = 1,
        STUFFED_FRENCH_TOAST = 2,
        RAINBOW_SLUSH = 3,
        GRILLED_FRUIT_KABOBS = 4
    };

    // "PayoffRecipeStep" is PAYOFF_RECIPE_STEP, and "Step2" is STEP_2.
    static std::string AssetNameToEnum(std::string_view assetName);
    // "APPLIANCE_TOOL" is ApplianceTool.
    static std::string EnumToAssetName(std::string_view enumValue);
    template <class E>
        requires std::is_enum_v<E>
    static std::string EnumToAssetName(E value) {
        return EnumToAssetName(Engine::EnumToText(value));
    }

    // By its exact name; numbers don't count.
    template <class E>
    static std::optional<E> Parse(std::string_view name) {
        for (const Engine::EnumMember& member : Engine::GetMembers<E>())
            if (member.name == name) return E(member.value);
        return std::nullopt;
    }
};

Engine::EnumMembers MembersOf(BakingEnums::eIngredientUnit);
Engine::EnumMembers MembersOf(BakingEnums::eIngredientCategory);
Engine::EnumMembers MembersOf(BakingEnums::eComponentTypes);
Engine::EnumMembers MembersOf(BakingEnums::eDessertTypes);
