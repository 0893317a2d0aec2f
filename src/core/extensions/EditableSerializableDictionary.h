#pragma once
// A table with keys of any type that is authored as a list of pairs. For text keys Engine::OrderedMap reads directly.
// Of several pairs with one key the first counts.

#include "engine/data/FieldType.h"

#include <vector>

template <class TKey, class TValue>
class EditableSerializableDictionary {
public:
    struct Pair {
        static void Describe(Engine::Class<Pair>& type) { type.Field("id", &Pair::Key).Field("value", &Pair::Value); }
        TKey Key{};
        TValue Value{};
    };
    static void Describe(Engine::Class<EditableSerializableDictionary>& type) {
        type.Field("pairs", &EditableSerializableDictionary::m_KeyValuePairList);
    }

    // None for an unknown key.
    const TValue* Find(const TKey& key) const {
        for (const Pair& pair : m_KeyValuePairList)
            if (pair.Key == key) return &pair.Value;
        return nullptr;
    }

private:
    std::vector<Pair> m_KeyValuePairList;
};
