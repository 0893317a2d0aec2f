#pragma once
// An amount of an ingredient, as a recipe or what the player added says it. A plain value.

#include "recipes/ingredients/BakingEnums.h"

class RecipeIngredient {
public:
    using eIngredientUnit = BakingEnums::eIngredientUnit;

    // As recipes write it: "1 1/2", "3/4", "2", "0.5".
    RecipeIngredient(std::string_view type, std::string_view fraction, eIngredientUnit quantUnit);
    RecipeIngredient(std::string_view type, float quantity, eIngredientUnit quantUnit);

    const std::string& IngredientType() const { return m_IngredientType; }
    const std::string& Fraction() const { return m_Fraction; }
    float Quantity() const { return m_Quantity; }
    void SetQuantity(float quantity) { m_Quantity = quantity; }
    // All that there was before anything was taken away again.
    float InitialQuantity() const { return m_InitialQuantity; }
    eIngredientUnit QuantityUnit() const { return m_QuantityUnit; }

    void AddQuantity(float quantity);
    void RemoveQuantity(float quantity) { m_Quantity -= quantity; }

    friend bool operator==(const RecipeIngredient&, const RecipeIngredient&) = default;

private:
    std::string m_IngredientType;
    std::string m_Fraction;
    float m_Quantity;
    float m_InitialQuantity;
    eIngredientUnit m_QuantityUnit;
};
