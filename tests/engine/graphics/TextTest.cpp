#include "engine/graphics/text/Font.h"
#include "engine/graphics/text/TextMesh.h"
#include "engine/graphics/text/TextShaper.h"
#include "tests/support/EngineTest.h"

using namespace Engine;

class TextTest : public EngineTest {
protected:
    ShapedLine Shape(std::string_view text) {
        return TextShaper::Shape(text, Font::GetStandard()->GetFaces(), FontStyle::Normal);
    }
    // The characters from left to right, by the byte at which each begins.
    std::string Order(std::string_view text) {
        std::string order;
        for (const ShapedGlyph& glyph : Shape(text).glyphs)
            order += Text::From(int(glyph.character)) + " ";
        return order;
    }
};

TEST_F(TextTest, ScriptHasMissingLetters) {
    for (const char* word :
         {"Größe", "Пирог", "Πίτα", "स्ट्रॉबेरी", "สตรอว์เบอร์รี่", "فطيرة", "תותים", "草莓", "いちご", "딸기"}) {
        ShapedLine line = Shape(word);
        EXPECT_FALSE(line.glyphs.empty()) << word;
        for (const ShapedGlyph& glyph : line.glyphs)
            EXPECT_NE(glyph.glyph, 0u) << word;
    }
}

TEST_F(TextTest, LettersStandInTheWrongOrder) {
    EXPECT_EQ(Order("ab"), "0 1 ");
    EXPECT_EQ(Order("אב"), "2 0 ");
    EXPECT_EQ(Order("a אב c"), "0 1 4 2 6 7 ");
    EXPECT_EQ(Order("אב 12"), "5 6 4 2 0 ") << "numbers are read from the left";
    ShapedLine joined = Shape("ببب");
    ASSERT_EQ(joined.glyphs.size(), 3u);
    EXPECT_NE(joined.glyphs[0].glyph, joined.glyphs[1].glyph) << "Arabic letters join their neighbours";
}

TEST_F(TextTest, InvisibleBreakTakesRoom) {
    EXPECT_NEAR(Shape("ab\u200Bab").width, Shape("abab").width, 0.01f);
}

TEST_F(TextTest, BoxOfATextLagsBehindOrIsMisplaced) {
    auto& object = SceneObject::Create("Text");
    object.SetActive(false);
    auto& text = object.AddComponent<TextMesh>();
    EXPECT_EQ(text.GetBounds().Size(), Vector3());
    text.SetText("a a");
    float withBlank = text.GetBounds().Size().x;
    text.SetText("a");
    float width = text.GetBounds().Size().x, height = text.GetBounds().Size().y;
    EXPECT_GT(withBlank, width * 2) << "a blank is measured this way";

    text.SetCharacterSize(5);
    EXPECT_FLOAT_EQ(text.GetBounds().Size().x, width * 0.5f);
    text.SetText("a\na");
    EXPECT_GT(text.GetBounds().Size().y, height * 0.9f);
    object.GetTransform().SetPosition({10, 20, 0});
    text.SetAnchor(TextAnchor::UpperRight);
    EXPECT_FLOAT_EQ(text.GetBounds().Max().x, 10.0f);
    EXPECT_FLOAT_EQ(text.GetBounds().Max().y, 20.0f);
    text.SetAnchor(TextAnchor::LowerLeft);
    EXPECT_FLOAT_EQ(text.GetBounds().Min().x, 10.0f);
    EXPECT_FLOAT_EQ(text.GetBounds().Min().y, 20.0f);
}
