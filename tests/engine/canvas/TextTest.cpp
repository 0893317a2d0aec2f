/*
 * Checks where text breaks into lines, how styled letters are placed and which size a label picks
 * for its rectangle. The block tests set a text, break it at a width and only then read lines,
 * width or letters, as these come from the break. Room is measured from sample text in the same
 * faces instead of being written down as numbers. The label tests work on a component of a scene
 * object and so run on EngineTest.
 */
#include "tests/support/EngineTest.h"

#include "engine/canvas/RectTransform.h"
#include "engine/canvas/TextBlock.h"
#include "engine/canvas/TextGraphic.h"
#include "engine/graphics/text/Font.h"

using namespace Engine;

namespace {

// From the package that the game's Chinese letters come from, too.
std::vector<std::shared_ptr<FontFace>> GetFaces() {
    return {std::make_shared<FontFace>("/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc")};
}

TEST(TextBlockTest, LinesBreakWhereTheScriptAllowsIt) {
    struct Case {
        const char* text;
        const char* room; // as wide as this
        const char* lines;
        bool areWordsWhole = true;
    };
    // Lines are joined by "|", so "one||two|" means four of them: a blank one in the middle and an
    // empty one after the last line feed. Spaces at a break belong to neither line, while a zero
    // width space stays at the end of the upper one.
    const Case cases[] = {
        {"one two three", "one two", "one two|three"},  {"one two    three", "one two", "one two|three"},
        {"one\n\ntwo\n", "one two", "one||two|"},       {"一二三四五", "一二", "一二|三四|五"},
        {"你好。再见", "你好", "你|好。|再见"}, // no line begins with a full stop
        {"ab\u200Bcd", "abc", "ab\u200B|cd"},           {"一二\u200B三四五", "一二三四", "一二\u200B|三四五"},
        {"an abcdefgh", "abcd", "an|abcd|efgh", false}, {"a <b>bold</b> <c>", "a <b>bold</b>", "a bold|<c>"},
    };
    for (const Case& one : cases) {
        TextBlock block;
        block.SetText(one.room, GetFaces(), FontStyle::Normal, true);
        // At such a width the sample stays on one line, and GetWidth then tells the room it needs.
        block.Break(1e9f);
        const float width = block.GetWidth();
        block.SetText(one.text, GetFaces(), FontStyle::Normal, true);
        // False means that a word was cut, as "abcdefgh" is where only "abcd" has room.
        EXPECT_EQ(block.Break(width), one.areWordsWhole) << one.text;
        std::string lines;
        for (const TextBlock::Line& line : block.GetLines())
            lines += (&line == &block.GetLines()[0] ? "" : "|") +
                     block.GetPlainText().substr(line.begin, line.end - line.begin);
        EXPECT_EQ(lines, one.lines);
        EXPECT_LE(block.GetWidth(), width + 1e-3f) << one.text;
    }
}

TEST(TextBlockTest, NoWordIsLeftAloneInTheLastLine) {
    TextBlock block;
    block.SetText("aaa bbb ccc ddd", GetFaces(), FontStyle::Normal, true);
    block.Break(1e9f);
    // Filling each line as far as it goes would leave "ddd" alone below "aaa bbb ccc".
    block.BreakEvenly(block.GetWidth() * 0.8f); // three of them would have room
    ASSERT_EQ(block.GetLines().size(), 2u);
    EXPECT_EQ(block.GetPlainText().substr(block.GetLines()[1].begin), "ccc ddd");
}

// Shows which size it chose.
class Sign : public TextGraphic {
public:
    float FindSize() {
        std::vector<Piece> pieces;
        BuildShape(pieces);
        return GetShownSize();
    }
};

TEST(TextBlockTest, BoldPartsAreWiderAndInTheirStyle) {
    TextBlock block;
    std::vector<TextBlock::Letter> letters;
    block.SetText("i<b>i</b>i", GetFaces(), FontStyle::Italic, true);
    block.Break(1e9f);
    block.Shape(block.GetLines()[0], letters);
    ASSERT_EQ(letters.size(), 3u);
    EXPECT_EQ(letters[0].style, FontStyle::Italic);
    EXPECT_EQ(letters[1].style, FontStyle::BoldItalic);
    // The second letter's x is the advance of a plain "i" from 0, so the bold one must advance by
    // just BoldGrowth more.
    EXPECT_FLOAT_EQ(letters[2].position.x - letters[1].position.x, letters[1].position.x + FontFace::BoldGrowth);
}

class TextGraphicTest : public EngineTest {};

TEST_F(TextGraphicTest, BestFitTakesTheLargestSizeWithRoom) {
    ClassRegistry().Add<Sign>("Sign");
    auto font = Asset::Make<Font>();
    font->SetFaces(GetFaces());
    auto& sign = SceneObject::Create("sign").AddComponent<Sign>();
    sign.SetText("Strawberry pie");
    FontData data;
    data.font = font;
    data.isBestFit = true;
    data.minSize = 10;
    data.maxSize = 60;
    sign.SetFontData(data);

    struct Case {
        Vector2 room;
        float least, most;
    };
    // In turn: the largest size fits, the height limits it, the width limits it, and nothing fits,
    // which gives minSize.
    for (const Case& one :
         {Case{{2000, 200}, 60, 60}, Case{{2000, 44}, 28, 31}, Case{{160, 200}, 28, 34}, Case{{5, 5}, 10, 10}}) {
        sign.GetRect().SetSize(one.room);
        const float size = sign.FindSize();
        EXPECT_GE(size, one.least) << one.room.x << " " << one.room.y;
        EXPECT_LE(size, one.most) << one.room.x << " " << one.room.y;
    }
    // A largest size of 0 wins over the minSize of 10.
    data.maxSize = 0;
    sign.SetFontData(data);
    EXPECT_EQ(sign.FindSize(), 0) << "as the dialogs ask for it";

    data.isBestFit = false;
    data.size = 20;
    sign.SetFontData(data);
    sign.GetRect().SetSize({400, 10});
    const float oneLine = sign.GetPreferredHeight();
    // At size 20 the text needs two lines in a width of 110 but one in 400.
    sign.GetRect().SetSize({110, 10});
    EXPECT_GT(sign.GetPreferredHeight(), oneLine * 1.8f);
}

} // namespace
