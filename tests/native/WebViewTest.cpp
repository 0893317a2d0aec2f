/*
 * Drives the in-game web view against a local server and the shipped pages, with real taps, wheel
 * turns and keys. Pages are opened with callbacks that append words to one string, so a test
 * checks both which callbacks came and in which order. The server counts what arrives under its
 * foreign name, which shows whether a blocked address was truly never asked for. Most steps wait
 * for a text or callback, since pages load while frames go by.
 */
#include "RegisterGame.h"
#include "engine/graphics/device/Screen.h"
#include "engine/input/Input.h"
#include "engine/phone/Java.h"
#include "engine/platform/Files.h"
#include "engine/resources/Resources.h"
#include "native/features/NativeWebViewManager.h"
#include "shell/flow/FlowManager.h"
#include "shell/flow/View.h"
#include "tests/support/TemporaryFolder.h"
#include "tests/support/TestServer.h"
#include "tests/support/WebPageTest.h"

#include <atomic>
#include <filesystem>
#include <regex>

using namespace Engine;
using Option = NativeWebViewOption;

namespace {

// The server has two names: 127.0.0.1, and localhost as the foreign one.
class WebViewTest : TemporaryFolder, public WebPageTest {
protected:
    // The flow has a start view and a popup for GO_TO_DIALOG_PROMPT, the view in which a failed
    // page has to end. It must be launched before a page is opened.
    WebViewTest() {
        RegisterGame();
        m_Loop.Add(std::make_unique<Input>());
        m_Loop.Add(std::make_unique<NativeLayer>());
        Screen::SetSize(512, 384);
        WriteContent("Scenes/Empty.scene", "<Object name='Empty'><View/></Object>");
        WriteContent("Scenes/Message.scene", "<Object name='Message'><View/></Object>");
        WriteContent("XML/Walk/Menu.xml", R"(<flow><view key="MENU" name="Empty"/><view key="DIALOG" name="Message"/>
            <action key="GO_TO_DIALOG_PROMPT" view="DIALOG" popup="true"/></flow>)");
        FlowManager::Instance().Initialize("XML/Walk", "MENU");
        FlowManager::Instance().Launch();
        Step(3);

        m_Server.Get("/foreign/.*", [this](const auto&, auto& answer) {
            ++m_ForeignRequests;
            answer.set_content("Foreign", "text/html");
        });
        m_Server.Get("/moved", [this](const auto&, auto& answer) { answer.set_redirect(Foreign("page")); });
        // Holds the request open without an answer until the test is over.
        m_Server.Get("/silent", [this](const auto&, auto&) { m_IsOver.wait(false); });
        m_Server.Get("/second", [](const auto&, auto& answer) { answer.set_content("Arrived", "text/html"); });
        // Offers the foreign host by link, redirect, new window, picture, frame and script. The
        // 1200 pixel block pushes "Bottom" off the 384 pixel screen, so it can be seen only after
        // scrolling.
        m_Server.Get("/links", [this](const auto&, auto& answer) {
            answer.set_content(
                Text::Format(R"(<body style="font-size: 50px"><a href="{0}">Away</a> <a href="/moved">Moved</a>
                <a href="{0}" target="_blank">Window</a> <a href="game://content/Pages/EN/help.html">Local</a>
                <a href="/second" target="_blank">Second</a> <img src="{1}"> <iframe src="{0}"></iframe>
                <script>fetch("{0}")</script><div style="height: 1200px"></div>Bottom)",
                             Foreign("page"), Foreign("picture")),
                "text/html");
        });
        m_Server.Start();
    }
    // Lets a waiting /silent handler return. This body runs before the members go, and the server,
    // declared after the flag, is destroyed while the flag still exists.
    ~WebViewTest() override {
        m_IsOver = true;
        m_IsOver.notify_all();
    }

    // Gives the same server under its other name, so a request that slips through is answered and
    // counted instead of failing unnoticed.
    std::string Foreign(const std::string& name) const {
        return Text::Replaced(m_Server.Address("/foreign/" + name), "127.0.0.1", "localhost");
    }
    Callback<> Note(const char* what) {
        return {&m_Owner, [this, what] { m_Heard += what; }};
    }
    void Open(const std::string& address) {
        Manager().OpenNativeWebView(address, {Option::OnPageLoad(Note("loaded ")), Option::OnTimeout(Note("timeout ")),
                                              Option::OnClose(Note("closed "))});
    }
    // The whole string has to match, so a callback that is missing, doubled or out of order before
    // the match makes this time out and return false.
    bool Heard(const char* answers) {
        return StepUntil([&] { return m_Heard == answers; });
    }
    void ExpectFailure(const std::string& address) {
        Open(address);
        ASSERT_TRUE(StepUntil([] { return !Manager().IsWebViewOpen(); }));
        // Taking the string leaves it empty, so the next address in a loop starts afresh.
        EXPECT_EQ(std::exchange(m_Heard, ""), "timeout closed ");
        EXPECT_FALSE(NativeLayer::GetTop());
        EXPECT_TRUE(Input::AreSeveralTouchesAllowed());
        // The dialog is opened by the flow some frames after the view has closed.
        Step(20);
        EXPECT_EQ(FlowManager::Instance().CurrentView()->Key(), "DIALOG");
    }
    void ExpectThatNothingForeignIsReached() {
        Open(m_Server.Address("/links"));
        TryTheForeignLinks();
        // One "loaded" is for the links page and one for the page behind "Second"; a foreign page
        // that loaded would add another.
        EXPECT_TRUE(Heard("loaded loaded ")) << m_Heard;
    }
    void TryTheForeignLinks() {
        for (const char* link : {"Away", "Moved", "Window", "Local"}) {
            TapLink(link);
            // The condition never holds, so this simply lets frames pass in which a wrongly
            // followed link could load.
            StepUntil([] { return false; }, 0.4);
        }
        // This link sits on the first page, so finding it proves that none of the taps before led
        // away. It also shows that an allowed link with a window target opens in the same view.
        TapLink("Second");
        ASSERT_TRUE(WaitForText("Arrived"));
        EXPECT_EQ(m_ForeignRequests, 0);
    }
    static NativeWebViewManager& Manager() { return NativeWebViewManager::Instance(); }

    // The server's handlers use both values while the test runs, hence the atomics.
    std::atomic<bool> m_IsOver = false;
    std::atomic<int> m_ForeignRequests = 0;
    TestServer m_Server;
    Object m_Owner;
    std::string m_Heard;
};

TEST_F(WebViewTest, AShippedPageLoadsScrollsLeadsOnAndCloses) {
    Open("game://content/Pages/EN/privacy.html");
    // Several touches are forbidden while a page is open and allowed again once it closes.
    EXPECT_FALSE(Input::AreSeveralTouchesAllowed());
    ASSERT_TRUE(WaitForText("Your child’s privacy"));
    EXPECT_FALSE(NativeLayer::HasText("Erasing everything"));
    InputFeed::TurnWheel({0, -30});
    TapLink("User agreement");
    ASSERT_TRUE(WaitForText("Our agreement"));
    ASSERT_TRUE(Heard("loaded loaded "));
    TapLink("Close");
    EXPECT_EQ(m_Heard, "loaded loaded closed ");
    EXPECT_FALSE(NativeLayer::GetTop());
    EXPECT_TRUE(Input::AreSeveralTouchesAllowed());
    EXPECT_EQ(TakeProblems(), std::vector<std::string>());
}

TEST_F(WebViewTest, ADragThatEndsOnALinkScrollsAndKeysFollowLinks) {
    Open(m_Server.Address("/links"));
    ASSERT_TRUE(WaitForText("Second"));
    // The place is read before the drag, since scrolling moves the link.
    const Vector2 link = *NativeLayer::FindButton("Second");
    InputFeed::PressFinger(1, {link.x, 10});
    // Each move gets a frame of its own, so the finger is seen to travel. It is lifted right on
    // the link, which must not count as a tap because the press began elsewhere.
    for (const float y : {100.0f, 200.0f, link.y}) {
        Step();
        InputFeed::MoveFinger(1, {link.x, y});
    }
    InputFeed::LiftFinger(1);
    ASSERT_TRUE(WaitForText("Bottom"));
    // The two keys pick and follow a link without a finger. "Arrived" proves that it was "Second".
    for (const Key key : {Key::Left, Key::Enter}) {
        InputFeed::PressKey(key);
        InputFeed::ReleaseKey(key);
        Step(3);
    }
    ASSERT_TRUE(WaitForText("Arrived"));
    ASSERT_TRUE(Heard("loaded loaded "));
    InputFeed::PressKey(Key::Back);
    Step(3);
    EXPECT_EQ(m_Heard, "loaded loaded closed ");
}

TEST_F(WebViewTest, APageThatCannotBeShownEndsInATimeoutAndAClose) {
    // In turn: a page the server lacks, a redirect to the foreign host, that host itself, a port
    // where nobody listens, a missing shipped page and a file outside the game. Each has to end
    // alike, and the two foreign ones without a request.
    for (const std::string& address :
         {m_Server.Address("/missing"), m_Server.Address("/moved"), Foreign("page"), std::string("http://127.0.0.1:1/"),
          std::string("game://content/Pages/EN/missing.html"), std::string("file:///etc/passwd")}) {
        SCOPED_TRACE(address);
        ExpectFailure(address);
    }
    EXPECT_EQ(m_ForeignRequests, 0);
}

TEST_F(WebViewTest, ASilentServerIsGivenUp) {
    ExpectFailure(m_Server.Address("/silent"));
    // The first problem reported names the reason for giving up.
    EXPECT_NE(TakeProblems().at(0).find("No answer came in time"), std::string::npos);
}

TEST_F(WebViewTest, APageThatTakesAllMemoryIsEnded) {
    m_Server.Get("/greedy", [](const auto&, auto& answer) {
        // Every 5 milliseconds it asks for another 32 << 20 bytes, which is 32 MiB. Filling them
        // makes the memory really used, and the array keeps it from being collected.
        answer.set_content(
            "<script>all = []; setInterval(() => all.push(new Uint8Array(32 << 20).fill(1)), 5)</script>", "text/html");
    });
    Open(m_Server.Address("/greedy"));
    // The page did load, so its end comes as a timeout and a close after "loaded".
    EXPECT_TRUE(StepUntil([&] { return m_Heard == "loaded timeout closed "; })) << m_Heard;
}

TEST_F(WebViewTest, TheWhitelistHoldsForLinksRedirectsWindowsAndPicturesAndWinsOverTheBlacklist) {
    WriteContent("Configs/NativeWebView.json", R"({"Whitelist": ["a.test", "127.0.0.1"], "Blacklist": ["127.0.0.1"]})");
    ExpectThatNothingForeignIsReached();
}

TEST_F(WebViewTest, SoDoesTheBlacklist) {
    // An empty whitelist admits everyone. The odd capitals show that hosts are compared without
    // regard to case, as the links say "localhost".
    WriteContent("Configs/NativeWebView.json", R"({"Whitelist": [], "Blacklist": ["LocalHost"]})");
    ExpectThatNothingForeignIsReached();
}

TEST_F(WebViewTest, TheMoreAppsPageStaysOnItsOwnHost) {
    // This page is opened through the Java class and not by Open(), so no callbacks are noted and
    // only the requests are checked.
    JavaObject page = JavaObject::Create("com.MoreApps.MoreAppsWebViewController");
    page.Call("Open", std::string("Nobody"), m_Server.Address("/links"), false);
    TryTheForeignLinks();
    page.Call("Close");
}

TEST_F(WebViewTest, WithoutListsEveryHostIsReached) {
    WriteContent("Configs/NativeWebView.json", R"({"Whitelist": null})");
    Open(m_Server.Address("/links"));
    TapLink("Away");
    ASSERT_TRUE(WaitForText("Foreign"));
    // The picture, the frame, the script and the tapped link can make four requests; three are
    // enough here.
    EXPECT_GE(m_ForeignRequests, 3);
}

TEST_F(WebViewTest, ASecondOpeningForgetsTheFirstAndAnyCloseGivesTheFingersBack) {
    Open("game://content/Pages/EN/help.html");
    // The second opening replaces the callbacks of the first, so "closed " is never noted.
    Manager().OpenNativeWebView("game://content/Pages/EN/help.html", {Option::OnClose(Note("second "))});
    // Lower-case "close" is no command and leaves the view open. The second "CLOSE" finds nothing
    // open and must not call back again.
    Manager().HandleWebViewCallback("close");
    EXPECT_TRUE(Manager().IsWebViewOpen());
    Manager().HandleWebViewCallback("CLOSE");
    Manager().HandleWebViewCallback("CLOSE");
    EXPECT_EQ(m_Heard, "second ");
    EXPECT_TRUE(Input::AreSeveralTouchesAllowed());
}

TEST_F(WebViewTest, EveryLanguageHasAllPagesWithAllThatTheyShow) {
    // The first group holds what stands between the quotes of a src or href.
    const std::regex named(R"re((?:src|href)="([^"]+)")re");
    for (const std::string& language : Files::List(Resources::Locate("XML/LocalizedStrings/EN") + "/.."))
        for (const char* page : {"privacy.html", "agreement.html", "help.html"}) {
            const std::string folder = "Pages/" + language + "/";
            const std::string text = Files::Read(Resources::Locate(folder + page)).value_or("");
            EXPECT_NE(text, "") << folder << page;
            for (std::sregex_iterator found(text.begin(), text.end(), named), end; found != end; ++found) {
                // Resolves a reference as a browser would: "../a.png" in /Pages/EN/ becomes
                // /Pages/a.png. The leading slash gives the path a root to be resolved from, and
                // relative_path() takes it off again for Locate, which answers "" for a missing
                // file.
                const auto path = (std::filesystem::path("/" + folder) / found->str(1)).lexically_normal();
                EXPECT_NE(Resources::Locate(path.relative_path().string()), "") << folder << page << ": " << path;
            }
        }
}

} // namespace
