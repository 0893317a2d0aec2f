#include "engine/phone/MoviePlayer.h"
#include "engine/audio/AudioSystem.h"
#include "engine/graphics/device/Picture.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/device/Window.h"
#include "engine/input/Input.h"
#include "engine/input/InputFeed.h"
#include "engine/phone/Java.h"
#include "engine/phone/NativeLayer.h"
#include "tests/support/EngineTest.h"

#include <filesystem>

using namespace Engine;

namespace {

class MovieScreen : public Component {
public:
    static void Describe(Class<MovieScreen>& type) {
        type.Method("OnMovieCompleted", &MovieScreen::OnMovieCompleted);
        type.Method("OnMovieSkipped", &MovieScreen::OnMovieSkipped);
        type.Method("OnActionFired", &MovieScreen::OnActionFired);
    }
    void OnMovieCompleted() { m_Heard += "completed "; }
    void OnMovieSkipped() { m_Heard += "skipped "; }
    void OnActionFired() { m_Heard += "action "; }
    std::string m_Heard;
};

// Plays three seconds of black and white through the phone's own class, as the game does.
class MoviePlayerTest : public EngineTest {
protected:
    using Variable = MoviePlayer::Variable;

    MoviePlayerTest() {
        Window::Options options;
        options.isHeadless = true;
        options.width = 256;
        options.height = 192;
        EXPECT_TRUE(m_Window.Open(options));
        ClassRegistry().Add<MovieScreen>("MovieScreen");
        m_Loop.Add(std::make_unique<Input>());
        m_Loop.Add(std::make_unique<AudioSystem>(AudioSystem::Pace::Frames));
        m_Loop.Add(std::make_unique<NativeLayer>());
        WriteContent("NativeMoviePlayer/Readme.txt", "");
        std::filesystem::copy_file("tests/data/film/Flashes.mp4", m_Folder + "/NativeMoviePlayer/Flashes.mp4");
        m_Screen = &SceneObject::Create("Cinema").AddComponent<MovieScreen>();
    }
    void Play(const char* film, std::initializer_list<Variable> variables, int delay = 0) {
        m_Player = JavaObject::Create("com.NativeMoviePlayer.MoviePlayerController");
        for (Variable variable : variables)
            m_Player.Call("SetBooleanVariable", int(variable), true);
        m_Player.Call("SetDelayValue", delay);
        m_Player.Call("SetEngineObjectName", "Cinema");
        m_Player.Call("SetScale", 1);
        m_Player.Call("SetVolume", 1.0f);
        m_Player.Call("PlayFromAsset", film, "");
    }
    void Tap(float x, float y) {
        InputFeed::PressFinger(1, {x, y});
        InputFeed::LiftFinger(1);
        Step(3);
    }
    static constexpr float Left = 20, Right = 236, Low = 20, Middle = 100;

    Window m_Window;
    MovieScreen* m_Screen;
    JavaObject m_Player;
};

} // namespace

TEST_F(MoviePlayerTest, AFilmCoversTheGameAndTellsOnceWhenItEnds) {
    Picture::Get()->Clear({1, 0, 0, 1});
    Play("NativeMoviePlayer/Flashes.mp4", {});
    EXPECT_TRUE(m_Player.Call<bool>("AssetExists", "NativeMoviePlayer/Flashes.mp4"));
    EXPECT_FALSE(m_Player.Call<bool>("AssetExists", "NativeMoviePlayer/Other.mp4"));
    Step(2);
    EXPECT_GT(Picture::Get()->ReadImage().GetPixel(128, 96).g, 0.95f) << "it begins with white";
    StepSeconds(2.8f);
    EXPECT_EQ(m_Screen->m_Heard, "");
    StepSeconds(1.0f);
    EXPECT_EQ(m_Screen->m_Heard, "completed ");
}

TEST_F(MoviePlayerTest, ThePauseButtonHoldsTheFilm) {
    Play("NativeMoviePlayer/Flashes.mp4", {Variable::ControlsEnabled, Variable::ControlsAlwaysVisible});
    StepSeconds(2.0f);
    Tap(128, Low);
    StepSeconds(5.0f);
    EXPECT_EQ(m_Screen->m_Heard, "");
    Tap(128, Low);
    StepSeconds(1.5f);
    EXPECT_EQ(m_Screen->m_Heard, "completed ");
}

TEST_F(MoviePlayerTest, AfterABreakTheLastPictureStaysUntilTheGamePlaysTheFilmAnew) {
    Play("NativeMoviePlayer/Flashes.mp4", {});
    StepSeconds(2.0f);
    World::TellPause(true);
    World::TellPause(false);
    StepSeconds(4.0f);
    EXPECT_EQ(m_Screen->m_Heard, "");
    m_Player.Call("PlayFromAsset", "NativeMoviePlayer/Flashes.mp4", "");
    StepSeconds(2.0f);
    EXPECT_EQ(m_Screen->m_Heard, "");
    StepSeconds(2.0f);
    EXPECT_EQ(m_Screen->m_Heard, "completed ");
}

TEST_F(MoviePlayerTest, AFilmThatCantBeOpenedEndsAtOnceAsNotSeen) {
    Play("NativeMoviePlayer/Other.mp4", {});
    EXPECT_EQ(m_Screen->m_Heard, "") << "never inside the call";
    Step(3);
    EXPECT_EQ(m_Screen->m_Heard, "skipped ");
    EXPECT_EQ(TakeProblems().size(), 1u);
}

TEST_F(MoviePlayerTest, ButtonsAnswerAsTheGameSetsThem) {
    struct {
        const char* name;
        std::vector<Variable> variables;
        int delay;
        std::vector<Vector2> taps;
        const char* heard;
    } cases[] = {
        {"a tap on the skip button",
         {Variable::SkipEnabled, Variable::UseSkipButton, Variable::SkipAlwaysVisible},
         0,
         {{Right, Low}},
         "skipped "},
        {"skipping isn't allowed yet", {Variable::UseSkipButton, Variable::SkipAlwaysVisible}, 0, {{Right, Low}}, ""},
        {"too early",
         {Variable::SkipEnabled, Variable::UseSkipButton, Variable::SkipAlwaysVisible},
         1000,
         {{Right, Low}},
         ""},
        {"the first tap shows the button",
         {Variable::SkipEnabled, Variable::UseSkipButton},
         0,
         {{Right, Low}, {Right, Low}},
         "skipped "},
        {"a tap anywhere", {Variable::SkipEnabled, Variable::TapAnywhereSkips}, 0, {{Right, Middle}}, "skipped "},
        {"the game's own button",
         {Variable::ActionEnabled, Variable::ActionVisibleAtStart},
         0,
         {{Left, Low}},
         "action "},
    };
    for (const auto& [name, variables, delay, taps, heard] : cases) {
        m_Screen->m_Heard.clear();
        Play("NativeMoviePlayer/Flashes.mp4", {}, delay);
        for (Variable variable : variables)
            m_Player.Call("SetBooleanVariable", int(variable), true);
        m_Player.Call("PlayFromAsset", "NativeMoviePlayer/Flashes.mp4", "");
        Step(10);
        for (Vector2 tap : taps)
            Tap(tap.x, tap.y);
        EXPECT_EQ(m_Screen->m_Heard, heard) << name;
    }
}
