#include "tests/support/KitchenTest.h"

#include "audio/sound/AudioManager.h"
#include "audio/voice/VOAnimation.h"
#include "core/pause/PauseManager.h"
#include "engine/audio/AudioSystem.h"
#include "engine/base/Probes.h"
#include "engine/graphics/device/Screen.h"
#include "gameui/buttons/UIButton.h"
#include "gameui/panels/Checkmark.h"
#include "recipes/items/BakingCommonFunctions.h"

using namespace Engine;

namespace {

using RecipeRunTest = KitchenTest;

constexpr const char* Two = "<Component name='Bowl' templateName='Thing' type='BOWL'/><Component name='Egg' "
                            "templateName='Thing' type='RECIPE_ITEM'/>";

TEST_F(RecipeRunTest, ForwardPastUnmetWishesToTheEnd) {
    Play("", "<Cook stepNickName='One'/><Dream/><Fill stepNickName='Two'/>");
    EXPECT_EQ(Take(), "One.starts");
    EXPECT_EQ(Manager().CurrentRecipeIngredients().Find("Milk")->Quantity(), 1.5f);
    EXPECT_EQ(Finish(), "One.closed Two.starts gone");
    EXPECT_EQ(Told("STEP_NAVIGATION_KEY"), Value("NEXT_STEP"));
    Manager().SetCompletedSpecialOrder(true);
    EXPECT_EQ(Finish(), "Two.closed gone");
    EXPECT_EQ(Top(), "MAIN_MENU");
    EXPECT_EQ(Told("END_EVENT"), Value(RecipeManager::eEndEvents::FINISHED));
    EXPECT_EQ(Told("SpecialOrderStatus"), Value(true));
    EXPECT_FALSE(Manager().CompletedSpecialOrder());
    EXPECT_FALSE(Manager().CurrentRecipe());
    EXPECT_TRUE(Manager().CurrentRecipeIngredients().IsEmpty());
    EXPECT_EQ(Manager().LastRecipeName(), "Test");
}

TEST_F(RecipeRunTest, BackwardPastStepsThatAreOnlyShownOnce) {
    Play("", "<Cook stepNickName='One'/><Dream/><Cook stepNickName='Two'/>");
    Finish();
    for (const char* wanted : {"One", "menu"}) {
        Flow().TriggerAction("PAUSE");
        Settle();
        Answer("STEP_NAVIGATION_KEY", "PREVIOUS_STEP");
        if (std::string(wanted) == "menu") break;
        EXPECT_EQ(Screen().GetStep()->StepNickName(), wanted);
        EXPECT_EQ(Told("STEP_NAVIGATION_KEY"), Value("PREVIOUS_STEP"));
    }
    EXPECT_EQ(Top(), "MAIN_MENU");
    EXPECT_EQ(Told("END_EVENT"), Value(RecipeManager::eEndEvents::FINISHED));
}

TEST_F(RecipeRunTest, ARecipeThatLeadsNowhereIsNotBegun) {
    TakeProblems();
    Play("", "<Cook/><Empty/>"); // this flow has no screen for the second
    EXPECT_EQ(Top(), "MAIN_MENU");
    EXPECT_FALSE(Manager().CurrentRecipe());
    const auto problems = TakeProblems();
    ASSERT_EQ(problems.size(), 1u);
    EXPECT_NE(problems[0].find("Test.xml:1"), std::string::npos) << problems[0];
    Play("", "<Nonsense/>");
    EXPECT_EQ(Top(), "MAIN_MENU");
}

TEST_F(RecipeRunTest, ItemsComeAndGoWithTheirSteps) {
    for (const char* way : {"", "loading='true'"}) {
        WriteFlow(way);
        Take();
        Play(Two,
             "<Cook stepNickName='One'><components><component name='Bowl'/><component name='Egg' "
             "tag='Right'/></components>"
             "<Actions><Action itemID='Bowl'/><Action itemID='Bowl' actionTime='DisplayCompleted'/>"
             "<Action itemID='Bowl' actionTime='End'/><Action itemID='Bowl' actionTime='Destroy'/></Actions></Cook>"
             "<Cook stepNickName='Two'><components><component name='Bowl'/></components></Cook><Cook "
             "stepNickName='Three'/>"
             "<Cook stepNickName='Four'/>");
        EXPECT_EQ(Take(), "START DISPLAY_COMPLETED One.starts");
        const Ref<SceneObject> bowl = Find("Bowl"), egg = Find("Egg");
        ASSERT_TRUE(bowl && egg);
        EXPECT_EQ(bowl->GetTransform().GetPosition(), Vector3(-100, 20, 5));
        Screen().Finish();
        Screen().Finish(); // a double tap
        Step(20);
        EXPECT_EQ(bowl->GetTransform().GetPosition().x, -100.0f) << "the next step needs it";
        EXPECT_GT(egg->GetTransform().GetPosition().x, 210.0f);
        Settle();
        EXPECT_EQ(Take(), *way ? "END One.closed DESTROY gone Two.starts" : "END One.closed Two.starts DESTROY gone")
            << way;
        EXPECT_TRUE(bowl);
        EXPECT_FALSE(egg);
        Finish();
        EXPECT_FALSE(bowl);
        Flow().TriggerAction("PAUSE");
        Settle();
        Answer("STEP_NAVIGATION_KEY", "PREVIOUS_STEP");
        EXPECT_TRUE(Find("Bowl") && Find("Bowl")->IsActive()) << "going back brings it again";
        Manager().Dispose();
        Take();
    }
}

TEST_F(RecipeRunTest, TheChildChoosesAToolOnce) {
    Play("", "<Cook stepNickName='One'><Appliances applianceType='Mixer'><Appliance name='Whisk'/><Appliance "
             "name='Spoon'/></Appliances></Cook>"
             "<Cook stepNickName='Two' selectAppliance='false'><Appliances applianceType='Mixer'><Appliance "
             "name='Whisk'/><Appliance name='Spoon'/></Appliances></Cook>"
             "<Cook stepNickName='Three'><Appliances><Appliance name='Whisk'/></Appliances></Cook>");
    EXPECT_EQ(Top(), "CHOOSER");
    EXPECT_EQ(*Told("ApplianceList").Get<std::vector<std::string>>(), (std::vector<std::string>{"Whisk", "Spoon"}));
    EXPECT_EQ(Take(), "");
    Answer("SelectedAppliance", "Spoon");
    EXPECT_EQ(Take(), "tool:Thing(Clone) One.starts");
    EXPECT_EQ(*Manager().CurrentRecipe()->SelectedAppliances().Find("Mixer"), "Spoon");
    EXPECT_EQ(Finish(), "One.closed tool:Thing(Clone) Two.starts gone");
    EXPECT_EQ(Finish(), "Two.closed tool:Thing(Clone) Three.starts gone");
}

TEST_F(RecipeRunTest, NoStepEndsBelowAPopup) {
    Play("", "<Cook stepNickName='One'/><Cook stepNickName='Two'/>");
    CookView::s_Endings = 0;
    Flow().TriggerAction("PAUSE");
    Screen().Finish(); // the popup isn't there yet
    Settle();
    EXPECT_EQ(Top(), "PAUSE");
    Answer("nothing", "");
    EXPECT_EQ(Top(), "COOK") << "it went on as soon as the way was free";
    EXPECT_EQ(CookView::s_Endings, 1);
    EXPECT_EQ(Screen().GetStep()->StepNickName(), "Two");
}

TEST_F(RecipeRunTest, PauseInTheMidstOfTheFarewell) {
    const char* steps =
        "<Cook stepNickName='One' playConfettiOnSuccess='true'><VoiceOvers><OutroVoiceOver>"
        "<VoiceOver path='Recipes_Common_Praise1'/></OutroVoiceOver></VoiceOvers></Cook><Cook stepNickName='Two'/>";
    const auto jingle = Resources::Load<AudioClip>("Audio/Music/Music_ShortPayOff");
    for (const char* answer : {"", "QUIT_STEP"}) {
        Play("", steps);
        if (*answer)
            AudioManager::Instance().PlayLoopingSFX("Oven", AudioManager::FindVO("Recipes_Common_Praise1", true), 1.0f,
                                                    false);
        Take();
        BakingCommonFunctions::Instance().ShowCheckmark({}, {});
        Screen().Finish();
        EXPECT_TRUE(AudioManager::Instance().IsSFXPlaying(jingle));
        Flow().TriggerAction("PAUSE");
        PauseManager::Instance().Pause();
        StepSeconds(6.0f);
        EXPECT_EQ(Top(), "PAUSE");
        EXPECT_EQ(Take(), "") << "everything stands";
        Answer(*answer ? "STEP_NAVIGATION_KEY" : "nothing", answer);
        EXPECT_FALSE(PauseManager::Instance().IsPaused());
        Settle();
        EXPECT_EQ(Take(), *answer ? "One.closed gone" : "One.closed Two.starts gone");
        if (*answer) EXPECT_EQ(Told("END_EVENT"), Value(RecipeManager::eEndEvents::STOPPED));
        EXPECT_FALSE(AudioManager::Instance().IsLoopingSFXPlaying("Oven"));
        if (*answer) {
            EXPECT_FALSE(AudioManager::Instance().IsSFXPlaying(jingle));
            EXPECT_FALSE(Scenes::FindFirst<Checkmark>());
        }
        Manager().ExitRecipe(true);
        Settle();
        EXPECT_EQ(Top(), "MAIN_MENU");
        Manager().Dispose();
    }
}

TEST_F(RecipeRunTest, AnotherLineMayCutTheFarewellOff) {
    m_Loop.Add(std::make_unique<AudioSystem>(AudioSystem::Pace::Frames));
    Play("", "<Cook stepNickName='One'><VoiceOvers><OutroVoiceOver><VoiceOver path='Recipes_Common_Praise1'/>"
             "</OutroVoiceOver></VoiceOvers></Cook><Cook stepNickName='Two'/>");
    Take();
    Screen().Finish();
    VOController::Instance().PlayVO({"Recipes_Common_Praise2", "", true, true, 0.0f});
    StepSeconds(6.0f);
    EXPECT_EQ(Take(), "One.closed Two.starts gone");
}

TEST_F(RecipeRunTest, ALateEndLeavesTheNextRecipeAlone) {
    Play(Two, "<Cook stepNickName='One'/>");
    Screen().Finish(); // to the menu; this screen goes after that has come
    while (!Flow().CurrentView() || Top() != "MAIN_MENU")
        Step();
    Manager().Dispose();
    Manager().LoadRecipe("Test");
    Settle();
    ASSERT_TRUE(Manager().CurrentRecipe());
    EXPECT_EQ(Top(), "COOK");
}

TEST_F(RecipeRunTest, NothingIsLeftAfterTenRounds) {
    int objects = 0;
    for (int round = 0; round < 10; ++round) {
        Play(Two, "<Cook playConfettiOnSuccess='true'><components><component name='Bowl'/></components></Cook>"
                  "<Cook showCheckmarkOnSuccess='true'><components><component name='Egg'/></components></Cook><Cook/>");
        Finish();
        Finish();
        Finish();
        EXPECT_EQ(Top(), "MAIN_MENU");
        if (round == 1) objects = World::CountObjects(); // managers stay from the first round on
        if (round > 1) EXPECT_EQ(World::CountObjects(), objects) << round;
    }
}

TEST_F(RecipeRunTest, AStepThatCannotBeLoadedLeadsToTheFair) {
    for (const char* broken : {"<Object name='Party'/>", "<Object name='Party'><CookView/><Unfinished"}) {
        WriteContent("Scenes/Party.scene", broken);
        Play("", "<Cook/><TavrinPayoff/>");
        Manager().SetCompletedSpecialOrder(true);
        Finish();
        EXPECT_EQ(Top(), "MAIN_MENU") << broken;
        EXPECT_FALSE(TakeProblems().empty());
    }
}

TEST_F(RecipeRunTest, AnEventThatDoesNotFitItsArgumentLocksNobodyIn) {
    Play("",
         "<Cook><Telemetry><Method key='FINISHED' name='InGamePause'/></Telemetry></Cook><Cook stepNickName='Two'/>");
    TakeProblems();
    Finish();
    EXPECT_EQ(Screen().GetStep()->StepNickName(), "Two");
    const auto problems = TakeProblems();
    ASSERT_EQ(problems.size(), 1u);
    EXPECT_NE(problems[0].find("Test.xml:1"), std::string::npos) << problems[0];
}

TEST_F(RecipeRunTest, TheChooserWaitsForAPopupThatCameFirst) {
    Play("", "<Cook/><Cook><Appliances><Appliance name='Whisk'/><Appliance name='Spoon'/></Appliances></Cook>");
    Flow().TriggerAction("GO_TO_MAIN_MENU");
    Settle();
    Flow().TriggerAction("GO_TO_COOK_RECIPE_STEP", {{"STEP", Manager().CurrentRecipe()->GetRecipeStep(1)}},
                         {&Flow(), [] { Flow().TriggerAction("PAUSE"); }});
    Settle();
    EXPECT_EQ(Top(), "PAUSE");
    Flow().TriggerAction("CLOSE");
    Settle();
    EXPECT_EQ(Top(), "CHOOSER");
}

TEST_F(RecipeRunTest, TheFriendRepeatsTheStepAndKeepsToTheEdge) {
    WriteContent("Scenes/Cook.scene", "<Object name='Cook'><StepItemPositionner/><CookView/></Object>");
    Play("", "<Cook><VoiceOvers><IntroVoiceOver><VoiceOver path='Hello'/></IntroVoiceOver></VoiceOvers></Cook>");
    StepSeconds(1.0f);
    VOAnimation* window = VOController::Instance().GetVOAnimation();
    auto* repeat = window->GetComponentInChildren<UIButton>(Inactive::Included);
    repeat->OnButtonFire();
    EXPECT_EQ(Probes::Read("voice"), "Hello");

    const float before = repeat->GetTransform().GetPosition().x;
    Engine::Screen::SetSize(1536, 768);
    Step(3);
    EXPECT_NEAR(repeat->GetTransform().GetPosition().x, before - 256.0f, 1.0f);
}

} // namespace
