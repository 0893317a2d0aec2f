/*
 * Follows the promotion button and the page it opens, from the configuration through the age gates
 * to the store link. The phone's page is replaced by a small class that records what it is told,
 * and the tests answer in its place by sending commands to the receiver it was given. After each
 * way through, one line of text sums up the view, the page, pause, music and the blocking overlay,
 * so anything left behind shows up. The replacement must be defined before the manager is
 * initialised, and a page must have been opened before commands can reach it.
 */
#include "tests/promo/PromotionTest.h"

#include "audio/sound/AudioManager.h"
#include "core/pause/PauseManager.h"
#include "engine/phone/JavaWorker.h"
#include "engine/phone/Links.h"
#include "engine/physics/BoxCollider.h"
#include "promo/moreapps/MoreAppsButton.h"
#include "promo/moreapps/MoreAppsManager.h"
#include "save/IUserPreferences.h"

namespace {

// In place of the phone's page, which the scripts use.
struct Page {
    // The fields are static because the worker constructs the object itself, and the tests have no
    // instance to ask.
    static inline std::string s_Receiver, s_Address;
    static inline bool s_IsShown = false;

    void Open(std::string receiver, std::string address, bool) {
        // The receiver is kept because Command addresses its messages to it.
        s_Receiver = receiver;
        s_Address = address;
        Show();
    }
    void Show() { s_IsShown = true; }
    void Hide() { s_IsShown = false; }
    void Nothing() {}
};

class MoreAppsTest : public PromotionTest {
protected:
    static constexpr const char* StoreCommand = "openStorePreview/x.y/https%3A%2F%2Fstore.test%2Fx";

    MoreAppsTest() {
        JavaWorker::Define("com.MoreApps.MoreAppsWebViewController")
            .Constructor<Page>()
            .Method("Open", &Page::Open)
            .Method("Show", &Page::Show)
            .Method("Hide", &Page::Hide)
            .Method("Close", &Page::Hide)
            .Method("SendToAnalytics", &Page::Nothing);
        // The static flag would otherwise carry over a page left open by the test before.
        Page::s_IsShown = false;
        // With the pictures already in the cache, the button can show them without a server.
        for (const char* file : {"G/A/button.png", "G/B/button.png", "mask/mask.png", "outline/outline.png"})
            Cache(std::string("ZuvekMoreApps/") + file);
        Manager().Initialize(MoreAppsManager::DEFAULT_BUTTON_TEMPLATE_PATH, false);
        Configure("", "");
    }

    static MoreAppsManager& Manager() { return MoreAppsManager::Instance(); }
    static MoreAppsButton& Button() { return *Scenes::FindFirst<MoreAppsButton>(); }
    // As an answer of the server.
    void Configure(const std::string& more, const std::string& location) {
        // Both arguments are pieces of JSON put in front of fixed fields, so each one that isn't
        // empty has to end in a comma, as in "Delay": 1, for example.
        Manager().Configuration()->LoadFromJsonString("{" + more + R"("ContentUrl": {"EN": "https://more.test/"},
            "Locations": {"Here": {)" + location + R"("EnabledForFreeUser": true, "Mask": "mask", "Outline": "outline",
            "Apps": ["G/A", "", "G/B"]}}})");
        // The event is raised by hand after loading, and the pictures the new configuration names
        // are then waited for.
        Manager().Configuration()->ServerResponseReceived.Raise(Manager().Configuration());
        WaitForPictures();
    }
    void Command(const std::string& command) {
        JavaWorker::SendMessage(Page::s_Receiver, "HandleCommand", "jcallback://command/" + command);
        Step(40);
    }
    void TapPage() {
        // The finger goes down while the input counts as covered, as it is with a page on top. A
        // step after each change lets the press and the lift both be noticed.
        Input::SetCovered(true);
        InputFeed::PressFinger(1, {});
        Step();
        InputFeed::LiftFinger(1);
        Step();
        Input::SetCovered(false);
    }
    void Go(const char* action) {
        FlowManager::Instance().TriggerAction(action);
        Step(40);
    }
    // The words have a fixed order, and each appears only while its state holds, so a bare "MENU"
    // means that page, pause, silence and overlay are all gone.
    static std::string Describe() {
        return GetViewKey() + (Page::s_IsShown ? " page" : "") +
               (PauseManager::Instance().IsPaused() ? " paused" : "") +
               (AudioManager::Instance().IsMusicMuted() ? " silent" : "") +
               (Scenes::FindObject("MoreAppsOverlayScreen(Clone)") ? " blocked" : "");
    }
};

TEST_F(MoreAppsTest, EveryWayOutOfThePageBringsMusicAndPlayBack) {
    // The function is copied into the result, because it is called long after this one has
    // returned. The 16 seconds go beyond the time-out tested below, which a loaded page must no
    // longer run into.
    const auto loadedThen = [this](std::function<void()> leave) {
        return [this, leave] {
            Command("moreAppsLoaded");
            StepSeconds(16);
            leave();
        };
    };
    // No tap comes before the store command here, and the gate still appears for this first
    // request.
    const auto gateThen = [&](std::function<void()> leave) {
        return loadedThen([this, leave] {
            Command(StoreCommand);
            EXPECT_EQ(Describe(), "MORE_APPS_CONTENT_VERIFICATION");
            leave();
        });
    };
    const auto failGate = [this] {
        for (int attempt = 0; attempt < 2; ++attempt) {
            std::string digits = ReadDigits();
            // The first digit becomes 2 if it was 1, and otherwise 1, so the answer is wrong
            // whatever was asked. The digits are read again for the second attempt.
            digits[0] = digits[0] == '1' ? '2' : '1';
            Enter(digits);
            StepSeconds(2);
        }
    };
    const struct {
        const char *way, *end;
        std::function<void()> leave;
    } cases[] = {
        {"close", "MENU", loadedThen([this] { Command("close"); })},
        {"close and stay", "MENU",
         [this] {
             Command("close/False");
             StepSeconds(16);
         }},
        {"application pause", "MENU", loadedThen([] {
             World::TellPause(true);
             World::TellPause(false);
         })},
        {"gate failed", "MENU", gateThen(failGate)},
        {"time-out", "DIALOG_PROMPT", [this] { StepSeconds(15); }},
        {"error", "DIALOG_PROMPT", [this] { Command("moreAppsError"); }},
        {"connection lost", "DIALOG_PROMPT", loadedThen([this] { SetOnline(false); })},
        {"connection lost at the gate", "DIALOG_PROMPT", gateThen([this] { SetOnline(false); })},
        {"page that asks again by itself", "MENU", gateThen([this] {
             Go("CLOSE");
             Command(StoreCommand);
         })},
        {"gate cancelled", "MENU page paused silent blocked", gateThen([this] { Go("CLOSE"); })},
    };
    for (const auto& [way, end, leave] : cases) {
        SCOPED_TRACE(way);
        Manager().OpenMoreApps();
        ASSERT_EQ(Describe(), "MENU page paused silent blocked");
        leave();
        Step(60);
        EXPECT_EQ(Describe(), end);
        // The prompt is closed and the network restored, so each way starts from the same state.
        if (GetViewKey() == "DIALOG_PROMPT") Go("CLOSE");
        SetOnline(true);
    }
    EXPECT_EQ(GetLastLink(), "");
    // The tap makes the next request count as the player's own, so it gets the gate again and not
    // the closed page seen above.
    TapPage();
    Command(StoreCommand);
    PassGate();
    EXPECT_EQ(Describe(), "MENU");
    EXPECT_EQ(GetLastLink(), "https://store.test/x");
    EXPECT_EQ(Page::s_Address, "https://more.test/");
}

TEST_F(MoreAppsTest, WhatWasPausedOrSwitchedOffBeforeStaysSo) {
    // Both are set before the page opens. Leaving it must undo only what the page itself did, so
    // the game stays paused and silent.
    CoreServices::Get<IUserPreferences>()->SetMusicEnabled(false);
    PauseManager::Instance().Pause();
    Manager().OpenMoreApps();
    Command(StoreCommand);
    PassGate();
    EXPECT_EQ(Describe(), "MENU paused silent");
}

TEST_F(MoreAppsTest, MalformedCommandsAndForeignSchemesDoNothing) {
    // Without the gate an accepted address would be opened at once, and so could not hide behind a
    // verification view.
    Configure(R"("UseContentAgeGate": false,)", "");
    Manager().OpenMoreApps();
    // The list covers wrong case, absent parts, an address whose slashes are not encoded, and
    // encoded addresses that don't lead to the web.
    for (const char* command : {"", "Close", "openStorePreview/x.y", "openUrl", "openUrl/https://a.test/",
                                "openUrl/game%3A%2F%2Fcontent%2FPages", "openStorePreview/x/file%3A%2F%2F%2Fetc",
                                "openStorePreview/x/mailto%3Aa%40b.test", "openStorePreview/x/--help"}) {
        Command(command);
        EXPECT_EQ(Describe() + GetLastLink(), "MENU page paused silent blocked") << command;
    }
}

TEST_F(MoreAppsTest, TheButtonKeepsItsTimesAndSkipsGamesWithoutAPicture) {
    Configure("", R"("Delay": 1, "ShowTime": 7, "HideTime": 3, "CycleStartDelayInSecs": 0,)");
    Manager().ShowMoreAppsButton("Here", "");
    std::string seen;
    // Sampling starts at 0.75 seconds, away from the whole seconds at which the button changes.
    StepSeconds(0.75f);
    for (int second = 0; second < 14; ++second, StepSeconds(1))
        seen += Button().IsVisible() ? Button().GetCurrentImage().back() : '.';
    // The first sample falls within the delay, and seven follow with the button on show. Four are
    // dark, for 3 seconds of hiding and 1 of delay, before A returns. The empty entry between A
    // and B takes up no turn.
    EXPECT_EQ(seen, ".AABBAAB....AA");
}

TEST_F(MoreAppsTest, AFingerBesideItsMiddleGetsTheButtonAlsoWhileItTurns) {
    Configure("", R"("CycleStartDelayInSecs": 0, "AppCycleTimeInSecs": 1,)");
    Manager().ShowMoreAppsButton("Here", "");
    StepSeconds(1);
    const float width = Button().GetTransform().GetLocalScale().x;
    // The turn shrinks the button's width on screen, so frames pass until it is below half. The
    // limit of 120 ends the wait if it doesn't turn, and the check below then fails.
    for (int frame = 0; frame < 120 && Button().GetTransform().GetLocalScale().x > width / 2; ++frame)
        Step();
    ASSERT_LT(Button().GetTransform().GetLocalScale().x, width / 2);
    const Bounds bounds = Button().GetComponent<BoxCollider>()->GetBounds();
    // Even while the picture is this narrow, the area that takes the finger must stay more than
    // 0.8 times as wide as it is high.
    EXPECT_GT(bounds.Size().x, 0.8f * bounds.Size().y);
}

TEST_F(MoreAppsTest, TheMakerSwitchesTheButtonOffFromAfar) {
    // The case that is switched off goes first, while no button exists that could be mistaken for
    // its result.
    for (const char* switches : {R"("EnabledForFreeUser": false)", R"("EnabledForFreeUser": true)"}) {
        Manager().Configuration()->LoadFromJsonString(Text::Format(
            R"({"Locations": {"Here": {{0}, "Mask": "mask", "Outline": "outline", "Apps": ["G/A"]}}})", switches));
        Manager().ShowMoreAppsButton("Here", "");
        Step(60);
        EXPECT_EQ(Scenes::FindFirst<MoreAppsButton>() != nullptr, std::string(switches).ends_with("true"));
    }
}

TEST_F(MoreAppsTest, APicturesKeyCannotNameAnotherFileOfThePlayer) {
    // In an address "?" and "#" begin the query and the fragment. Left as they are, they would cut
    // button.png off the path and leave the name of another file.
    for (const char* key : {"../Save?", "../Save#"}) {
        const CachedDownloadRequest request({MoreAppsConfiguration::ExpandToUri(key)});
        EXPECT_TRUE(request.LocalUri().ends_with("/button.png")) << request.LocalUri();
    }
}

TEST_F(MoreAppsTest, ATapAsksAParentAndTheButtonComesBackAfterItsTimeOut) {
    Configure(R"("UseButtonAgeGate": true,)", R"("TappedTimeout": 5,)");
    Manager().ShowMoreAppsButton("Here", "");
    Step(60);
    TapObject(Button().GetObject());
    EXPECT_EQ(Describe(), "MORE_APPS_BUTTON_VERIFICATION");
    // Closing the gate counts as an answer: the button stays away for the 5 seconds of its
    // time-out. After 3 it is still gone, after 3 more it can be tapped again.
    Go("CLOSE");
    StepSeconds(3);
    EXPECT_EQ(Describe(), "MENU");
    EXPECT_FALSE(Scenes::FindFirst<MoreAppsButton>());
    StepSeconds(3);
    TapObject(Button().GetObject());
    Manager().HideMoreAppsButtonImmediately(true); // as the fair does below the gate
    PassGate();
    EXPECT_EQ(Describe(), "MENU page paused silent blocked");
    Command("moreAppsLoaded");
    // The event still names the location, although the button that was tapped had been removed
    // before the gate was passed.
    EXPECT_EQ(GetLastEvent("MoreApps.PageView"), "location=Here ");
}

} // namespace
