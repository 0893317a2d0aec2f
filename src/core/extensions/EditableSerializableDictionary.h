#pragma once
// Tables with keys of any type that are authored as lists; plain values of the component that has them as a field.
// For text keys Engine::OrderedMap reads directly.

#include "core/extensions/SerializationCallbacks.h"
#include "engine/base/Text.h"

#include <algorithm>
#include <stdexcept>
#include <vector>

namespace Engine {
class SceneObject;
}

// What the tables are while the game runs. Small: searched from the front, in the order in which the keys came.
template <class TKey, class TValue>
class RuntimeDictionary {
public:
    using Entry = std::pair<TKey, TValue>;

    // None for an unknown key.
    const TValue* Find(const TKey& key) const {
        const auto found = std::ranges::find(m_Dictionary, key, &Entry::first);
        return found == m_Dictionary.end() ? nullptr : &found->second;
    }
    bool ContainsKey(const TKey& key) const { return Find(key) != nullptr; }
    // Raises std::out_of_range for an unknown key.
    const TValue& operator[](const TKey& key) const {
        const TValue* value = Find(key);
        return value ? *value : throw std::out_of_range("The given key is not in the dictionary.");
    }
    void Set(const TKey& key, TValue value) {
        if (const TValue* present = Find(key))
            *const_cast<TValue*>(present) = std::move(value);
        else
            Add(key, std::move(value));
    }
    // Raises std::invalid_argument for a key that is there already.
    void Add(const TKey& key, TValue value) {
        if (ContainsKey(key)) throw std::invalid_argument("The dictionary has this key already.");
        m_Dictionary.emplace_back(key, std::move(value));
    }
    bool Remove(const TKey& key) {
        return std::erase_if(m_Dictionary, [&](const Entry& entry) { return entry.first == key; }) > 0;
    }
    void Clear() { m_Dictionary.clear(); }

    int Count() const { return int(m_Dictionary.size()); }
    std::vector<TKey> Keys() const { return Collect(&Entry::first); }
    std::vector<TValue> Values() const { return Collect(&Entry::second); }
    auto begin() const { return m_Dictionary.begin(); }
    auto end() const { return m_Dictionary.end(); }

private:
    template <class T>
    std::vector<T> Collect(T Entry::* part) const {
        std::vector<T> all;
        for (const Entry& entry : m_Dictionary)
            all.push_back(entry.*part);
        return all;
    }

    std::vector<Entry> m_Dictionary;
};

template <class TKey, class TValue>
struct SerializableKeyValuePair {
    template <class Type>
    static void Describe(Type& type) {
        type.Field("id", &SerializableKeyValuePair::Key).Field("value", &SerializableKeyValuePair::Value);
    }
    TKey Key{};
    TValue Value{};
};

// <pairs><Item id="…" value="…"/></pairs>. Of several pairs with one key the first counts.
template <class TKey, class TValue, class TKeyValuePair = SerializableKeyValuePair<TKey, TValue>>
class EditableSerializableDictionary : public RuntimeDictionary<TKey, TValue> {
public:
    template <class Type>
    static void Describe(Type& type) {
        type.Field("pairs", &EditableSerializableDictionary::m_KeyValuePairList);
    }

    void OnBeforeSerialize() {
        m_KeyValuePairList.clear();
        for (const auto& [key, value] : *this)
            m_KeyValuePairList.push_back({key, value});
    }
    void OnAfterDeserialize() {
        this->Clear();
        for (const TKeyValuePair& pair : m_KeyValuePairList)
            if (!this->ContainsKey(pair.Key)) this->Add(pair.Key, pair.Value);
    }

protected:
    std::vector<TKeyValuePair> m_KeyValuePairList;
};

// A key that is empty or taken gets its pair's place in the list behind it.
using StringSceneObjectPair = SerializableKeyValuePair<std::string, Engine::Ref<Engine::SceneObject>>;
class StringSceneObjectDictionary
    : public EditableSerializableDictionary<std::string, Engine::Ref<Engine::SceneObject>, StringSceneObjectPair> {
public:
    void OnAfterDeserialize() {
        Clear();
        for (size_t i = 0; i < m_KeyValuePairList.size(); ++i) {
            const auto& [key, object] = m_KeyValuePairList[i];
            Add(key.empty() || ContainsKey(key) ? key + Engine::Text::From(i) : key, object);
        }
    }
};

// keys="a, b" values="1, 2"
template <class TKey, class TValue>
class SerializableDictionary : public RuntimeDictionary<TKey, TValue> {
public:
    template <class Type>
    static void Describe(Type& type) {
        type.Field("keys", &SerializableDictionary::keys).Field("values", &SerializableDictionary::values);
    }

    void OnBeforeSerialize() {
        keys = this->Keys();
        values = this->Values();
    }
    void OnAfterDeserialize() {
        this->Clear();
        if (keys.size() != values.size())
            throw std::invalid_argument(
                Engine::Text::Format("There are {0} keys and {1} values after deserialization. "
                                     "Make sure that both key and value types are serializable.",
                                     keys.size(), values.size()));
        for (size_t i = 0; i < keys.size(); ++i)
            this->Add(keys[i], values[i]);
    }

private:
    std::vector<TKey> keys;
    std::vector<TValue> values;
};

// Lists are authored as they are.
template <class TElement>
using SerializableList = std::vector<TElement>;
