#pragma once
// What is known of an ingredient whatever the recipe: its kind, its colours, how much one piece of it gives.
// The recipe manager keeps one for each entry of the catalogue.

#include "engine/base/Math.h"
#include "recipes/ingredients/BakingEnums.h"

class Ingredient {
public:
    static constexpr float DEFAULT_ML_TO_UNIT_CONVERSION = 50.0f;

    // Always gives one; what the attributes lack or spell wrong is logged.
    Ingredient(std::string_view key, const Engine::OrderedMap<std::string>& attributes, bool isSingleItem);

    const std::string& IngredientType() const { return m_IngredientType; }
    BakingEnums::eIngredientCategory IngredientCategory() const { return m_IngredientCategory; }
    Engine::Color Tint() const { return m_Tint; }
    Engine::Color HighlightTint() const { return m_HighlightTint; }
    Engine::Color OutlineTint() const { return m_OutlineTint; }
    // How much its colour counts in a mixture.
    float Intensity() const { return m_Intensity; }
    float UnitToMl() const { return m_UnitToMl; }
    // A step that lists it several times has several of it, not one of the summed amount.
    bool IsSingleItem() const { return m_IsSingleItem; }

private:
    void InitIngredients(const Engine::OrderedMap<std::string>& attributes);
    Engine::Color InitColorArray(std::string_view text) const;

    std::string m_IngredientType;
    BakingEnums::eIngredientCategory m_IngredientCategory = BakingEnums::eIngredientCategory::OTHER;
    Engine::Color m_Tint = Engine::Color::Clear;
    Engine::Color m_HighlightTint = Engine::Color::Clear;
    Engine::Color m_OutlineTint = Engine::Color::Clear;
    float m_Intensity = 1.0f;
    float m_UnitToMl = DEFAULT_ML_TO_UNIT_CONVERSION;
    bool m_IsSingleItem;
};
