#include "orders/gallery/RecipeGallerySaver.h"
#include "tests/support/KitchenTest.h"

// Without a language every key is its own text.
TEST_F(KitchenTest, TheSheetTellsWhatWasDoneInEachStep) {
    WriteContent("XML/Recipes/Sheet.xml", R"(
        <Recipe ingredientKey="• milk&#13;&#10;   &#13;• {0}&#10;• on top: {1}"
                instructionKey=" Add {0}.&#10;&#10;Top it with {1}.&#10;{2}&#10;{1} or {0}&#10;{7}">
          <steps><Cook ingredientSectionIndex="0" instructionSectionIndex="0"/>
                 <Cook ingredientSectionIndex="1" instructionSectionIndex="1"/>
                 <Cook instructionSectionIndex="2" instructionSectionKey="Stir.&#10;Wait."/></steps></Recipe>)");
    Manager().LoadRecipe("Sheet");
    Settle();
    Screen().AddItem("Kiwi", 1);
    Screen().AddItem("IceWater", 1);

    const std::string added = "@INGREDIENT_KIWI, @INGREDIENT_ICE_WATER";
    EXPECT_EQ(RecipeGallerySaver::GetIngredients(), "• milk\n/\n• " + added + "\n/\n");
    EXPECT_EQ(RecipeGallerySaver::GetInstructions(),
              "1.  Add " + added + ".\n/\n2. Stir.\n/\n3. Wait.\n/\n4.  or " + added + "\n/\n5. {7}\n/\n");
}
