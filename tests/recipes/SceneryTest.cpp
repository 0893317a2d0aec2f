#include "recipes/screens/Scenery.h"

#include "core/loading/RecipeAssetsLoader.h"
#include "engine/data/Template.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "recipes/items/StepItemPositionner.h"
#include "tests/support/KitchenTest.h"

using namespace Engine;

namespace {

using SceneryTest = KitchenTest;

TEST_F(SceneryTest, TheClothGlidesOverAndTheJarsFadeAway) {
    SceneObject& run = SceneObject::Create("Run");
    const auto put = [](const std::string& name, SceneObject& stage, float x) -> SceneObject& {
        SceneObject& piece = Resources::Load<Template>("Templates/Recipes/" + name)->Make(&stage);
        piece.GetTransform().SetPosition({x, 0, 80});
        return piece;
    };
    SceneObject& first = SceneObject::Create("First");
    put("Cloth", first, -100);
    put("Jars", first, 0);
    Scenery::ChangeTo(first, run);
    DestroyNow(&first);

    SceneObject& second = SceneObject::Create("Second");
    const Transform& cloth = put("Cloth", second, 100).GetTransform();
    Scenery::ChangeTo(second, run);
    EXPECT_EQ(cloth.GetPosition().x, -100.0f);
    StepSeconds(0.2f);
    EXPECT_NEAR(cloth.GetPosition().x, 0.0f, 30.0f);
    ASSERT_TRUE(second.FindBelow("Spoons"));
    EXPECT_NEAR(second.FindBelow("Spoons")->GetComponent<ZuvekSprite>()->GetColor().a, 0.5f, 0.15f);
    StepSeconds(0.5f);
    EXPECT_EQ(cloth.GetPosition().x, 100.0f);
    EXPECT_FALSE(second.FindBelow("Spoons"));

    SceneObject& third = SceneObject::Create("Third");
    Scenery::ChangeTo(third, SceneObject::Create("AnotherRun"));
    EXPECT_TRUE(third.GetComponentsInChildren<Scenery>(Inactive::LeftOut).empty());
}

TEST_F(SceneryTest, AnItemTakesANearPlaceAndItsNewSizeLittleByLittle) {
    auto& item = *RecipeAssetsLoader::LoadAssetItem<RecipeItem>("Thing", "RecipeItem");
    auto& stage = SceneObject::Create("Stage").AddComponent<StepItemPositionner>();
    stage.RegisterItem(item);
    item.SetupRecipeItem({8, 0, 0}, {2, 2, 1}, true, true, true, true);
    stage.DisplayItems();
    const auto getSize = [&] { return item.GetTransform().GetLocalScale().x; };
    const auto getPlace = [&] { return item.GetTransform().GetPosition().x; };
    StepSeconds(0.1f);
    EXPECT_GT(getSize(), 1.1f);
    EXPECT_LT(getSize(), 1.9f);
    EXPECT_LT(getPlace(), 7.0f);
    StepSeconds(0.3f);
    EXPECT_EQ(getSize(), 2.0f);
    EXPECT_EQ(getPlace(), 8.0f);
}

} // namespace
