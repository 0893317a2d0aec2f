#pragma once
// A value of any type that remembers exactly which: what notifications, parameters and parsed tables carry.
// An enumeration never reads as a number, and none is a value of its own.

#include "engine/base/Object.h"

#include <any>
#include <concepts>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

namespace Engine {

class Value {
public:
    Value() = default;
    Value(std::nullptr_t) {}
    Value(const char* text) : Value(std::string(text)) {}
    Value(std::string_view text) : Value(std::string(text)) {}

    // A pointer is taken as a reference to an object, read back with AsObject; everything else is copied in.
    template <class T, class = std::enable_if_t<!std::is_same_v<std::decay_t<T>, Value>>>
    Value(T&& value) {
        using Held = std::decay_t<T>;
        if constexpr (std::is_pointer_v<Held>)
            Hold(Ref<Object>(AsObjectPointer(value)));
        else if constexpr (IsRef<Held>)
            Hold(Ref<Object>(AsObjectPointer(value.Get())));
        else
            Hold<Held>(std::forward<T>(value));
    }
    Value(const Value&) = default;
    Value(Value&& other) noexcept
        : m_Type(std::exchange(other.m_Type, nullptr)), m_Reference(other.m_Reference),
          m_Held(std::move(other.m_Held)) {}
    Value& operator=(Value other) noexcept {
        std::swap(m_Type, other.m_Type);
        std::swap(m_Reference, other.m_Reference);
        m_Held.swap(other.m_Held);
        return *this;
    }

    bool IsNone() const { return !m_Type; }
    template <class T>
    bool Is() const {
        return m_Type == &TypeOf<T>;
    }
    // None unless it holds exactly a T.
    template <class T>
    const T* Get() const {
        if (!Is<T>()) return nullptr;
        if constexpr (std::is_same_v<T, Ref<Object>>)
            return &m_Reference;
        else
            return std::any_cast<T>(&m_Held);
    }
    template <class T>
    T* Get() {
        return const_cast<T*>(std::as_const(*this).Get<T>());
    }
    template <class T>
    T Or(T fallback) const {
        const T* held = Get<T>();
        return held ? *held : std::move(fallback);
    }
    // The object it refers to, if that still exists and is a T (or derives from it, or implements it).
    template <class T>
    T* AsObject() const {
        const Ref<Object>* reference = Get<Ref<Object>>();
        return reference ? dynamic_cast<T*>(reference->Get()) : nullptr;
    }

    // The number behind an enumeration, whichever it is; none for everything else.
    std::optional<int64_t> GetEnumNumber() const { return m_Type ? m_Type->enumNumber(*this) : std::nullopt; }

    // Equal when type and content are.
    friend bool operator==(const Value& a, const Value& b) {
        return a.m_Type == b.m_Type && (!a.m_Type || a.m_Type->equals(a, b));
    }

private:
    template <class T>
    static constexpr bool IsRef = false;
    template <class T>
    static constexpr bool IsRef<Ref<T>> = true;

    struct Type {
        bool (*equals)(const Value& a, const Value& b);
        std::optional<int64_t> (*enumNumber)(const Value& value);
    };
    template <class T>
    static bool EqualHeld(const Value& a, const Value& b) {
        if constexpr (std::equality_comparable<T>)
            return *a.Get<T>() == *b.Get<T>();
        else
            return false;
    }
    template <class T>
    static std::optional<int64_t> EnumNumberOfHeld(const Value& value) {
        if constexpr (std::is_enum_v<T>)
            return int64_t(*value.Get<T>());
        else
            return std::nullopt;
    }
    template <class T>
    static constexpr Type TypeOf = {&EqualHeld<T>, &EnumNumberOfHeld<T>};

    template <class T>
    void Hold(T value) {
        if constexpr (std::is_same_v<T, Ref<Object>>)
            m_Reference = value;
        else
            m_Held = std::move(value);
        m_Type = &TypeOf<T>;
    }
    template <class T>
    static Object* AsObjectPointer(T* pointer) {
        using Plain = std::remove_const_t<T>;
        if constexpr (std::is_base_of_v<Object, Plain>)
            return const_cast<Plain*>(pointer);
        else
            return dynamic_cast<Object*>(const_cast<Plain*>(pointer));
    }

    const Type* m_Type = nullptr;
    Ref<Object> m_Reference; // beside the rest, so that telling who was touched asks the heap for nothing
    std::any m_Held;
};

using List = std::vector<Value>;

// From text to anything, in the order in which the keys came. Small: searched from the front.
template <class T>
class OrderedMap {
public:
    using Entry = std::pair<std::string, T>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<Entry> entries) : m_Entries(entries) {}
    // For whoever has many entries and knows that no key comes twice.
    explicit OrderedMap(std::vector<Entry>&& entries) : m_Entries(std::move(entries)) {}

    const T* Find(std::string_view key) const {
        for (const Entry& entry : m_Entries)
            if (entry.first == key) return &entry.second;
        return nullptr;
    }
    T* Find(std::string_view key) { return const_cast<T*>(std::as_const(*this).Find(key)); }
    bool Has(std::string_view key) const { return Find(key) != nullptr; }
    // Replaces the value in its place, or appends.
    T& Set(std::string_view key, T value) {
        if (T* present = Find(key)) return *present = std::move(value);
        return m_Entries.emplace_back(std::string(key), std::move(value)).second;
    }
    // The value, made first if it is missing.
    T& operator[](std::string_view key) {
        if (T* present = Find(key)) return *present;
        return m_Entries.emplace_back(std::string(key), T()).second;
    }
    bool Remove(std::string_view key) {
        return std::erase_if(m_Entries, [&](const Entry& entry) { return entry.first == key; }) > 0;
    }
    void Clear() { m_Entries.clear(); }
    size_t Size() const { return m_Entries.size(); }
    bool IsEmpty() const { return m_Entries.empty(); }
    auto begin() const { return m_Entries.begin(); }
    auto end() const { return m_Entries.end(); }
    auto begin() { return m_Entries.begin(); }
    auto end() { return m_Entries.end(); }
    friend bool operator==(const OrderedMap&, const OrderedMap&) = default;

private:
    std::vector<Entry> m_Entries;
};

using Table = OrderedMap<Value>;

} // namespace Engine
