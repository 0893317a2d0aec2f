/*
 * Drives the cross-promotion drawer from outside: each test hands it a configuration, enables it
 * at the place "Here", steps some frames and reads what the strip, the tabs, the events and the
 * last link then show. Remote pictures come from the cache, so they are laid there before the
 * drawer first exists. A new configuration has to be loaded, announced by the server event and
 * have its pictures decoded before anything is checked. The last test leaves the drawer aside and
 * calls the store classes directly.
 */
#include "tests/promo/PromotionTest.h"

#include "engine/phone/Links.h"
#include "engine/phone/SystemInfo.h"
#include "input/scrolling/ScrollItemController.h"
#include "promo/crosspromo/CrossPromoDrawer.h"
#include "promo/crosspromo/CrossPromoItem.h"
#include "promo/crosspromo/CrossPromoView.h"
#include "promo/stores/AppDistributors.h"
#include "save/SaveManager.h"
#include "tests/support/TestServer.h"

#include <thread>

using enum CrossPromoController::eState;

namespace {

class PromoTrayTest : public PromotionTest {
protected:
    PromoTrayTest() {
        for (const char* file : {"A/icon.png", "B/icon.png", "mask/mask.png", "highlight/highlight.png"})
            Cache(std::string("ZuvekCrossPromoDrawer/") + file);
        Drawer();
        Step(2);
    }

    static CrossPromoDrawer& Drawer() { return CrossPromoDrawer::Instance(); }
    static SceneObject& Part(std::string_view name) { return *Drawer().GetObject().FindBelow(name); }
    static ScrollItemController& Strip() { return *Part("Strip").GetComponent<ScrollItemController>(); }
    // The key also ends the store key, whose blank shows whether links are encoded: app A has "a
    // b.A", which becomes id=a%20b.A. The icon is a folder of the cache, so "A" means A/icon.png.
    static std::string App(const std::string& key, const std::string& icon, int priority = 0) {
        return Text::Format(R"("{0}": {"TrayIcon": "{1}", "Mask": "mask", "Highlight": "highlight", "Priority": {2},
                                       "StoreKey": "a b.{0}", "AssetLocation": "REMOTE"})",
                            key, icon, priority);
    }
    // As an answer of the server.
    void Configure(const std::string& location, const std::string& more = "", const std::string& apps = App("A", "A")) {
        // The pieces are pasted in as they are: a non-empty `more` must end with its own comma,
        // and several apps need commas between them.
        CrossPromoConfiguration& config = Drawer().Configuration();
        config.LoadFromJsonString("{" + more + R"( "Locations": {"Here": {)" + location + R"(}}, "AppDetails": {)" +
                                  apps + "}}");
        config.ServerResponseReceived.Raise(&config);
        WaitForPictures();
    }
    void Enable() {
        Drawer().Enable("Here");
        Step(40);
    }
    // Joins the ids in the order of the strip, so one comparison checks both which games show and
    // their order; an empty text means that no item is active.
    static std::string GetShown() {
        std::string shown;
        for (const auto& cell : Strip().GetItemContainers())
            if (cell->GetItem() && cell->GetItem()->IsActive()) shown += cell->GetItemId();
        return shown;
    }
};

// The tray opens at TrayClosedUntilCount and then at each further multiple of the frequency: with
// 3 and 2 that is at launches 2 and 5, hence ttOttO. A frequency of 0 leaves it at the tab, and -1
// opens it at each launch from the count on.
TEST_F(PromoTrayTest, WhenItStartsOpen) {
    // At the launches 0 to 5 of one run: Open, closed with its tab, or nothing.
    const std::pair<const char*, const char*> cases[] = {
        {"", "tOtOtO"},
        {R"("TrayOpenFrequency": 0)", "tttttt"},
        {R"("TrayOpenFrequency": -1, "TrayClosedUntilCount": 3)", "tttOOO"},
        {R"("TrayOpenFrequency": 3, "TrayClosedUntilCount": 2)", "ttOttO"},
        {R"("MaxCountTrayOpenPerSession": 1)", "tOtttt"},
        {R"("MaxCountTrayAvailablePerSession": 2)", "tO...."},
        {R"("SkipUntilSessionCount": 3)", "...OtO"},
        {R"("FrequencyCountType": "GAME_LOOPS")", "tttttt"},
        {R"("Enabled": false)", "......"}};
    for (const auto& [location, expected] : cases) {
        Drawer().Configuration().LoadFromJsonString(R"({"Locations": {}})"); // forgets the run's counters
        std::string seen;
        for (int launch = 0; launch < 6; ++launch) {
            Configure(location, Text::Format(R"("ProviderToken": "{0}",)", launch)); // a reload keeps them
            // The count is written by hand, so that six launches can be played in one process; it
            // has to be there before Enable, which settles the state.
            SaveManager::Instance().Save(CrossPromoDrawer::LAUNCH_COUNT_KEY, launch);
            Enable();
            seen += GetShown() == "A" ? 'O' : Part("ClosedAbove").IsActive() ? 't' : '.';
            Drawer().Disable();
        }
        EXPECT_EQ(seen, expected) << location;
    }
    EXPECT_EQ(TakeProblems(), std::vector<std::string>());
}

TEST_F(PromoTrayTest, ItsButtonsTimeAndTheConnectionOpenAndCloseIt) {
    Configure("");
    Enable(); // the first launch
    TapObject(*Part("CloseAbove").FindChild("Button"));
    EXPECT_EQ(Drawer().CurrentState(), HIDE_WITH_TRAY_BUTTON);
    EXPECT_NE(
        GetLastEvent("CloseCrossPromoDrawer").find("open_reason=startOpen close_reason=player nb_icon_displayed=1"),
        std::string::npos);
    // The closed tray comes back by itself between 14 and 16 seconds of stepping, and the event
    // then says automatic, not startOpen.
    StepSeconds(14);
    EXPECT_EQ(GetShown(), "");
    StepSeconds(2);
    EXPECT_EQ(GetShown(), "A");
    EXPECT_EQ(GetLastEvent("DisplayCrossPromoDrawer"), "location=Here open_reason=automatic nb_icon_displayed=1 ");

    // Without a connection the tab goes too, and 20 seconds, longer than the wait before, don't
    // bring the tray back.
    SetOnline(false);
    StepSeconds(20);
    EXPECT_EQ(Drawer().CurrentState(), HIDE_WITHOUT_TRAY_BUTTON);
    SetOnline(true);
    Step(40);
    TapObject(*Part("ClosedAbove").FindChild("Button"));
    EXPECT_EQ(GetShown(), "A");

    Drawer().SetVisible(false, true);
    EXPECT_EQ(GetShown(), "");
    Drawer().SetVisible(true, false);
    Step(40);
    EXPECT_EQ(GetShown(), "A");
}

TEST_F(PromoTrayTest, OnlyGamesWithAnIconShowInTheOrderOfTheirPriorities) {
    // The empty file makes the folder, so that Locate finds a place for the picture.
    WriteContent("CrossPromoDrawer/Local/keep", "");
    WritePicture(Resources::Locate("CrossPromoDrawer/Local") + "/icon.png");
    const std::string local = R"("L": {"TrayIcon": "Local", "Priority": 1})", lacking = R"("X": {"TrayIcon": "None"})";
    Configure("", R"("HideTrayIfNoContent": true,)", lacking);
    Enable();
    EXPECT_EQ(GetShown(), "");
    EXPECT_EQ(GetLastEvent("DisplayCrossPromoDrawer"), "") << "nobody saw it";
    // Priorities count, not the order in the text: L with 1 comes before A with 2 though A is
    // written first, and X drops out for want of a picture.
    Configure("", R"("HideTrayIfNoContent": true,)", App("A", "A", 2) + "," + lacking + "," + local);
    Step(40);
    TapObject(*Part("ClosedAbove").FindChild("Button"));
    EXPECT_EQ(GetShown(), "LA");
    Configure("", "", App("B", "B", 3) + "," + local);
    EXPECT_EQ(GetShown(), "LB");
}

TEST_F(PromoTrayTest, ALongTrayScrollsByItselfAndATapStillCounts) {
    std::string apps = App("0", "A");
    for (int i = 1; i < 10; ++i)
        apps += "," + App(Text::From(i), "A");
    Configure("", R"("ShowAgeGate": false,)", apps);
    Enable();
    const SceneObject& third = *Strip().GetItemContainer(2)->GetItem();
    const float start = third.GetTransform().GetPosition().x;
    StepSeconds(6);
    EXPECT_LT(third.GetTransform().GetPosition().x, start - 100.0f);
    // The strip has scrolled by now, so the tap aims at where the item stands in this frame, not
    // at its start.
    TapObject(third);
    EXPECT_TRUE(GetLastLink().ends_with("id=a%20b.2")) << GetLastLink();
}

TEST_F(PromoTrayTest, TrayAndLandingPageShowOnlyWithGamesAndWhenTheMakerWishes) {
    const std::string landing = R"("Locations": {"LandingPage": {}, "Here": {}}, )";
    const std::tuple<std::string, std::string, const char*> cases[] = {{"", App("A", "A"), "A page"},
                                                                       {R"("Enabled": false, )", App("A", "A"), ""},
                                                                       {"", R"("X": {"TrayIcon": "None"})", ""},
                                                                       {"", "", ""}};
    for (const auto& [more, apps, shown] : cases) {
        // Configure isn't used here, because it writes Locations of its own, without a
        // LandingPage.
        CrossPromoConfiguration& config = Drawer().Configuration();
        config.LoadFromJsonString("{" + more + landing + R"("HideTrayIfNoContent": true, "AppDetails": {)" + apps +
                                  "}}");
        config.ServerResponseReceived.Raise(&config);
        WaitForPictures();
        Enable();
        EXPECT_EQ(GetShown() + (CrossPromoView::ShouldSkipLandingPage() ? "" : " page"), shown) << more << apps;
        Drawer().Disable();
        Step(40);
    }
}

TEST_F(PromoTrayTest, TheStoreOpensOnlyBehindTheGate) {
    SaveManager::Instance().Save("AGE_GATE_WRONG_SHAPE", true); // so that it asks for digits
    Configure("");
    Enable();
    TapObject(*Strip().GetItemContainer(0)->GetItem());
    ASSERT_EQ(GetViewKey(), "AGE_GATE");
    EXPECT_EQ(GetLastLink(), "");
    PassGate();
    Step(40);
    // The referrer is itself a small query, so its = and & are written as %3D and %26; otherwise
    // utm_source would read as a parameter of the page.
    EXPECT_EQ(GetLastLink(),
              "https://play.google.com/store/apps/details?hl=en&referrer=utm_medium%3DCrossPromoDrawer%26"
              "utm_source%3D" +
                  SystemInfo::GetApplicationPackage() + "&id=a%20b.A");
}

TEST_F(PromoTrayTest, TheOtherStoresBuildTheirLinks) {
    using namespace CrossPromo::Distribution;
    TestServer lookup;
    lookup.Get("/lookup", [](const auto&, auto& answer) {
        // The link must take the id of the first entry in results, 123, not the outer 9 or the
        // second entry's 456.
        answer.set_content(R"({"trackId": 9, "results": [{"trackId":123}, {"trackId":456}]})", "application/json");
    });
    lookup.Start();
    WriteContent("Initialization/Settings/Promotion.asset",
                 Text::Format(R"(<PromotionSettings amazonAppStore="https://a.test/" appleLookup="{0}"
                                 appleAppStore="https://b.test/" olderLabel="old"/>)",
                              lookup.Address("/")));
    // The product's own key replaces the P given here, while tag and TAG count as one name: both
    // values stay, under the first spelling.
    QueryParameters parameters;
    parameters.Add("P", "gone");
    parameters.Add("tag", "a&b");
    parameters.Add("TAG", "c");
    AmazonAppStore().OpenProductPage("x.y", parameters);
    EXPECT_EQ(GetLastLink(), "https://a.test/gp/mas/dl/android?P=x.y&tag=a%26b&tag=c");
    EXPECT_THROW(GooglePlay().OpenProductPage(std::nullopt, {}), std::invalid_argument);

    AppleAppStore().OpenReviewPage("com.old.game");
    // The lookup is answered while frames go by, and until then the last link is still the one of
    // the first store. So the loop waits for the new beginning, for up to 10000 rounds of at least
    // 2 ms, or 20 seconds.
    for (int i = 0; i < 10000 && !GetLastLink().starts_with("https://b"); ++i, Step())
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
    EXPECT_EQ(GetLastLink(), "https://b.test/app/id123?action=write-review&bundleId=com.zodizododeda.game");
}

} // namespace
