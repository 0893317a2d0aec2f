#include "config/json/ZuvekJson.h"

#include "engine/base/Static.h"
#include "engine/base/Text.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <map>
#include <set>

using Engine::List;
using Engine::OrderedMap;
using Engine::Static;
using Engine::Table;
namespace Text = Engine::Text;

namespace {

struct LastDecode {
    std::string text;
    // In bytes from the front of the text; -1 after a success and before the first decode.
    std::ptrdiff_t errorByte = -1;
};
Static<LastDecode> s_LastDecode;

// Error positions are given out in UTF-16 units: a character of two or three bytes counts 1, one
// of four bytes, with a lead byte from 0xF0, counts 2.
int CountUtf16Units(std::string_view text) {
    int units = 0;
    for (const char c : text) {
        const auto byte = static_cast<unsigned char>(c);
        if ((byte & 0xC0) != 0x80) units += byte >= 0xF0 ? 2 : 1; // those that follow a lead byte don't count
    }
    return units;
}

// None stands for the end of the text as well as for a character that begins no token.
enum class Token {
    None,
    CurlyOpen,
    CurlyClose,
    SquaredOpen,
    SquaredClose,
    Colon,
    Comma,
    String,
    Number,
    True,
    False,
    Null
};

// Goes through the text once, looking one token ahead. Once HasFailed is true the value returned
// is none and has no meaning, so tables and lists test the flag after each read and give up at
// once.
class Reader {
public:
    explicit Reader(std::string_view text) : m_Text(text) {}

    size_t Position() const { return m_Position; }
    bool HasFailed() const { return m_HasFailed; }

    // Looks at the token without taking it, as the readers of tables, lists, strings and numbers
    // each step over their own beginning.
    JsonValue ReadValue() {
        switch (PeekToken()) {
        case Token::CurlyOpen:
            return ReadTable();
        case Token::SquaredOpen:
            return ReadList();
        case Token::String:
            return ReadString();
        case Token::Number:
            return ReadNumber();
        case Token::True:
            TakeToken();
            return true;
        case Token::False:
            TakeToken();
            return false;
        case Token::Null:
            TakeToken();
            return {};
        default:
            return Fail();
        }
    }

private:
    // Far beyond what the game's own texts need; a text from outside can't exhaust the stack.
    static constexpr int DeepestNesting = 256;

    // Leaves the position where it is, since jsonDecode reports it as the place of the error.
    JsonValue Fail() {
        m_HasFailed = true;
        return {};
    }

    // With nothing but blanks left the search gives npos, which min turns into the end of the
    // text.
    void SkipBlanks() { m_Position = std::min(m_Text.find_first_not_of(" \t\n\r", m_Position), m_Text.size()); }

    bool TakeWord(std::string_view word) {
        if (!m_Text.substr(m_Position).starts_with(word)) return false;
        m_Position += word.size();
        return true;
    }

    // Of strings and numbers it takes the first character only.
    Token TakeToken() {
        SkipBlanks();
        if (m_Position == m_Text.size()) return Token::None;
        const char c = m_Text[m_Position++];
        switch (c) {
        case '{':
            return Token::CurlyOpen;
        case '}':
            return Token::CurlyClose;
        case '[':
            return Token::SquaredOpen;
        case ']':
            return Token::SquaredClose;
        case ':':
            return Token::Colon;
        case ',':
            return Token::Comma;
        case '"':
            return Token::String;
        default:
            break;
        }
        if (c == '-' || (c >= '0' && c <= '9')) return Token::Number;
        // Back to the first letter, so that the words are compared whole. If none fits, the
        // position stays before the unknown character.
        --m_Position;
        if (TakeWord("false")) return Token::False;
        if (TakeWord("true")) return Token::True;
        if (TakeWord("null")) return Token::Null;
        return Token::None;
    }

    Token PeekToken() {
        const size_t before = m_Position;
        const Token token = TakeToken();
        m_Position = before;
        return token;
    }

    // Passes commas. False at the closing bracket, which it takes, and where the text ends before one, which fails.
    bool HasAnotherItem(Token close) {
        while (true) {
            const Token token = PeekToken();
            if (token == Token::None) {
                Fail();
                return false;
            }
            // Commas are passed wherever they stand and aren't demanded: "[1,,2,]" and "[1 2]"
            // both give the elements 1 and 2.
            if (token != Token::Comma && token != close) return true;
            TakeToken();
            if (token != close) continue;
            // Takes back the count made on entry to the table or list, so that siblings don't add
            // up, only nesting does.
            --m_Depth;
            return false;
        }
    }

    JsonValue ReadTable() {
        // 256 brackets may be open at once; the next one fails before it is taken.
        if (++m_Depth > DeepestNesting) return Fail();
        std::vector<Table::Entry> entries;
        std::map<std::string, size_t> places; // a table searches from the front, and a server may send very many keys
        TakeToken();
        while (HasAnotherItem(Token::CurlyClose)) {
            const JsonValue key = ReadString();
            if (m_HasFailed) return {};
            if (TakeToken() != Token::Colon) return Fail();
            JsonValue value = ReadValue();
            if (m_HasFailed) return {};
            // A key that comes again keeps its first place and gets the later value:
            // {"a":1,"b":2,"a":3} gives a = 3, then b = 2.
            const auto [place, isNew] = places.emplace(*key.Get<std::string>(), entries.size());
            if (isNew) entries.emplace_back(place->first, JsonValue());
            entries[place->second].second = std::move(value);
        }
        // The loop ends at the closing bracket and also where the text breaks off; the flag tells
        // the two apart.
        return m_HasFailed ? JsonValue() : JsonValue(Table(std::move(entries)));
    }

    JsonValue ReadList() {
        if (++m_Depth > DeepestNesting) return Fail();
        List list;
        TakeToken();
        while (HasAnotherItem(Token::SquaredClose)) {
            list.push_back(ReadValue());
            if (m_HasFailed) return {};
        }
        return m_HasFailed ? JsonValue() : JsonValue(std::move(list));
    }

    JsonValue ReadString() {
        // Both callers have seen a token ahead, so there is a character to step over below.
        SkipBlanks();
        ++m_Position; // the quotation mark, or whatever a key begins with instead
        std::string text;
        while (m_Position < m_Text.size()) {
            // Everything up to the next quotation mark or backslash is copied in one piece. Both
            // are ASCII, so they can't be found in the middle of a longer UTF-8 character.
            const size_t plainEnd = std::min(m_Text.find_first_of("\"\\", m_Position), m_Text.size());
            text += m_Text.substr(m_Position, plainEnd - m_Position);
            m_Position = plainEnd;
            if (m_Position == m_Text.size()) break;
            if (m_Text[m_Position++] == '"') return text;
            if (m_Position == m_Text.size()) break;
            switch (m_Text[m_Position++]) {
            case '"':
                text += '"';
                break;
            case '\\':
                text += '\\';
                break;
            case '/':
                text += '/';
                break;
            case 'b':
                text += '\b';
                break;
            case 'f':
                text += '\f';
                break;
            case 'n':
                text += '\n';
                break;
            case 'r':
                text += '\r';
                break;
            case 't':
                text += '\t';
                break;
            case 'u':
                // A text that ends within the four digits fails; four characters that aren't
                // digits throw in ReadUnit.
                if (m_Text.size() - m_Position < 4) return Fail();
                Text::AppendCodePoint(text, ReadEscapedCharacter());
                break;
            default: // both characters are dropped, the second one whole
                while (m_Position < m_Text.size() && (m_Text[m_Position] & 0xC0) == 0x80)
                    ++m_Position;
            }
        }
        // Reached when the text ends before the closing quotation mark.
        return Fail();
    }

    char32_t ReadUnit() {
        const std::string_view digits = Text::Trimmed(m_Text.substr(m_Position, 4));
        unsigned unit = 0;
        const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), unit, 16);
        // The conversion stops quietly at the first wrong character, so its end must be checked:
        // "12g4" would pass as 0x12. The position hasn't moved yet and marks the digits as the
        // error.
        if (error != std::errc() || end != digits.data() + digits.size())
            throw JsonFormatError("\"" + std::string(digits) + "\" isn't a hexadecimal character code");
        m_Position += 4;
        return unit;
    }

    // Two escapes in a row can be the halves of one character.
    char32_t ReadEscapedCharacter() {
        const char32_t first = ReadUnit();
        const std::string_view rest = m_Text.substr(m_Position);
        // A second escape needs six characters: the backslash, the u and four digits. Without one,
        // or if the first isn't a high half, the first stands by itself.
        if (first < 0xD800 || first > 0xDBFF || rest.size() < 6 || !rest.starts_with("\\u")) return first;
        const size_t behindFirst = m_Position;
        m_Position += 2;
        const char32_t second = ReadUnit();
        if (second >= 0xDC00 && second <= 0xDFFF) return 0x10000 + ((first - 0xD800) << 10) + (second - 0xDC00);
        // The second escape isn't a low half, so it is given back and read again as a character of
        // its own.
        m_Position = behindFirst;
        return first;
    }

    JsonValue ReadNumber() {
        SkipBlanks();
        // Takes the longest run of characters a number can have and leaves it to the conversion
        // whether they form one.
        const size_t end = std::min(m_Text.find_first_not_of("0123456789+-.eE", m_Position), m_Text.size());
        const std::string_view text = m_Text.substr(m_Position, end - m_Position);
        auto number = Text::ToDouble(text);
        if (!number && text.size() > 1 && (text.back() == '-' || text.back() == '+')) { // the sign may stand behind
            const auto digits = text.substr(0, text.size() - 1);
            // "5-" gives -5 and "5+" gives 5, but with a minus in front as well, as in "-5-",
            // there is no number.
            if (digits.front() != '-') number = Text::ToDouble(digits);
            if (number && text.back() == '-') number = -*number;
        }
        if (!number) throw JsonFormatError("\"" + std::string(text) + "\" isn't a number");
        // Moved only on success, so that after a throw the error position is the first character
        // of the number.
        m_Position = end;
        return *number;
    }

    std::string_view m_Text;
    size_t m_Position = 0;
    // How many tables and lists are open at the present position.
    int m_Depth = 0;
    bool m_HasFailed = false;
};

// Appends one value, depth first, to a single text. Write gives false at the first value of a kind
// it doesn't know; what was written before stays in m_Text, so the text may be used only after
// true.
class Writer {
public:
    explicit Writer(bool sortsKeys) : m_SortsKeys(sortsKeys) { m_Text.reserve(2000); }

    std::string& Text() { return m_Text; }

    bool Write(const JsonValue& value) {
        if (value.IsNone()) return Append("null");
        if (const auto* text = value.Get<std::string>()) return WriteString(*text);
        if (const auto* table = value.Get<Table>()) return WriteTable(*table);
        if (const auto* list = value.Get<List>()) return WriteList(*list);
        if (const auto* flag = value.Get<bool>()) return Append(*flag ? "true" : "false");
        // An enum is written as its number, not by its name.
        if (const auto number = value.GetEnumNumber()) return WriteNumber(double(*number));
        if (const auto* character = value.Get<char>()) return WriteString({character, 1});
        return WriteAnyOf<double, float, int, unsigned, long, unsigned long, long long, unsigned long long, short,
                          unsigned short, signed char, unsigned char>(value) ||
               WriteListOf<std::vector<std::string>, std::set<std::string>, std::vector<int>, std::vector<float>,
                           std::vector<double>, std::vector<bool>>(value) ||
               WriteTableOf<OrderedMap<std::string>, std::vector<std::pair<std::string, JsonValue>>>(value);
    }

private:
    bool Append(std::string_view text) {
        m_Text += text;
        return true;
    }
    bool WriteNumber(double number) { return Append(ZuvekJson::numberText(number)); }

    template <class... Numbers>
    bool WriteAnyOf(const JsonValue& value) {
        // Tries the kinds in turn and stops at the first that matches; false means that none did.
        // All go through double, so whole numbers beyond 2^53 can be rounded.
        return ((value.Is<Numbers>() && WriteNumber(double(*value.Get<Numbers>()))) || ...);
    }
    template <class... Lists>
    bool WriteListOf(const JsonValue& value) {
        return ((value.Is<Lists>() && WriteList(*value.Get<Lists>())) || ...);
    }
    template <class... Tables>
    bool WriteTableOf(const JsonValue& value) {
        return ((value.Is<Tables>() && WriteTable(*value.Get<Tables>())) || ...);
    }

    bool WriteString(std::string_view text) {
        m_Text += '"';
        for (const char32_t point : Text::ToCodePoints(text)) {
            switch (point) {
            case '\b':
                m_Text += "\\b";
                break;
            case '\t':
                m_Text += "\\t";
                break;
            case '\n':
                m_Text += "\\n";
                break;
            case '\f':
                m_Text += "\\f";
                break;
            case '\r':
                m_Text += "\\r";
                break;
            case '"':
                m_Text += "\\\"";
                break;
            case '\\':
                m_Text += "\\\\";
                break;
            default:
                if (point >= 32 && point <= 126) {
                    m_Text += char(point);
                } else if (point < 0x10000) {
                    WriteUnit(point);
                } else {
                    // Two halves are needed above 0xFFFF: 0x1F600 less 0x10000 is 0xF600, whose
                    // upper bits give 0xD83D and lower ten bits 0xDE00.
                    WriteUnit(0xD800 + ((point - 0x10000) >> 10));
                    WriteUnit(0xDC00 + ((point - 0x10000) & 0x3FF));
                }
            }
        }
        m_Text += '"';
        return true;
    }
    void WriteUnit(char32_t unit) {
        constexpr char digits[] = "0123456789abcdef";
        m_Text += "\\u";
        // From the highest four bits down, so leading zeros are written too: 0xE9 gives 00e9.
        for (int shift = 12; shift >= 0; shift -= 4)
            m_Text += digits[(unit >> shift) & 15];
    }

    template <class Items>
    bool WriteList(const Items& items) {
        m_Text += '[';
        bool isFirst = true;
        for (const auto& item : items) {
            // The exchange gives true on the first pass only, which therefore writes no comma.
            if (!std::exchange(isFirst, false)) m_Text += ", ";
            // Wrapped in a JsonValue so that elements of plain lists, such as int or std::string,
            // take the same way as those of a List.
            if (!Write(JsonValue(item))) return false;
        }
        m_Text += ']';
        return true;
    }

    template <class Members>
    bool WriteTable(const Members& members) {
        using Member = typename decltype(members.begin())::value_type;
        // Pointers are put in order instead of the members, so nothing is copied and the table
        // keeps its own order. They hold only as long as the table isn't changed.
        std::vector<const Member*> order;
        for (const auto& member : members)
            order.push_back(&member);
        if (m_SortsKeys)
            std::stable_sort(order.begin(), order.end(), [](const Member* a, const Member* b) {
                // Keys that compare as equal stay in the order of the table, as the sort is a
                // stable one.
                return Text::CompareWords(a->first, b->first) < 0;
            });
        m_Text += '{';
        for (const Member* member : order) {
            if (member != order.front()) m_Text += ", ";
            WriteString(member->first);
            m_Text += ':';
            if (!Write(member->second)) return false;
        }
        m_Text += '}';
        return true;
    }

    std::string m_Text;
    bool m_SortsKeys;
};

} // namespace

JsonValue ZuvekJson::jsonDecode(std::string_view json) {
    LastDecode& last = *s_LastDecode;
    last.text = json;
    // Reads the kept copy and not the caller's text, so positions fit the text from which a
    // snippet is cut later.
    Reader reader(last.text);
    // Counts as failed until the read is over; an exception of another type, which isn't caught
    // below, leaves it that way.
    last.errorByte = 0;
    try {
        // Reads one value and stops; what stands behind it isn't looked at.
        JsonValue value = reader.ReadValue();
        last.errorByte = reader.HasFailed() ? std::ptrdiff_t(reader.Position()) : -1;
        return value;
    } catch (const JsonFormatError&) {
        // Recorded before the exception goes on, so the error functions work after a throw as well
        // as after a plain failure.
        last.errorByte = std::ptrdiff_t(reader.Position());
        throw;
    }
}

bool ZuvekJson::lastDecodeSuccessful() {
    return s_LastDecode->errorByte < 0;
}

int ZuvekJson::getLastErrorIndex() {
    const LastDecode& last = *s_LastDecode;
    return last.errorByte < 0 ? -1 : CountUtf16Units(std::string_view(last.text).substr(0, size_t(last.errorByte)));
}

std::string ZuvekJson::getLastErrorSnippet() {
    const int index = getLastErrorIndex();
    if (index < 0) return "";
    std::string snippet;
    int unit = 0;
    for (const char32_t point : Text::ToCodePoints(s_LastDecode->text)) {
        // Five units before the error and up to 15 behind it: for index 8 the characters that
        // begin at units 3 to 23. Counted like getLastErrorIndex, or the window would drift behind
        // longer characters.
        if (unit >= index - 5 && unit <= index + 15) Text::AppendCodePoint(snippet, point);
        unit += point >= 0x10000 ? 2 : 1;
    }
    return snippet;
}

std::optional<std::string> ZuvekJson::jsonEncode(const JsonValue& value, bool humanReadable,
                                                 bool sortKeysAlphabetically) {
    Writer writer(sortKeysAlphabetically);
    if (!writer.Write(value)) return std::nullopt;
    return humanReadable ? jsonFormat(writer.Text()) : std::move(writer.Text());
}

// Goes by single characters and expects the JSON to be well formed. Blanks outside strings are
// dropped and set anew, so text that is already indented with spaces doesn't gather more of them.
std::string ZuvekJson::jsonFormat(std::string_view compactJson) {
    std::string text;
    int level = 0;
    bool isInString = false;
    const auto breakLine = [&] {
        text += '\n';
        for (int i = 0; i < level; ++i)
            text += INDENT_STRING;
    };
    size_t backslashes = 0; // right before the present character
    for (const char c : compactJson) {
        // A quotation mark is escaped behind an odd number of backslashes: in \" it is, in \\" it
        // ends the string.
        const bool isEscaped = backslashes % 2 == 1;
        backslashes = c == '\\' ? backslashes + 1 : 0;
        if (c == '"' && !isEscaped) isInString = !isInString;
        // The second test is for the closing quotation mark, where isInString is already false.
        if (isInString || c == '"') {
            text += c;
        } else if (c == '{' || c == '[') {
            text += c;
            ++level;
            breakLine();
        } else if (c == '}' || c == ']') {
            // Lowered before the line break, so that the closing bracket is indented like the line
            // that opened it.
            --level;
            breakLine();
            text += c;
        } else if (c == ',') {
            text += c;
            breakLine();
        } else if (c == ':') {
            text += ": ";
        } else if (c != ' ') {
            text += c;
        }
    }
    return text;
}

std::string ZuvekJson::numberText(double number) {
    if (std::isnan(number)) return "NaN";
    if (std::isinf(number)) return number > 0 ? "Infinity" : "-Infinity";
    // Takes -0.0 as well. Zero can't go further, since cutting the trailing zeros below would
    // leave it without digits.
    if (number == 0) return "0";

    // The digits of 15 places if they read back as the same number, else of 17: "d.ddde±xx".
    char buffer[40];
    int places = 15;
    char* end = std::to_chars(buffer, buffer + sizeof buffer, number, std::chars_format::scientific, places - 1).ptr;
    double readBack = 0;
    std::from_chars(buffer, end, readBack);
    // 0.1 comes back from 15 digits and stays short. 0.1 + 0.2 would come back as 0.3, so it gets
    // 17 digits: 0.30000000000000004.
    if (readBack != number) {
        places = 17;
        end = std::to_chars(buffer, buffer + sizeof buffer, number, std::chars_format::scientific, places - 1).ptr;
    }
    std::string_view form(buffer, size_t(end - buffer));
    const std::string sign = form.front() == '-' ? "-" : "";
    form.remove_prefix(sign.size());
    const size_t exponentAt = form.find('e');
    const int exponent = Text::ToInt(form.substr(exponentAt + 1)).value();
    // Joins the digit before the point with those behind it. 1500 has the form
    // 1.50000000000000e+03, which leaves the digits "15" and the exponent 3 once the zeros are
    // cut.
    std::string digits = std::string(form.substr(0, 1)) + std::string(form.substr(2, exponentAt - 2));
    digits.erase(digits.find_last_not_of('0') + 1);

    // Very small and very large numbers keep an exponent of at least two digits: 0.00001 gives
    // "1E-05" and 1e15 gives "1E+15".
    if (exponent <= -5 || exponent >= places) {
        std::string text = sign + digits[0];
        if (digits.size() > 1) text += "." + digits.substr(1);
        const std::string size = Text::From(std::abs(exponent));
        return text + (exponent < 0 ? "E-" : "E+") + (size.size() < 2 ? "0" : "") + size;
    }
    // 0.00025 has the exponent -4 and the digits "25", so three zeros go between the point and the
    // digits.
    if (exponent < 0) return sign + "0." + std::string(size_t(-exponent - 1), '0') + digits;
    // The number of digits before the point. 1500 needs 4 and has "15", so two zeros are added;
    // 12.5 needs 2 and has "125", so the point goes behind "12".
    const size_t whole = size_t(exponent) + 1;
    if (digits.size() <= whole) return sign + digits + std::string(whole - digits.size(), '0');
    return sign + digits.substr(0, whole) + "." + digits.substr(whole);
}

bool ZuvekJsonExtensions::isValidJson(std::string_view json) {
    ZuvekJson::jsonDecode(json);
    return ZuvekJson::lastDecodeSuccessful();
}
std::optional<std::string> ZuvekJsonExtensions::toJson(const Table& table, bool sortKeysAlphabetically) {
    return ZuvekJson::jsonEncode(table, false, sortKeysAlphabetically);
}
std::optional<std::string> ZuvekJsonExtensions::toJson(const OrderedMap<std::string>& texts) {
    return ZuvekJson::jsonEncode(texts);
}
Table ZuvekJsonExtensions::hashtableFromJson(std::string_view json) {
    JsonValue value = ZuvekJson::jsonDecode(json);
    Table* table = value.Get<Table>();
    // Broken JSON and JSON of another kind both give an empty table, just like "{}";
    // lastDecodeSuccessful tells the broken one apart.
    return table ? std::move(*table) : Table();
}
std::optional<List> ZuvekJsonExtensions::arrayListFromJson(std::string_view json) {
    JsonValue value = ZuvekJson::jsonDecode(json);
    List* list = value.Get<List>();
    // None, and not an empty list, when there is no list to give, so "[]" can be told from a
    // failed read.
    return list ? std::optional(std::move(*list)) : std::nullopt;
}
