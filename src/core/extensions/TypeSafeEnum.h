#pragma once
// Enumerations whose members are texts. Each class publishes its members as static constants:
//     class GameEvent : public TypeSafeEnumOf<GameEvent> { static const GameEvent OnSold; };
//     const GameEvent GameEvent::OnSold("OnSold");
// They live for the whole program and are equal only when they are the same object.

#include <algorithm>
#include <stdexcept>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

class TypeSafeEnum {
public:
    TypeSafeEnum(const TypeSafeEnum&) = delete;
    virtual ~TypeSafeEnum() = default;

    const std::string& Value() const { return m_Value; }
    operator const std::string&() const { return m_Value; }
    friend bool operator==(const TypeSafeEnum& a, const TypeSafeEnum& b) { return &a == &b; }

    // Among all such enumerations; of several members with this text the last one. None if there is none.
    static const TypeSafeEnum* TryGetValue(std::string_view text);

protected:
    TypeSafeEnum(std::type_index type, std::string_view value);
    // In the order of construction.
    static std::vector<const TypeSafeEnum*> GetInstances(std::type_index type);

private:
    std::string m_Value;
};

template <class T>
class TypeSafeEnumOf : public TypeSafeEnum {
public:
    explicit TypeSafeEnumOf(std::string_view value) : TypeSafeEnum(typeid(T), value) {}

    static const T* TryGetCastedValue(std::string_view text) {
        for (const TypeSafeEnum* instance : GetInstances(typeid(T)))
            if (instance->Value() == text) return static_cast<const T*>(instance);
        return nullptr;
    }
    // A text that names no member raises std::invalid_argument.
    static const T& CastedImplicitOperator(std::string_view text) {
        if (const T* found = TryGetCastedValue(text)) return *found;
        throw std::invalid_argument("There is no member '" + std::string(text) + "'.");
    }
    // Of several with the same text the last one.
    static std::vector<const T*> Values() {
        std::vector<const T*> values;
        const auto instances = GetInstances(typeid(T));
        for (size_t i = 0; i < instances.size(); ++i)
            if (std::none_of(instances.begin() + i + 1, instances.end(),
                             [&](const TypeSafeEnum* later) { return later->Value() == instances[i]->Value(); }))
                values.push_back(static_cast<const T*>(instances[i]));
        return values;
    }
};
