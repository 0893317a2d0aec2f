#pragma once
// Reads of tables that never raise for a bad value, and small tools for maps.

#include "core/extensions/ArrayListExtensions.h"
#include "engine/base/Text.h"

class DictionaryExtensions {
public:
    // False, and value stays, if what is stored can't be read as a T. Numbers and booleans read as text, too.
    template <class T>
    static bool TryGetValue(const Engine::Table& dictionary, std::string_view key, T& value) {
        const Engine::Value* stored = dictionary.Find(key);
        if (!stored) return false;
        try {
            if constexpr (std::is_same_v<T, std::string>)
                value = stored->IsNone() ? std::string() : ValueConversion::ToText(*stored);
            else
                value = ValueConversion::To<T>(*stored);
            return true;
        } catch (const std::exception&) {
            return false;
        }
    }
    // None if it isn't exactly a T.
    template <class T>
    static const T* GetOrNull(const Engine::Table& dictionary, std::string_view key) {
        const Engine::Value* stored = dictionary.Find(key);
        return stored ? stored->Get<T>() : nullptr;
    }
    // Type and content: the number 1 isn't the text "1".
    static bool ValueEquals(const Engine::Table& dictionary, std::string_view key, const Engine::Value& testValue) {
        const Engine::Value* stored = dictionary.Find(key);
        return stored && !stored->IsNone() && *stored == testValue;
    }
};

class IDictionaryExtensions {
public:
    template <class T>
    static T GetValue(const Engine::Table& dictionary, std::string_view key, T fallback) {
        DictionaryExtensions::TryGetValue(dictionary, key, fallback);
        return fallback;
    }
    // An item of another type raises std::invalid_argument.
    template <class T>
    static std::vector<T> GetArray(const Engine::Table& dictionary, std::string_view key, std::vector<T> fallback) {
        auto* list = DictionaryExtensions::GetOrNull<Engine::List>(dictionary, key);
        return list ? ArrayListExtensions::ToList<T>(*list) : fallback;
    }
    // Without overwriting, a key that is there already raises std::invalid_argument; what came before it stays.
    template <class Map>
    static void AddRange(Map& self, const Map& values, bool overwriteExisting) {
        for (const auto& [key, value] : values) {
            if (!overwriteExisting && self.contains(key))
                throw std::invalid_argument(Engine::Text::Format(
                    "An element with the same key already exists in the Dictionary<TKey, TValue>: {0}", key));
            self.insert_or_assign(key, value);
        }
    }
};
