/*
 * Runs the parents' settings screen and the parts around it inside the game's own flow, and judges
 * them by what a player would end up with: the current view, the last link opened and the rows on
 * show. The tests move by flow actions and button events, and step the loop after each one,
 * because views and events need frames to settle. Much of the state is shared through singletons,
 * such as the flow, the settings configuration and the reachability. A test that replaces content
 * files therefore writes them before it initialises or opens whatever reads them.
 */
#include "tests/parents/ParentsTest.h"

#include "engine/animation/Animation.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/Toggle.h"
#include "engine/phone/Links.h"
#include "engine/phone/Reachability.h"
#include "engine/phone/SystemInfo.h"
#include "native/ZuvekInternetReachability.h"
#include "native/stores/AppDistributionPlatform.h"
#include "parents/preferences/CreditsConfiguration.h"
#include "parents/preferences/HelpConfiguration.h"
#include "parents/preferences/LocalizedTextFileConfiguration.h"
#include "parents/preferences/ResetHandler.h"
#include "parents/preferences/SettingsInitializer.h"
#include "parents/settings/EntryButtons.h"
#include "parents/settings/OpenUrlButtonEffect.h"
#include "parents/settings/TextSections.h"
#include "save/SaveManager.h"
#include "tests/support/TestServer.h"
#include "toolkit/prompts/LegalPopupConfiguration.h"
#include "toolkit/prompts/LegalRequirements.h"
#include "toolkit/prompts/RateThisAppConfiguration.h"
#include "toolkit/prompts/RateThisAppManager.h"
#include "toolkit/widgets/IZUIButton.h"
#include "toolkit/widgets/ZUIText.h"

namespace {

class SettingsTest : public ParentsTest {
protected:
    // Reachability is set before its instance is first asked for, and a few steps pass before a
    // test body begins. Tests start online; one that needs to be offline changes this itself.
    SettingsTest() {
        Reachability::Use("yes");
        ZuvekInternetReachability::Instance();
        Step(3);
    }
    // Thirty steps let the change of view finish, so callers may look up objects of the new view
    // straight afterwards.
    void Go(const char* action) {
        FlowManager::Instance().TriggerAction(action);
        Step(30);
    }
    // Wherever the list stands.
    void Release(const char* name) {
        // The event is raised on the component itself, so neither the scroll position nor a
        // finger's hit test plays a part. The component is dereferenced unchecked, so the name
        // must belong to an object that has a button.
        IZUIButton& button = *Find(name).GetComponent<IZUIButton>();
        button.Released.Raise(button);
        Step(30);
    }
    // This loads into the shared configuration, not a copy, so a screen that is already open is
    // affected too.
    static void Configure(const std::string& json) { SettingsInitializer::Configuration()->LoadFromJsonString(json); }
    // Gives the active direct children of the list in their order. A space follows each name, the
    // last one included, which is why the expected strings end in a space.
    static std::string ListRows() {
        std::string names;
        for (int i = 0; i < Find("Rows").CountChildren(); ++i)
            if (const SceneObject* row = Find("Rows").GetChild(i); row->IsActive()) names += row->GetName() + " ";
        return names;
    }
    // Makes a configuration of its own for tests of pure text building, which leaves the shared
    // settings untouched.
    template <class T>
    static std::shared_ptr<T> Load(const char* json) {
        const auto configuration = DynamicConfiguration::Create<T>();
        configuration->LoadFromJsonString(json);
        return configuration;
    }
};

TEST_F(SettingsTest, NoRowThatShipsIsADeadEndInAnyLanguage) {
    Go("GO_TO_SETTINGS");
    EXPECT_EQ(ListRows(), "Music Effects Voice Language HowToPlay Help Privacy Agreement Credits Version ");
    // The credits are opened first, because the search below leaves inactive texts out and would
    // find none of them in a closed section.
    Find("Credits").FindBelow("Header")->GetComponent<Toggle>()->SetOn(true);
    for (const Locale& locale : GetTexts().GetSupportedLocales()) {
        GetTexts().SetLocale(locale);
        // One step lets the texts take up the new language before they are read.
        Step();
        std::string credits;
        for (const auto* line : Find("Credits").GetComponentsInChildren<ZUIText>(Inactive::LeftOut))
            credits += line->Value() + "\n";
        EXPECT_NE(credits.find(GetTexts().GetText("CREDITS_FONTS", "-")), credits.npos) << locale.ID() << credits;
        const std::string pages = "game://content/Pages/" + Text::Upper(Text::Replaced(locale.ID(), "-", "_")) + "/";
        for (const auto* link : Find("Rows").GetComponentsInChildren<OpenUrlButtonEffect>(Inactive::LeftOut))
            EXPECT_TRUE(link->GetUrl().starts_with(pages)) << link->GetUrl();
        // The entry in the language list is named by the locale's ID. That section was not opened,
        // so inactive texts have to be included.
        EXPECT_NE(Find(locale.ID()).GetComponentInChildren<ZUIText>(Inactive::Included)->Value(), "");
    }
}

TEST_F(SettingsTest, OnASmallScreenTheLanguagesOpenAtTheChosenOne) {
    m_Loop.Add(std::make_unique<Animation>());
    // The screen is made low so that the chosen language can lie outside the window unless the
    // list scrolls to it.
    Screen::SetSize(800, 360);
    for (const char* chosen : {"en", "hi", "ja"}) {
        GetTexts().SetLocale(*Locale::Parse(chosen));
        Go("GO_TO_SETTINGS");
        Find("Language").FindBelow("Header")->GetComponent<Toggle>()->SetOn(true);
        // Opening the section and moving the list take time, so the corners are read a second
        // later.
        StepSeconds(1);
        const auto window = RectTransform::Of(Find("Window"))->GetWorldCorners();
        const auto row = RectTransform::Of(Find(chosen))->GetWorldCorners();
        // Corner 0 gives the lower edge and corner 1 the upper one. Together the two checks demand
        // that the whole row lies within the window, not just a part of it.
        EXPECT_GE(row[0].y, window[0].y) << chosen;
        EXPECT_LE(row[1].y, window[1].y) << chosen;
        // The screen is closed so that the next language meets a freshly opened list and not the
        // position left by this one.
        FlowManager::Instance().TriggerAction("CLOSE");
        Step(30);
    }
}

TEST_F(SettingsTest, AnUpdateChangesTheOpenScreenAndAddsNoRowTwice) {
    // Both files have to be in place before the launch call below, which is followed by the
    // opening of the screen with the extra button.
    WriteContent("Templates/Extra.template", "<Object name='Extra'><RectTransform/></Object>");
    WriteContent("DynamicConfigs/Settings.asset", "<SettingsConfiguration customButtons='Templates/Extra'/>");
    SettingsInitializer::OnApplicationLaunch();
    Go("GO_TO_SETTINGS");
    // The list arrives while the screen is open. Besides section names it holds an empty string
    // and a number, which must not spoil the entries around them.
    Configure(R"({"DisabledSections": ["AUDIO", "LANGUAGE", "HOW_TO_PLAY", "MORE_ZUVEK", "SOCIAL", "", 5]})");
    // Effects, Language and HowToPlay have gone, while Rate, absent from the shipped list of rows,
    // has come. Extra stands there once, although the rows were arranged a second time.
    EXPECT_EQ(ListRows(), "Music Voice Help Privacy Agreement Rate Credits Extra(Clone) Version ");
}

TEST_F(SettingsTest, ALinkOpensOnlyAfterTheGateWasPassed) {
    Configure(R"({"FacebookUrl": "https://example.org/friends"})");
    Go("GO_TO_SETTINGS");
    Find("Facebook").SetParent(&Find("Rows"), Keep::Local); // out of its closed row
    Release("Facebook");
    // A failed gate must leave no link behind, and the same button must still work on the next
    // release.
    FailGate();
    EXPECT_EQ(GetLastLink(), "");
    Release("Facebook");
    PassGate();
    EXPECT_EQ(GetLastLink(), "https://example.org/friends");
    // The rating row goes through the gate as well, and its address ends in the game's own
    // identifier.
    Release("Rate");
    PassGate();
    EXPECT_EQ(GetLastLink(), "https://play.google.com/store/apps/details?id=com.zuvek.tavrinfair");
    // After the gate the player is back on the settings screen and not in the menu.
    EXPECT_EQ(GetViewKey(), "SETTINGS");
}

TEST_F(SettingsTest, WithoutANetworkOnlyTheGamesOwnPagesGetAsFarAsTheGate) {
    Reachability::Use("no");
    Go("GO_TO_SETTINGS");
    Release("Privacy");
    EXPECT_EQ(GetViewKey(), "AGE_GATE");
    // The gate has to be left first, so that the second release starts from the settings screen
    // again.
    Tap("Close");
    // With a web address in its place the same button leads to a prompt, and the gate is not
    // reached.
    Configure(R"({"PrivacyPolicyUrl": {"DEFAULT": "https://example.org/privacy"}})");
    Release("Privacy");
    EXPECT_EQ(GetViewKey(), "DIALOG_PROMPT");
}

TEST_F(SettingsTest, ALegalTextCanBeReadInADialogWhichClosesAlone) {
    WriteContent("Configs/PrivacyPolicy.json", R"({"en": {"Title": "Privacy", "Content": ["Nothing leaves."]}})");
    // The text is loaded explicitly after the file was written, since the configuration already
    // exists by then.
    SettingsInitializer::Configuration()->LoadPrivacyPolicyConfiguration();
    Go("GO_TO_SETTINGS");
    Find("Privacy").GetComponent<UrlAltPopupButtonEffect>()->OpenAlternatePopup();
    Step(30);
    const auto texts = FlowManager::Instance().CurrentView()->GetComponentsInChildren<ZUIText>(Inactive::LeftOut);
    // The beginning is compared and not the whole text, because building the text adds line breaks
    // to the entries.
    EXPECT_TRUE(std::ranges::any_of(texts, [](const ZUIText* text) { return text->Value().starts_with("Nothing"); }));
    Tap("Close");
    Step(30);
    // Closing takes away the dialog alone; the settings screen below it must still be there.
    EXPECT_EQ(GetViewKey(), "SETTINGS");
}

TEST_F(SettingsTest, AScreenMadeOfTheOlderPartsArrangesItselfAndLeadsOn) {
    Screen::SetSize(600, 900);
    // The flow file adds one view to those in the same folder. The age gate and the settings used
    // further down come from the other files there.
    WriteContent("XML/Flow/Test.xml", R"(<flow><view key="OLD" name="Old"/></flow>)");
    WriteContent("Scenes/Old.scene", R"(<Object name="Old">
        <RateThisAppView starsContainer="Row" message="Message" newPosition="5 6 0"/>
        <AdvertisementsSectionViewComponent sectionContainer="Ads"/>
        <Object name="Row"/><Object name="Message"/><Object name="Ads" active="false"/>
        <Object name="Corner"><BoxCollider/><ParentsCornerButton actionKey="GO_TO_SETTINGS"/></Object>
        <Object name="Canvas"><RectTransform/><Canvas/>
          <Object name="Stars"><RectTransform/><ZUIImage/><RateThisAppPromptStars images="Stars"/></Object>
          <Object name="Box"><RectTransform size="50 100"/><AspectRatioHeightScaler/>
            <Object name="Half"><RectTransform anchors="0 0.5 1 0.5"/><RelativeHeightScaler containerRect="Box" percentOfContainer="0.5"/></Object>
            <Object name="Whole"><RectTransform anchors="0 0.5 1 0.5"/><UIScaleToParent/></Object>
          </Object></Object></Object>)");
    // Loaded resources are let go before the flow starts, so that the scene and flow written above
    // are what gets read.
    Resources::ReleaseUnused();
    FlowManager::Instance().Initialize("XML/Flow", "OLD");
    FlowManager::Instance().Launch();
    Step(30);
    // Both star displays begin hidden, while the message has moved to the newPosition given in the
    // scene.
    EXPECT_FALSE(Find("Row").IsActive() || Find("Stars").IsActive());
    EXPECT_EQ(Find("Message").GetTransform().GetPosition(), Vector3(5, 6, 0));
    auto& box = *Find("Box").GetComponent<RectTransform>();
    box.SetExtraSize(box.GetExtraSize() + Vector2(80, 0)); // those inside follow when their own size changes
    // Half follows its container at the share 0.5, so a Box of 150 gives 75, and Whole takes the
    // full 150.
    for (const auto& [name, height] : {std::pair{"Box", 150.0f}, {"Half", 75.0f}, {"Whole", 150.0f}})
        EXPECT_EQ(Find(name).GetComponent<RectTransform>()->GetExtraSize().y, height) << name;

    Go("GO_TO_AGE_GATE");
    Tap("Close");
    // Ads is inactive in the scene, and shows up once the gate has been visited and closed again.
    EXPECT_TRUE(Find("Ads").IsActive());
    Find("Corner").GetComponent<UIButton>()->OnButtonFire();
    Step(30);
    EXPECT_EQ(GetViewKey(), "SETTINGS");
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(SettingsTest, SpriteButtonsThatAreGuardedActOnlyAfterTheGateWasPassed) {
    WriteContent("Scenes/Guarded.scene", R"(<Object name='Guarded'>
      <Object name='info'><BoxCollider/><InfoMenuButton actionKey='GO_TO_SETTINGS'/></Object>
      <Object name='storage'><BoxCollider/><AgeGatePermissionsUIButton permissionType='STORAGE' activeForGoogle='true'
          methodToActivateAgeGate='ON_BUTTON_FIRE'/></Object>
      <Object name='camera'><BoxCollider/><AgeGatePermissionsUIButton permissionType='CAMERA' activeForGoogle='true'
          methodToActivateAgeGate='ON_BUTTON_UP'/></Object></Object>)");
    // The scene is added to the running one, so the menu stays the current view and is what a
    // closed gate returns to.
    Scenes::Load("Guarded", LoadMode::Additive);
    Step(3);
    const auto fire = [&](const char* name) {
        Scenes::FindObject(name)->GetComponent<UIButton>()->OnButtonFire();
        Step(30);
    };
    // Each response leaves a word in m_Heard, so an action that slips past the gate shows up as
    // text in front of the view's key.
    for (const char* name : {"storage", "camera"})
        Scenes::FindObject(name)->GetComponent<UIButton>()->ButtonFiredResponse.Add(Note("fired"));
    // First round: each gate is closed unanswered. Nothing may be heard, and the view must still
    // be the menu.
    for (const char* name : {"storage", "camera", "info"}) {
        fire(name);
        Tap("Close");
    }
    EXPECT_EQ(m_Heard + GetViewKey(), "MENU");
    for (const char* name : {"storage", "camera", "info"}) {
        fire(name);
        PassGate();
    }
    // The two permission buttons each add one "fired ", whichever method their gate is bound to.
    // The info button adds no word but changes the view, so it has to come last.
    EXPECT_EQ(m_Heard + GetViewKey(), "fired fired SETTINGS");
}

TEST_F(SettingsTest, AResetRunsAfterItsQuestionHasClosed) {
    // The handler notes the view that is current at the moment it runs. Were the question still
    // open, its key would be noted instead of SETTINGS.
    SettingsConfiguration::ResetHandler() =
        std::make_shared<ResetHandler>(std::vector<Callback<>>{{&m_Owner, [&] { m_Heard += GetViewKey(); }}});
    Go("GO_TO_SETTINGS");
    for (const char* answer : {"No", "Yes"}) {
        Release("Reset");
        Tap(answer);
    }
    // A single SETTINGS also shows that "No" ran nothing and that "Yes" ran the handler once.
    EXPECT_EQ(m_Heard, "SETTINGS");
}

TEST_F(SettingsTest, TheDevicesNameCannotEndTheHelpPagesScript) {
    // The model holds a quote, a backslash, a line break and an opening tag bracket, each of which
    // could end a quoted string or the script around it.
    WriteContent("Phone/Odd.asset", R"(<DeviceProfile model="a';evil()//\&#10;&lt;/script>"/>)");
    SystemInfo::UseDevice("Odd", "");
    const std::string script = HelpAndFaqOpenUrlButtonEffect().ProcessJavascript("go();");
    EXPECT_TRUE(script.ends_with("\\na\\u0027;evil()//\\u005c\\u000a\\u003c/script>';\ngo();")) << script;
}

TEST_F(SettingsTest, LongTextsAreBuiltFromWhatIsWhole) {
    const auto credits = Load<CreditsConfiguration>(
        R"({"Credits": [{"Name": "Team", "Entries": ["A", "B"]}, {"Name": "Thanks", "Children": [{"Name": "Sub", "Entries": ["C"]}]}]})");
    // The second load has a section without entries and one whose entries are no list. The content
    // of the first load has to stay as it was.
    credits->LoadFromJsonString(R"({"Credits": [{"Name": "X"}, {"Entries": "Y"}]})");
    // A section is its name, its entries line by line and an empty line. Thanks also has an empty
    // line before its child, and the ends of Sub and Thanks together make the two at the close.
    EXPECT_EQ(credits->Content(), "Team\nA\nB\n\nThanks\n\nSub\nC\n\n\n");
    // The key is replaced both inside tags and standing alone, and the tags are kept.
    EXPECT_EQ(CreditsSection::Localize("<b>CREDITS_FONTS</b>\nCREDITS_FONTS"), "<b>Fonts</b>\nFonts");

    // Of these entries two remain on Android: the first PAUSE and the one for GOOGLEPLAY. The
    // number, the second PAUSE, the entry for IOS alone and the question UNKNOWN drop out.
    const auto help = Load<HelpConfiguration>(R"({"HowToPlay": [7,
        {"Question": "PAUSE", "Answer": "OK", "Platforms": ["IOS", "ANDROID"]}, {"Question": "PAUSE", "Answer": "Error", "Platforms": ["ANDROID"]},
        {"Question": "Error", "Answer": "OK", "Platforms": ["IOS"]}, {"Question": "UNKNOWN", "Answer": "OK", "Platforms": ["ANDROID"]},
        {"Question": "OK", "Answer": "PAUSE", "Platforms": ["GOOGLEPLAY"]}]})");
    EXPECT_EQ(HowToPlaySection::ToString(help->HowToPlay()), "<b>Pause</b>\nOK\n\n\n<b>OK</b>\nPause");

    GetTexts().SetLocale(*Locale::Parse("de"));
    // German has no text here, so the English one is used. Each entry becomes a line, and the
    // number leaves an empty line between a and b.
    EXPECT_EQ(Load<PrivacyPolicyConfiguration>(R"({"en": {"Content": ["a", 1, "b"]}})")->Text(), "a\n\nb\n");
    // Whatever problems the malformed input raised are taken here and dropped.
    TakeProblems();
}

TEST_F(SettingsTest, TheLegalNoticeComesUntilItIsConfirmedAndAgainWithAnotherMessage) {
    // The AGAIN action lets the test ask for the notice repeatedly, as often as it needs.
    WriteContent("XML/Flow/Test.xml",
                 R"(<flow><view key="MENU" name="Menu"/><action key="AGAIN" view="LEGAL"/></flow>)");
    WriteContent("Scenes/Shell/TitleScreen.scene", "<Object name='TitleScreen'><View/></Object>");
    WriteContent("Configs/LegalPopup.json",
                 R"({"Enabled": true, "MessageKey": "LEGAL_MESSAGE", "ShowCloseButton": true})");
    FlowManager::Instance().Initialize("XML/Flow", "");
    Asset::Make<LegalRequirementsInitializer>()->Initialize();
    // Close leaves the notice unconfirmed, so the second round must show it again; Next confirms
    // it.
    for (const char* button : {"Close", "Next"}) {
        Go("AGAIN");
        ASSERT_EQ(GetViewKey(), "LEGAL_PROMPT");
        // The configuration written above names no links, so their part of the prompt stays
        // hidden.
        EXPECT_FALSE(Find("Links").IsActive());
        Tap(button);
        Step(10);
        EXPECT_FALSE(FlowManager::Instance().IsViewOnTheStack("LEGAL"));
        EXPECT_EQ(ZuvekTelemetry::GetFullContext().find("Legal"), std::string::npos)
            << "all later events bear its name";
    }
    // After the confirmation the same action no longer leaves the notice on the stack.
    Go("AGAIN");
    EXPECT_FALSE(FlowManager::Instance().IsViewOnTheStack("LEGAL"));

    // A different message is due, a key without a text is not, and the confirmed message is still
    // not. It comes last, so it is also the one in force for the version check below.
    for (const auto& [key, isDue] :
         {std::pair{"LEGAL_MESSAGE_ONLINE", true}, {"UNKNOWN", false}, {"LEGAL_MESSAGE", false}}) {
        LegalRequirementsInitializer::Configuration()->LoadFromJsonString(
            std::string(R"({"Enabled": true, "MessageKey": ")") + key + "\"}");
        EXPECT_EQ(LegalRequirementsManager::ShouldShowPopup(), isDue) << key;
    }
    // With another version saved as the last one shown, even the confirmed message is due again.
    SaveManager::Instance().Save("LastShownAppVersion", "0.9");
    EXPECT_TRUE(LegalRequirementsManager::ShouldShowPopup());
}

TEST_F(SettingsTest, ARatingIsAskedForAfterEnoughRecipesAndGivenBehindTheGate) {
    RateThisAppManager& rating = RateThisAppManager::Instance();
    // Counts one finished recipe per call of TriggerPopup and writes "?" where the player was
    // asked and "." where not, so the string shows at which recipe the question came.
    const auto cook = [&](int recipes) {
        std::string asked;
        while (recipes-- > 0)
            asked += rating.TriggerPopup() ? "?" : ".";
        Step(30);
        return asked;
    };
    EXPECT_EQ(cook(7), "......."); // as it ships

    // The seven recipes above still count towards the lifetime minimum of 9: the eighth gives "."
    // and the ninth "?".
    rating.Configuration().LoadFromJsonString(
        R"({"UseAgeGate": true, "MinLoopsLifetime": 9, "MaxPerSession": 3, "Url": {"GOOGLEPLAY": "https://example.org/app?id={0}"}})");
    EXPECT_EQ(cook(2), ".?");
    Tap("Yes");
    Step(30);
    FailGate();
    // A failed gate ends in the menu without a link, and does not count as a rating given.
    EXPECT_EQ(GetViewKey(), "MENU");
    EXPECT_EQ(GetLastLink(), "");

    // The tenth recipe therefore asks again at once.
    EXPECT_EQ(cook(1), "?");
    Tap("Yes");
    Step(30);
    PassGate();
    EXPECT_EQ(GetViewKey(), "MENU");
    // The {0} in the address is replaced by the game's identifier.
    EXPECT_EQ(GetLastLink(), "https://example.org/app?id=com.zuvek.tavrinfair");
    // Two of the three questions per session are used up, so the silence comes from the rating and
    // not from that limit.
    EXPECT_EQ(cook(1), ".");
}

TEST_F(SettingsTest, EachStoreNamesTheGameInItsOwnWay) {
    using namespace Zuvek::RateThisApp::Distribution;
    // Extra parameters come first and the identifier last, joined by "?" and "&".
    GooglePlay("https://a/b").OpenProductPage("x.y", {{"hl", "en"}});
    EXPECT_EQ(GetLastLink(), "https://a/b?hl=en&id=x.y");
    AmazonAppStore("https://a/b").OpenProductPage("x.y", {});
    // A file address is not opened but reported: the last link is still the one from the Amazon
    // store, and exactly one problem is taken.
    GooglePlay("file:///etc/passwd").OpenProductPage("x.y", {});
    EXPECT_EQ(GetLastLink(), "https://a/b?p=x.y");
    EXPECT_EQ(TakeProblems().size(), 1u);

    TestServer store;
    // The answer holds trackId twice, first as null and then as 42; the link below must carry the
    // number.
    store.Get("/lookup",
              [](const auto&, auto& answer) { answer.set_content(R"({"trackId":null,"trackId":42})", "text/plain"); });
    store.Start();
    // The lookup is turned to the local server before the store is asked, so no request leaves the
    // machine.
    WriteContent("Initialization/Settings/StoreHosts.asset", "<StoreHosts appleLookup='" + store.Address("") + "'/>");
    AppleAppStore("itms-apps://a/app/id", &FlowManager::Instance()).OpenProductPage("x.y", {});
    // The answer arrives from another thread, so the loop sleeps as well as steps. It gives up
    // after 2000 rounds of 5 ms, some ten seconds at least.
    for (int i = 0; i < 2000 && !GetLastLink().starts_with("itms"); ++i, Step())
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    // The number is joined directly to the "id" that ends the given address, which makes id42.
    EXPECT_EQ(GetLastLink(), "itms-apps://a/app/id42?bundleId=x.y");
}

} // namespace
