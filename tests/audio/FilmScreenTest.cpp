#include "audio/films/LocalVideoResource.h"
#include "audio/films/NativeMoviePlayerComponent.h"
#include "audio/films/NativeMoviePlayerView.h"
#include "engine/phone/JavaWorker.h"
#include "engine/platform/Preferences.h"
#include "input/touch/TouchEvent.h"
#include "shell/flow/FlowManager.h"
#include "tests/audio/AudioTest.h"

using namespace Engine;

namespace {

// In the place of the phone's player: notes what it is told, and says what the test wants.
class FilmProjector {
public:
    void SetBooleanVariable(int id, bool value) {
        if (id == 0) s_Notes += value ? "skippable " : "unskippable ";
    }
    void SetDelayValue(int milliseconds) {}
    void SetVolume(float volume) {}
    void SetScale(int scale) {}
    void SetEngineObjectName(std::string name) { s_Listener = name; }
    void PlayFromAsset(std::string film, std::string sound) { s_Notes += film + "+" + sound + " "; }
    bool AssetExists(std::string path) { return s_Files.find(" " + path + " ") != std::string::npos; }

    static inline std::string s_Notes, s_Listener, s_Files;
};

class FilmScreenTest : public AudioTest {
protected:
    FilmScreenTest() {
        JavaWorker::Define("com.NativeMoviePlayer.MoviePlayerController")
            .Constructor<FilmProjector>()
            .Method("SetBooleanVariable", &FilmProjector::SetBooleanVariable)
            .Method("SetDelayValue", &FilmProjector::SetDelayValue)
            .Method("SetVolume", &FilmProjector::SetVolume)
            .Method("SetScale", &FilmProjector::SetScale)
            .Method("SetEngineObjectName", &FilmProjector::SetEngineObjectName)
            .Method("PlayFromAsset", &FilmProjector::PlayFromAsset)
            .Method("AssetExists", &FilmProjector::AssetExists);
        FilmProjector::s_Notes.clear();
        FilmProjector::s_Files = " NativeMoviePlayer/Rain.mp3 NativeMoviePlayer/Muted.mp3 ";
        WriteContent(
            "Films/Rain.asset",
            "<PackedAssetsVideoResource videoFileName='Rain' audioFileName='Rain' onSkipOrCompleteAction='NEXT'/>");
        WriteContent(
            "XML/Cinema.xml",
            R"(<flow><action key="PLAY_MOVIE" view="FILM" reload="true"/><action key="NEXT" view="AFTER" reload="true"/>
            <view key="BEFORE" name="Before"/><view key="AFTER" name="After"/><view key="FILM" name="Cinema"/></flow>)");
        WriteContent("Scenes/Before.scene", "<Object name='Before'><VideoView videoResource='Films/Rain'/></Object>");
        WriteContent("Scenes/After.scene", "<Object name='After'><View/></Object>");
        WriteContent("Scenes/Cinema.scene", "<Object name='Cinema'><NativeMoviePlayerView/></Object>");
    }
    // Up to the moment at which the film plays.
    std::string Watch() {
        FilmProjector::s_Notes.clear();
        FlowManager::Instance().Initialize("XML/Cinema", "BEFORE");
        FlowManager::Instance().Launch();
        Step(20);
        return std::exchange(FilmProjector::s_Notes, "");
    }
    void Say(const char* message) { JavaWorker::SendMessage(FilmProjector::s_Listener, message, ""); }
    std::string Here() { return FlowManager::Instance().CurrentView()->Key(); }
};

} // namespace

TEST_F(FilmScreenTest, AFilmCanBeSkippedOnceItWasSeenToItsEnd) {
    EXPECT_EQ(Watch(), "unskippable NativeMoviePlayer/Rain.mp4+NativeMoviePlayer/Rain.mp3 ");
    Say("OnMovieSkipped"); // it couldn't be shown
    Step(10);
    EXPECT_EQ(Here(), "AFTER");
    EXPECT_TRUE(NativeMoviePlayer::LastMovieSkipped());
    EXPECT_TRUE(Watch().starts_with("unskippable"));
    Say("OnMovieCompleted");
    Step(10);
    EXPECT_TRUE(Watch().starts_with("skippable"));
}

TEST_F(FilmScreenTest, OnlyTheFirstEndLeadsOn) {
    Watch();
    for (const char* message : {"OnMovieCompleted", "OnMovieSkipped", "OnMovieCompleted", "OnActionFired"})
        Say(message);
    Step(20);
    EXPECT_EQ(Here(), "AFTER");
    EXPECT_EQ(Preferences::GetInt("Rain_ViewCount"), 1);
    EXPECT_FALSE(NativeMoviePlayer::LastMovieSkipped());
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(FilmScreenTest, TheGamesOwnButtonsComeWithATapAndSkipOnlyWhenItIsTime) {
    WriteContent("Scenes/Cinema.scene", R"(<Object name="Cinema"><NativeMoviePlayerView/>
        <NativeMoviePlayerSkipComponent button="Skip" useFullScreenTransparentButton="true" skipTimer="1"/>
        <Object name="Skip"><BoxCollider/><UIButton/></Object></Object>)");
    Watch();
    Scenes::FindObject("Cinema")->SetName(NativeMoviePlayer::MODULE_KEY);
    auto& skip = *Scenes::FindFirst<NativeMoviePlayerSkipComponent>();
    EXPECT_FALSE(Scenes::FindObject("Skip"));
    EXPECT_TRUE(skip.OnTapped({}));
    EXPECT_TRUE(Scenes::FindObject("Skip"));
    skip.OnTapped({});
    StepSeconds(1.0f);
    ASSERT_EQ(Here(), "FILM");
    skip.OnTapped({});
    Step(10);
    EXPECT_EQ(Here(), "AFTER");
    EXPECT_TRUE(NativeMoviePlayer::LastMovieSkipped());
}

TEST_F(FilmScreenTest, AfterABreakTheFilmBeginsAnewUnlessItHasEnded) {
    Audio().MuteMusic(true);
    Watch();
    World::TellPause(true);
    World::TellPause(false);
    StepSeconds(0.9f);
    EXPECT_EQ(FilmProjector::s_Notes, "");
    StepSeconds(0.3f);
    EXPECT_EQ(FilmProjector::s_Notes, "unskippable NativeMoviePlayer/Rain.mp4+NativeMoviePlayer/Muted.mp3 ");
}

TEST_F(FilmScreenTest, TheSoundtrackIsFoundByLanguageAndType) {
    struct {
        const char *locale, *files, *found;
    } cases[] = {
        {"fr-CA", " F/A.mp3 F/A_fr.mp3 F/A_fr-CA.mp3 ", "F/A_fr-CA.mp3"},
        {"fr-CA", " F/A.mp3 F/A_fr.mp3 ", "F/A_fr.mp3"},
        {"fr-CA", " F/A_fr-CA.mp3 F/A.wav ", "F/A.wav"},
        {"", " F/A_en.mp3 F/A.mp3 ", "F/A.mp3"},
        {"en", " F/B.mp3 ", ""},
    };
    for (const auto& [locale, files, found] : cases) {
        SpeakLocale(locale);
        FilmProjector::s_Files = files;
        EXPECT_EQ(PackedAssetsVideoResource::GetLocalizedFilePath("F", "A", {"mp3", "wav"}), found) << locale << files;
    }
}

TEST_F(FilmScreenTest, TheFilmFitsTheScreensShape) {
    WriteContent("Films/Wide.asset",
                 R"(<PackedAssetsVideoResource isUsingAdjustableScaling="true" scaleType="FIT_WIDTH"><aspectRatioScales>
        <Item screenSize="16 9" scaleType="FULLSCREEN"/><Item screenSize="4 3" scaleType="FIT_HEIGHT"/></aspectRatioScales></PackedAssetsVideoResource>)");
    const auto film = Resources::Load<VideoResource>("Films/Wide");
    using enum VideoResource::eScaleType;
    EXPECT_EQ(film->GetScaleType(1.2f), FIT_WIDTH);
    EXPECT_EQ(film->GetScaleType(1.5f), FIT_HEIGHT);
    EXPECT_EQ(film->GetScaleType(2.0f), FULLSCREEN);
}
