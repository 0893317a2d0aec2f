/*
 * Reads which ingredients a recipe step asks for, records what really went in, and words amounts
 * for the recipe's sheet. LoadStep fills m_ToAddIngredients through ReadIngredients, and
 * ListHandedOver may add an ingredient there for a while. Poured amounts arrive through
 * AddIngredientsForStep and gather in m_AddedIngredientsForInstructions, from which the names in
 * the instruction are taken. The totals of the whole recipe live in RecipeManager, and
 * m_AddedToTotals remembers what AddToTotals put there so that RemoveFromTotals can take it out
 * again.
 */
#include "cooking/ingredients/AddIngredientsRecipeStep.h"

#include "core/singletons/CoreServices.h"
#include "engine/base/Log.h"
#include "gameui/texts/LocalizedTextUtility.h"
#include "localization/locales/ILocalizationService.h"
#include "recipes/ingredients/Ingredient.h"
#include "recipes/run/BakingUtils.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/RecipeXml.h"
#include "recipes/run/StepCheck.h"

using namespace Engine;
using Unit = BakingEnums::eIngredientUnit;

namespace {

std::string Localized(const std::string& key) {
    const auto* texts = CoreServices::Get<ILocalizationService>();
    return texts ? texts->GetText(key, key) : "";
}

// What was poured in slices may add up to a little more than one.
bool IsPlural(const RecipeIngredient& amount) {
    // The margin absorbs rounding: three slices that sum to 1.0002 still read as singular, while
    // 1.5 is plural. A half is singular too.
    return amount.Quantity() > 1.001f;
}

} // namespace

// --- Reading

Unit AddIngredientsRecipeStep::ReadUnit(const XmlElement& element, const char* attribute) {
    // Fail must not return, because the result is dereferenced right after the check.
    const auto unit = BakingEnums::Parse<Unit>(element.Attribute(attribute, ""));
    if (!unit) RecipeXml::Fail(element, Text::Format("'{0}' must be CUP, TEASPOON, UNIT, DROP or ML", attribute));
    return *unit;
}

std::vector<RecipeIngredient> AddIngredientsRecipeStep::ReadIngredients(const XmlElement& ingredients) {
    RecipeManager::Instance(); // it brings the catalogue, also to tools that only read recipes
    std::vector<RecipeIngredient> lines;
    for (const XmlElement& line : ingredients.Children("ingredient")) {
        const std::string name = line.Attribute("name", "");
        const XmlElement quantity = line.Child("quantity");
        // A missing quantity fails the whole load, whereas an ingredient that the catalogue lacks
        // only costs its own line and a warning. The unit is read before the catalogue is asked,
        // so a wrong unit fails even on a line that would be dropped.
        if (!quantity.Has("value"))
            RecipeXml::Fail(line, "the ingredient '" + name + "' needs a <quantity> with a value");
        const Unit unit = ReadUnit(quantity, "type");
        if (RecipeManager::FindIngredient(name))
            lines.emplace_back(name, quantity.Attribute("value", ""), unit);
        else
            Log::Warning("Can't load the ingredient {0}. It isn't defined.", name);
    }
    return lines;
}

void AddIngredientsRecipeStep::LoadStep(const XmlElement& element) {
    RecipeStep::LoadStep(element);
    m_SetInstructionBold = RecipeXml::ReadBool(element, "setInstructionBold", false);
    m_IngredientTemplatePath = element.Attribute("templatePath", DefaultTemplatePath);
    // Lines with the same ingredient are merged into the first entry: flour with 1 and again with
    // 1/2 becomes one entry of 1.5. An ingredient that is a single item keeps an entry for each
    // line instead. FindIngredient can be dereferenced here because ReadIngredients has dropped
    // the names it doesn't find.
    for (const RecipeIngredient& line : ReadIngredients(element.Child("ingredients"))) {
        auto& entries = m_ToAddIngredients[line.IngredientType()];
        if (entries.empty() || RecipeManager::FindIngredient(line.IngredientType())->IsSingleItem())
            entries.push_back(line);
        else
            entries.front().AddQuantity(line.Quantity());
    }
}

void AddIngredientsRecipeStep::Check(StepCheck& check) const {
    check.Speaks({"ADDING", "TAPPABLE", "TILT"}, {"INGREDIENT_ADDED"});
    check.NeedsComponent(BakingEnums::eComponentTypes::BOWL);
    for (const auto& [id, entries] : m_ToAddIngredients) {
        check.NeedsTemplate(m_IngredientTemplatePath + "/" + id);
        // There is a first entry to look at, since LoadStep and ListHandedOver put one into each
        // list they create.
        if (entries.front().Quantity() <= 0.0f) check.Fault("the quantity of '" + id + "' is no number above 0");
    }
}

// --- What goes in

void AddIngredientsRecipeStep::ListHandedOver(const RecipeIngredient& ingredient) {
    // An ingredient that the recipe lists itself is left alone and not remembered in m_HandedOver.
    // Otherwise UnlistHandedOver would later remove the recipe's own entry.
    if (m_ToAddIngredients.Has(ingredient.IngredientType())) return;
    m_HandedOver = ingredient.IngredientType();
    m_ToAddIngredients.Set(m_HandedOver, {ingredient});
}

void AddIngredientsRecipeStep::UnlistHandedOver() {
    // The id is cleared in the same move, so a second call doesn't remove that ingredient again if
    // it has been listed anew.
    m_ToAddIngredients.Remove(std::exchange(m_HandedOver, {}));
}

// The copy kept in m_AddedToTotals holds the exact quantity that went into the totals, which is
// what RemoveFromTotals subtracts.
void AddIngredientsRecipeStep::AddToTotals(const RecipeIngredient& ingredient) {
    RecipeManager::Instance().AddIngredientToRecipe(ingredient.IngredientType(), ingredient.Quantity(),
                                                    ingredient.QuantityUnit());
    m_AddedToTotals.push_back(ingredient);
}

void AddIngredientsRecipeStep::RemoveFromTotals() {
    // The list is emptied before the loop runs, so going back twice subtracts nothing the second
    // time.
    for (const RecipeIngredient& ingredient : std::exchange(m_AddedToTotals, {}))
        RecipeManager::Instance().RemoveIngredientFromRecipe(ingredient.IngredientType(), ingredient.Quantity());
}

// Adds up the slices of one pour: 0.25 CUP reported four times ends as a single entry of 1 CUP.
// The first report fixes the unit. A later one in another unit is logged and leaves the entry as
// it was, since the two numbers can't be summed, though AddItem has already had the quantity by
// then.
void AddIngredientsRecipeStep::AddIngredientsForStep(std::string_view id, float quantity, Unit unit) {
    AddItem(id, quantity);
    RecipeIngredient* added = m_AddedIngredientsForInstructions.Find(id);
    if (!added)
        m_AddedIngredientsForInstructions.Set(id, RecipeIngredient(id, quantity, unit));
    else if (added->QuantityUnit() == unit)
        added->AddQuantity(quantity);
    else
        Log::Error("Trying to add a different unit to an already added ingredient");
}

// --- For the recipe's sheet

std::string AddIngredientsRecipeStep::GetName(std::string_view keyPattern, std::string_view id, bool setToBold) {
    // The pattern becomes a localization key once the ingredient's enum name stands in for {0}.
    // The bold is put around the translated name, not around the key.
    const std::string name = Localized(Text::Format(keyPattern, BakingEnums::AssetNameToEnum(id)));
    return setToBold ? SetTextToBold(name) : name;
}

std::string AddIngredientsRecipeStep::GetAddedNames() const {
    std::string names;
    // Goes through what has gone in so far, not what the step asks for, so before the first pour
    // there are no names. Quantities play no part here.
    for (const auto& [id, amount] : m_AddedIngredientsForInstructions)
        LocalizedTextUtility::AddToList(names, GetName(NameKeys().neutral, id, false));
    return names;
}

std::string AddIngredientsRecipeStep::GetIngredientText() const {
    return SetTextToBold(GetAddedNames());
}

std::string AddIngredientsRecipeStep::GetInstruction() const {
    return m_SetInstructionBold ? SetTextToBold(GetAddedNames()) : GetAddedNames();
}

// Passing {} for the keys selects the default patterns of NameKeys. The entries are joined with a
// slash on a line of its own, and the last entry is followed by one as well.
std::string AddIngredientsRecipeStep::GetNonIngredient(const Amounts& ingredients, bool displayQuantities) const {
    std::string lines;
    for (const auto& [id, amount] : ingredients)
        lines += Text::Format("- {0}\n/\n", GetIngredientDescription({}, amount, displayQuantities, false));
    return lines;
}

std::string AddIngredientsRecipeStep::GetIngredientDescription(const NameKeys& keys, const RecipeIngredient& amount,
                                                               bool displayQuantities, bool setToBold) const {
    // With UNIT the ingredient itself is counted, so its name takes the singular or plural form.
    // With the other units the measure is counted and the name stays neutral, as in "2 cups of
    // flour".
    return amount.QuantityUnit() == Unit::UNIT
               ? GetUnitIngredientDescription(keys, amount, displayQuantities, setToBold)
               : GetNonUnitIngredientDescription(keys, amount, displayQuantities, setToBold);
}

std::string AddIngredientsRecipeStep::GetUnitIngredientDescription(const NameKeys& keys, const RecipeIngredient& amount,
                                                                   bool displayQuantities, bool setToBold) const {
    // Without a number there is nothing for the name to agree with, so the neutral wording is
    // used.
    if (!displayQuantities) return GetNonUnitIngredientDescription(keys, amount, false, setToBold);
    return Text::Format(Localized("RECIPE_INGREDIENT_BY_UNIT"), BakingUtils::ConvertFloatToFraction(amount.Quantity()),
                        GetName(IsPlural(amount) ? keys.plural : keys.singular, amount.IngredientType(), setToBold));
}

std::string AddIngredientsRecipeStep::GetNonUnitIngredientDescription(const NameKeys& keys,
                                                                      const RecipeIngredient& amount,
                                                                      bool displayQuantities, bool setToBold) const {
    const std::string name = GetName(keys.neutral, amount.IngredientType(), setToBold);
    if (!displayQuantities) return Text::Format(Localized("RECIPE_GENERIC_INGREDIENT_WITHOUT_QUANTITIES"), name);
    // The default patterns serve for the unit's name too, so plural cups are looked up as
    // INGREDIENT_, the unit's text and _PLURIAL. The views point at string literals and therefore
    // outlive the temporary NameKeys.
    const std::string_view unitKey = IsPlural(amount) ? NameKeys().plural : NameKeys().singular;
    return Text::Format(Localized("RECIPE_GENERIC_INGREDIENT"), BakingUtils::ConvertFloatToFraction(amount.Quantity()),
                        Localized(Text::Format(unitKey, EnumToText(amount.QuantityUnit()))), name);
}
