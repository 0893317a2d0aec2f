/*
 * These tests fill a DialogBuilder, show it through the flow and check what the player would see
 * and hear. The fixture starts a small flow whose home view is MENU; a dialog and a second popup
 * can then open above it. Show, Go and Tap act and then step the loop, so a test can look at the
 * result straight after them. Describe turns the visible parts into one string, and callbacks made
 * by Note append words to m_Heard, so plain string comparison also checks order and repetition.
 */
#include "tests/support/EngineTest.h"

#include "RegisterGame.h"
#include "core/singletons/CoreServices.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/input/Input.h"
#include "engine/input/InputFeed.h"
#include "localization/locales/ILocalizationService.h"
#include "native/ZuvekInternetReachability.h"
#include "shell/cameras/CameraManager.h"
#include "shell/flow/DialogBuilder.h"
#include "shell/flow/FlowManager.h"
#include "shell/flow/View.h"
#include "toolkit/dialogs/NetworkReachabilityDialog.h"
#include "toolkit/widgets/ZUIButton.h"
#include "toolkit/widgets/ZUIText.h"

using namespace Engine;

namespace {

// Knows every key, as "en:KEY".
class Texts : public Object, public ILocalizationService {
public:
    Event<const Locale&>& LocaleUpdated() override { return m_Updated; }
    const Locale* GetLocale() const override { return &m_Locale; }
    // The assignment happens before the event is raised, so a listener that asks for a text while
    // handling it already gets the new language.
    void SetLocale(const Locale& locale) override { m_Updated.Raise(m_Locale = locale); }
    // The prefix shows whether a text went through localization: the key "T" gives "en:T", while a
    // literal text stays "T". The second argument is ignored because no key is ever missing.
    std::string GetText(std::string_view key, std::string_view) const override {
        return m_Locale.ID() + ":" + std::string(key);
    }
    void SetPreferredLocale(const std::optional<Locale>&) override {}
    std::optional<Locale> GetDefaultLocale() const override { return {}; }
    const std::vector<Locale>& GetSupportedLocales() const override { return m_None; }
    std::optional<Locale> GetSystemLocale() const override { return {}; }
    std::vector<Locale> GetFallbacks(const Locale&) const override { return {}; }
    const LocalizedFont* GetFont(const Locale&, const Font*) const override { return nullptr; }
    std::string FormatCurrency(const Locale&, double) const override { return {}; }

private:
    Event<const Locale&> m_Updated;
    Locale m_Locale = *Locale::Parse("en");
    std::vector<Locale> m_None;
};

class DialogTest : public EngineTest {
protected:
    DialogTest() {
        RegisterGame();
        m_Loop.Add(std::make_unique<Input>());
        m_Loop.Add(std::make_unique<CanvasSystem>());
        Screen::SetSize(1024, 768);
        // The service has to be in place before the flow launches below and views begin to load.
        CoreServices::Set<ILocalizationService>(std::make_shared<Texts>());
        CameraManager::Init();
        // These two scenes hold just a View. DialogPrompt is not among them, so it must come from
        // content that is already there.
        for (const std::string name : {"Menu", "Gate"})
            WriteContent("Scenes/" + name + ".scene", "<Object name='" + name + "'><View/></Object>");
        // The popup actions sit at the top level, so GATE can be triggered from MENU and from the
        // dialog alike. CLOSE exists only inside the two popups.
        WriteContent("XML/Walk/Menu.xml", R"(<flow><view key="MENU" name="Menu"/>
            <action key="GO_TO_DIALOG_PROMPT" view="DIALOG_PROMPT" popup="true"/><action key="GATE" view="GATE" popup="true"/>
            <view key="DIALOG_PROMPT" name="DialogPrompt"><action key="CLOSE"/></view>
            <view key="GATE" name="Gate"><action key="CLOSE"/></view></flow>)");
        FlowManager::Instance().Initialize("XML/Walk", "MENU");
        FlowManager::Instance().Launch();
        Step(3);
    }
    void Show(const DialogBuilder& dialog) {
        dialog.ShowDialog();
        Step(20);
    }
    void Go(const char* action) {
        FlowManager::Instance().TriggerAction(action);
        Step(12);
    }
    static const std::string& GetViewKey() { return FlowManager::Instance().CurrentView()->Key(); }
    // Searches the current view only and needs the name to exist there. Hidden objects are found
    // too, which Describe relies on when it asks whether a part is active.
    static SceneObject& Find(const char* name) {
        return *FlowManager::Instance().CurrentView()->GetObject().FindBelow(name);
    }
    // Lists the active parts in a fixed order, then the active texts of the panel in brackets. A
    // dialog with the message "M" alone gives "Overlay Close [M]".
    static std::string Describe() {
        std::string seen;
        for (const char* part : {"Overlay", "List", "Buttons", "Close"})
            if (Find(part).IsActive()) seen += std::string(part) + " ";
        for (const ZUIText* text : Find("Panel").GetComponentsInChildren<ZUIText>(Inactive::LeftOut))
            seen += "[" + text->Value() + "]";
        return seen;
    }
    void Tap(Vector2 pixel) {
        InputFeed::PressFinger(1, pixel);
        InputFeed::LiftFinger(1);
        Step(12);
    }
    // Goes through the GUI camera to a real screen position, so the touch has to find the button
    // the way a player's finger would.
    void Tap(const char* name) {
        Tap(CameraManager::Instance().GUICamera()->WorldToScreen(Find(name).GetTransform().GetPosition()).XY());
    }
    // The callback captures the fixture and is owned by m_Owner, not by the dialog or its builder.
    // The trailing space separates the words in m_Heard.
    Callback<> Note(const char* what) {
        return {&m_Owner, [this, what] { m_Heard += std::string(what) + " "; }};
    }

    Object m_Owner;
    std::string m_Heard;
};

TEST_F(DialogTest, TheParametersSayWhichPartsShow) {
    // Some rules behind the cases: a written-out \n becomes a line break and a zero-width space a
    // plain one; the flow parameter TITLE beats TitleText; a number as MESSAGE shows nothing; a
    // listener on Confirmed is enough to bring up its button with a default text; a second button
    // named "A" is not added; a scroll message becomes one text per line.
    const std::pair<std::function<void(DialogBuilder&)>, const char*> cases[] = {
        {[](auto& d) { d.MessageText = "a\\nb\u200Bc"; }, "Overlay Close [a\nb c]"},
        {[](auto& d) { d.TitleText = "T", d.IsOverlayEnabled = d.IsCloseButtonActive = false; }, "[T]"},
        {[](auto& d) { d.TitleText = "T", d.FlowParameters.Set("TITLE", "U"); }, "Overlay Close [U]"},
        {[](auto& d) { d.FlowParameters.Set("MESSAGE", 5); }, "Overlay Close "},
        {[](auto& d) { d.CancelButtonText = "N", d.ConfirmButtonText = "Y"; }, "Overlay Buttons Close [N][Y]"},
        {[&](auto& d) { d.Confirmed().Add(Note("")); }, "Overlay Buttons Close [en:CONFIRM_BUTTON_MSG]"},
        {[&](auto& d) { d.AddButton("A", Note("")), d.AddButton("B", Note("")), d.AddButton("A", Note("")); },
         "Overlay Buttons Close [A][B]"},
        {[](auto& d) { d.ScrollMessageText = "a\nb"; }, "Overlay List Close [a][b]"},
        {[&](auto& d) {
             d.IsLocalized = true, d.TitleText = "T", d.ScrollMessageText = "S", d.AddButton("A", Note(""));
         },
         "Overlay List Buttons Close [en:T][en:S][en:A]"},
        {[](auto& d) {
             auto& text = SceneObject::Create("More").AddComponent<ZUIText>();
             text.SetValue("more");
             d.AddContent(&text.GetRect());
         },
         "Overlay Close [more]"},
    };
    for (const auto& [fill, wanted] : cases) {
        DialogBuilder dialog;
        fill(dialog);
        Show(dialog);
        EXPECT_EQ(Describe(), wanted);
        // Goes back to MENU so that the next case starts from the same state.
        Go("CLOSE");
    }
    EXPECT_EQ(TakeProblems(), std::vector<std::string>());
}

TEST_F(DialogTest, ButtonsOnlyReportEvenWhenTheBuilderIsGone) {
    {
        // The builder dies at the end of this block, before the loop has stepped once, so the
        // dialog must keep the callbacks by itself.
        DialogBuilder dialog;
        dialog.IsBackgroundButtonEnabled = false;
        dialog.Opened().Add(Note("opened")), dialog.Closed().Add(Note("closed"));
        dialog.Confirmed().Add(Note("yes")), dialog.Cancelled().Add(Note("no"));
        dialog.AddButton("Later", Note("later"));
        dialog.ShowDialog();
    }
    Step(20);
    // Pixel (10, 10) lies in the corner, outside the panel. With the background button off that
    // tap does nothing, and the three buttons report without closing the dialog.
    Tap("Yes"), Tap("No"), Tap("LaterButton"), Tap(Vector2(10, 10));
    EXPECT_EQ(m_Heard, "opened yes no later ");
    Tap("Close");
    EXPECT_EQ(m_Heard, "opened yes no later closed ");
    // A default builder leaves the background button on, so the same corner tap now closes the
    // dialog.
    Show({});
    Tap(Vector2(10, 10));
    EXPECT_EQ(GetViewKey(), "MENU");
}

TEST_F(DialogTest, LosingTheNetworkGreysTheButton) {
    auto& internet = ZuvekInternetReachability::Instance();
    // The instance is shared, so the test sets the starting state itself. The callback takes the
    // state as text.
    internet.InternetIsReachableCallback("true");
    DialogBuilder dialog;
    dialog.IsLocalized = dialog.IsInternetEnabled = true;
    dialog.MessageText = "M", dialog.ConfirmButtonText = "Y";
    dialog.Confirmed().Add(Note("yes"));
    Show(dialog);
    internet.InternetIsReachableCallback("false");
    Tap("Yes");
    EXPECT_EQ(m_Heard, "");
    // The notice is put in front of the message with a blank line between them, and it goes away
    // again once the network is back.
    EXPECT_EQ(Describe(), "Overlay Buttons Close [en:NO_INTERNET_POPUP_MSG\n\nen:M][en:Y]");
    EXPECT_EQ(Find("Close").GetTransform().GetLocalScale().x, 1.25f);
    internet.InternetIsReachableCallback("true");
    Step(2), Tap("Yes");
    EXPECT_EQ(m_Heard, "yes ");
    EXPECT_EQ(Describe(), "Overlay Buttons Close [en:M][en:Y]");

    Go("CLOSE");
    // While online the first callback runs at once. While offline a dialog opens instead, and its
    // Yes button runs the second callback, so "online" is heard once although it is passed twice.
    EXPECT_TRUE(NetworkReachabilityDialog::EvaluateConnectivity(Note("online"), Note("told")));
    internet.InternetIsReachableCallback("false");
    EXPECT_FALSE(NetworkReachabilityDialog::EvaluateConnectivity(Note("online"), Note("told")));
    Step(20), Tap("Yes");
    EXPECT_EQ(m_Heard, "yes online told ");
}

TEST_F(DialogTest, ItTakesNothingWhileCoveredAndClosesWithWhatCoveredIt) {
    DialogBuilder dialog;
    dialog.Closed().Add(Note("closed"));
    Show(dialog);
    Go("GATE");
    // The covered dialog must not leave its event system current, and the Gate scene brings none
    // of its own.
    EXPECT_FALSE(EventSystem::GetCurrent());
    // One CLOSE already takes both popups away, as the second half shows. The other finds no such
    // action on MENU, and "closed" is still heard just once.
    Go("CLOSE"), Go("CLOSE");
    EXPECT_EQ(m_Heard, "closed ");
    EXPECT_EQ(GetViewKey(), "MENU");

    Show(dialog);
    Go("GATE"), Go("CLOSE");
    EXPECT_EQ(GetViewKey(), "MENU") << "by itself";
}

TEST_F(DialogTest, AStyleReachesWhatIsHiddenAndAMissingOneFallsBack) {
    WriteContent("Blue.asset", "<ZUIStyleResource textColor='#0000ff'/>");
    DialogBuilder dialog;
    dialog.Style = Resources::Load<ZUIStyleResource>("Blue");
    Show(dialog);
    // No message was set, so this text is hidden, yet it must have received the style.
    EXPECT_EQ(Find("Message").GetComponent<ZUIText>()->GetColor(), Color(0, 0, 1));
    Go("CLOSE");
    // The STYLE parameter takes precedence over dialog.Style, which is still set. As the name
    // cannot be loaded, one problem is logged and the title still ends up with a colour other than
    // white.
    dialog.FlowParameters.Set("STYLE", "Nowhere");
    Show(dialog);
    EXPECT_NE(Find("Title").GetComponent<ZUIText>()->GetColor(), Color::White);
    EXPECT_EQ(TakeProblems(), std::vector<std::string>{"Failed to load ZUIResource: \"Nowhere\"."});
}

TEST_F(DialogTest, TextsFollowTheLanguageAndPhonesGetTheirOwnSize) {
    // The 1024 by 768 screen has a diagonal of 1280 pixels, so 400 pixels per inch make it 3.2
    // inches, the size of a phone.
    Screen::SetDensity(400);
    DialogBuilder dialog;
    dialog.IsLocalized = true;
    dialog.TitleText = "T";
    dialog.TextSizeOverride = 21;
    Show(dialog);
    auto& title = *Find("Title").GetComponent<ZUIText>();
    EXPECT_EQ(title.GetFontData().maxSize, 21);
    title.SetFontStyle(FontStyle::Bold);
    // Japanese comes first on purpose: it takes the bold style away, and German afterwards must
    // bring it back. No step lies between the change and the checks, so the texts have to follow
    // within the event itself.
    for (const auto& [language, style] : {std::pair("ja", FontStyle::Normal), std::pair("de", FontStyle::Bold)}) {
        CoreServices::Get<ILocalizationService>()->SetLocale(*Locale::Parse(language));
        EXPECT_EQ(title.Value(), std::string(language) + ":T");
        EXPECT_EQ(title.FontStyle(), style);
    }
}

} // namespace
