#include "recipes/ingredients/Ingredient.h"

#include "core/extensions/ValueConversion.h"
#include "engine/base/Log.h"

using namespace Engine;

Ingredient::Ingredient(std::string_view key, const OrderedMap<std::string>& attributes, bool isSingleItem)
    : m_IngredientType(key), m_IsSingleItem(isSingleItem) {
    InitIngredients(attributes);
}

void Ingredient::InitIngredients(const OrderedMap<std::string>& attributes) {
    if (const std::string* name = attributes.Find("Category")) {
        if (auto category = BakingEnums::Parse<BakingEnums::eIngredientCategory>(*name))
            m_IngredientCategory = *category;
        else
            Log::Error("the provided category {0} of ingredient {1} is not valid as it is not defined", *name,
                       m_IngredientType);
    } else {
        Log::Error(" The ingredient must have a category ");
    }
    const auto readNumber = [&](const char* attribute, float& number) {
        const std::string* text = attributes.Find(attribute);
        if (!text) return false;
        try {
            number = ValueConversion::To<float>(*text);
        } catch (const std::exception&) {
            Log::Error("The {0} of the ingredient {1} is no number: {2}", attribute, m_IngredientType, *text);
        }
        return true;
    };
    if (!readNumber("Intensity", m_Intensity)) Log::Warning(" The ingredient doesn't have an intensity");
    readNumber("UnitToMl", m_UnitToMl);
    if (const std::string* color = attributes.Find("Color")) m_Tint = InitColorArray(*color);
    if (const std::string* color = attributes.Find("HighlightColor")) m_HighlightTint = InitColorArray(*color);
    if (const std::string* color = attributes.Find("OutlineColor")) m_OutlineTint = InitColorArray(*color);
}

// "255,200,0,255"; white for anything that isn't four parts.
Color Ingredient::InitColorArray(std::string_view text) const {
    const auto parts = Text::Split(text, ',');
    if (parts.size() != 4) return Color::White;
    int bytes[4] = {};
    for (size_t i = 0; i < 4; ++i) {
        const auto byte = Text::ToInt(Text::Trimmed(parts[i]));
        if (!byte || *byte < 0 || *byte > 255) {
            Log::Error("A colour of the ingredient {0} can't be read: {1}", m_IngredientType, text);
            return Color::White;
        }
        bytes[i] = *byte;
    }
    return Color::FromBytes(bytes[0], bytes[1], bytes[2], bytes[3]);
}
