#pragma once
// Typed reads of parsed tables: the way in which every configuration gets its values.

#include "core/extensions/ArrayListExtensions.h"

class HashtableExtensions {
public:
    // The fallback for a missing key, for an empty text where a number or a boolean is wanted, for none where a text, a
    // table or a list is wanted, and for a member that the enumeration lacks. Any other value of the wrong kind raises
    // what ValueConversion does; a number beyond an enumeration's members raises std::out_of_range.
    template <class T>
    static T GetValue(const Engine::Table& table, std::string_view key, T fallback) {
        const Engine::Value* value = table.Find(key);
        return value ? Read(*value, std::move(fallback)) : fallback;
    }
    static std::string GetValue(const Engine::Table& table, std::string_view key, const char* fallback) {
        return GetValue<std::string>(table, key, fallback);
    }

    // A list of texts, in which none is an empty one; the fallback for a missing key and for none.
    static std::vector<std::string> GetTexts(const Engine::Table& table, std::string_view key,
                                             std::vector<std::string> fallback = {}) {
        const Engine::Value* value = table.Find(key);
        if (!value || value->IsNone()) return fallback;
        return ArrayListExtensions::ToList<std::string>(ValueConversion::To<Engine::List>(*value));
    }

    // converter: from Engine::Value to what the new map holds.
    template <class Converter>
    static auto ToDictionary(const Engine::Table& table, Converter converter) {
        Engine::OrderedMap<std::invoke_result_t<Converter, const Engine::Value&>> dictionary;
        for (const auto& [key, value] : table)
            dictionary.Set(key, converter(value));
        return dictionary;
    }

private:
    template <class T>
    static T Read(const Engine::Value& value, T fallback) {
        if constexpr (std::is_enum_v<T>) {
            auto* text = value.Get<std::string>();
            T member;
            if (text) return StringExtensions::TryParse(*text, false, member) ? member : fallback;
        } else if constexpr (std::is_arithmetic_v<T>) {
            if (auto* text = value.Get<std::string>(); text && text->empty()) return fallback;
        } else {
            if (value.IsNone()) return fallback;
        }
        return ValueConversion::To<T>(value);
    }
};
