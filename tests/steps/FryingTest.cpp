#include "tests/support/PlayedStepsTest.h"

#include "engine/audio/AudioSystem.h"
#include "engine/base/Probes.h"
#include "engine/data/Template.h"
#include "engine/physics/BoxCollider.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "input/gestures/TouchController.h"
#include "steps/frying/GrillAndFryStepView.h"
#include "techniques/desserts/toast/StuffedFrenchToast.h"
#include "techniques/desserts/toast/StuffedFrenchToastBread.h"
#include "techniques/frying/DippingTool.h"
#include "techniques/ovens/OvenRustic.h"
#include "tests/support/Ear.h"

using namespace Engine;

namespace {

class FryingTest : public PlayedStepsTest {
protected:
    FryingTest() {
        std::string flow;
        for (const auto& [key, scene] : {std::pair{"GRILL_AND_FRY", "GrillAndFryStep"},
                                         {"DIP_AND_FLIP", "DipAndFlipStep"},
                                         {"DIPPING", "DippingStep"},
                                         {"ASSEMBLING", "AssemblingStep"},
                                         {"BAKING_RUSTIC", "BakingRusticStep"}})
            flow += Text::Format("<action key='GO_TO_{0}_RECIPE_STEP' view='{0}'/><view key='{0}' name='{1}'/>", key,
                                 scene);
        WriteFlow("", flow);
        WriteContent("Templates/GameScene/Dessert/Stone.template", "<Object name='Stone'><Dessert/></Object>");
    }
    void PlayWith(const std::string& dish, const std::string& step) {
        Play("<Component name='Dish' templateName='" + dish +
                 "' type='DESSERT'/><Component name='Tongs' templateName='Tongs' type='RECIPE_ITEM'/>"
                 "<Component name='Bowl' templateName='DipBowl' type='RECIPE_ITEM'/>",
             step + "<Cook/>");
    }
    static std::string Grilling(const std::string& timer = "4") {
        return "<GrillAndFry stepNickName='BreadGrillingStep' timer='" + timer +
               "' flippingBeginningTime='2'><components><component name='Dish' "
               "tag='GrilledObject'/><component name='Tongs' tag='TongsObject'/></components>"
               "<Appliances><Appliance name='FryPlate'/></Appliances></GrillAndFry>";
    }
    void PlayOven(const std::string& oven) {
        Play("<Component name='Tin' templateName='LoafTin' type='BOWL'/>",
             "<BakingRustic><components><component name='Tin' tag='BakingObject'/></components><Appliances>"
             "<Appliance name='" +
                 oven + "'/></Appliances></BakingRustic><Cook/>");
    }
    void Circle(Vector2 middle) {
        Press(middle + Vector2(0, 100));
        for (float angle = 0.3f; angle < 6.0f; angle += 0.3f)
            Move(middle + Vector2(std::sin(angle), std::cos(angle)) * 100.0f);
        Lift();
    }
    // One word for each thing that the player does; a number is so many seconds of waiting.
    void Act(const std::string& words) {
        std::istringstream all(words);
        for (std::string word; all >> word;) {
            if (word == "carry" || word == "serve") {
                Drag(PlaceOf("Sandwich"), PlaceOf(word == "carry" ? "GrillPlace" : "PlatePlace"));
                StepSeconds(0.5f);
            } else if (word == "drop") {
                Drag(PlaceOf("Sandwich"), {-300, 250});
                StepSeconds(1.0f);
            } else if (word == "press") {
                Press(PlaceOf("GrillPlace"));
            } else if (word == "lift") {
                Lift();
            } else if (word == "thumb") {
                Press({-500, 0}, 1);
            } else if (word == "circle") {
                Circle(PlaceOf("GrillPlace"));
            } else if (word == "blow") {
                Tap(PlaceOf("Bellows") + Vector2(190, 0));
            } else {
                StepSeconds(std::stof(word));
            }
        }
    }
    template <class T>
    static T& OnScreen() {
        return *Flow().CurrentView()->GetComponentInChildren<T>(Inactive::Included);
    }
    static StuffedFrenchToast& Toast() { return *Find("Dish")->GetComponent<StuffedFrenchToast>(); }
};

std::string WordForMovement(const Value& args) {
    static const char* const words[] = {"", "above", "dropped", "flipped", "",      "plate", "dropped",
                                        "", "",      "down",    "up",      "waits", "tossed"};
    return words[int(*args.Get<GrillAndFryMovementController::eTouchControllerEvent>())];
}

} // namespace

TEST_F(FryingTest, TheScreenAndTheMovementOfTheGrillKeepInStep) {
    const std::string side = " press 2.5 lift 0.5 ", sideHeard = "down up waits ";
    const struct {
        const char* name;
        std::string does, heard, phase;
        int flips;
    } cases[] = {
        {"dropped beside", "drop", "dropped", "OnPlate", 0},
        {"lifted early", "carry press 1.5 lift 0.5", "above down up above", "Above", 0},
        {"cooled while lifted", "carry press 1.5 lift 2 press 1.5", "above down up above down", "Grilling", 0},
        {"soon pressed again", "carry press 1.5 lift 0.3 press 1.5", "above down up above down", "Cooked", 0},
        {"only tapped", "carry press lift 1", "above down up above", "Above", 0},
        {"the second side needs its own time", "carry" + side + "circle 0.6 press 1.5",
         "above " + sideHeard + "tossed flipped down", "Grilling", 1},
        {"pressed during the flip", "carry" + side + "circle 0.2 press 1", "above " + sideHeard + "tossed flipped down",
         "Grilling", 1},
        {"let go during the flip", "carry" + side + "circle 0.2 press lift 1", "above " + sideHeard + "tossed flipped",
         "Flipped", 1},
        {"a thumb rests beside the flip", "carry" + side + "thumb circle 0.6", "above " + sideHeard + "tossed flipped",
         "Flipped", 1},
        {"burnt", "carry press 4.5 lift", "above down", "Failing", 0},
        {"burnt on the second side", "carry" + side + "circle 0.6 press 4.5 lift 3",
         "above " + sideHeard + "tossed flipped down", "OnPlate", 0},
        {"done, and dropped beside", "carry" + side + "circle 0.6" + side + "drop",
         "above " + sideHeard + "tossed flipped down up dropped", "ToPlate", 1},
    };
    for (const auto& one : cases) {
        SCOPED_TRACE(one.name);
        PlayWith("StuffedFrenchToast", Grilling());
        Ear ear(WordForMovement);
        OnScreen<GrillAndFryMovementController>().RegisterObserver(ear);
        Act(one.does);
        // Letting go over the grill counts as a drop, too.
        EXPECT_EQ(ear.heard, (one.does.starts_with("carry") ? "dropped " : "") + one.heard);
        EXPECT_EQ(Probes::Read("phase"), one.phase);
        EXPECT_EQ(Toast().GetCurrentNumberOfFlipDone(), one.flips);
        EXPECT_NEAR(std::remainder(Toast().GetTouchController()->GetTransform().GetAngles().z, 180.0f), 0.0f, 0.1f);
        Lift();
        Lift(1);
        Leave("QUIT_STEP");
    }
}

TEST_F(FryingTest, FoodThatWantsTwoFlipsGetsBoth) {
    WriteContent("Templates/GameScene/Dessert/Thick.template",
                 "<Use template='Templates/GameScene/Dessert/StuffedFrenchToast' name='Thick'>"
                 "<StuffedFrenchToast totalNumberOfFlipToDo='2'/></Use>");
    PlayWith("Thick", Grilling());
    Act("carry press 2.5 lift 0.5 circle 0.6 press 2.5 lift 0.5 circle 0.6 press 2.5 lift 0.5 serve");
    Settle();
    EXPECT_EQ(Top(), "COOK");
}

TEST_F(FryingTest, ToastThatIsTakenOffAtTheBellIsGoldenOnBothSides) {
    PlayWith("StuffedFrenchToast", Grilling("10"));
    Act("carry press 2.6 lift 0.5 circle 0.6 press 2.6 lift 0.5");
    ASSERT_EQ(Probes::Read("phase"), "ToPlate");
    for (const char* slice : {"Bottom", "Top"})
        EXPECT_TRUE(Toast().GetObject().FindBelow(slice)->FindBelow("Golden")->IsActive()) << slice;
}

TEST_F(FryingTest, WhoStillPressesAtTheBellIsToldToLetGoWithinASecond) {
    SpeakEnglish();
    m_Loop.Add(std::make_unique<AudioSystem>(AudioSystem::Pace::Frames));
    PlayWith("StuffedFrenchToast",
             Text::Replaced(Grilling(), "<Appliances>",
                            "<VoiceOvers><CustomVoiceOver key='GRILL_PART_2'><VoiceOver path='Frying_Press'/>"
                            "</CustomVoiceOver><PromptVoiceOver key='FLIP' promptTime='16' firstPromptTime='0.5'>"
                            "<VoiceOver path='Frying_Flip_Prompt'/></PromptVoiceOver></VoiceOvers><Appliances>"));
    Act("carry press 1.5");
    ASSERT_EQ(Probes::Read("voice"), "Frying_Press") << "a quick hand hears the bell in the midst of it";
    while (Probes::Read("phase") == "Grilling")
        Step();
    StepSeconds(0.8f);
    EXPECT_EQ(Probes::Read("voice"), "Frying_Flip_Prompt");
}

TEST_F(FryingTest, ADishOfTheWrongKindIsNamedAndLocksNobodyIn) {
    for (const std::string& step :
         {Grilling(), std::string("<Assembling><components><component name='Dish'/></components></Assembling>"),
          std::string("<DipAndFlip><components><component name='Dish' tag='DippingItem'/>"
                      "<component name='Bowl' tag='DippingBowl'/></components></DipAndFlip>")}) {
        SCOPED_TRACE(step);
        PlayWith("Stone", step);
        const std::vector<std::string> problems = TakeProblems();
        ASSERT_EQ(problems.size(), 1u);
        EXPECT_NE(problems[0].find("'Dish'"), std::string::npos);
        Tap(PlaceOf("Next"));
        Settle();
        EXPECT_EQ(Top(), "COOK");
        Leave("QUIT_STEP");
    }
}

TEST_F(FryingTest, TheToastHasTheSameCrumbsHoweverOftenItIsAsked) {
    PlayWith("StuffedFrenchToast", Grilling());
    EXPECT_EQ(Toast().DessertColors().size(), 1u);
    EXPECT_EQ(Toast().DessertColors().size(), 1u);
}

TEST_F(FryingTest, DarkBreadStaysDarkInThePan) {
    const SceneObject& slice = Resources::Load<Template>("Templates/GameScene/Toast/Slice")->Make();
    auto& bread = *slice.GetComponentInChildren<StuffedFrenchToastBread>(Inactive::Included);
    for (const auto& [id, isDark] : {std::pair{"PumpernickelBread", true}, {"RaisinBread", false}}) {
        bread.SetBreadTexture(StuffedFrenchToastBread::FindTexture(id, true));
        EXPECT_EQ(slice.FindBelow("Golden")->GetComponent<ZuvekSprite>()->GetColor().r < 0.7f, isDark) << id;
    }
}

TEST_F(FryingTest, BothOvensAreWonBySlowHandsAndByQuickOnesButNotByHammering) {
    for (const char* oven : {"StoneOven", "BigStoneOven"})
        for (const auto& [rest, end] : {std::pair<std::string, const char*>{"1", "Finished"},
                                        {"0.35", "Finished"},
                                        {"0.15", "Finished"},
                                        {"0.1", "WaitingForReset"}}) {
            SCOPED_TRACE(oven + (" " + rest));
            PlayOven(oven);
            const auto isOver = [] {
                const std::string phase = Probes::Read("phase");
                return phase == "Finished" || phase == "WaitingForReset";
            };
            for (int blow = 0; blow < 20 && !isOver(); ++blow)
                Act("blow " + rest);
            EXPECT_EQ(Probes::Read("phase"), end);
            Leave("QUIT_STEP");
        }
}

// A blow adds 0.1, or 0.17 in the big oven; a second takes 0.17. Right is from 0.5 to 0.74, for 0.7 seconds.
TEST_F(FryingTest, TheBellowsMustHoldTheHeatInItsWindow) {
    for (const auto& [oven, kind] : {std::pair{"StoneOven", "OvenRustic"}, {"BigStoneOven", "ImprovedOvenRustic"}})
        WriteContent(Text::Format("Templates/GameScene/ApplianceTool/Brisk{0}.template", oven),
                     Text::Format("<Use template='Templates/GameScene/ApplianceTool/{0}' name='Brisk{0}'>"
                                  "<{1} temperatureSpeedUpPerTap='0.1' temperatureSpeedDownPerUpdate='0.17' "
                                  "timeToWinOrFail='0.7' failStateStart='0.74'/></Use>",
                                  oven, kind));
    const auto blows = [](int count) {
        std::string words;
        while (count-- > 0)
            words += " blow ";
        return words;
    };
    const struct {
        const char* name;
        const char* oven;
        std::string does, phase;
    } cases[] = {
        {"too little", "StoneOven", blows(5) + "2", "Normal"},
        {"right, but not yet for long", "StoneOven", blows(7) + "0.3", "Ok"},
        {"right", "StoneOven", blows(7) + "0.8", "Finished"},
        {"stronger bellows", "BigStoneOven", blows(4) + "0.8", "Finished"},
        {"short spells leak away", "StoneOven", blows(6) + "0.9 blow 0.9 blow 0.9", "Normal"},
        {"a short spell too hot is forgiven", "StoneOven", blows(8) + "1.5", "Finished"},
        {"too hot for long", "BigStoneOven", blows(5) + "0.3 blow 0.5", "WaitingForReset"},
        {"at the top at once", "BigStoneOven", blows(7), "WaitingForReset"},
        {"begun anew", "BigStoneOven", blows(7) + "1.6" + blows(4) + "0.8", "Finished"},
        {"no blow counts once it is done", "BigStoneOven", blows(4) + "0.8" + blows(4), "Finished"},
    };
    for (const auto& one : cases) {
        SCOPED_TRACE(one.name);
        PlayOven(std::string("Brisk") + one.oven);
        Act(one.does);
        EXPECT_EQ(Probes::Read("phase"), one.phase);
        Leave("QUIT_STEP");
    }
}

TEST_F(FryingTest, ATinThatIsTooLargeStandsShrunkOnTheHearthAndOutlivesTheOven) {
    WriteContent("Templates/GameScene/Bowl/Wide.template",
                 "<Use template='Templates/GameScene/Bowl/LoafTin' name='Wide'>"
                 "<Set object='DraggingZone'><BoxCollider size='594 200 0'/></Set></Use>");
    Play("<Component name='Tin' templateName='Wide' type='BOWL'/>",
         "<BakingRustic><components><component name='Tin' tag='BakingObject'/></components>"
         "<Appliances><Appliance name='BigStoneOven'/></Appliances></BakingRustic>"
         "<Cook><components><component name='Tin'/></components></Cook><Cook/>");
    const Ref<SceneObject> tin = Find("Tin");
    EXPECT_TRUE(tin->IsActive());
    EXPECT_NEAR(tin->GetTransform().GetLocalScale().x, 0.5f, 0.001f);
    EXPECT_NEAR(GetBowl("Tin").DraggingZone()->GetBounds().Min().y,
                OnScreen<OvenRustic>().DessertSpace().GetBounds().Min().y, 0.01f);
    Act("blow blow blow blow 8");
    Settle();
    EXPECT_EQ(Top(), "COOK");
    EXPECT_TRUE(tin);
}

TEST_F(FryingTest, SmokeIsUsedAgainAsSoonAsItLeavesTheCamera) {
    PlayOven("StoneOven");
    for (int look = 0; look < 20; ++look) {
        StepSeconds(0.5f);
        for (const char* puffs : {"Puffs1", "Puffs2", "Puffs3"})
            ASSERT_LT(PlaceOf(puffs).y, 384.0f + 128.0f + 1.0f);
    }
}

class CoatedDessert : public Dessert, public IDippable {
public:
    void RevealDippingLayer(Color) override { m_IsDipped = true; }
    void HideDippingLayer() override { m_IsDipped = false; }
    bool IsDipped() const override { return m_IsDipped; }

private:
    bool m_IsDipped = true;
};

TEST_F(FryingTest, ADessertIsDippedItselfAndTheBowlGivesUnderIt) {
    ClassRegistry().Add<CoatedDessert>("CoatedDessert");
    WriteContent("Templates/GameScene/Dessert/Pear.template", R"(<Object name="Pear"><CoatedDessert/>
        <DippingController/><BoxCollider size="200 200 0"/><TouchableObject isActive="false"/></Object>)");
    const std::string both = "<components><component name='Pear'/><component name='Oil'/></components>";
    Play("<Component name='Pear' templateName='Pear' type='DESSERT'/><Component name='Oil' templateName='OilBowl' "
         "type='BOWL'/>",
         "<Dipping>" + both + "</Dipping><Cook>" + both + "</Cook><Cook/>");
    StepSeconds(1);
    const auto& pear = *Find("Pear")->GetComponent<CoatedDessert>();
    const Transform& bowl = Find("Oil")->GetTransform();
    const Vector3 size = bowl.GetLocalScale();
    EXPECT_FALSE(pear.IsDipped());
    Drag(PlaceOf("Pear(Clone)"), PlaceOf("DraggingZone"));
    bool hasGiven = false;
    for (int frame = 0; frame < 600 && StepIndex() == 0; ++frame, Step())
        hasGiven |= bowl.GetLocalScale() != size;
    EXPECT_TRUE(pear.IsDipped() && hasGiven);
    EXPECT_EQ(StepIndex(), 1);
    EXPECT_LT(Distance(bowl.GetLocalScale(), size), 0.001f);
}
