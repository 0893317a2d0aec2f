/*
 * Checks bowls from the amounts they hold to what is seen of them. Ingredients go into the recipe
 * and then into the bowl, whose content controller passes them on to a mixture, which sets levels,
 * colours and the pouring stream. The fixture remembers the bowl made last, and its helpers work
 * on that one. Most tests step the game after making a bowl, since its parts need a start, and
 * then compare transforms, materials and notices with worked-out values.
 */
#include "tests/support/KitchenTest.h"

#include "cooking/bowls/Bowl.h"
#include "cooking/bowls/BowlContentController.h"
#include "cooking/bowls/SpecialIngredient.h"
#include "cooking/ingredients/DroppableIngredient.h"
#include "cooking/mixtures/DynamicLiquidMixture.h"
#include "cooking/mixtures/RisingPowderVolume.h"
#include "cooking/mixtures/ScalableMixture.h"
#include "core/loading/RecipeAssetsLoader.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/renderers/ParticleSystem.h"
#include "engine/physics/BoxCollider.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "tests/support/Ear.h"

#include <set>

using namespace Engine;
using enum BakingEnums::eIngredientUnit;

namespace {

// The game's own two bowls, without a step.
class BowlTest : public KitchenTest {
protected:
    // The latest bowl replaces the remembered one, so Put, Part and MixtureAs turn to it from then
    // on. Bowls made earlier are reached through the reference returned here.
    Bowl& Make(const char* name) { return *(m_Bowl = RecipeAssetsLoader::LoadAssetItem<Bowl>(name, "Bowl")); }
    // All templates made here share the name "Own", so a new text overwrites the one before.
    Bowl& MakeFrom(const std::string& text) {
        WriteContent("Templates/GameScene/Bowl/Own.template", text);
        return Make("Own");
    }
    // All that the recipe has of it.
    void Put(const char* id, float quantity, BakingEnums::eIngredientUnit unit) {
        // The recipe comes first, because the bowl doesn't take an ingredient that the recipe
        // lacks. The bowl gets the quantity in the recipe's unit, and false asks it to convert.
        Manager().AddIngredientToRecipe(id, quantity, unit);
        m_Bowl->AddIngredient(id, quantity, false);
    }
    SceneObject& Part(const char* name) { return *m_Bowl->GetObject().FindBelow(name); }
    Material& MaterialOf(const char* name) { return *Part(name).GetComponent<Renderer>()->GetMaterial(); }
    template <class T>
    T& MixtureAs() {
        // Casting to a reference raises std::bad_cast if the bowl has another kind of mixture, so
        // a wrong template fails here and not later.
        return dynamic_cast<T&>(*m_Bowl->GetBowlContentController()->CurrentBowlContent());
    }

    Bowl* m_Bowl = nullptr;
};

TEST_F(BowlTest, AmountsAreConvertedOnceAndCrumbsArentLeftBehind) {
    Bowl& bowl = Make("BatterBowl");
    Put("Milk", 1, CUP);
    Put("Salt", 2, TEASPOON);
    // With true the amount is taken as already converted: a cup of 250 and these 100 make 350.
    // With false the cup would be converted, as Put does.
    bowl.AddIngredient("Milk", 100, true);
    bowl.AddIngredient("Moonlight", 1, false);
    EXPECT_EQ(bowl.CurrentIngredientsInBowl(), (Bowl::Amounts{{"Milk", 350.0f}, {"Salt", 49.86f}}));
    // The milk is more than the recipe asks for, and the ratio stops at 1.
    EXPECT_EQ(bowl.GetRatio(BakingEnums::eIngredientCategory::LIQUID), 1.0f);
    EXPECT_EQ(bowl.GetRatio(BakingEnums::eIngredientCategory::SOLID), 0.0f);

    // This leaves 0.0005, too little to count, so the milk is gone altogether instead of staying
    // as a crumb.
    bowl.AddIngredient("Milk", -349.9995f, true);
    EXPECT_FALSE(bowl.ContainsIngredient("Milk"));
}

TEST_F(BowlTest, WholeUnitsBecomePiecesWhichColourTheBowlOnlyAsTheyAreMixedIn) {
    Bowl& bowl = Make("BatterBowl");
    BowlContentController& content = *bowl.GetBowlContentController();
    Put("Milk", 1, CUP);
    // Kept from before the berries go in, to compare with exactly, both while they are unmixed and
    // after the reset.
    const Color milky = bowl.GetAverageTint();
    Put("Blueberry", 3.5f, UNIT);
    // An amount that is already converted adds no piece. Of the 3.5 units, 1.5 are left after two
    // are taken out, which makes one whole piece.
    bowl.AddIngredient("Blueberry", 100, true);
    const SpecialIngredient* oldest = content.GetSpecialIngredients().front();
    bowl.AddIngredient("Blueberry", -2, false);
    ASSERT_EQ(content.GetSpecialIngredients().size(), 1u);
    // The pieces put in last are taken out first, so the one that remains is the oldest.
    EXPECT_EQ(content.GetLastAddedSpecialIngredient("Blueberry"), oldest);

    EXPECT_EQ(bowl.GetAverageTint(), milky);
    // Mixing fully brings the berries' dark colour into the average, and resetting the ingredient
    // takes it out without a trace.
    content.OnMixingAction(1.0f);
    EXPECT_LT(bowl.GetAverageTint().r, 0.6f);
    bowl.ResetMixingIngredient("Blueberry");
    EXPECT_EQ(bowl.GetAverageTint(), milky);
}

TEST_F(BowlTest, APowderIsSeenInItsColourWhetherItGoesInBeforeOrAfterTheMilk) {
    for (const bool isMilkFirst : {false, true}) {
        SCOPED_TRACE(isMilkFirst ? "milk first" : "powder first");
        for (const auto& [name, shows] : {std::pair("BatterBowl", "Heap"), std::pair("EggJar", "Spice")}) {
            Make(name);
            if (isMilkFirst) Put("Milk", 1, CUP);
            Put("Sugar", 1, CUP);
            Put("Flavor_Cocoa", 1, TEASPOON);
            if (!isMilkFirst) Put("Milk", 1, CUP);
            const auto* sprite = Part(shows).GetComponent<ZuvekSprite>();
            // The colour seen is the product of material and sprite, so it doesn't matter which of
            // the two carries the tint, and a transparent one can't hide behind the other.
            const Color seen = MaterialOf(shows).GetColor() * sprite->GetColor();
            EXPECT_GT(seen.a, 0.9f) << name;
            EXPECT_LT(seen.r, 0.5f) << name;
            // The bowl is emptied before the next one is made, as both work with the same recipe.
            m_Bowl->ClearBowlContent();
        }
    }
}

TEST_F(BowlTest, ACopyShowsWhatItsSourceHoldsEvenIfItWasFilledBeforeItsStart) {
    Bowl& source = Make("BatterBowl");
    Put("Milk", 1, CUP);
    source.AddFoodColoring("FoodColoringRed", 2);
    EXPECT_EQ(MaterialOf("LiquidLevel").GetColor().a, 1.0f) << "filled in one go";

    Bowl& copy = Make("SideBowl");
    // While it is inactive the copy hasn't started, so filling it now tests content that arrives
    // before the start. Activating it later must not reset that content.
    copy.GetObject().SetActive(false);
    // This blue has to vanish: the copy takes over the source's colouring and doesn't add to it.
    copy.AddFoodColoring("FoodColoringBlue", 1);
    copy.CopyContentFrom(source);
    copy.GetObject().SetActive(true);
    Step(2);
    // From here Part and MixtureAs look at the copy, which was made last.
    EXPECT_EQ(copy.FoodColoringIngredients(), source.FoodColoringIngredients());
    EXPECT_EQ(MixtureAs<DynamicMixture>().CurrentMixtureRatio(), 1.0f);
    EXPECT_GT(Part("Surface").GetComponent<Renderer>()->GetBounds().Size().x, 280.0f);
}

TEST_F(BowlTest, TheSurfaceStaysLevelFromWallToWallHoweverTheBowlIsHeld) {
    Make("SideBowl");
    Step();
    auto& mixture = MixtureAs<DynamicLiquidMixture>();
    // The inner outline of the bowl in the mixture's own space, from the left rim down across the
    // floor and up to the right rim. Neighbouring points form its nine walls.
    const std::vector<Vector2> walls = {{-150, 90}, {-146, 40}, {-130, -15}, {-100, -58}, {-55, -84},
                                        {55, -84},  {100, -58}, {130, -15},  {146, 40},   {150, 90}};
    const auto distanceFromWalls = [&](Vector3 inWorld) {
        const Vector2 point = mixture.GetTransform().ToLocal(inWorld).XY();
        float least = 1000.0f;
        for (size_t i = 1; i < walls.size(); ++i) {
            const Vector2 wall = walls[i] - walls[i - 1];
            // The share of the wall's length at which the point's foot falls, 0 at its first end
            // and 1 at its second. For the floor from (-55, -84) to (55, -84) and the point (0,
            // -80) it is 6050 / 12100 = 0.5, so the nearest point is (0, -84) and the distance 4.
            const float along = Dot(point - walls[i - 1], wall) / wall.SquareLength();
            least = std::min(least, Distance(point, Lerp(walls[i - 1], walls[i], along)));
        }
        return least;
    };
    for (const float level : {0.1f, 0.5f, 1.0f})
        for (const float tilt : {-1.0f, 0.0f, 15.0f, 30.0f, 45.0f, 58.0f}) {
            SCOPED_TRACE(Text::Format("level {0}, tilt {1}", level, tilt));
            mixture.SetMixtureRatio(level);
            Part("Lip").GetTransform().SetLocalAngles({0, 0, tilt});
            // The bowl is also moved and enlarged, so that a mix-up of local and world space shows
            // as a wrong distance.
            m_Bowl->GetTransform().SetPosition({tilt, tilt * 3.0f, 0});
            m_Bowl->GetTransform().SetLocalScale({1.2f, 1.2f, 1});
            Step();
            const Transform& surface = Part("Surface").GetTransform();
            // Half the shown width along the surface's own x axis. Taken with both signs it gives
            // the two ends of the surface, which must lie on the walls.
            const Vector3 half = {MeasureShown(Part("Surface")).extents.x, 0, 0};
            EXPECT_LT(distanceFromWalls(surface.ToWorld(half)), 1.0f);
            EXPECT_LT(distanceFromWalls(surface.ToWorld(-half)), 1.0f);
            // Equal heights in the world mean that the surface is level although the part around
            // it is tilted.
            EXPECT_NEAR(surface.ToWorld(half).y, surface.ToWorld(-half).y, 0.01f);
            // The liquid's material is cut off at a height in the world, which has to be that of
            // the surface.
            EXPECT_NEAR(MaterialOf("Liquid").GetNumber("_PositionMax"), surface.GetPosition().y, 0.01f);
            // A tilt of -1 may be read back as 359 degrees. Taken for a great tilt, it would lift
            // the surface far up the wall.
            if (tilt < 0.0f) {
                EXPECT_LT(mixture.GetTransform().ToLocal(surface.GetPosition()).y, 60.0f) << "359 degrees";
            }
        }
}

TEST_F(BowlTest, AMultipliedLevelIsMultipliedOnceAndAPourTellsOfAllThatItTakes) {
    MakeFrom(R"(<Use template="Templates/GameScene/Bowl/SideBowl">
        <Set object="Mixture"><DynamicLiquidSolidMixture ratioMultiplier="2"/></Set></Use>)");
    Step();
    auto& mixture = MixtureAs<DynamicMixture>();
    // With the multiplier of 2 this becomes 0.8. Applying it again would give 1.6, or 1 if capped,
    // and the check after three steps would show it.
    mixture.SetMixtureRatio(0.4f);
    float told = 0.8f;
    Ear ear([&](const Value& event) {
        // Other notices of the mixture pass through the same ear and are left out. The ratio is
        // read at the moment of the notice.
        if (event == Value(DynamicMixture::ePouringEvent::POURING_MIXTURE_RATIO_CHANGED))
            told = mixture.CurrentMixtureRatio();
        return "";
    });
    mixture.RegisterObserver(ear);
    mixture.BeginPouring();
    Step(3);
    EXPECT_EQ(mixture.CurrentMixtureRatio(), 0.8f) << "it hasn't reached the rim";

    StepSeconds(0.8f);
    mixture.PausePouring();
    StepSeconds(1);
    EXPECT_FALSE(mixture.IsPouring());
    EXPECT_TRUE(told > 0.2f && told < 0.8f) << told;
    // The last notice must carry the final ratio, so an observer that adds up what was poured
    // misses nothing when the pour is paused.
    EXPECT_EQ(mixture.CurrentMixtureRatio(), told);

    // The pour must still come to its end and tell of 0, or whoever waits for it would wait for
    // good.
    mixture.SetMixtureRatio(0.02f); // too little ever to reach the rim
    mixture.BeginPouring();
    StepSeconds(2);
    EXPECT_EQ(told, 0.0f);
    EXPECT_FALSE(mixture.IsPouring());
}

TEST_F(BowlTest, APourThatCantBePausedGoesOnToItsEndAndTipsTheBowlBack) {
    MakeFrom(R"(<Use template="Templates/GameScene/Bowl/SideBowl">
        <Set object="Mixture"><DynamicLiquidSolidMixture pausable="false"/></Set></Use>)");
    Step();
    auto& mixture = MixtureAs<DynamicMixture>();
    mixture.SetMixtureRatio(0.8f);
    mixture.BeginPouring();
    StepSeconds(0.8f);
    mixture.PausePouring();
    // The request to pause changes nothing here: the pour keeps its state, runs until the mixture
    // is empty and only then tips back.
    EXPECT_EQ(mixture.PouringState(), DynamicMixture::ePouringState::POURING_IN);
    StepSeconds(4);
    EXPECT_FALSE(mixture.IsPouring());
    EXPECT_EQ(mixture.CurrentMixtureRatio(), 0.0f);
    EXPECT_NEAR(mixture.GetTilt(), 0.0f, 0.01f);
}

TEST_F(BowlTest, ASmoothieIsSeenJustWhileItsGlassHoldsSome) {
    MakeFrom(R"(<Object name="Glass"><SmoothieBowl/><BowlContentController bowlContents="Glass"/>
        <SmoothieLiquidMixture refPath="-50 90, -50 0, 0 0" facingPath="50 90, 50 0, 0 0" liquidTopObject="Edge"
                               solidTopObject="PowderEdge" smoothieLiquid="Body" smoothieTopLiquid="Top"/>
        <Object name="Edge"/><Object name="PowderEdge"/>
        <Object name="Body"><ZuvekSprite atlasData="SpriteCollections/Cooking/SideBowl" currentSprite="Inside"/></Object>
        <Object name="Top"><ZuvekSprite atlasData="SpriteCollections/Cooking/SideBowl" currentSprite="Surface"/></Object></Object>)");
    Step();
    auto& mixture = MixtureAs<DynamicMixture>();
    // Zero comes both first and after a filled level, so the parts must be hidden at the start and
    // hidden again later.
    for (const float level : {0.0f, 0.5f, 0.0f, 1.0f}) {
        mixture.SetMixtureRatio(level);
        for (const char* name : {"Body", "Top"})
            EXPECT_EQ(Part(name).GetComponent<Renderer>()->IsEnabled(), level > 0.0f) << name << " at " << level;
    }
    // The path goes down an upright wall from (-50, 90) to (-50, 0) and then along the floor to
    // (0, 0). On the wall x stays -50.
    EXPECT_EQ(Part("Edge").GetTransform().GetPosition().x, -50.0f)
        << "an upright wall and a flat floor aren't one line";
}

TEST_F(BowlTest, ALevelThatJumpsIsBothGrownAndRaised) {
    Make("BatterBowl");
    Volume& liquid = *MixtureAs<ScalableMixture>().LiquidVolume();
    // More than full is treated as full, so the level doesn't outgrow Full.
    liquid.SetRatio(1.3f);
    EXPECT_EQ(liquid.Level().GetLocalScale(), liquid.Full().GetLocalScale());
    // The level drops from full in one jump, so its size and its position must both be set anew:
    // the scale is 0.5 and the place is that of Empty again.
    liquid.SetRatio(0.25f);
    EXPECT_EQ(liquid.Level().GetLocalScale().x, 0.5f);
    EXPECT_EQ(liquid.Level().GetPosition(), liquid.Empty().GetPosition());
}

TEST_F(BowlTest, StirringSwirlsAndSinksTheHeapAndWhatHasMeltedStays) {
    Make("BatterBowl");
    Put("Flour", 1, CUP);
    // The milk is in the recipe but not in the bowl, so the liquid found below can only come from
    // melting.
    Manager().AddIngredientToRecipe("Milk", 1, CUP);
    Step();
    auto& mixture = MixtureAs<ScalableMixture>();
    mixture.SetContainsMeltingIngredientUnmelt(true);
    // So many frames let the vortex fade in until it has settled at 0.5, the ratio that is passed
    // to each call.
    for (int frame = 0; frame < 900; ++frame) {
        mixture.Mix(120, 2, 0.5f);
        Step();
        m_Bowl->GetBowlContentController()->OnMixingAction(0.5f);
    }
    EXPECT_NEAR(MaterialOf("Vortex").GetColor().a, 0.5f, 0.01f);
    // Half mixed in, the heap has shrunk to half of its full scale.
    EXPECT_FLOAT_EQ(Part("Heap").GetTransform().GetLocalScale().x,
                    mixture.PowderVolume()->Full().GetLocalScale().x / 2);
    EXPECT_EQ(mixture.LiquidVolume()->Ratio(), 0.5f);

    mixture.StopMixingSlowly();
    StepSeconds(1);
    EXPECT_FALSE(mixture.VortexEnabled());

    mixture.LiquidVolume()->SetRatio(0.0f); // as after an explosion
    // Updating the tint must not raise the liquid again from the melting that was done before.
    m_Bowl->UpdateAverageTint();
    EXPECT_EQ(mixture.LiquidVolume()->Ratio(), 0.0f) << "the butter is whole again";
}

TEST_F(BowlTest, BatterInTheOvenArrivesAtItsColourAndCanBeginAgain) {
    MakeFrom(R"(<Object name="Tin"><Bowl/><RisingPowderVolume volume="Loaf" empty="Tin" full="Tin"/>
        <Object name="Loaf"><MeshRenderer><material shader="Sprite" _Color="#ffffff80"/></MeshRenderer></Object></Object>)");
    auto& loaf = *m_Bowl->GetComponent<RisingPowderVolume>();
    const Color raw = MaterialOf("Loaf").GetColor();
    // The colour moves there over two seconds: blue goes from 1 to 0 and is at 0.5 after one. The
    // alpha of the target isn't taken, so the batter keeps its own.
    loaf.SetColor({1, 0.5f, 0}, 2);
    StepSeconds(1);
    EXPECT_NEAR(MaterialOf("Loaf").GetColor().b, 0.5f, 0.02f);
    StepSeconds(1.1f);
    EXPECT_EQ(MaterialOf("Loaf").GetColor(), Color(1, 0.5f, 0, raw.a));
    loaf.ResetColor();
    EXPECT_EQ(MaterialOf("Loaf").GetColor(), raw);
}

TEST_F(BowlTest, AMouldShowsTheColourOfItsBatterAndNotOfItsFlour) {
    const Bowl& batter = Make("BatterBowl");
    Put("Flour", 1, CUP);
    Manager().AddIngredientToRecipe("FoodColoringRed", 3, DROP);
    // The remembered bowl is still the batter here. The loop below replaces it by the moulds,
    // while the reference keeps the batter for copying.
    m_Bowl->AddFoodColoring("FoodColoringRed", 3);
    for (const auto& [mould, shows] : {std::pair("PowderMold", "Heap"), {"MoldInOven", "Loaf"}}) {
        // Both rounds write a different text under the same name, so what the first one left
        // loaded is released before the second is made.
        Resources::ReleaseUnused();
        MakeFrom(Text::Format(R"(<Object name="Tin"><{0}/><BowlContentController bowlContents="Tin"/>
            <ScalableMixtureInOven powderVolume="Flour" risingPowderVolume="Rising"/>
            <Object name="Flour"><Volume volume="Heap" empty="Tin" full="Tin"/>
              <Object name="Heap"><MeshRenderer><material shader="Zuvek Studios/Icing"/></MeshRenderer><MixtureLayer/></Object></Object>
            <Object name="Rising"><RisingPowderVolume volume="Loaf" empty="Tin" full="Tin"/>
              <Object name="Loaf"><MeshRenderer><material shader="Zuvek Studios/Icing"/></MeshRenderer></Object></Object></Object>)",
                              mould));
        m_Bowl->CopyContentFrom(batter);
        // One mould shows the batter in its heap, the other in the rising loaf, and both must
        // carry the average tint. Green below 0.5 shows that the red colouring is in it and not
        // just the pale flour.
        EXPECT_EQ(MaterialOf(shows).GetColor("_BaseColor"), m_Bowl->GetAverageTint()) << mould;
        EXPECT_LT(m_Bowl->GetAverageTint().g, 0.5f) << mould;
    }
}

TEST_F(BowlTest, AShowerReachesTheBottomAndSaysOnceThatItIsOver) {
    WriteContent("Templates/GameScene/DroppableIngredient/Hail.template",
                 R"(<Object name="Hail" position="0 600 0"><DroppableIngredient particleSystems="Hail"/>
                    <ParticleSystem playsAtStart="false" duration="1"/></Object>)");
    auto& shower = *RecipeAssetsLoader::LoadAssetItem<DroppableIngredient>("Hail");
    Ear ear;
    shower.RegisterObserver(ear);
    shower.Init({}, 200);
    shower.StartDropping();
    // Two seconds of falling and one of streaming make three, so at 2.9 the last grains are still
    // on their way. The two seconds after that leave time for a second notice, which must not
    // come.
    StepSeconds(2.9f); // two seconds of falling, for one second
    EXPECT_TRUE(ear.notices.empty());
    StepSeconds(2);
    EXPECT_EQ(ear.notices.size(), 1u);
    EXPECT_FALSE(shower.GetComponent<ParticleSystem>()->IsPlaying());
}

TEST_F(BowlTest, TheShapeOfTheScreenChoosesTheStreamThatPours) {
    // At a height of 768 these widths give 4:3, 3:2 and 16:9, as 1024 / 768 is 1.33, 1152 / 768 is
    // 1.5 and 1366 / 768 is 1.78.
    for (const auto& [width, expected] : {std::pair{1024, "Narrow"}, {1152, "Middle"}, {1366, "Wide"}}) {
        // The size is set before the bowl is made, so that the choice finds the right shape from
        // the start.
        Engine::Screen::SetSize(width, 768);
        MakeFrom(R"(<Use template="Templates/GameScene/Bowl/SideBowl" name="Own">
            <Object name="Narrow"><ParticleSystem playsAtStart="false" rate="99"/></Object>
            <Object name="Middle" active="false"><ParticleSystem playsAtStart="false" rate="99"/></Object>
            <Object name="Wide"><ParticleSystem playsAtStart="false" rate="99"/></Object>
            <Set object="Lip/Mixture">
              <DynamicMixtureParticleDeviceController iPad_4_3="Narrow" iPhone_3_2="Middle" iPhone_16_9="Wide"/>
            </Set></Use>)");
        Step();
        Put("Milk", 1, CUP);
        MixtureAs<DynamicMixture>().BeginPouring();
        std::set<std::string> pouring;
        // A stream counts if it plays in any of the 90 frames, so one that flickers on briefly is
        // caught too. The bowl's own "Stream" must stay silent, and "Middle" must play although
        // its object begins inactive.
        for (int frame = 0; frame < 90; ++frame, Step())
            for (const char* name : {"Stream", "Narrow", "Middle", "Wide"})
                if (Part(name).GetComponent<ParticleSystem>()->IsPlaying()) pouring.insert(name);
        EXPECT_EQ(pouring, std::set<std::string>{expected});
    }
}

} // namespace
