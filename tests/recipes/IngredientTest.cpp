/*
 * Checks how amounts of ingredients are read, converted, added up, mixed into a colour and written
 * as fractions. Some tests bring a small catalogue, others use the game's own. The catalogue is
 * read when RecipeManager is first asked for, so a test has to write its own before anything
 * touches the manager. What is added to the recipe stays there and decides the totals and the
 * average colour.
 */
#include "recipes/ingredients/Ingredient.h"
#include "RegisterGame.h"
#include "recipes/run/BakingUtils.h"
#include "recipes/run/RecipeManager.h"
#include "tests/support/EngineTest.h"

using namespace Engine;
using Unit = BakingEnums::eIngredientUnit;
using Category = BakingEnums::eIngredientCategory;

namespace {

class IngredientTest : public EngineTest {
protected:
    IngredientTest() { RegisterGame(); }

    void LoadCatalogue(const std::string& entries) {
        WriteContent("XML/Recipes/Ingredients.xml", "<Ingredients>" + entries + "</Ingredients>");
        RecipeManager::Instance();
    }
    static void ExpectColor(Color color, Color expected) {
        for (auto channel : {&Color::r, &Color::g, &Color::b, &Color::a})
            EXPECT_NEAR(color.*channel, expected.*channel, 1e-3f);
    }
};

TEST_F(IngredientTest, AmountsAsRecipesWriteThem) {
    // A second blank hides the fraction, so only the 1 is read; a division by zero and plain words
    // give 0 instead of an error.
    const std::pair<const char*, float> amounts[] = {{"1 1/2", 1.5f},  {"3/4", 0.75f}, {"2", 2.0f},   {"0.5", 0.5f},
                                                     {"1  1/2", 1.0f}, {"", 0.0f},     {"1/0", 0.0f}, {"some", 0.0f}};
    for (const auto& [text, quantity] : amounts) {
        const RecipeIngredient amount("Milk", text, Unit::CUP);
        EXPECT_EQ(amount.Quantity(), quantity) << text;
        EXPECT_EQ(amount.Fraction(), text);
    }
    RecipeIngredient amount("Milk", 1.0f, Unit::CUP);
    amount.AddQuantity(0.5f);
    // Additions raise the initial amount too, removals don't: 1 + 0.5 makes both 1.5, and taking
    // 0.5 away leaves 1.0 against 1.5.
    amount.AddQuantity(-0.5f);
    EXPECT_EQ(amount.Quantity(), 1.0f);
    EXPECT_EQ(amount.InitialQuantity(), 1.5f);
}

TEST_F(IngredientTest, EveryUnitInMillilitres) {
    LoadCatalogue(
        "<ingredient name='Egg'><attributes name='Category' value='SOLID'/><attributes name='Intensity' value='1'/>"
        "<attributes name='UnitToMl' value='60'/></ingredient>");
    // A cup is 250 ml, and drops and millilitres count one to one. UNIT takes the ingredient's own
    // UnitToMl, 60 for the egg, or 50 for a name that the catalogue doesn't know: 3 moons make
    // 150.
    const struct {
        const char* ingredient;
        float quantity;
        Unit unit;
        float millilitres;
    } cases[] = {{"Egg", 0.5f, Unit::CUP, 125.0f},  {"Egg", 2.0f, Unit::TEASPOON, 49.86f},
                 {"Egg", 3.0f, Unit::UNIT, 180.0f}, {"Moon", 3.0f, Unit::UNIT, 150.0f},
                 {"Egg", 4.0f, Unit::DROP, 4.0f},   {"Egg", 7.0f, Unit::ML, 7.0f}};
    for (const auto& one : cases)
        EXPECT_FLOAT_EQ(BakingUtils::ConvertToMillimiters(one.ingredient, one.quantity, one.unit), one.millilitres);
}

TEST_F(IngredientTest, TheCatalogueTakesWhatItCanUse) {
    LoadCatalogue(R"(
        <ingredient name="Milk" isSingleItem="true"><attributes name="Category" value="LIQUID"/><attributes name="Intensity" value=" 1,000.5 "/>
          <attributes name="Color" value="0,0,255,128"/><attributes name="HighlightColor" value="1,2,3"/></ingredient>
        <ingredient name="Milk"><attributes name="Category" value="SOLID"/><attributes name="Intensity" value="1"/></ingredient>
        <ingredient name="Flour"><attributes name="Category" value="powder"/></ingredient>)");
    EXPECT_EQ(TakeProblems().size(), 3u) << "a second milk; a category in small letters, no intensity";
    // The first milk is kept and the second dropped. A number may have blanks around it and commas
    // for thousands; a colour needs four numbers, so the highlight with three falls back to white.
    const Ingredient& milk = *RecipeManager::FindIngredient("Milk");
    EXPECT_EQ(milk.IngredientCategory(), Category::LIQUID);
    EXPECT_EQ(milk.Intensity(), 1000.5f);
    EXPECT_TRUE(milk.IsSingleItem());
    EXPECT_EQ(milk.UnitToMl(), 50.0f);
    ExpectColor(milk.Tint(), Color::FromBytes(0, 0, 255, 128));
    ExpectColor(milk.HighlightTint(), Color::White);
    ExpectColor(milk.OutlineTint(), Color::Clear);
    const Ingredient& flour = *RecipeManager::FindIngredient("Flour");
    EXPECT_EQ(flour.IngredientCategory(), Category::OTHER);
    EXPECT_EQ(flour.Intensity(), 1.0f);
}

TEST_F(IngredientTest, TheTotalsOfARecipe) {
    RecipeManager& manager = RecipeManager::Instance(); // with the game's own catalogue
    manager.AddIngredientToRecipe("Milk", 0.5f, Unit::CUP);
    manager.AddIngredientToRecipe("Milk", 1.0f, Unit::TEASPOON);
    EXPECT_EQ(manager.CurrentRecipeIngredients().Find("Milk")->Quantity(), 1.5f) << "in the unit that came first";
    EXPECT_EQ(manager.GetRecipeCategoryMaxQuantity(Category::LIQUID), 375.0f);
    EXPECT_FALSE(manager.ContainsFoodColoring());
    manager.AddIngredientToRecipe("FoodColoringRed", 3.0f, Unit::DROP);
    EXPECT_TRUE(manager.ContainsFoodColoring());
    // The negative amount brings the total to 0, and the check goes by the amount, not by whether
    // the colouring was once added.
    manager.AddIngredientToRecipe("FoodColoringRed", -3.0f, Unit::DROP);
    EXPECT_FALSE(manager.ContainsFoodColoring()) << "what was taken out again bakes like undyed dough";
    manager.RemoveIngredientFromRecipe("Milk", 1.0f);
    EXPECT_EQ(manager.CurrentRecipeIngredients().Find("Milk")->Quantity(), 0.5f);
    // Taking out all that is left removes the entry itself.
    manager.RemoveIngredientFromRecipe("Milk", 0.5f);
    EXPECT_FALSE(manager.CurrentRecipeIngredients().Has("Milk"));
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(IngredientTest, TheColourOfWhatWasMixed) {
    const std::string attributes =
        "<attributes name='Category' value='LIQUID'/><attributes name='Intensity' value='1'/>";
    LoadCatalogue("<ingredient name='Milk'>" + attributes +
                  "<attributes name='Color' value='255,255,255,255'/></ingredient>"
                  "<ingredient name='Juice'>" +
                  attributes + "<attributes name='Color' value='255,0,0,255'/></ingredient>");
    RecipeManager::Instance().AddIngredientToRecipe("Milk", 1.0f, Unit::CUP);
    RecipeManager::Instance().AddIngredientToRecipe("Juice", 1.0f, Unit::ML);
    // Each ingredient is weighed by its millilitres in the recipe, 250 of milk and 1 of juice. Red
    // is full in both; green and blue come from the milk alone, hence 250 / 251. Moon isn't in the
    // recipe and doesn't count.
    ExpectColor(BakingUtils::GetAverageTint({{"Milk", 100.0f}, {"Juice", 100.0f}, {"Moon", 9.0f}}),
                {1, 250 / 251.f, 250 / 251.f});
    ExpectColor(BakingUtils::GetAverageTint({{"Juice", 100.0f}}), {1, 0, 0});
    ExpectColor(BakingUtils::GetAverageTint({{"Juice", 100.0f}}, {{"Juice", 0.0f}}), Color::White);
    // This greyish colour is pushed towards blue: red and green times 0.8, blue times 1.2. The
    // stronger colour after it stays as it is.
    ExpectColor(BakingUtils::AdjustAverageTint({0.5f, 0.45f, 0.48f}), {0.4f, 0.36f, 0.576f});
    ExpectColor(BakingUtils::AdjustAverageTint({0.9f, 0.2f, 0.5f}), {0.9f, 0.2f, 0.5f});
}

TEST_F(IngredientTest, AmountsAsACookSaysThem) {
    // The nearest fraction wins, so 1.3 is 1 1/3 and not 1 1/4. An amount close to a whole is
    // rounded to it, as 2.95 to 3, and nearly nothing gives an empty text, not 0.
    const std::pair<float, const char*> amounts[] = {{0.5f, "1/2"}, {1.25f, "1 1/4"}, {1.3f, "1 1/3"}, {2.95f, "3"},
                                                     {0.95f, "1"},  {3.02f, "3"},     {0.02f, ""},     {2.7f, "2 2/3"}};
    for (const auto& [amount, text] : amounts)
        EXPECT_EQ(BakingUtils::ConvertFloatToFraction(amount), text) << amount;
}

} // namespace
