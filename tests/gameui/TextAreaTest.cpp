/*
 * Checks how text areas turn markup into lines of words and pictures, and how a dialog spreads its
 * parameters over its text fields. The areas make a TextMesh for each word, so the tests read the
 * layout back from the children's names and places instead of from one string. Scenes that are
 * loaded in a loop are destroyed at the end of the round, because the next one is looked up by the
 * same name, "Top".
 */
#include "gameui/texts/TextArea.h"
#include "engine/graphics/text/TextMesh.h"
#include "gameui/panels/DialogView.h"
#include "tests/gameui/SceneTest.h"

using namespace Engine;

namespace {

class TextAreaTest : public SceneTest {
protected:
    // Two words "mmm" fit into a line, and three don't.
    TextArea& Load(const std::string& kind, const std::string& fields = "") {
        // The area refers to both templates by path, so they have to be written before the scene
        // is loaded. Their object names differ so that Read can tell bold words from plain ones.
        WriteContent("Templates/Plain.template",
                     "<Object name='Plain'><TextMesh fontSize='30' anchor='MiddleLeft'/></Object>");
        WriteContent("Templates/Bold.template",
                     "<Object name='Bold'><TextMesh fontSize='30' anchor='MiddleLeft'/></Object>");
        return *LoadScene("<Object name='Top' position='30 0'><BoxCollider size='210 50 0'/><" + kind +
                          " textBounds='.' textObjects='Star' normalTextTemplate='Templates/Plain' "
                          "boldTextTemplate='Templates/Bold' " +
                          fields + "/><Object name='Star' scale='20 20 1'><MeshRenderer/></Object></Object>")
                    .GetComponent<TextArea>();
    }
    // Bold words have a star, indented lines begin with ">".
    static std::string Read(const TextArea& area) {
        // Rebuilds the text from the word meshes: a new height means a new line, written "|", and
        // other words are joined by a space. The starting height of 1 is one that no first word is
        // expected to have, so the first word counts as the beginning of a line and can show its
        // indent.
        std::string text;
        float y = 1.0f;
        for (const TextMesh* word : area.GetComponentsInChildren<TextMesh>(Inactive::Included)) {
            const Vector3 place = word->GetTransform().GetLocalPosition();
            // The exchange returns the height of the word before and stores this one for the next
            // round.
            const bool isFirst = std::exchange(y, place.y) != place.y;
            text += std::string(text.empty() ? "" : isFirst ? "|" : " ") + (isFirst && place.x > 0 ? ">" : "");
            text += (word->GetObject().GetName().starts_with("Bold") ? "*" : "") + word->GetText();
        }
        return text;
    }
};

} // namespace

TEST_F(TextAreaTest, MarkupAndWrapping) {
    // A slash alone breaks the line, while a line that begins with one is dropped; "^" indents and
    // "@" makes bold. The sharing kind also finds "@" behind a bracket and indents lines that were
    // wrapped, but not those broken by a slash. A word wider than the box stays whole.
    const struct {
        const char *text, *plain, *sharing;
    } cases[] = {
        {"a b / c", "a b|c", "a b|c"},
        {"a\n/lost\n^b", "a|>b", "a|>b"},
        {"@a (@b)", "*a (@b)", "*a *(b)"},
        {"mmm mmm mmm", "mmm mmm|mmm", "mmm mmm|>mmm"},
        {"mmm\u200Bmmm\u200B@mmm", "mmm mmm|*mmm", "mmm mmm|>*mmm"},
        {"mmmmmmmmmmmm a", "mmmmmmmmmmmm|a", "mmmmmmmmmmmm|>a"},
    };
    for (const std::string kind : {"TextArea", "SharingTextArea"}) {
        TextArea& area = Load(kind);
        for (const auto& [text, plain, sharing] : cases) {
            area.SetText(text);
            EXPECT_EQ(Read(area), kind == "TextArea" ? plain : sharing);
        }
        // The area still holds the last case here, which has two lines.
        EXPECT_EQ(area.GetFlowTextHeight(), 150.0f);
        DestroyNow(&area.GetObject());
    }
}

TEST_F(TextAreaTest, AKeyWithoutATextIsShownAsItIs) {
    // The key itself is shown, not the default text, and its markup still counts: "@b" comes out
    // bold.
    EXPECT_EQ(Read(Load("LocalizedTextArea", "localizedKey='a @b' defaultText='c'")), "a *b");
}

TEST_F(TextAreaTest, APictureOutlivesItsLineAndIsCentredWithItEachTime) {
    TextArea& area = Load("TextArea", "alignCenter='true'");
    const Ref<SceneObject> star = area.GetObject().FindBelow("Star");
    // The second round sets the same text again: the star must survive the removal of the old line
    // and must not drift from the middle, which is Top's own x of 30.
    for (int i = 0; i < 2; ++i) {
        area.SetText("a / #0");
        Step();
        ASSERT_TRUE(star);
        EXPECT_NEAR(star->GetTransform().GetPosition().x, 30.0f, 0.01f);
        EXPECT_EQ(star->GetTransform().GetPosition().y, -50.0f);
        EXPECT_NEAR(area.GetComponentInChildren<TextMesh>(Inactive::Included)->GetBounds().center.x, 30.0f, 0.01f);
    }
    // One problem is for the "#" without a number, the other for index 1, as the area has a single
    // picture.
    area.SetText("# #1");
    EXPECT_EQ(TakeProblems().size(), 2u);
}

TEST_F(TextAreaTest, ADialogWithOneTextShowsItInTheMiddle) {
    // Expected texts stand in the order title, message, single message, yes, no. A lone title
    // moves to the single field, a written "\n" becomes a line break, the number given for a
    // button is not shown, and fields without a parameter lose their sample text.
    const std::pair<Table, const char*> cases[] = {
        {{{"TITLE", "Hi"}, {"YES_BUTTON", "Yes"}}, "||Hi|Yes|"},
        {{{"TITLE", "Hi"}, {"MESSAGE", "a\\nb"}, {"YES_BUTTON", 1}}, "Hi|a\nb|||"},
        {{}, "||||"},
    };
    for (const auto& [parameters, expected] : cases) {
        std::string scene =
            "<Object name='Top'><DialogView title='A' message='B' singleMessage='C' yesButton='D' noButton='E'/>";
        for (const char* name : {"A", "B", "C", "D", "E"})
            scene += Text::Format("<Object name='{0}'><TextMesh text='sample'/></Object>", name);
        SceneObject& top = LoadScene(scene + "</Object>");
        top.GetComponent<DialogView>()->OnViewLoaded(parameters);
        std::string shown;
        for (const TextMesh* mesh : top.GetComponentsInChildren<TextMesh>(Inactive::Included))
            shown += "|" + mesh->GetText();
        EXPECT_EQ(shown.substr(1), expected);
        DestroyNow(&top);
    }
}
