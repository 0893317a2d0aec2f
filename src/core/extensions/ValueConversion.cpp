/*
 * Reads a loosely typed value as a whole number, a double, a boolean or a text. The three readers
 * of numbers and booleans first ask FindNumber, and only if the value holds no number do they
 * parse it as text. A value that is neither ends in FailCast, a text that can't be read in
 * FailFormat. Both throw, so no reader falls back to a default.
 */
#include "core/extensions/ValueConversion.h"

#include "engine/base/Text.h"

#include <cmath>
#include <limits>
#include <optional>
#include <stdexcept>

namespace {

// Whatever holds a number, whoever put it there. A parsed one is always a double.
std::optional<double> FindNumber(const Engine::Value& value) {
    if (auto* number = value.Get<double>()) return *number;
    if (auto* number = value.Get<bool>()) return *number ? 1.0 : 0.0;
    if (auto* number = value.Get<int>()) return *number;
    if (auto* number = value.Get<float>()) return *number;
    if (auto* number = value.Get<int64_t>()) return double(*number);
    return std::nullopt;
}

[[noreturn]] void FailFormat(std::string_view text) {
    throw std::invalid_argument(Engine::Text::Format("\"{0}\" was not in a correct format.", text));
}

// A plus and blanks around it are allowed.
std::string_view WithoutTrimmings(std::string_view text) {
    text = Engine::Text::Trimmed(text);
    // The plus goes only if something other than a minus follows: "+5" becomes "5", while "+-5"
    // and a lone "+" stay as they are.
    if (text.size() > 1 && text[0] == '+' && text[1] != '-') text.remove_prefix(1);
    return text;
}

int Narrowed(double number) {
    // In the usual rounding mode 2.5 gives 2 and 3.5 gives 4. Rounding comes before the check of
    // the range, so 2147483647.4 still fits.
    const double rounded = std::nearbyint(number);
    // Written as a negation so that NaN, for which both comparisons are false, fails here too
    // instead of reaching the cast.
    if (!(rounded >= std::numeric_limits<int>::min() && rounded <= std::numeric_limits<int>::max()))
        throw std::overflow_error("Value was either too large or too small for a whole number.");
    return int(rounded);
}

} // namespace

void ValueConversion::FailCast() {
    throw std::invalid_argument("The value is of another type than was asked for.");
}

int ValueConversion::ToInt(const Engine::Value& value) {
    if (auto number = FindNumber(value)) return Narrowed(*number);
    auto* text = value.Get<std::string>();
    if (!text) FailCast();
    const std::string_view digits = WithoutTrimmings(*text);
    if (auto number = Engine::Text::ToInt(digits)) return *number;
    // The search starts at 1 after a minus, otherwise at 0. The test for empty has to come first,
    // since digits[0] is read next. A text such as "12.0" fails here, although the double 12.0 is
    // accepted above.
    if (digits.empty() || digits.find_first_not_of("0123456789", digits[0] == '-') != std::string_view::npos)
        FailFormat(*text);
    // Digits that ToInt refused go through a double, so that "3000000000" ends in the overflow
    // error of Narrowed and not in a format error.
    auto number = Engine::Text::ToDouble(digits);
    return number ? Narrowed(*number) : (FailFormat(*text), 0);
}

double ValueConversion::ToDouble(const Engine::Value& value) {
    if (auto number = FindNumber(value)) return *number;
    auto* text = value.Get<std::string>();
    if (!text) FailCast();
    std::string digits(WithoutTrimmings(*text));
    // Commas may stand only before the decimal point: "1,000.5" passes, "1.000,5" fails. Without a
    // point they may stand anywhere, so "1,2" reads as 12. This has to be found out before the
    // commas are erased.
    const bool isGrouped = digits.find(',', std::min(digits.find('.'), digits.size())) == std::string::npos;
    std::erase(digits, ',');
    auto number = isGrouped ? Engine::Text::ToDouble(digits) : std::nullopt;
    return number ? *number : (FailFormat(*text), 0.0);
}

bool ValueConversion::ToBool(const Engine::Value& value) {
    if (auto number = FindNumber(value)) return *number != 0.0;
    auto* text = value.Get<std::string>();
    if (!text) FailCast();
    const std::string_view word = Engine::Text::Trimmed(*text);
    const bool isTrue = Engine::Text::EqualsIgnoringCase(word, "true");
    if (!isTrue && !Engine::Text::EqualsIgnoringCase(word, "false")) FailFormat(*text);
    return isTrue;
}

std::string ValueConversion::ToText(const Engine::Value& value) {
    if (auto* text = value.Get<std::string>()) return *text;
    // Must come before FindNumber, which would turn the boolean into 1 or 0.
    if (auto* isTrue = value.Get<bool>()) return Engine::Text::From(*isTrue);
    if (auto number = FindNumber(value)) return Engine::Text::From(*number);
    FailCast();
}
