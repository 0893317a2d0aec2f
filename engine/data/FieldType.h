#pragma once
// How one kind of authored field is read from a file, copied, and driven by clips. Each kind exists once.

#include "engine/base/Math.h"
#include "engine/base/Object.h"
#include "engine/base/Value.h"
#include "engine/data/Reading.h"

#include <functional>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class ClassInfo;
template <class T>
class Class;

// From the objects that are copied to their copies.
class CopyMap {
public:
    void Add(const Object& from, Object& to) { m_Pairs.emplace_back(&from, &to); }
    void Sort();
    Object* Find(const Object* from) const;

private:
    std::vector<std::pair<const Object*, Object*>> m_Pairs;
};

class FieldType {
public:
    virtual ~FieldType() = default;
    virtual std::string Describe() const = 0; // for messages: "a number", "one of LEFT, RIGHT"
    virtual void Read(void* to, const Authored& from, Reading& reading) const = 0;
    virtual void Copy(void* to, const void* from, const CopyMap& map) const = 0;
    virtual std::shared_ptr<void> MakeValue() const = 0;
    // As a file would say it; empty for what isn't said in one word.
    virtual std::string Write(const void* from) const;

    // How many numbers a clip drives in it; 0 if it can't be driven.
    virtual int CountNumbers() const { return 0; }
    virtual void GetNumbers(const void* from, float* numbers) const {}
    virtual void SetNumbers(void* to, const float* numbers) const {}
};

// An enumeration's members as the game's data spells them. Beside each authored enumeration stands
//     inline Engine::EnumMembers MembersOf(Side) { return {{"LEFT", int(Side::Left)}, …}; }
struct EnumMember {
    const char* name;
    int value;
};
using EnumMembers = std::vector<EnumMember>;

template <class E>
const EnumMembers& GetMembers() {
    static const EnumMembers members = MembersOf(E());
    return members;
}
// By name, or by number.
std::optional<int> FindMember(const EnumMembers& members, std::string_view text);
template <class E>
std::optional<E> ParseEnum(std::string_view text) {
    auto value = FindMember(GetMembers<E>(), text);
    return value ? std::optional(E(*value)) : std::nullopt;
}
std::string NameOfMember(const EnumMembers& members, int value); // the number, for one without a name
template <class E>
std::string EnumToText(E value) {
    return NameOfMember(GetMembers<E>(), int(value));
}

template <class T>
const FieldType& FieldTypeOf();

template <>
const FieldType& FieldTypeOf<bool>();
template <>
const FieldType& FieldTypeOf<int>();
template <>
const FieldType& FieldTypeOf<int64_t>();
template <>
const FieldType& FieldTypeOf<float>();
template <>
const FieldType& FieldTypeOf<double>();
template <>
const FieldType& FieldTypeOf<std::string>();
template <>
const FieldType& FieldTypeOf<Vector2>();
template <>
const FieldType& FieldTypeOf<Vector3>();
template <>
const FieldType& FieldTypeOf<Vector4>();
template <>
const FieldType& FieldTypeOf<Color>();
template <>
const FieldType& FieldTypeOf<Rect>();

} // namespace Engine
