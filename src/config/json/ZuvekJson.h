#pragma once
// Reads and writes JSON: the settings, saves and server answers of the whole game go through here.
// Lenient in what it reads: commas are optional, and whatever follows the first whole value is ignored.

#include "engine/base/Value.h"

#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>

// Holds an Engine::Table, an Engine::List, a std::string, a double, a bool or none (null).
using JsonValue = Engine::Value;

// Raised for a number or a \u escape that can't be read; all other faults only make the decoding fail.
class JsonFormatError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

class ZuvekJson {
public:
    static constexpr std::string_view INDENT_STRING = "    ";

    // None also for text that can't be read: ask lastDecodeSuccessful right after it.
    static JsonValue jsonDecode(std::string_view json);
    static bool lastDecodeSuccessful();
    // Where the last decoding stopped, in UTF-16 units from the start of the text; -1 after a success.
    static int getLastErrorIndex();
    static std::string getLastErrorSnippet();

    // None when the tree holds something that JSON has no form for.
    static std::optional<std::string> jsonEncode(const JsonValue& value, bool humanReadable = false,
                                                 bool sortKeysAlphabetically = false);
    static std::string jsonFormat(std::string_view compactJson);

    // The shortest form that reads back as the same number. Signed files hold it: it never changes.
    static std::string numberText(double number);
};

class ZuvekJsonExtensions {
public:
    static bool isValidJson(std::string_view json);
    static std::optional<std::string> toJson(const Engine::Table& table, bool sortKeysAlphabetically = false);
    static std::optional<std::string> toJson(const Engine::OrderedMap<std::string>& texts);
    // Empty when the text holds no table.
    static Engine::Table hashtableFromJson(std::string_view json);
    static std::optional<Engine::List> arrayListFromJson(std::string_view json);
};
