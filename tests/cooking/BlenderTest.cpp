/*
 * Runs blenders through simulated time and looks at what is seen: the sprite frames of the layers
 * in a jar, the ingredients in the bowl and the states of a hand-cranked blender. The tests load a
 * bowl, step once, put ingredients into recipe and bowl, and let seconds pass before looking,
 * because layers appear with a delay. Blending is then driven through the content controller and
 * taken back with ResetBlendingStep, which must restore what was there. Content files are written
 * before the objects that use them are loaded.
 */
#include "tests/support/KitchenTest.h"

#include "config/ConfigurationManager.h"
#include "cooking/bowls/Bowl.h"
#include "cooking/tools/blenders/BlenderLayer.h"
#include "cooking/tools/blenders/BlenderLayerController.h"
#include "cooking/tools/blenders/IceBlenderContentController.h"
#include "cooking/tools/blenders/ManualBlender.h"
#include "core/loading/RecipeAssetsLoader.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "input/gestures/CrankingBehaviour.h"

using namespace Engine;
using enum BlenderBase::eState;

namespace {

class BlenderTest : public KitchenTest {
protected:
    static Bowl& MakeBowl(const char* name) { return *RecipeAssetsLoader::LoadAssetItem<Bowl>(name, "Bowl"); }
    // The recipe is changed first and the bowl second, by the same number of units. A negative
    // number takes ingredients out of both.
    static void Put(Bowl& bowl, const char* id, float units) {
        Manager().AddIngredientToRecipe(id, units, BakingEnums::eIngredientUnit::UNIT);
        bowl.AddIngredient(id, units, false);
    }
    // Empty while nothing is seen of it.
    static std::string FrameOf(const Ref<BlenderLayer>& layer) {
        // Inactive children are searched too, so a layer that was switched off is still found and
        // judged by its renderer.
        const auto* sprite = layer->GetComponentInChildren<ZuvekSprite>(Inactive::Included);
        return sprite && sprite->GetMeshRenderer().IsEnabled() ? sprite->GetCurrentSprite() : "";
    }
    // Tells the states after so many seconds each.
    std::vector<BlenderBase::eState> Crank(const std::string& settings, const std::vector<float>& seconds) {
        // The settings are written and read before the blender is loaded, so that its times are in
        // place from the start.
        WriteContent("Configs/Configurations.json", settings);
        ConfigurationManager::Instance().Initialize();
        Play("<Component name='Jar' templateName='DoughJar' type='BOWL'/>",
             "<Cook><components><component name='Jar'/></components></Cook>");
        auto& blender = *RecipeAssetsLoader::LoadAssetItem<ManualBlender>("HandProcessor", "ApplianceTool");
        blender.EnableAppliance(true);
        std::vector<BlenderBase::eState> states;
        for (const float span : seconds) {
            // The margin of half a step absorbs rounding: the sum of many 0.1f may end just short
            // of the span and would add a step. A span of 0.5 gives five steps, the last at 0.4.
            for (float done = 0.0f; done < span - 0.05f; done += 0.1f) {
                blender.OnNotify(blender, CrankingBehaviour::eStates::MOVING_CLOCKWISE);
                StepSeconds(0.1f);
            }
            states.push_back(blender.GetCurrentState());
        }
        return states;
    }
};

TEST_F(BlenderTest, AJarThatWasFullShowsNewLayersOnceOldOnesHaveLeft) {
    Bowl& bowl = MakeBowl("FruitBowl");
    Step();
    const auto& stack = *bowl.GetComponentInChildren<BlenderLayerController>(Inactive::Included);
    Put(bowl, "Kiwi", 4);
    Put(bowl, "Pear", 1);
    StepSeconds(0.9f);
    EXPECT_EQ(FrameOf(stack.Layers()[0]), "") << "the slices are still falling";
    // The first layer appears between 0.9 and 1.1 seconds after it was put in.
    StepSeconds(0.2f);
    EXPECT_EQ(FrameOf(stack.Layers()[0]), "Layer1");
    StepSeconds(3.0f);
    EXPECT_EQ(FrameOf(stack.Layers()[3]), "Layer4");
    EXPECT_EQ(FrameOf(stack.Layers()[4]), "") << "it would stick out";
    // Adding nothing already exceeds, because the fifth layer is in the jar though it isn't shown.
    EXPECT_TRUE(stack.IsExceedingOnAdd(0.0f));

    // Five layers less three and plus one leave three: two of Kiwi and the Apple. The new one has
    // room and plays through to its last frame.
    Put(bowl, "Pear", -1);
    Put(bowl, "Kiwi", -2);
    Put(bowl, "Apple", 1);
    StepSeconds(3.0f);
    EXPECT_EQ(FrameOf(stack.Layers()[2]), "Layer4");
    const Vector3 rise = stack.GetLastLayerPosition() - stack.Layers()[1]->GetTransform().GetPosition();
    // The last layer lies one layer's rise, 50.4, above the second, and a little lower in z.
    EXPECT_NEAR(rise.y, 72 * 0.7f, 0.01f);
    EXPECT_LT(rise.z, 0.0f);
}

TEST_F(BlenderTest, LayersThatWereBlendedAwayComeBackWhole) {
    Bowl& bowl = MakeBowl("DoughJar");
    Step();
    Put(bowl, "Kiwi", 1);
    auto& content = *bowl.GetComponent<BlenderContentController>();
    const auto& layer = bowl.GetComponentInChildren<BlenderLayerController>(Inactive::Included)->Layers()[0];
    // The layer needs this time to fall and to reach its last frame, which the reset has to bring
    // back.
    StepSeconds(3.0f);
    content.UpdateBlendingAnimation(1.0f, 12.0f, 7.0f);
    EXPECT_EQ(FrameOf(layer), "");
    content.ResetBlendingStep();
    EXPECT_EQ(FrameOf(layer), "Layer4");
    EXPECT_EQ(layer->MixedRatio(), 0.0f);
}

TEST_F(BlenderTest, IceIsCrushedIntoWaterOnceHoweverOftenItsStepEnds) {
    WriteContent("Templates/GameScene/Bowl/Ice.template",
                 R"(<Use template="Templates/GameScene/Blending/Jar" name="Ice">
        <IceBlenderContentController bowlContents="Mixture" blenderLayerController="Layers"/></Use>)");
    Bowl& bowl = MakeBowl("Ice");
    Step();
    auto& content = *bowl.GetComponent<IceBlenderContentController>();
    content.OnStepChanged();
    // The reset takes back what the ended step brought, so that the two calls below start without
    // water.
    content.ResetBlendingStep();
    EXPECT_FALSE(bowl.ContainsIngredient("IceWater"));
    content.OnStepChanged();
    // The second call must not add again: the bowl and the recipe's liquid both stand at 500, not
    // 1000.
    content.OnStepChanged();
    EXPECT_EQ(bowl.CurrentIngredientsInBowl(), (Bowl::Amounts{{"IceWater", 500.0f}}));
    EXPECT_EQ(Manager().GetRecipeCategoryMaxQuantity(BakingEnums::eIngredientCategory::LIQUID), 500.0f);
}

TEST_F(BlenderTest, TimesFromAfarCount) {
    // Both times count from the start of cranking. The states are taken after 1.8, 2.3 and 3.3
    // seconds, so a time-out counted from the end of the duration, at 5, would not have failed
    // yet.
    EXPECT_EQ(Crank(R"({"ManualBlenderDuration": 2, "ManualBlenderTimeOut": 3})", {1.8f, 0.5f, 1.0f}),
              (std::vector{BLENDING, BLENDING_ENOUGH, FAILED}));
}

TEST_F(BlenderTest, TimesOutOfOrderGiveWayToTheUsualOnes) {
    // A time-out that lies before the duration makes both useless, so both are replaced. The
    // states are taken after 6.5, 7.5 and 12.5 seconds: a duration of 20 would never be enough by
    // then, and a time-out of 0 would already have failed.
    EXPECT_EQ(Crank(R"({"ManualBlenderDuration": 20, "ManualBlenderTimeOut": 0})", {6.5f, 1.0f, 5.0f}),
              (std::vector{BLENDING, BLENDING_ENOUGH, FAILED}));
}

TEST_F(BlenderTest, LayersThatNeedNoRevealGoWithTheBlendingAndComeBackToo) {
    const std::string folder = "Templates/GameScene/SpecialIngredient/IngredientLayer/Blender/";
    // The last closing tag belongs to the outer object, which the two templates below open before
    // they append this text.
    const std::string picture = R"(<BoxCollider size="90 40 0"/><Object name="Picture">
        <ZuvekSprite atlasData="SpriteCollections/Layers/Kiwi" currentSprite="Layer2"/>
        <ClipPlayer clips="Clips/Reveal" playsAutomatically="false"/></Object></Object>)";
    // The clip ends at twice the size and doesn't play by itself, so a scale of 2 shows that the
    // layer played it to its end.
    WriteContent("Clips/Reveal.clip", "<Clip length='1'><Object scale='0: 0 0 1; 1: 2 2 1'/></Clip>");
    WriteContent(folder + "Kiwi.template",
                 "<Object name='Band'><BlenderMixtureLayer id='Kiwi' layerSprites='Picture'/>" + picture);
    WriteContent(folder + "Pear.template",
                 "<Object name='Heap'><AnimatedBlenderLayer id='Pear' layerAnimation='Picture'/>" + picture);
    Bowl& bowl = MakeBowl("DoughJar");
    Step();
    Put(bowl, "Kiwi", 1);
    Put(bowl, "Pear", 1);
    StepSeconds(2.0f);
    const auto& layers = bowl.GetComponentInChildren<BlenderLayerController>(Inactive::Included)->Layers();
    ASSERT_EQ(layers.size(), 2u);
    const SceneObject& heap = *layers[1]->GetObject().FindBelow("Picture");
    EXPECT_EQ(FrameOf(layers[0]), "Layer2");
    EXPECT_EQ(heap.GetTransform().GetLocalScale().x, 2.0f);

    auto& content = *bowl.GetComponent<BlenderContentController>();
    // The two kinds go in different ways: the sprite layer is no longer seen, while the picture of
    // the animated one is switched off as an object.
    content.UpdateBlendingAnimation(1.0f, 12.0f, 7.0f);
    EXPECT_EQ(FrameOf(layers[0]), "");
    EXPECT_FALSE(heap.IsActive());
    content.ResetBlendingStep();
    EXPECT_EQ(FrameOf(layers[0]), "Layer2");
    EXPECT_TRUE(heap.IsActive());
    EXPECT_TRUE(TakeProblems().empty());
}

} // namespace
