/*
 * Checks that texts are wrapped, shrunk and given the font of the language, and that changing
 * languages back and forth leaves nothing behind. The fixture writes its own locales and fonts and
 * puts a new localization service in place of the current one; Speak then switches the locale for
 * the components under test. Fonts bring a scale and an offset, so most expected sizes and heights
 * are the authored number times the scale or plus the offset. Recipe sheets follow the language of
 * the RecipeManager instead.
 */
#include "tests/gameui/SceneTest.h"

#include "core/singletons/CoreServices.h"
#include "engine/graphics/text/TextMesh.h"
#include "engine/physics/BoxCollider.h"
#include "gameui/texts/LocalizedTextUtility.h"
#include "gameui/texts/TextShadow.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "localization/LocalizationModule.h"
#include "localization/LocalizationService.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/screens/RecipeLocalizedFontText.h"

#include <algorithm>

using namespace Engine;

namespace {

class TextFitTest : public SceneTest {
protected:
    // Japanese and Hindi have a font of their own here.
    TextFitTest() {
        // The order matters: the files are written first, the service is then built from the fonts
        // loaded from them, and Speak comes last because it asks CoreServices for that service.
        WriteContent("Configs/Localization.json", R"({"DefaultLocale": "en",
            "SupportedLocales": ["en", "ja", "hi", "fr-CA", "it"], "LocaleFallbacks": {}})");
        WriteContent("Fonts/Other.asset", R"(<Font faces="Fonts/Faces/Fredoka-SemiBold"/>)");
        WriteContent("Fonts.asset", R"(<LocalizationSettings><fonts>
            <Item font="Fonts/Other" scale="0.8" offset="0 5 0" locales="ja"/>
            <Item font="Fonts/Other" scale="1.5" offset="0 0 0" locales="hi"/></fonts></LocalizationSettings>)");
        const auto settings = Resources::Load<LocalizationSettings>("Fonts");
        CoreServices::Set<ILocalizationService>(std::make_shared<LocalizationService>(settings->Fonts()));
        Speak("en");
    }
    static void Speak(const char* locale) {
        // The parsed locale is dereferenced without a check, so callers have to pass a tag that
        // can be parsed.
        CoreServices::Get<ILocalizationService>()->SetLocale(*Locale::Parse(locale));
    }
    static Vector3 SizeOf(const TextMesh& text) { return text.GetBounds().Size(); }
};

TEST(TextWrapTest, LinesBreakWhereTheTextAllowsIt) {
    // With 10 for each word the widths are easy to follow: 25 holds two words, as a third would
    // make 30.
    const auto ten = [](std::string_view) { return 10.0f; }; // every word with the space behind it
    const std::string gap(LocalizedTextUtility::ZERO_WIDTH_SPACE);
    const struct {
        std::string text;
        float width;
        const char* wrapped;
    } cases[] = {{"one two three", 25, "one two/three"},
                 {"one two three", 20, "one/two/three"}, // a line that is just full breaks
                 {"one", 5, "one"},
                 {"  one   two ", 100, "one two"},
                 {"one" + gap + "two three", 25, "one two/three"},
                 {"one two three\n\nfour", 25, "one two/three//four"},
                 {"", 25, ""}};
    for (const auto& one : cases)
        EXPECT_EQ(Text::Replaced(LocalizedTextUtility::FormatMultiline(one.text, one.width, ten), "\n", "/"),
                  one.wrapped)
            << one.text;
    // A missing measuring function and a negative width are errors of the caller and throw, rather
    // than giving an unwrapped text.
    EXPECT_THROW(LocalizedTextUtility::FormatMultiline("one", 5, nullptr), std::invalid_argument);
    EXPECT_THROW(LocalizedTextUtility::FormatMultiline("one", -1, ten), std::invalid_argument);
}

TEST_F(TextFitTest, AListIsWrittenAsInItsLanguage) {
    for (const auto& [locale, written] : {std::pair{"en", "a, b, c"}, {"ja", "a、 b、 c"}}) {
        Speak(locale);
        std::string list;
        // The list starts out empty, and the separator is written only in front of the second and
        // third item.
        for (const char* item : {"a", "b", "c"})
            LocalizedTextUtility::AddToList(list, item);
        EXPECT_EQ(list, written);
    }
}

TEST_F(TextFitTest, ATextStaysInsideItsBox) {
    SceneObject& top = LoadScene(R"(<Object name="Top" rotation="30">
        <Object name="Line"><TextMesh text="Strawberry"/><BoxCollider size="100 60 0"/><BoundedText/></Object>
        <Object name="Page"><TextMesh/><BoxCollider size="300 100 0"/><BoundedText isMultiline="true"/></Object></Object>)");
    const TextMesh& line = *top.FindChild("Line")->GetComponent<TextMesh>();
    const TextMesh& page = *top.FindChild("Page")->GetComponent<TextMesh>();
    // LoadScene has already let the line be fitted while it was turned by 30 degrees. It is turned
    // back before measuring, because the bounds of a slanted text would not show its own width.
    top.GetTransform().SetLocalAngles({});
    EXPECT_NEAR(SizeOf(line).x, 100.0f, 1.0f) << "as wide as the box, though it is turned";

    auto& pageText = *page.GetObject().GetComponent<BoundedText>();
    int refreshes = 0;
    // Added after the scene was loaded, so the count begins with the two texts of the loop below.
    pageText.OnTextRefreshed.Add({&pageText, [&] { ++refreshes; }});
    // There are no plain spaces in this text, only zero width ones, so it can be broken into lines
    // only if those are honoured.
    const std::string words = "ขั้นแรก\xE2\x80\x8Bล้างมือ\xE2\x80\x8Bแล้วใส่\xE2\x80\x8Bแป้ง\xE2\x80\x8Bน้ำตาล\xE2\x80\x8Bและ"
                              "\xE2\x80\x8Bไข่\xE2\x80\x8Bลงใน\xE2\x80\x8Bชาม\xE2\x80\x8Bใบใหญ่";
    for (const std::string& text : {std::string("First wash your hands, then put the flour, the sugar and two eggs "
                                                "into the large bowl and mix them well until nothing is left."),
                                    words}) {
        pageText.UpdateText(text);
        // The half unit leaves room for rounding; the box is 300 by 100.
        EXPECT_LE(SizeOf(page).x, 300.5f);
        EXPECT_LE(SizeOf(page).y, 100.5f);
        EXPECT_GT(std::ranges::count(page.GetText(), '\n'), 0) << text;
    }
    EXPECT_EQ(refreshes, 2);
    pageText.UpdateText(words);
    // The mesh holds the wrapped text with its line breaks. Handing that back must be recognised
    // as the text already shown, just like the unwrapped words above, or each pass would refresh
    // and wrap again.
    pageText.UpdateText(page.GetText());
    EXPECT_EQ(refreshes, 2) << "it shows that already";

    // The text is set on the mesh itself, past BoundedText, which has to notice it in the next
    // frame. It then starts from the authored size of 10 and not from the size the long text was
    // fitted to.
    const_cast<TextMesh&>(page).SetText("Done");
    Step();
    EXPECT_EQ(page.GetCharacterSize(), 10.0f) << "each text begins with the scene's size";
}

TEST_F(TextFitTest, TenLanguagesLaterATextIsAsLargeAsBefore) {
    // The value names its language, so the test can see that the text was changed together with
    // the font.
    for (const char* language : {"EN", "JA", "HI"})
        WriteContent(std::string("XML/LocalizedStrings/") + language + "/Test.xml",
                     std::string("<A><LocalizedString><Key>DISH</Key><Value>A dish in ") + language +
                         "</Value></LocalizedString></A>");
    Speak("fr-CA");
    Speak("en"); // reads its texts anew
    SceneObject& top = LoadScene(
        R"(<Object name="Top" position="0 100 0"><TextMesh characterSize="5"/><BoxCollider size="900 90 0"/>
        <LocalizedText localizedKey="DISH" characterSizeMin="1"/><LocalizedFontText/></Object>)");
    const TextMesh& text = *top.GetComponent<TextMesh>();
    const auto font = text.GetFont();
    // Sizes come from the authored 5: 5 × 0.8 = 4 for "ja" and 5 × 1.5 = 7.5 for "hi". Heights
    // come from 100, to which "ja" adds its offset of 5. Hindi stands twice because setting the
    // same language again must not scale a second time.
    const struct {
        const char *locale, *text;
        float size, height;
    } cases[] = {{"ja", "A dish in JA", 4.0f, 105.0f},
                 {"hi", "A dish in HI", 7.5f, 100.0f},
                 {"hi", "A dish in HI", 7.5f, 100.0f},
                 {"en", "A dish in EN", 5.0f, 100.0f}};
    // Several rounds bring out a drift: if a scale were applied to the size already scaled, "ja"
    // would give 3.2 after 4.
    for (int round = 0; round < 3; ++round)
        for (const auto& one : cases) {
            Speak(one.locale);
            Step();
            EXPECT_EQ(text.GetText(), one.text);
            EXPECT_FLOAT_EQ(text.GetCharacterSize(), one.size) << one.locale << ", round " << round;
            EXPECT_EQ(top.GetTransform().GetPosition().y, one.height);
        }
    // Each round ends with "en", so the font and the smallest size have to be the authored ones
    // again.
    EXPECT_EQ(text.GetFont(), font);
    EXPECT_FLOAT_EQ(top.GetComponent<LocalizedText>()->GetCharacterSizeMin(), 1.0f);
}

TEST_F(TextFitTest, ARecipesSheetKeepsTheFontOfItsOwnLanguage) {
    RecipeManager::Instance().SetRecipeLang("ja");
    SceneObject& top = LoadScene(R"(<Object name="Top"><TextMesh text="Pie"/><RecipeLocalizedFontText/></Object>)");
    // The game's language changes but the sheet's does not: the size stays 10 × 0.8 = 8 and does
    // not become 15.
    Speak("hi");
    EXPECT_FLOAT_EQ(top.GetComponent<TextMesh>()->GetCharacterSize(), 8.0f);
    RecipeManager::Instance().SetRecipeLang("en");
    // The second refresh must find nothing left to undo; dividing by the old scale twice would
    // give 12.5 instead of 10.
    for (int i = 0; i < 2; ++i)
        top.GetComponent<RecipeLocalizedFontText>()->ForceRefresh();
    EXPECT_FLOAT_EQ(top.GetComponent<TextMesh>()->GetCharacterSize(), 10.0f);
}

TEST_F(TextFitTest, PicturesAndPlacesAreThoseOfTheLanguage) {
    // Canadian French has a logo of its own and yet shows the title as text; Italian falls back to
    // the English sprite, also hidden behind the text. For the place the exact FR_CA entry wins
    // over FR: 7, neither 3 nor the sum of 10.
    const struct {
        const char *locale, *sprite;
        float place;
        bool isPainted;
    } cases[] = {{"en", "AppTitleLogo_en", 0.0f, true},
                 {"fr-CA", "AppTitleLogo_fr-CA", 7.0f, false},
                 {"it", "AppTitleLogo_en", 0.0f, false}}; // there is none for it
    for (const auto& one : cases) {
        Speak(one.locale);
        SceneObject& top = LoadScene(R"(<Object name="Top"><StallTitleLocalization sprite="Logo" text="Text"/>
            <Object name="Logo"><ZuvekSprite atlasData="SpriteCollections/Title/Logos"/>
              <LocalizedSprite spriteBaseName="AppTitleLogo_" fallbackLanguage="en"/></Object>
            <Object name="Text"><TextMesh/></Object>
            <Object name="Moved"><ModifyForLanguage><modifiedLanguages><Item languageCode="FR" positionOffset="3 0 0"/>
              <Item languageCode="FR_CA" positionOffset="7 0 0"/></modifiedLanguages></ModifyForLanguage></Object></Object>)");
        SceneObject& logo = *top.FindChild("Logo");
        EXPECT_EQ(logo.IsActive(), one.isPainted) << one.locale;
        EXPECT_EQ(top.FindChild("Text")->IsActive(), !one.isPainted) << one.locale;
        // The logo is inactive for two of the three languages, so it is switched on before its
        // sprite is checked.
        logo.SetActive(true);
        EXPECT_EQ(logo.GetComponent<ZuvekSprite>()->GetCurrentSprite(), one.sprite);
        EXPECT_EQ(top.FindChild("Moved")->GetTransform().GetPosition().x, one.place) << one.locale;
        DestroyNow(&top);
    }
}

TEST_F(TextFitTest, AShadowFollowsItsTextAndGoesWithIt) {
    SceneObject& top = LoadScene(R"(<Object name="Top"><TextMesh text="Pie"/><BoxCollider size="50 60 0"/>
        <BoundedTextShadow enableShadow="true" shadowOffset="3 -3 1" shadowColor="#ff0000"/></Object>)");
    auto& title = *top.GetComponent<BoundedTextShadow>();
    title.UpdateText("A very long pie");
    // The shadow is a child object that takes over text and fitted size, so a frame has to pass
    // after the update before it is looked at. Switching it off below needs a frame too until the
    // child is gone.
    Step();
    ASSERT_EQ(top.CountChildren(), 1);
    const TextMesh& shadow = *top.GetChild(0)->GetComponent<TextMesh>();
    EXPECT_EQ(shadow.GetText(), "A very long pie");
    EXPECT_EQ(shadow.GetCharacterSize(), top.GetComponent<TextMesh>()->GetCharacterSize());
    // Top stands at the origin, so the world position is the shadow's offset itself.
    EXPECT_EQ(shadow.GetTransform().GetPosition(), Vector3(3, -3, 1));
    title.EnableShadow(false);
    Step();
    EXPECT_EQ(top.CountChildren(), 0);
}

} // namespace
