#pragma once
// How a value of a parsed table reads as a number or a boolean. Files are written by hand and by servers,
// which mix numbers, texts and booleans; the loaders rely on what each gives.

#include "core/extensions/StringExtensions.h"
#include "engine/base/Value.h"

#include <algorithm>
#include <stdexcept>

namespace ValueConversion {

// Each raises std::invalid_argument for text that is no number (or boolean) and for none, tables and lists.
int ToInt(const Engine::Value& value);       // halves go to the even neighbour; std::overflow_error if it is too large
double ToDouble(const Engine::Value& value); // "1,000.5" is 1000.5
bool ToBool(const Engine::Value& value);     // 0 is false; "true" and "false" in any letter case
std::string ToText(const Engine::Value& value);

// For a value that isn't what was asked for.
[[noreturn]] void FailCast();

// Also for enumerations: by name, or by place among the members in the order of their values. A place that none has
// raises std::out_of_range.
template <class T>
T To(const Engine::Value& value) {
    if constexpr (std::is_same_v<T, Engine::Value>) {
        return value;
    } else if constexpr (std::is_same_v<T, bool>) {
        return ToBool(value);
    } else if constexpr (std::is_floating_point_v<T>) {
        return T(ToDouble(value));
    } else if constexpr (std::is_integral_v<T>) {
        return ToInt(value);
    } else if constexpr (std::is_enum_v<T>) {
        if (auto* text = value.Get<std::string>()) {
            T member;
            return StringExtensions::TryParse(*text, false, member) ? member : (FailCast(), member);
        }
        std::vector<int> values;
        for (const Engine::EnumMember& member : Engine::GetMembers<T>())
            values.push_back(member.value);
        std::ranges::sort(values);
        return T(values.at(size_t(ToInt(value))));
    } else {
        const T* held = value.Get<T>();
        return held ? *held : (FailCast(), T());
    }
}

} // namespace ValueConversion
