/*
 * Runs the real main menu scene, entered from a plain screen through the flow manager, and checks
 * its greeting, its carousel of booths and the way it opens and closes. The fixture sets up sound,
 * texts and saves, and Enter repeats the way in with or without the result of a recipe. Tests then
 * tap, draw or raise menu events, let time pass and read the current view, the booth in the middle
 * or the last voice line through probes. Many of them check that the menu goes on when a voice or
 * an animation never reports its end.
 */
#include "audio/sound/AudioManager.h"
#include "audio/voice/VOController.h"
#include "core/singletons/CoreServices.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/audio/AudioSystem.h"
#include "engine/base/Probes.h"
#include "engine/graphics/device/Screen.h"
#include "engine/platform/Preferences.h"
#include "engine/scene/Transform.h"
#include "input/scrolling/ScrollDataItem.h"
#include "input/scrolling/ScrollItemController.h"
#include "input/trays/IGallery.h"
#include "localization/LocalizationService.h"
#include "recipes/run/RecipeManager.h"
#include "save/SaveManager.h"
#include "shell/cameras/CameraManager.h"
#include "shell/flow/FlowManager.h"
#include "shell/menu/IMenuBooth.h"
#include "shell/menu/MainMenuItemManager.h"
#include "shell/menu/MainMenuView.h"
#include "shell/menu/MainMenuVoiceOverControler.h"
#include "shell/menu/MenuBooth.h"
#include "tests/support/TemporaryFolder.h"
#include "tests/support/TouchTest.h"

using namespace Engine;

namespace {

// A booth of pictures, whose new one may never arrive.
class PictureBooth : public Component, public IGalleryBooth {
public:
    // Static, so that a test can decide it before the scene creates the booth. It keeps its value,
    // so it is set before each entry.
    static inline bool s_IsAnswering = true;
    // When it doesn't answer, the callback is dropped for good. The menu then has to open by its
    // own time limit.
    void StartNewThumbnailAnimation(Callback<> onCompleted) override {
        if (s_IsAnswering) onCompleted();
    }
};

// Reports one picture but has none to give, so whoever asks for the item has to cope with null.
class OnePicture : public Object, public IGallery {
    int CountItems() const override { return 1; }
    IGalleryItem* GetItem(int) const override { return nullptr; }
};

// The real menu, reached from a plain screen.
class MainMenuTest : TemporaryFolder, public TouchTest {
protected:
    MainMenuTest() {
        m_Loop.Add(std::make_unique<AudioSystem>(AudioSystem::Pace::Frames));
        WriteContent("Scenes/Elsewhere.scene", "<Object name='Elsewhere'><View/></Object>");
        // Both GALLERY and NATIVE_MOVIE_PLAYER use the plain scene. To the menu they differ only
        // by the key it is entered from.
        WriteContent("XML/Way.xml",
                     R"(<flow><action key="MENU" view="MAIN_MENU" reload="true"/><action key="AWAY" view="GALLERY"/>
            <view key="MAIN_MENU" name="MainMenu"/><view key="GALLERY" name="Elsewhere"/>
            <view key="NATIVE_MOVIE_PLAYER" name="Elsewhere"/></flow>)");
        const auto texts = std::make_shared<LocalizationService>(std::vector<LocalizedFont>());
        texts->SetLocale(*Locale::Parse("en")); // the bear's lines lie in his language's folder
        CoreServices::Set<ILocalizationService>(texts);
        // Called just to have the manager created before the menu needs it.
        SaveManager::Instance();
        AudioManager::Instance().SetUseLocalizedVO(true);
    }
    // As after a recipe with this end, if there is one.
    void Enter(const char* from, Value end = {}) {
        FlowManager::Instance().Initialize("XML/Way", from);
        FlowManager::Instance().Launch();
        Step(5);
        FlowManager::Parameters parameters;
        if (!end.IsNone()) parameters.Set(RecipeManager::RECIPE_END_EVENT_KEY, end);
        FlowManager::Instance().TriggerAction("MENU", parameters);
        StepSeconds(1.0f);
    }
    static bool IsOpen() { return FlowManager::Instance().CurrentView()->State() == View::eStateId::OPENED; }
    static std::string GetBoothInTheMiddle() {
        return Scenes::FindObject("Carousel")
            ->GetComponent<ScrollItemController>()
            ->GetSelectedComponent()
            ->GetItemId();
    }
};

constexpr auto RecipeFinished = RecipeManager::eEndEvents::FINISHED, RecipeStopped = RecipeManager::eEndEvents::STOPPED;

} // namespace

TEST_F(MainMenuTest, TheGreetingDependsOnWhereThePlayerComesFrom) {
    // The movie player brings the welcome, a stopped recipe the return line and a finished one the
    // album line, while the gallery alone brings none. The finished recipe must stay last, because
    // the preference it sets to 1 would still be there for the rows after it.
    struct {
        const char* from;
        Value end;
        const char* voice;
        int freeLoopComplete;
    } cases[] = {
        {"NATIVE_MOVIE_PLAYER", {}, "MainMenu_Welcome_AppName", 0},
        {"GALLERY", {}, "", 0},
        {"GALLERY", RecipeStopped, "MainMenu_Return", 0},
        {"GALLERY", RecipeFinished, "Album_NewRecipeAdded", 1},
    };
    for (const auto& [from, end, voice, freeLoopComplete] : cases) {
        // Silences the line of the round before, which could otherwise be taken for the new one.
        VOController::Instance().StopVO();
        Enter(from, end);
        EXPECT_TRUE(IsOpen()) << from;
        EXPECT_EQ(Probes::Read("voice"), voice) << from;
        EXPECT_EQ(Preferences::GetInt("FREE_LOOP_COMPLETE"), freeLoopComplete) << from;
        EXPECT_TRUE(AudioManager::Instance().IsUIPlayingMusic()) << from;
    }
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(MainMenuTest, TheMenuClosesAfterTheBoothsNameHoweverThatEnds) {
    // Three ways for the name to end: it is spoken, it is never started, or its end is never
    // reported.
    enum Case { SpokenToItsEnd, VoicesOff, CallbackLost };
    for (Case one : {SpokenToItsEnd, VoicesOff, CallbackLost}) {
        // Set in every round, since the save would carry the "off" of the second round into the
        // third.
        SaveManager::Instance().SetVOSFXOn(one != VoicesOff);
        Enter("GALLERY");
        const std::string booth = "SweetFruitPie";
        // Stands in for the tap that chooses a booth.
        MainMenuItemManager::OnBoothSelected().Raise(booth);
        if (one == CallbackLost) VOController::Instance().ClearCallbacks();
        FlowManager::Instance().TriggerAction("AWAY");
        StepSeconds(0.2f);
        // Without voices there is nothing to wait for, and the menu is gone after 0.2 seconds. In
        // the other cases it still holds the change back.
        EXPECT_EQ(FlowManager::Instance().CurrentView()->Key(), one == VoicesOff ? "GALLERY" : "MAIN_MENU") << one;
        StepSeconds(4.0f);
        // Even with the callback lost, the menu must let go within about four seconds.
        EXPECT_EQ(FlowManager::Instance().CurrentView()->Key(), "GALLERY") << one;
        EXPECT_FALSE(AudioManager::Instance().IsUIPlayingMusic()) << one;
    }
}

TEST_F(MainMenuTest, ABoothAtTheSideComesToTheMiddleAndTheCarouselStaysFree) {
    Enter("GALLERY");
    EXPECT_EQ(GetBoothInTheMiddle(), "SweetFruitPie");
    // Positions count from the middle of the screen, so this hits the booth to the right. A tap
    // there only moves the row and must not leave the menu.
    Tap({380, 0});
    StepSeconds(1.0f);
    EXPECT_EQ(GetBoothInTheMiddle(), "BerryDoughnuts");
    EXPECT_EQ(FlowManager::Instance().CurrentView()->Key(), "MAIN_MENU");
    // Drawing to the left brings the next booth from the right, which shows that the tap before
    // didn't lock the carousel.
    Draw({{0, 0}, {-60, 0}, {-120, 0}, {-180, 0}});
    StepSeconds(1.0f);
    EXPECT_EQ(GetBoothInTheMiddle(), "StuffedFrenchToast");
    const SceneObject* middle = Scenes::FindObject("Carousel")
                                    ->GetComponent<ScrollItemController>()
                                    ->GetSelectedComponent()
                                    ->GetToBeDisplayed();
    const auto booths = Scenes::FindAll<MenuBooth>();
    EXPECT_GE(booths.size(), 5u);
    // Checks both sides: the friend in the middle has to wave, and the others must not.
    for (const MenuBooth* booth : booths) // whoever stands in the middle waves
        EXPECT_EQ(booth->GetObject().FindBelow("Friend")->GetComponent<ClipPlayer>()->IsPlaying("Wave"),
                  booth->GetObject().IsBelow(*middle));
}

TEST_F(MainMenuTest, ABoothThatIsStoppedOnItsWayComesToTheMiddleAndDoesntOpen) {
    Enter("GALLERY");
    const auto& row = *Scenes::FindObject("Carousel")->GetComponent<ScrollItemController>();
    // Both rounds start with SweetFruitPie in the middle and push the row to the left. In the
    // first the tap at -250 catches that booth on its way out and brings it back. In the second
    // the tap at 150 catches BerryDoughnuts on its way in.
    for (const auto& [tapped, chosen] : {std::pair(-250.0f, "SweetFruitPie"), {150.0f, "BerryDoughnuts"}}) {
        Draw({{0, 0}, {-60, 0}, {-120, 0}, {-180, 0}});
        Step(3);
        // The tap has to land on a moving row, or this would be the ordinary tap of another test.
        ASSERT_TRUE(row.IsScrolling());
        Tap({tapped, 0});
        StepSeconds(1.0f);
        EXPECT_EQ(GetBoothInTheMiddle(), chosen);
        // The chosen booth must really stand in the middle, not just be counted as selected.
        EXPECT_NEAR(row.GetItemContainer(row.GetSelectedIndex())->GetTransform().GetPosition().x, 0.0f, 0.1f);
        EXPECT_EQ(FlowManager::Instance().CurrentView()->Key(), "MAIN_MENU");
        EXPECT_FALSE(RecipeManager::Instance().CurrentRecipe());
    }
}

TEST_F(MainMenuTest, AfterARecipeItsBoothIsChosen) {
    WriteContent("XML/Recipes/RainbowSlush.xml", "<Recipe><steps><Empty/></steps></Recipe>");
    // Replaces the graph with one that has the actions the recipe manager triggers by itself.
    // Their names must match the ones it uses.
    WriteContent(
        "XML/Way.xml",
        R"(<flow><action key="GO_TO_EMPTY_RECIPE_STEP" view="GALLERY"/><action key="GO_TO_PAYOFF_RECIPE_STEP" view="GALLERY"/>
        <action key="GO_TO_MAIN_MENU" view="MAIN_MENU" reload="true"/><view key="MAIN_MENU" name="MainMenu"/><view key="GALLERY" name="Elsewhere"/></flow>)");
    FlowManager::Instance().Initialize("XML/Way", "GALLERY");
    FlowManager::Instance().Launch();
    Step(5);
    RecipeManager::Instance().LoadRecipe("RainbowSlush");
    StepSeconds(0.5f);
    RecipeManager::Instance().ExitRecipe(true);
    StepSeconds(1.5f);
    // Entering from the gallery alone leaves SweetFruitPie in the middle, so another booth here
    // can only come from the recipe.
    EXPECT_EQ(GetBoothInTheMiddle(), "RainbowSlush");
    EXPECT_EQ(Probes::Read("booth"), "RainbowSlush");
}

TEST_F(MainMenuTest, AnInvitationComesWhenNothingHappensForAWhile) {
    Enter("GALLERY");
    StepSeconds(18.0f);
    // The change of booth starts the waiting time again. At 19 seconds after it there is no voice,
    // although about 38 have passed since entering, and at 20.5 the prompt has come.
    MainMenuItemManager::OnBoothChanged().Raise();
    StepSeconds(19.0f);
    EXPECT_EQ(Probes::Read("voice"), "");
    StepSeconds(1.5f);
    EXPECT_EQ(Probes::Read("voice"), "MainMenu_IdlePrompt");
}

// Uses a small menu built here instead of the real one, so that its gallery booth can be a
// PictureBooth.
TEST_F(MainMenuTest, AfterARecipeItOpensWhenTheNewPictureHasArrivedOrTakesTooLong) {
    // The class has to be known before a scene that names it is loaded.
    ClassRegistry().Add<PictureBooth>("PictureBooth");
    CoreServices::Set<IGallery>(std::make_shared<OnePicture>());
    std::string booths;
    // Each booth consists of a touchable object and a child that is displayed. Only the gallery
    // booth gets the PictureBooth inside.
    for (const std::string id : {"BerryDoughnuts", "RainbowSlush", "Gallery"})
        booths += Text::Format(
            "<Object name='{0}'><BoxCollider size='430 400 0'/><ScrollDataItem itemId='{0}' toBeDisplayed='Shown' "
            "itemCollider='.'/><Object name='Shown'>{1}</Object></Object>",
            id, id == "Gallery" ? "<PictureBooth/>" : "");
    WriteContent("Scenes/SmallFair.scene",
                 "<Object name='SmallFair'><MainMenuView mainMenuItemManager='Booths' scrollItemController='Row'/>"
                 "<Object name='List'><MainMenuScrollData/>" +
                     booths +
                     "</Object><Object name='Begin' position='-420 0'/><Object name='End' position='420 0'/>"
                     "<Object name='Row'><MainMenuScrollItemController beginClippingPoint='Begin' "
                     "endClippingPoint='End' initialScrollData='List' "
                     "isLoopable='true' firstItemAtBegin='false' snapItems='true'/></Object>"
                     "<Object name='Booths'><MainMenuItemManager subjectsList='Row' "
                     "scrollItemController='Row'/></Object></Object>");
    WriteContent("XML/Way.xml", R"(<flow><action key="MENU" view="MAIN_MENU" reload="true"/>
        <view key="MAIN_MENU" name="SmallFair"/><view key="GALLERY" name="Elsewhere"/></flow>)");
    // Enter already takes one second. With an answer the menu is open 3 seconds later. Without one
    // it is still closed then, but 8 seconds after that the time limit has opened it.
    for (bool isAnswering : {true, false}) {
        PictureBooth::s_IsAnswering = isAnswering;
        Enter("GALLERY", RecipeFinished);
        EXPECT_FALSE(IsOpen()) << "it still sparkles";
        StepSeconds(3.0f);
        EXPECT_EQ(IsOpen(), isAnswering);
        StepSeconds(8.0f);
        EXPECT_TRUE(IsOpen());
    }
}

TEST_F(MainMenuTest, TheScreensBeforeItGoOnByThemselves) {
    // No touch is given in this test. Each screen has to trigger its own action, GO_TO_LEGAL and
    // then GO_TO_INTRO, so the graph must use just these names.
    WriteContent("Scenes/Blink.scene", "<Object name='Blink'><PostSplashVideoScreen/></Object>");
    WriteContent("Scenes/Heading.scene", "<Object name='Heading'><TitleScreenView/></Object>");
    WriteContent("XML/Start.xml",
                 R"(<flow><action key="GO_TO_LEGAL" view="TITLE"/><action key="GO_TO_INTRO" view="INTRO"/>
        <view key="POST_SPLASH" name="Blink"/><view key="TITLE" name="Heading"/><view key="INTRO" name="Elsewhere"/></flow>)");
    FlowManager::Instance().Initialize("XML/Start", "POST_SPLASH");
    FlowManager::Instance().Launch();
    StepSeconds(1.0f);
    EXPECT_EQ(FlowManager::Instance().CurrentView()->Key(), "TITLE");
    StepSeconds(1.2f);
    EXPECT_EQ(FlowManager::Instance().CurrentView()->Key(), "INTRO");
}

TEST_F(MainMenuTest, AfterAResizeTheBoothsStandEvenlyAgain) {
    CameraManager::Init();
    Enter("GALLERY");
    // A booth other than the first is chosen, so a row that simply started over after the resize
    // would be noticed.
    Tap({380, 0});
    StepSeconds(1.0f);
    const auto& carousel = *Scenes::FindObject("Carousel")->GetComponent<ScrollItemController>();
    // The screen is made wider and then narrow again, as a row may have to add cells in one
    // direction and give them up in the other.
    for (const int width : {1706, 1024}) {
        Screen::SetSize(width, 768);
        StepSeconds(1.0f);
        EXPECT_EQ(GetBoothInTheMiddle(), "BerryDoughnuts");
        std::vector<float> places;
        for (const auto& cell : carousel.GetItemContainers())
            if (const float x = cell->GetTransform().GetPosition().x; std::abs(x) < float(width) / 2 + 100)
                places.push_back(x);
        std::ranges::sort(places);
        // With a booth exactly in the middle, the outermost places on both sides must be equally
        // far from it, here within 2 units.
        EXPECT_NEAR(places.front(), -places.back(), 2.0f) << testing::PrintToString(places);
    }
}
