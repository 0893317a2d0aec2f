/*
 * Checks that IngredientPositioner stacks its ingredients by height, whatever the order they were
 * added in, and keeps them within the width of its box.
 */
#include "tests/gameui/SceneTest.h"

#include "RegisterGame.h"
#include "engine/physics/BoxCollider.h"
#include "recipes/items/IngredientPositioner.h"

using namespace Engine;

namespace {

using IngredientPositionerTest = SceneTest;

TEST_F(IngredientPositionerTest, TheTallestStandsAtTheTopAndAllStayInTheBox) {
    RegisterGame();
    SceneObject& shelf = *LoadScene(R"(<Object name="Top"><Object name="Ceiling" position="0 250"/><Object name="Open"/>
        <Object name="Shelf"><BoxCollider size="200 100 0"/>
          <IngredientPositioner boxCollider="Shelf" ingredientPositionerTop="Ceiling" ingredientOpenAnchor="Open"/>
        </Object></Object>)")
                              .FindChild("Shelf");
    auto& positioner = *shelf.GetComponent<IngredientPositioner>();
    const std::pair<const char*, float> ingredients[] = {{"Egg", 20}, {"Milk", 90}, {"Jam", 50}};
    for (const auto& [name, height] : ingredients)
        positioner.AddIngredient(MakeBox(name, {}, {60, height}, &shelf));
    // A second update must give the same places, without any drift.
    for (int again = 0; again < 2; ++again) {
        positioner.ForceUpdatePosition();
        // The box reaches from -50 to 50 and the places are 100 apart, so the smallest stands at
        // -50, the next at 50 and the tallest at 150.
        for (const auto& [name, bottom] : {std::pair("Milk", 150.0f), {"Jam", 50.0f}, {"Egg", -50.0f}}) {
            const Bounds bounds = shelf.FindChild(name)->GetComponent<BoxCollider>()->GetBounds();
            EXPECT_FLOAT_EQ(bounds.Min().y, bottom) << name;
            // Half the box is 100 wide and half an ingredient 30, so a centre beyond 70 would
            // stick out.
            EXPECT_LE(std::abs(bounds.center.x), 70.0f) << name;
        }
    }
}

} // namespace
