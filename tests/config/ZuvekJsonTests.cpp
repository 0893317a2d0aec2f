/*
 * Checks the JSON reader and writer: what sloppy input is accepted, where a failure is located,
 * and the exact text that is written. Decoding returns a value and leaves the error index and
 * snippet behind as shared state of the latest call, so they are read before the next decode.
 * Encoding gives either the whole text or nothing. Two tests guard against input that is very deep
 * or has very many keys.
 */
#include "config/json/ZuvekJson.h"

#include <ctime>
#include <gtest/gtest.h>

using Engine::List;
using Engine::Table;

namespace {
enum class Fruit { Apple, Pear = 7 };
}

TEST(ZuvekJson, ReadsLenientlyAndSaysWhereItStopped) {
    const struct {
        const char* text;
        const char* compact; // what it reads as, or none for a failure
        // This is -1 after success. It counts UTF-16 units, not bytes: in the row with the
        // four-byte cake, brace, quote, two units of cake, quote and space come before the x,
        // which makes 6.
        int errorIndex;
    } cases[] = {
        {"{\"a\":1, \"b\":[true, null]}", "{\"a\":1, \"b\":[true, null]}", -1},
        {" {\"a\":1.0 \"b\":2,,\"a\":3,} and more {", "{\"a\":3, \"b\":2}", -1},
        {"[1 2,,3,]", "[1, 2, 3]", -1},
        {"{:a\":5-}", "{\"a\":-5}", -1},
        {"\"a\\q\\/\\u00e9 é\"", "\"a/\\u00e9 \\u00e9\"", -1},
        {"\"\\uD83C\\uDF70\"", "\"\\ud83c\\udf70\"", -1},
        {"", nullptr, 0},
        {"  ", nullptr, 0},
        {"{\"a\":{\"b\":}}", nullptr, 10},
        {"{\"é\" 1}", nullptr, 6},
        {"{\"\xF0\x9F\x8D\xB0\" x}", nullptr, 6},
        {"[1, [2, 3]", nullptr, 10},
        {"\"open", nullptr, 5},
        {"\"\\u00", nullptr, 3},
        {"\"\\", nullptr, 2},
        {"True", nullptr, 0},
    };
    for (const auto& row : cases) {
        const JsonValue value = ZuvekJson::jsonDecode(row.text);
        EXPECT_EQ(ZuvekJson::getLastErrorIndex(), row.errorIndex) << row.text;
        // Missing, doubled and trailing commas are forgiven, and so is text after the end of the
        // value. A repeated key keeps its first place but takes its last value, so "a" comes first
        // with 3.
        if (row.compact) EXPECT_EQ(ZuvekJson::jsonEncode(value), row.compact) << row.text;
    }
    for (const char* text : {"[1.2.3]", "[-]", "[1e999]", "\"\\u12x4\""})
        EXPECT_THROW(ZuvekJson::jsonDecode(text), JsonFormatError) << text;
    ZuvekJson::jsonDecode("{\"first\":1, \"second\" oops}");
    // The colon is missed at index 21, the first letter of "oops", and the snippet begins five
    // characters earlier, at the "o" of "second".
    EXPECT_EQ(ZuvekJson::getLastErrorSnippet(), "ond\" oops}");
}

TEST(ZuvekJson, DeepNestingFailsInsteadOfCrashing) {
    EXPECT_TRUE(ZuvekJsonExtensions::isValidJson(std::string(256, '[') + std::string(256, ']')));
    EXPECT_FALSE(ZuvekJsonExtensions::isValidJson(std::string(1'000'000, '[')));
    // A thousand closed neighbours are never more than three levels deep. If closing a bracket
    // didn't lower the depth, they would run past the limit that stops the million above.
    std::string flat = "[";
    for (int i = 0; i < 1000; ++i)
        flat += "{\"a\":[]}";
    EXPECT_TRUE(ZuvekJsonExtensions::isValidJson(flat + "]"));
}

// Fifteen digits are written when they read back as the same number, as for 0.1, and up to
// seventeen when they don't, as for a third. So 1e15 turns into an exponent, while
// 1234567890123456 needs its sixteen digits and stays plain. A float shows its widened value.
TEST(ZuvekJson, WritesNumbersInTheFormThatSignedFilesHold) {
    const struct {
        JsonValue number;
        const char* text;
    } cases[] = {
        {5.0, "5"},
        {-12, "-12"},
        {0.0001, "0.0001"},
        {0.00001, "1E-05"},
        {1e14, "100000000000000"},
        {1e15, "1E+15"},
        {1.0 / 3.0, "0.33333333333333331"},
        {0.1f, "0.10000000149011612"},
        {0.1, "0.1"},
        {123456789012345678.0, "1.2345678901234568E+17"},
        {1234567890123456.0, "1234567890123456"},
        {-1.5e-7, "-1.5E-07"},
        {1.7976931348623157e308, "1.7976931348623157E+308"},
        {-0.0, "0"},
        {2147483647, "2147483647"},
        {Fruit::Pear, "7"},
    };
    for (const auto& row : cases)
        EXPECT_EQ(ZuvekJson::jsonEncode(row.number), row.text);
}

TEST(ZuvekJson, WritesEveryKindOrNothing) {
    const Table table = {{"Zebra", List{1, "x", Table()}}, {"apple", Table{{"B", true}, {"a", nullptr}}}};
    EXPECT_EQ(ZuvekJson::jsonEncode(table), "{\"Zebra\":[1, \"x\", {}], \"apple\":{\"B\":true, \"a\":null}}");
    // The third argument sorts keys without regard to case, at all levels: by character codes
    // "Zebra" would come before "apple" and "B" before "a".
    EXPECT_EQ(ZuvekJson::jsonEncode(table, false, true),
              "{\"apple\":{\"a\":null, \"B\":true}, \"Zebra\":[1, \"x\", {}]}");
    // The length is given for the second text because a literal alone would end at its zero
    // character.
    EXPECT_EQ(ZuvekJson::jsonEncode(std::vector<std::string>{"a\"\\\n\x7f", std::string("\0", 1)}),
              "[\"a\\\"\\\\\\n\\u007f\", \"\\u0000\"]");
    struct Unknown {};
    // One value of an unknown kind deep inside leaves no text at all, not a text with a gap.
    EXPECT_EQ(ZuvekJson::jsonEncode(List{1, Table{{"deep", Unknown()}}}), std::nullopt);
}

TEST(ZuvekJson, FormatsWithoutTouchingTexts) {
    // The first key ends in an escaped backslash, so the quote after it closes the text, while the
    // quote in the second key is itself escaped and doesn't.
    EXPECT_EQ(ZuvekJson::jsonFormat("{\"a {b}, \\\\\":[1, 2], \"c\\\"[\":{}}"),
              "{\n    \"a {b}, \\\\\": [\n        1,\n        2\n    ],\n    \"c\\\"[\": {\n        \n    }\n}");
}

TEST(ZuvekJson, VeryManyKeysDontFreezeTheGame) {
    std::string list = "[", table = "{";
    // Both texts hold the same keys, so the list gives the cost of reading them without a table.
    // Searching all earlier keys for each new one would take about 11 billion comparisons.
    for (int i = 0; i < 150000; ++i) {
        list += "\"k" + std::to_string(i) + "\",";
        table += "\"k" + std::to_string(i) + "\":1,";
    }
    // Processor time is measured, and just the ratio of the two is judged, so a slow or busy
    // machine doesn't fail the test.
    const auto measure = [](const std::string& text) {
        const std::clock_t start = std::clock();
        ZuvekJson::jsonDecode(text);
        return std::clock() - start;
    };
    const auto ofList = measure(list + "]"), ofTable = measure(table + "}");
    EXPECT_LT(ofTable, 50 * ofList) << "each key is searched for in the whole table";
    EXPECT_EQ(ZuvekJson::jsonDecode(table + "}").Get<Table>()->Size(), 150000u);
}
