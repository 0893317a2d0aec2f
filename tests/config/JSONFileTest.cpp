/*
 * Checks how a JSON file object is filled from text, read member by member and changed in place.
 * Parsing first turns numeric character references into characters and then reads the result, the
 * getters convert or raise, and SetNestedValue follows a path through a table that was already
 * read.
 */
#include "config/json/JSONFile.h"

#include <gtest/gtest.h>

using Engine::Table;

TEST(JSONFile, ReplacesCharacterReferencesWithoutTouchingTheText) {
    const struct {
        const char* text;
        // References that name no character stay as written: those without digits or without a
        // semicolon, the named one, 1114112, which is one past the last Unicode code point, and
        // 55296, which is half of a surrogate pair.
        const char* decoded;
    } cases[] = {
        {"&#65;&#x41;&#x1F370;", "AA\xF0\x9F\x8D\xB0"},
        {"say &#34;hi&#x22; &#92;", "say \"hi\" \\"},
        {"\\\"&#34;", "\"\""},
        {"line&#10;end", "line\nend"},
        {"&#; &#x; &#12 &amp; &#1114112; &#55296;", "&#; &#x; &#12 &amp; &#1114112; &#55296;"},
    };
    for (const auto& row : cases) {
        JSONFile json;
        // The second member shows that a decoded quote stayed inside its text. Had &#34; ended the
        // text early, "after" would be lost.
        json.ParseFromString("{\"text\":\"" + std::string(row.text) + "\", \"after\":1}");
        EXPECT_EQ(json.GetStringValue("text", "none"), row.decoded) << row.text;
        EXPECT_EQ(json.GetIntValue("after", 0), 1) << row.text;
    }
    JSONFile json;
    // Between texts the decoded characters become part of the JSON itself: this reads as "between
    // texts", a colon, a line break and 7.
    json.ParseFromString("{&#34;between texts&#34;:&#10;&#x37;}");
    EXPECT_EQ(json.GetIntValue("between texts", 0), 7);
}

TEST(JSONFile, ReadsMembersWithAFallbackOnlyForMissingOnes) {
    JSONFile json;
    EXPECT_EQ(json.ToJson(false), "");
    json.ParseFromString("{\"number\":-2.9, \"flag\":true, \"none\":null, \"large\":3e9}");
    // The fraction is cut off towards zero, so -2.9 gives -2 and not -3.
    EXPECT_EQ(json.GetIntValue("number", 0), -2);
    EXPECT_EQ(json.GetDoubleValue("missing", 0.5), 0.5);
    EXPECT_TRUE(json.GetBoolValue("flag", false));
    // A null member is present, so it reads as an empty text and not as the fallback.
    EXPECT_EQ(json.GetStringValue("none", "fallback"), "");
    EXPECT_THROW(json.GetBoolValue("number", false), std::invalid_argument);
    // 3e9 is above 2147483647, the largest 32-bit int, and raises instead of wrapping round.
    EXPECT_THROW(json.GetIntValue("large", 0), std::out_of_range);
    json.ParseFromString("[1]");
    EXPECT_EQ(json.ToJson(false), "{}");
}

TEST(JSONFile, SetsNestedValuesWhereTheyAreAlready) {
    const struct {
        const char* path;
        JsonValue value;
        // The value already there decides the kind written: "7" becomes a number where 2 stood,
        // 1.5 becomes text in "t", and "x,y" is split into a list. Without an index, "a.b" reaches
        // all elements that have a "b". A name that isn't there is not added.
        const char* result;
    } cases[] = {
        {"a.b", 5.0, "{\"a\":[{\"b\":5}, {\"c\":2}, {\"b\":5}], \"t\":\"x\"}"},
        {"a[1].c", "7", "{\"a\":[{\"b\":1}, {\"c\":7}, {\"b\":3}], \"t\":\"x\"}"},
        {"a", "x,y", "{\"a\":[\"x\", \"y\"], \"t\":\"x\"}"},
        {"t", 1.5, "{\"a\":[{\"b\":1}, {\"c\":2}, {\"b\":3}], \"t\":\"1.5\"}"},
        {"new", 1.0, "{\"a\":[{\"b\":1}, {\"c\":2}, {\"b\":3}], \"t\":\"x\"}"},
    };
    for (const auto& row : cases) {
        Table table = ZuvekJsonExtensions::hashtableFromJson("{\"a\":[{\"b\":1}, {\"c\":2}, {\"b\":3}], \"t\":\"x\"}");
        JSONFile::SetNestedValue(row.path, table, row.value);
        EXPECT_EQ(ZuvekJsonExtensions::toJson(table), row.result) << row.path;
    }
}
