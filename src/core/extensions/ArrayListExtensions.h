#pragma once
// Lists of parsed tables as lists of one type, or as text.

#include "core/extensions/ValueConversion.h"

class ArrayListExtensions {
public:
    // An item of another type raises std::invalid_argument.
    template <class T>
    static std::vector<T> ToList(const Engine::List& list) {
        std::vector<T> typed;
        typed.reserve(list.size());
        for (const Engine::Value& item : list) {
            const T* held = item.Get<T>();
            typed.push_back(held ? *held : item.IsNone() ? T() : (ValueConversion::FailCast(), T()));
        }
        return typed;
    }
    // With commas between them.
    static std::string ToCSV(const Engine::List& list) {
        std::string text;
        for (const Engine::Value& item : list)
            text += (&item == list.data() ? "" : ",") + ValueConversion::ToText(item);
        return text;
    }
};
