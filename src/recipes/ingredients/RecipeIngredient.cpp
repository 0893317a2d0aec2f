#include "recipes/ingredients/RecipeIngredient.h"

#include "engine/base/Text.h"

using namespace Engine;

namespace {

float ReadNumber(std::string_view text) {
    return Text::ToFloat(text).value_or(0.0f);
}

float ReadFraction(std::string_view text) {
    const auto parts = Text::Split(text, '/');
    if (parts.size() != 2) return ReadNumber(text);
    const float denominator = ReadNumber(parts[1]);
    return denominator != 0.0f ? ReadNumber(parts[0]) / denominator : 0.0f;
}

float ReadAmount(std::string_view text) {
    const auto pieces = Text::Split(text, ' ');
    return pieces.size() == 2 ? ReadNumber(pieces[0]) + ReadFraction(pieces[1]) : ReadFraction(pieces[0]);
}

} // namespace

RecipeIngredient::RecipeIngredient(std::string_view type, std::string_view fraction, eIngredientUnit quantUnit)
    : m_IngredientType(type), m_Fraction(fraction), m_Quantity(ReadAmount(fraction)), m_InitialQuantity(m_Quantity),
      m_QuantityUnit(quantUnit) {}

RecipeIngredient::RecipeIngredient(std::string_view type, float quantity, eIngredientUnit quantUnit)
    : m_IngredientType(type), m_Fraction(Text::From(quantity)), m_Quantity(quantity), m_InitialQuantity(quantity),
      m_QuantityUnit(quantUnit) {}

void RecipeIngredient::AddQuantity(float quantity) {
    m_Quantity += quantity;
    if (quantity > 0.0f) m_InitialQuantity = m_Quantity;
}
