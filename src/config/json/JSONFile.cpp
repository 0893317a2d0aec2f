/*
 * Holds the parsed JSON table of one configuration, with typed reads and edits by path. Initialize
 * chooses between built-in resources and the disk by the path's prefix; both ways, like
 * ParseFromString, end in ParseData, which decodes character references before the parse and
 * replaces m_Values. That optional is empty until a parse, SetValues or the first non-const access
 * fills it, and reads treat it as an empty table until then. SetNestedValue is apart from this: it
 * edits whichever table it is handed.
 */
#include "config/json/JSONFile.h"

#include "core/log/Vevovov.h"
#include "core/project/UniqueProjectIdentifier.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/platform/Files.h"
#include "engine/resources/Resources.h"

#include <charconv>
#include <cmath>
#include <stdexcept>

using Engine::List;
using Engine::Table;
namespace Text = Engine::Text;

namespace {

// Null both for a missing key and before there is any content, so the getters need one test for
// their fallback.
const JsonValue* FindMember(const std::optional<Table>& values, std::string_view key) {
    return values ? values->Find(key) : nullptr;
}

template <class T>
T Expect(std::string_view key, const JsonValue& value) {
    // The kind must match exactly. The JSON reader holds each number as a double, so the numeric
    // getters ask for that; an int put in through SetValues would raise here.
    if (const T* held = value.Get<T>()) return *held;
    throw std::invalid_argument("The member \"" + std::string(key) + "\" is of another kind than expected.");
}

void AppendAsJson(std::string& json, char32_t character) {
    if (character == '"' || character == '\\') json += '\\';
    if (character >= 0x20) {
        Text::AppendCodePoint(json, character);
        return;
    }
    constexpr char digits[] = "0123456789abcdef";
    json += "\\u00";
    json += {digits[character >> 4], digits[character & 15]};
}

// Whether a text is open behind this piece of JSON, if one was before it.
bool EndsInText(std::string_view json, bool isInText) {
    for (size_t i = 0; i < json.size(); ++i) {
        if (json[i] == '\\')
            ++i; // whatever follows belongs to it
        else if (json[i] == '"')
            isInText = !isInText;
    }
    return isInText;
}

// "name[2]" is element 2 of the list under "name".
struct IndexedKey {
    std::string_view name;
    size_t index;
};
std::optional<IndexedKey> ReadIndexedKey(std::string_view key) {
    const size_t open = key.find('[');
    if (open == std::string_view::npos || !key.ends_with(']')) return std::nullopt;
    // In "name[2]" the bracket is at 4 and the size is 7, so 7 - 4 - 2 = 1 character is read from
    // place 5.
    const auto index = Text::ToInt(key.substr(open + 1, key.size() - open - 2));
    if (!index || *index < 0) return std::nullopt;
    return IndexedKey{key.substr(0, open), size_t(*index)};
}

JsonValue* FindNested(Table& table, std::string_view key) {
    // A member whose own key ends in brackets goes before the reading as an index.
    if (JsonValue* member = table.Find(key)) return member;
    const auto indexed = ReadIndexedKey(key);
    JsonValue* named = indexed ? table.Find(indexed->name) : nullptr;
    List* list = named ? named->Get<List>() : nullptr;
    // Points into the table itself, so that an assignment through it edits in place.
    return list && indexed->index < list->size() ? &(*list)[indexed->index] : nullptr;
}

bool HoldsListReference(std::string_view text) {
    const size_t at = text.find("ArrayList[");
    // From "x ArrayList[3] y" the piece "ArrayList[3]" is cut out and reads as an index. Only the
    // first such place is looked at.
    return at != std::string_view::npos && ReadIndexedKey(text.substr(at, text.find(']', at) - at + 1));
}

// The new value as the kind that is there now; none when it doesn't fit.
JsonValue ConvertLike(const JsonValue& present, const JsonValue& value) {
    const auto* text = value.Get<std::string>();
    const auto* flag = value.Get<bool>();
    std::optional<double> number;
    if (const auto* held = value.Get<double>()) number = *held;
    if (const auto* held = value.Get<int>()) number = *held;
    if (const auto* held = value.Get<float>()) number = *held;
    // A flag counts as 1 or 0, so true put over a number gives 1.
    if (flag) number = *flag;

    if (present.Is<double>()) {
        if (text) number = Text::ToDouble(Text::Trimmed(*text));
        return number ? JsonValue(*number) : JsonValue();
    }
    if (present.Is<bool>()) {
        // Other texts don't convert: "1" over a boolean gives none, though the number 1 gives
        // true.
        if (text && Text::EqualsIgnoringCase(Text::Trimmed(*text), "true")) return true;
        if (text && Text::EqualsIgnoringCase(Text::Trimmed(*text), "false")) return false;
        return number ? JsonValue(*number != 0) : JsonValue();
    }
    // What is present is taken as a text from here on, so numbers and flags are written out: 2.0
    // becomes "2".
    if (text) return *text;
    if (flag) return Text::From(*flag);
    return number ? JsonValue(ZuvekJson::numberText(*number)) : JsonValue();
}

std::string KindOf(const JsonValue& value) {
    if (value.Is<Table>()) return "Table";
    if (value.Is<List>()) return "List";
    if (value.Is<std::string>()) return "String";
    if (value.Is<double>()) return "Number";
    if (value.Is<bool>()) return "Boolean";
    return "Null";
}

} // namespace

void JSONFile::Log(std::string_view message) {
    Vevovov::Log(VEVOVOV_TAG, std::string(message));
}
void JSONFile::LogWarning(std::string_view message) {
    Vevovov::LogWarning(VEVOVOV_TAG, std::string(message));
}

std::string JSONFile::DefaultPathWithKey(std::string_view key, bool appendPlatform) {
    const std::string path = RESOURCES_FILE_PATH + std::string(key);
    if (appendPlatform) {
        const std::string project = UniqueProjectIdentifier::GlobalIdentifier();
        // For the key "Shop" and the project "abc" this is "Configs/Shop_GooglePlay_abc". If there
        // is no such text, "Configs/Shop" is tried.
        const std::string ofThisStore = path + "_GooglePlay" + (project.empty() ? "" : "_" + project);
        if (CheckResourcesFileExists(ofThisStore)) return ofThisStore;
    }
    return CheckResourcesFileExists(path) ? path : "";
}

bool JSONFile::CheckResourcesFileExists(std::string_view path) {
    return Engine::Resources::Exists<Engine::TextResource>(path);
}

void JSONFile::Initialize(std::string_view path) {
    if (path.empty()) return;
    m_DataFilePath = path;
    // "Configs/Shop_GooglePlay.json" gives the key "Shop": folder and ending go first, then all
    // from the first underscore. A key with an underscore of its own would be cut there too.
    std::string_view name = path.substr(path.find_last_of('/') + 1);
    name = name.substr(0, name.find_last_of('.'));
    m_FileKey = name.substr(0, name.find('_'));
    if (path.starts_with(RESOURCES_FILE_PATH))
        ParseDataFromResources(path);
    else
        ParseDataFromFile(m_DataFilePath);
}

void JSONFile::ParseFromString(std::string_view json) {
    if (!json.empty()) ParseData(json);
}

void JSONFile::ParseDataFromResources(std::string_view path) {
    if (const auto text = Engine::Resources::Load<Engine::TextResource>(path))
        ParseData(text->GetText());
    else
        Log("Could Load json Data File From Resources: " + std::string(path));
}

void JSONFile::ParseDataFromFile(const std::string& path) {
    if (const auto text = Engine::Files::Read(path))
        ParseData(*text);
    else
        Engine::Log::Information("Could not Load json Data File: {0}", path);
}

void JSONFile::ParseData(std::string_view json) {
    // Decoding comes first so that the parser sees the characters themselves. If the parse throws,
    // the assignment isn't reached and the former content stays; a broken structure that doesn't
    // throw leaves an empty table.
    m_Values = ZuvekJsonExtensions::hashtableFromJson(DecodeChars(json));
}

Table& JSONFile::Values() {
    if (!m_Values) m_Values.emplace();
    return *m_Values;
}

const Table& JSONFile::Values() const {
    // One empty table shared by all const reads, since this overload can't fill m_Values.
    static const Table none;
    return m_Values ? *m_Values : none;
}

std::string JSONFile::GetStringValue(std::string_view key, std::string_view fallback) const {
    const JsonValue* value = FindMember(m_Values, key);
    if (!value) return std::string(fallback);
    // A null member reads as an empty text and not as the fallback. The number and boolean getters
    // raise for null.
    return value->IsNone() ? "" : Expect<std::string>(key, *value);
}
int JSONFile::GetIntValue(std::string_view key, int fallback) const {
    const JsonValue* value = FindMember(m_Values, key);
    if (!value) return fallback;
    // Cut before the range check, so 2147483647.9 still passes as 2147483647.
    const double number = std::trunc(Expect<double>(key, *value));
    // Written as a negated range so that NaN is refused too; the cast of a double outside the
    // range of int would be undefined.
    if (!(number >= -2147483648.0 && number <= 2147483647.0))
        throw std::out_of_range("The member \"" + std::string(key) + "\" is too large.");
    return int(number);
}
float JSONFile::GetFloatValue(std::string_view key, float fallback) const {
    const JsonValue* value = FindMember(m_Values, key);
    return value ? float(Expect<double>(key, *value)) : fallback;
}
double JSONFile::GetDoubleValue(std::string_view key, double fallback) const {
    const JsonValue* value = FindMember(m_Values, key);
    return value ? Expect<double>(key, *value) : fallback;
}
bool JSONFile::GetBoolValue(std::string_view key, bool fallback) const {
    const JsonValue* value = FindMember(m_Values, key);
    return value ? Expect<bool>(key, *value) : fallback;
}
JsonValue JSONFile::GetObjectValue(std::string_view key, const JsonValue& fallback) const {
    const JsonValue* value = FindMember(m_Values, key);
    return value ? *value : fallback;
}
bool JSONFile::ContainsKey(std::string_view key) const {
    return FindMember(m_Values, key) != nullptr;
}
std::vector<std::string> JSONFile::GetAllKeys() const {
    std::vector<std::string> keys;
    if (m_Values)
        for (const auto& [key, value] : *m_Values)
            keys.push_back(key);
    return keys;
}
std::string JSONFile::GetHash() const {
    return GetStringValue(HASH_KEY, "");
}

std::string JSONFile::ToJson(bool sortKeysAlphabetically) const {
    // Also empty when the table holds a value of a kind the writer doesn't know.
    return m_Values ? ZuvekJsonExtensions::toJson(*m_Values, sortKeysAlphabetically).value_or("") : "";
}
std::string JSONFile::JSONDataFromSwrve(std::string_view version) const {
    // The version plays no part in the result; keys keep the order they have in the table.
    return ToJson(false);
}

// Copies the text up to each opening, keeping track of whether that place is inside a JSON text,
// then puts the character there or leaves the opening as it was.
std::string JSONFile::DecodeHtmlChars(std::string_view text, bool hexadecimal) {
    const std::string_view opening = hexadecimal ? "&#x" : "&#";
    std::string decoded;
    bool isInText = false;
    while (true) {
        const size_t at = text.find(opening);
        decoded += text.substr(0, at);
        // Looks at the source piece only. A quotation mark decoded inside a text is written
        // escaped, so it must not flip the state.
        isInText = EndsInText(text.substr(0, at), isInText);
        if (at == std::string_view::npos) return decoded;
        text.remove_prefix(at);
        const char* digits = text.data() + opening.size();
        const char* textEnd = text.data() + text.size();
        unsigned character = 0;
        const auto [end, error] = std::from_chars(digits, textEnd, character, hexadecimal ? 16 : 10);
        // Surrogate halves and numbers past the last code point aren't characters; such references
        // stay as they are.
        const bool isCharacter = character <= 0x10FFFF && (character < 0xD800 || character > 0xDFFF);
        if (error == std::errc() && end != textEnd && *end == ';' && isCharacter) {
            isInText ? AppendAsJson(decoded, character) : Text::AppendCodePoint(decoded, character);
            text.remove_prefix(size_t(end + 1 - text.data()));
        } else {
            // Stepping over the opening alone lets the search go on behind it. In the decimal pass
            // &#x41; fails at the x and is kept whole for the hexadecimal pass.
            decoded += opening;
            text.remove_prefix(opening.size());
        }
    }
}

std::string JSONFile::DecodeChars(std::string_view text) {
    // The hexadecimal pass works on the result of the decimal one, so the order matters:
    // &#38;#x41; becomes &#x41; and then A.
    return DecodeHtmlChars(DecodeHtmlChars(text, false), true);
}

// Takes one key off the path per call and goes down until no point is left. The last key's value
// is replaced after conversion to the kind found there.
void JSONFile::SetNestedValue(std::string_view path, Table& table, const JsonValue& value) {
    if (path.empty()) return;
    const size_t point = path.find('.');
    const std::string_view key = path.substr(0, point);
    JsonValue* present = FindNested(table, key);
    if (!present) return;

    if (point != std::string_view::npos) {
        const std::string_view rest = path.substr(point + 1);
        if (Table* inner = present->Get<Table>()) SetNestedValue(rest, *inner, value);
        // A list in the middle of a path hands the rest to each table in it: "a.c" sets c in all
        // elements of a that have it.
        if (List* list = present->Get<List>())
            for (JsonValue& element : *list)
                if (Table* inner = element.Get<Table>()) SetNestedValue(rest, *inner, value);
        return;
    }
    if (present->Is<List>()) {
        const auto* text = value.Get<std::string>();
        // A list can be replaced by a text alone, split at commas: "x,y" gives two elements. A
        // text with a reference such as ArrayList[2] leaves the list as it is.
        if (!text || HoldsListReference(*text)) return;
        List parts;
        for (const std::string_view part : Text::Split(*text, ','))
            parts.push_back(part);
        *present = std::move(parts);
        return;
    }
    // Neither a table nor null gives a kind to convert to, so the value stays and a warning is
    // logged.
    if (present->Is<Table>() || present->IsNone()) {
        LogWarningFormat("Type \"{0}\" is unsupported. Supported types: ArrayList, String, ValueType.",
                         KindOf(*present));
        return;
    }
    JsonValue converted = ConvertLike(*present, value);
    if (!converted.IsNone()) {
        *present = std::move(converted);
        return;
    }
    const std::string text = ZuvekJson::jsonEncode(value).value_or("");
    // A member found by its own key raises when the value doesn't fit. For an element reached by
    // an index the table has no such key, so it ends with the warning below.
    if (!table.Has(key)) throw std::invalid_argument("Unable to convert " + text + " to " + KindOf(*present));
    LogWarningFormat("Unable to convert \"{0}\" to \"{1}\". {2}", text, KindOf(*present), "It has another form.");
}
