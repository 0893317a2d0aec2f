/*
 * Turns the text of authored fields into values and back, and shows many of those values as rows
 * of floats that a clip can drive. FieldTypeOf picks the shared object that handles a C++ type;
 * callers hand it untyped pointers, so a pointer has to lead to exactly that type. A Read that
 * can't parse its text reports to the Reading and leaves the target as it was. Enumerations are
 * translated by their lists of names and numbers. CopyMap finds the copy that belongs to an
 * object, after it has been filled and then sorted.
 */
#include "engine/data/FieldType.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"

#include <algorithm>
#include <cmath>

namespace Engine {

// Has to run after the last Add and before the first Find, which searches by halves and relies on
// the order of the originals' addresses.
void CopyMap::Sort() {
    std::sort(m_Pairs.begin(), m_Pairs.end());
}

Object* CopyMap::Find(const Object* from) const {
    auto place = std::lower_bound(m_Pairs.begin(), m_Pairs.end(), from,
                                  [](const auto& pair, const Object* wanted) { return pair.first < wanted; });
    // The search stops at the first address not below the wanted one. That can be another object's
    // or the end, so both are tested, and an object that was never added gives null.
    return place != m_Pairs.end() && place->first == from ? place->second : nullptr;
}

// Joins the numbers with single blanks, the form that ReadNumbers takes apart. A kind whose
// CountNumbers is 0 gets an empty text here, so TextFieldType brings its own Write.
std::string FieldType::Write(const void* from) const {
    std::vector<float> numbers(CountNumbers());
    GetNumbers(from, numbers.data());
    std::string text;
    for (const float number : numbers)
        text += (text.empty() ? "" : " ") + Text::From(number);
    return text;
}

// Names are compared first and exactly, capitals included. Other text is taken as a whole number
// that isn't checked against the members: with LEFT = 0 and RIGHT = 1, "RIGHT" gives 1 and "7"
// gives 7.
std::optional<int> FindMember(const EnumMembers& members, std::string_view text) {
    for (const EnumMember& member : members)
        if (text == member.name) return member.value;
    return Text::ToInt(text);
}

// If two members share a value, the one listed first gives the name.
std::string NameOfMember(const EnumMembers& members, int value) {
    for (const EnumMember& member : members)
        if (member.value == value) return member.name;
    return Text::From(value);
}

namespace {

// Numbers between blanks: "0 120 -1".
bool ReadNumbers(std::string_view text, float* numbers, int least, int most) {
    int count = 0;
    while (!(text = Text::Trimmed(text)).empty()) {
        // Behind the last word there is no blank and the search gives npos; the minimum turns that
        // into the rest of the text.
        size_t end = std::min(text.find_first_of(" \t\n"), text.size());
        auto number = Text::ToFloat(text.substr(0, end));
        // The limit is tested before the write, so one number too many fails instead of landing
        // behind the array. Numbers written before a failure stay, which is why the callers pass a
        // row of their own and not the target.
        if (!number || count == most) return false;
        numbers[count++] = *number;
        text.remove_prefix(end);
    }
    // Entries behind count keep what the caller put there, so its starting values serve as
    // defaults.
    return count >= least;
}

class BoolFieldType final : public PlainFieldType<bool> {
public:
    std::string Describe() const override { return "true or false"; }
    void Read(void* to, const Authored& from, Reading& reading) const override {
        // The match is exact: "True", "1" or a blank around the word is an error.
        if (from.text == "true" || from.text == "false")
            *static_cast<bool*>(to) = from.text == "true";
        else
            reading.Fail(from, "expected " + Describe());
    }
    std::string Write(const void* from) const override { return *static_cast<const bool*>(from) ? "true" : "false"; }
    int CountNumbers() const override { return 1; }
    void GetNumbers(const void* from, float* numbers) const override { numbers[0] = *static_cast<const bool*>(from); }
    // A clip may pass through values between 0 and 1; the switch is at the middle, so 0.49 gives
    // false and 0.5 gives true.
    void SetNumbers(void* to, const float* numbers) const override { *static_cast<bool*>(to) = numbers[0] >= 0.5f; }
};

template <class T>
class NumberFieldType final : public PlainFieldType<T> {
public:
    std::string Describe() const override { return std::is_integral_v<T> ? "a whole number" : "a number"; }
    void Read(void* to, const Authored& from, Reading& reading) const override {
        std::optional<T> value;
        if constexpr (std::is_same_v<T, int>)
            value = Text::ToInt(from.text);
        else if constexpr (std::is_same_v<T, int64_t>)
            value = Text::ToInt64(from.text);
        else if constexpr (std::is_same_v<T, float>)
            value = Text::ToFloat(from.text);
        else
            value = Text::ToDouble(from.text);
        if (value)
            *static_cast<T*>(to) = *value;
        else
            reading.Fail(from, "expected " + Describe());
    }
    int CountNumbers() const override { return 1; }
    void GetNumbers(const void* from, float* numbers) const override {
        numbers[0] = float(*static_cast<const T*>(from));
    }
    // Whole numbers are rounded, not cut off: 2.6 gives 3 and -2.5 gives -3.
    void SetNumbers(void* to, const float* numbers) const override {
        *static_cast<T*>(to) = std::is_integral_v<T> ? T(std::lround(numbers[0])) : T(numbers[0]);
    }
};

// Takes the text as it stands, blanks included, and can't fail. It leaves CountNumbers at 0, so
// clips don't drive it.
class TextFieldType final : public PlainFieldType<std::string> {
public:
    std::string Describe() const override { return "a text"; }
    void Read(void* to, const Authored& from, Reading&) const override { *static_cast<std::string*>(to) = from.text; }
    std::string Write(const void* from) const override { return *static_cast<const std::string*>(from); }
};

// Vectors and rectangles: structures of floats in a row.
template <class T, int Least>
class FloatsFieldType final : public PlainFieldType<T> {
public:
    // Counted from the size, so T may hold nothing but floats; another member would be copied as
    // if it were a number.
    static constexpr int Most = sizeof(T) / sizeof(float);
    std::string Describe() const override {
        // Names just the two ends, which is the full truth as long as Least is Most or one less.
        return (Least == Most ? "" : Text::From(Least) + " or ") + Text::From(Most) + " numbers between blanks";
    }
    void Read(void* to, const Authored& from, Reading& reading) const override {
        float numbers[Most];
        // Starts from the present values, so that numbers left out stay: "5 6" read into a Vector3
        // of 1, 2, 3 gives 5, 6, 3.
        GetNumbers(to, numbers);
        if (ReadNumbers(from.text, numbers, Least, Most))
            SetNumbers(to, numbers);
        else
            reading.Fail(from, "expected " + Describe());
    }
    int CountNumbers() const override { return Most; }
    void GetNumbers(const void* from, float* numbers) const override {
        std::copy_n(static_cast<const float*>(from), Most, numbers);
    }
    void SetNumbers(void* to, const float* numbers) const override {
        std::copy_n(numbers, Most, static_cast<float*>(to));
    }
};

class ColorFieldType final : public PlainFieldType<Color> {
public:
    std::string Describe() const override { return "a colour as #rrggbb or #rrggbbaa, or 3 or 4 numbers"; }
    void Read(void* to, const Authored& from, Reading& reading) const override {
        Color& color = *static_cast<Color*>(to);
        std::string_view text = Text::Trimmed(from.text);
        // Plain numbers can have these lengths too, as "0.5 0 1" has 7 characters. So a text that
        // fails as hexadecimal isn't an error yet but goes on to the numbers below.
        if (text.size() == 7 || text.size() == 9) {
            int bytes[4] = {0, 0, 0, 255};
            bool isGood = text[0] == '#';
            // Pair i stands at the characters i * 2 + 1 and i * 2 + 2. "#ff8000" gives 255, 128
            // and 0, and the fourth byte stays at 255.
            for (size_t i = 0; isGood && i * 2 + 1 < text.size(); ++i) {
                int high = Digit(text[i * 2 + 1]), low = Digit(text[i * 2 + 2]);
                isGood = high >= 0 && low >= 0;
                bytes[i] = high * 16 + low;
            }
            if (isGood) {
                color = Color::FromBytes(bytes[0], bytes[1], bytes[2], bytes[3]);
                return;
            }
        }
        // With three numbers alpha becomes 1, whatever it was before; FloatsFieldType would keep
        // the old value.
        float numbers[4] = {0, 0, 0, 1};
        if (ReadNumbers(text, numbers, 3, 4))
            color = {numbers[0], numbers[1], numbers[2], numbers[3]};
        else
            reading.Fail(from, "expected " + Describe());
    }
    int CountNumbers() const override { return 4; }
    void GetNumbers(const void* from, float* numbers) const override {
        const Color& color = *static_cast<const Color*>(from);
        numbers[0] = color.r, numbers[1] = color.g, numbers[2] = color.b, numbers[3] = color.a;
    }
    void SetNumbers(void* to, const float* numbers) const override {
        *static_cast<Color*>(to) = {numbers[0], numbers[1], numbers[2], numbers[3]};
    }

private:
    // Gives 0 to 15, or -1 for any other character; Read tests for that before it uses the pair.
    static int Digit(char c) {
        if (c >= '0' && c <= '9') return c - '0';
        if (c >= 'a' && c <= 'f') return c - 'a' + 10;
        if (c >= 'A' && c <= 'F') return c - 'A' + 10;
        return -1;
    }
};

// The static is made on the first call and then shared, so asking for the same type again gives
// the same address.
template <class Type>
const FieldType& Only() {
    static const Type type;
    return type;
}

} // namespace

template <>
const FieldType& FieldTypeOf<bool>() {
    return Only<BoolFieldType>();
}
template <>
const FieldType& FieldTypeOf<int>() {
    return Only<NumberFieldType<int>>();
}
template <>
const FieldType& FieldTypeOf<int64_t>() {
    return Only<NumberFieldType<int64_t>>();
}
template <>
const FieldType& FieldTypeOf<float>() {
    return Only<NumberFieldType<float>>();
}
template <>
const FieldType& FieldTypeOf<double>() {
    return Only<NumberFieldType<double>>();
}
template <>
const FieldType& FieldTypeOf<std::string>() {
    return Only<TextFieldType>();
}
template <>
const FieldType& FieldTypeOf<Vector2>() {
    return Only<FloatsFieldType<Vector2, 2>>();
}
// The least is 2, so z may be left out and then keeps its value.
template <>
const FieldType& FieldTypeOf<Vector3>() {
    return Only<FloatsFieldType<Vector3, 2>>();
}
template <>
const FieldType& FieldTypeOf<Vector4>() {
    return Only<FloatsFieldType<Vector4, 4>>();
}
template <>
const FieldType& FieldTypeOf<Color>() {
    return Only<ColorFieldType>();
}
template <>
const FieldType& FieldTypeOf<Rect>() {
    return Only<FloatsFieldType<Rect, 4>>();
}

} // namespace Engine
