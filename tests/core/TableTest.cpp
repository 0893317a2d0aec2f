/*
 * Pins down how loosely typed table values turn into numbers, switches, text and enumeration
 * members. The strict reads of HashtableExtensions run through one list of cases, with Read
 * turning each result or exception into text so that both fit the same columns. The lenient reads
 * of IDictionaryExtensions mostly hand back the fallback instead. The last test covers merging one
 * dictionary into another, including what is left after a failure.
 */
#include "core/extensions/DictionaryExtensions.h"
#include "core/extensions/HashtableExtensions.h"

#include <gtest/gtest.h>

#include <map>

using namespace Engine;

namespace {

enum class Gate { NONE, AGE_GATE, MATHS = 2 };
EnumMembers MembersOf(Gate) {
    return {{"NONE", 0}, {"AGE_GATE", 1}, {"MATHS", 2}};
}

// What reading the value gives as text, or the kind of error that it raises.
template <class T>
std::string Read(const Value& value, T fallback) {
    // The three exception types don't derive from one another, so the order of the handlers
    // doesn't matter. Another type would pass through and fail the test.
    try {
        const T read = HashtableExtensions::GetValue(Table{{"key", value}}, "key", fallback);
        if constexpr (std::is_enum_v<T>)
            return EnumToText(read);
        else
            return Text::From(read);
    } catch (const std::overflow_error&) {
        return "overflow";
    } catch (const std::out_of_range&) {
        return "range";
    } catch (const std::invalid_argument&) {
        return "error";
    }
}

TEST(TableTest, ValuesReadAsWhatIsAskedFor) {
    struct Case {
        Value value;
        // Each column holds the expected text for one target type. A star in asGate marks rows
        // where the fallback comes back; it is not part of the result.
        const char *asInt, *asFloat, *asBool, *asText, *asGate;
    };
    // Halves round to the even neighbour: 2.5 gives 2, 3.5 gives 4 and -2.5 gives -2. For the
    // enumeration a number is rounded first and must then be a member, so 2.5 is MATHS but 3.5
    // becomes 4 and is out of range. The text "7" is let through as 7 though no member has that
    // value. Empty text gives the fallback except where text is asked for, and null gives it just
    // for text.
    const Case cases[] = {
        // value        int         float         bool     text        enumeration
        {2.0, "2", "2", "True", "error", "MATHS"},
        {2.5, "2", "2.5", "True", "error", "MATHS"},
        {3.5, "4", "3.5", "True", "error", "range"},
        {-2.5, "-2", "-2.5", "True", "error", "range"},
        {3e9, "overflow", "3000000000", "True", "error", "overflow"},
        {0.0, "0", "0", "False", "error", "NONE"},
        {true, "1", "1", "True", "error", "AGE_GATE"},
        {"7", "7", "7", "error", "7", "7"},
        {" +7 ", "7", "7", "error", " +7 ", "7"},
        {"7.0", "error", "7", "error", "7.0", "MATHS*"},
        {"1,000.5", "error", "1000.5", "error", "1,000.5", "MATHS*"},
        {"     1,000", "error", "1000", "error", "     1,000", "MATHS*"},
        {"9999999999", "overflow", "10000000000", "error", "9999999999", "MATHS*"},
        {"TRUE", "error", "error", "True", "TRUE", "MATHS*"},
        {"yes", "error", "error", "error", "yes", "MATHS*"},
        {"", "42", "42", "True", "", "MATHS*"},
        {"AGE_GATE", "error", "error", "error", "AGE_GATE", "AGE_GATE"},
        {"age_gate", "error", "error", "error", "age_gate", "MATHS*"},
        {nullptr, "error", "error", "error", "else", "error"},
        {List(), "error", "error", "error", "error", "error"},
    };
    for (const Case& one : cases) {
        // The label has to work for rows of any type: it is the text itself, or else the number,
        // with -1 standing in where there is neither.
        const std::string name = one.value.Or<std::string>(Text::From(one.value.Or(-1.0)));
        EXPECT_EQ(Read(one.value, 42), one.asInt) << name;
        EXPECT_EQ(Read(one.value, 42.0f), one.asFloat) << name;
        EXPECT_EQ(Read(one.value, true), one.asBool) << name;
        EXPECT_EQ(Read(one.value, std::string("else")), one.asText) << name;
        const bool isFallback = std::string_view(one.asGate).ends_with('*');
        // The fallback is MATHS as well, so a starred row and a row that truly reads as MATHS
        // expect the same text.
        EXPECT_EQ(Read(one.value, Gate::MATHS), isFallback ? "MATHS" : one.asGate) << name;
    }
    EXPECT_EQ(HashtableExtensions::GetValue(Table(), "key", "else"), "else");
    // A null inside a list becomes empty text and keeps its place.
    EXPECT_EQ(HashtableExtensions::GetTexts({{"key", List{"a", nullptr}}}, "key"), (std::vector<std::string>{"a", ""}));
}

TEST(TableTest, LenientReadsNeverRaise) {
    const Table table = {{"number", 1.5}, {"text", "x"}, {"list", List{"a", "b"}}, {"none", nullptr}};
    EXPECT_EQ(IDictionaryExtensions::GetValue(table, "text", 3), 3);
    EXPECT_EQ(IDictionaryExtensions::GetValue<std::string>(table, "number", ""), "1.5");
    EXPECT_EQ(IDictionaryExtensions::GetArray<std::string>(table, "list", {}), (std::vector<std::string>{"a", "b"}));
    // Lists are stricter than single values: elements of the wrong type throw even though a
    // fallback was given.
    EXPECT_THROW(IDictionaryExtensions::GetArray<double>(table, "list", {}), std::invalid_argument);
    EXPECT_TRUE(DictionaryExtensions::ValueEquals(table, "number", 1.5));
    // Null does not count as equal to null, even when the key is there.
    EXPECT_FALSE(DictionaryExtensions::ValueEquals(table, "none", nullptr));
    EXPECT_EQ(ArrayListExtensions::ToCSV({1.0, "a"}), "1,a");
}

TEST(TableTest, AddingKeepsWhatIsThereUnlessAsked) {
    using Texts = std::map<std::string, std::string>;
    const Texts more = {{"a", "1"}, {"b", "2"}, {"c", "3"}};
    Texts texts = {{"b", "old"}};
    EXPECT_THROW(IDictionaryExtensions::AddRange(texts, more, false), std::invalid_argument);
    // The map is walked in key order: "a" goes in, "b" exists and throws, "c" is not reached. What
    // was added before the failure stays, so a caller that catches it has a partly merged map.
    EXPECT_EQ(texts, (Texts{{"a", "1"}, {"b", "old"}}));
    IDictionaryExtensions::AddRange(texts, more, true);
    EXPECT_EQ(texts, more);
}

} // namespace
