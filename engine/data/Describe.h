/*
 * Turns the members a class lists in its Describe into entries of a ClassInfo, and supplies the
 * code that makes, reads and copies a field of each kind. Add runs Describe with a Class<T>
 * builder, which stores type-erased functions for fields and methods, then hands the result to the
 * registry. FieldTypeOf picks the kind from the C++ type at compile time; lists, maps and records
 * ask it again for what they contain. References are set in a later step, so containers must have
 * their final size before their items are read.
 */
#pragma once
// What a class says of itself in its static Describe, and the kinds of fields it can have.
// Include it in the sources that define a Describe and in the modules' registrations, never in headers.

#include "engine/data/ClassInfo.h"
#include "engine/data/FieldType.h"
#include "engine/resources/Resources.h"
#include "engine/scene/SceneObject.h"

#include <type_traits>

namespace Engine {

// True just for a class with a Describe of its own: one inherited from a base B takes Class<B>&,
// to which a Class<T>& doesn't convert.
template <class T>
concept Described = requires(Class<T>& type) { T::Describe(type); };

// The builder that is passed to Describe. The functions it stores capture member pointers and
// names but not the builder, so it can go once Describe returns; the ClassInfo must outlive it.
template <class T>
class Class {
public:
    explicit Class(ClassInfo& info) : m_Info(info) {}

    // The class it derives from, whose fields and methods it has as well.
    template <class B>
    Class& Base() {
        static_assert(std::is_base_of_v<B, T>);
        m_Info.m_BaseType = typeid(B);
        return *this;
    }

    template <class M, class C>
    Class& Field(const char* name, M C::* member) {
        Engine::Field field;
        field.name = name;
        field.type = &FieldTypeOf<M>();
        // The member pointer may belong to a base of T. Cast first gets from the untyped address
        // to T, and the address of the member follows from there.
        field.locate = [member](void* object) -> void* { return &(Cast(object)->*member); };
        m_Info.m_Fields.push_back(std::move(field));
        return *this;
    }

    // A field whose changes the class has to notice.
    template <class G, class S, class C>
    Class& Property(const char* name, G (C::*get)() const, void (C::*set)(S)) {
        using M = std::decay_t<G>;
        Engine::Field field;
        field.name = name;
        field.type = &FieldTypeOf<M>();
        // The getter's result is assigned into a value of the decayed type, so a getter that
        // returns const FontData& fills a FontData. With locate left empty, CopyFields takes the
        // path through get and set.
        field.get = [get](const void* object, void* value) {
            *static_cast<M*>(value) = (Cast(const_cast<void*>(object))->*get)();
        };
        field.set = [set](void* object, const void* value) { (Cast(object)->*set)(*static_cast<const M*>(value)); };
        m_Info.m_Fields.push_back(std::move(field));
        return *this;
    }

    // The field that was listed last must be set wherever the class is authored; the content's checker sees to it.
    Class& Needed() {
        // Acts on the entry added last, so it must come after a Field or Property call; back() on
        // an empty list is undefined.
        m_Info.m_Fields.back().isNeeded = true;
        return *this;
    }

    // Can be called by name with nothing or one argument. A method without a parameter takes a call that has one.
    template <class R, class C, class... Arguments>
    Class& Method(const char* name, R (C::*method)(Arguments...)) {
        static_assert(sizeof...(Arguments) <= 1, "Calls by name carry one argument.");
        auto call = [=](Object& object, const Value& value) {
            T& self = static_cast<T&>(object);
            auto run = [&](auto&&... arguments) {
                // A method that returns a Routine has it handed to StartRoutine under the method's
                // name; any other result is dropped.
                if constexpr (std::is_same_v<R, Routine>)
                    self.StartRoutine((self.*method)(std::forward<decltype(arguments)>(arguments)...), name);
                else
                    (self.*method)(std::forward<decltype(arguments)>(arguments)...);
            };
            if constexpr (sizeof...(Arguments) == 0)
                run();
            else
                CallWith<Arguments...>(run, value, name);
        };
        m_Info.m_Methods.push_back({name, call});
        return *this;
    }

    // Lower numbers are started first among the components of one frame; 0 if nothing is said.
    Class& StartOrder(int order) {
        m_Info.m_StartOrder = order;
        return *this;
    }

private:
    // The address arrives as void*, which can't be adjusted for several bases. For objects it has
    // to be that of the Object inside, as ClassInfo::CopyFields passes it; for records it is that
    // of the record itself. A caller that passes another address would reach the wrong memory.
    static T* Cast(void* object) {
        if constexpr (std::is_base_of_v<Object, T>)
            return static_cast<T*>(static_cast<Object*>(object));
        else
            return static_cast<T*>(object);
    }
    template <class Argument, class Run>
    static void CallWith(Run& run, const Value& value, const char* name) {
        using A = std::decay_t<Argument>;
        if constexpr (std::is_same_v<A, Value>) {
            run(value);
        } else if constexpr (std::is_pointer_v<A>) {
            run(value.AsObject<std::remove_pointer_t<A>>());
        } else {
            // A value of none stands for a call without an argument: a method that takes an int
            // then gets 0. A value of another type throws instead of being converted.
            const A* held = value.Get<A>();
            if (!held && !value.IsNone())
                throw std::invalid_argument(std::string("'") + name + "' was called with an argument of another type");
            run(held ? *held : A());
        }
    }

    ClassInfo& m_Info;
};

// --- Kinds of fields

template <class T>
class PlainFieldType : public FieldType {
public:
    std::shared_ptr<void> MakeValue() const override { return std::make_shared<T>(); }
    void Copy(void* to, const void* from, const CopyMap&) const override {
        *static_cast<T*>(to) = *static_cast<const T*>(from);
    }
};

template <class E>
class EnumFieldType final : public PlainFieldType<E> {
public:
    std::string Describe() const override {
        std::string text = "one of";
        for (const EnumMember& member : GetMembers<E>())
            text += std::string(" ") + member.name;
        return text;
    }
    void Read(void* to, const Authored& from, Reading& reading) const override {
        // A name that isn't a member leaves the target as it was, and the message lists the names
        // that are allowed, as in "expected one of Wrap Overflow".
        if (auto value = ParseEnum<E>(from.text))
            *static_cast<E*>(to) = *value;
        else
            reading.Fail(from, "expected " + Describe());
    }
    std::string Write(const void* from) const override { return EnumToText(*static_cast<const E*>(from)); }
};

template <class T>
class ListFieldType final : public FieldType {
public:
    std::string Describe() const override { return "a list, each " + FieldTypeOf<T>().Describe(); }
    std::shared_ptr<void> MakeValue() const override { return std::make_shared<std::vector<T>>(); }
    void Read(void* to, const Authored& from, Reading& reading) const override {
        auto& list = *static_cast<std::vector<T>*>(to);
        auto items = reading.GetItems(from);
        list.clear();
        list.resize(items.size()); // whole before the first item, whose references are set later
        for (size_t i = 0; i < items.size(); ++i) {
            // vector<bool> packs its items into bits that have no address of their own, so each is
            // read into a local first.
            if constexpr (std::is_same_v<T, bool>) {
                bool value = false;
                FieldTypeOf<bool>().Read(&value, items[i], reading);
                list[i] = value;
            } else {
                FieldTypeOf<T>().Read(&list[i], items[i], reading);
            }
        }
    }
    void Copy(void* to, const void* from, const CopyMap& map) const override {
        auto& list = *static_cast<std::vector<T>*>(to);
        const auto& source = *static_cast<const std::vector<T>*>(from);
        if constexpr (std::is_same_v<T, bool>) {
            list = source;
        } else {
            list.resize(source.size());
            for (size_t i = 0; i < source.size(); ++i)
                FieldTypeOf<T>().Copy(&list[i], &source[i], map);
        }
    }
};

// <Item key="Egg" …/>
template <class T>
class MapFieldType final : public FieldType {
public:
    std::string Describe() const override { return "a list with keys, each " + FieldTypeOf<T>().Describe(); }
    std::shared_ptr<void> MakeValue() const override { return std::make_shared<OrderedMap<T>>(); }
    void Read(void* to, const Authored& from, Reading& reading) const override {
        auto& map = *static_cast<OrderedMap<T>*>(to);
        map.Clear();
        auto items = reading.GetItems(from);
        for (const Authored& item : items) {
            auto key = reading.GetAttribute(item, "key");
            if (!key)
                reading.Fail(item, "expected an item with a key");
            else if (map.Has(*key))
                reading.Fail(item, "the key '" + std::string(*key) + "' stands here twice");
            else
                map.Set(*key, T());
        }
        for (const Authored& item : items) // the map no longer grows, so that references can be set later
            if (auto key = reading.GetAttribute(item, "key")) FieldTypeOf<T>().Read(map.Find(*key), item, reading);
    }
    void Copy(void* to, const void* from, const CopyMap& map) const override {
        auto& copy = *static_cast<OrderedMap<T>*>(to);
        // Plain assignment brings the keys over, but references in the values would still point at
        // the source's objects; the pass below copies each value again through the map.
        copy = *static_cast<const OrderedMap<T>*>(from);
        for (const auto& [key, value] : *static_cast<const OrderedMap<T>*>(from))
            FieldTypeOf<T>().Copy(copy.Find(key), &value, map);
    }
};

// Anything with a Describe that isn't an object: its fields stand in the file one by one.
template <class T>
const ClassInfo& RecordInfo() {
    static const std::unique_ptr<ClassInfo> info = [] {
        auto made = std::make_unique<ClassInfo>();
        Class<T> type(*made);
        T::Describe(type);
        return made;
    }();
    return *info;
}

template <class T>
class RecordFieldType final : public FieldType {
public:
    std::string Describe() const override { return "an element with fields"; }
    std::shared_ptr<void> MakeValue() const override { return std::make_shared<T>(); }
    void Read(void* to, const Authored& from, Reading& reading) const override {
        if (from.element)
            reading.ReadFields(to, RecordInfo<T>(), from, {"key"});
        else
            reading.Fail(from, "expected " + Describe());
    }
    void Copy(void* to, const void* from, const CopyMap& map) const override {
        RecordInfo<T>().CopyFields(to, from, map);
    }
};

// An object of the same file by name or path, or a component on it.
template <class T>
class ReferenceFieldType final : public FieldType {
public:
    std::string Describe() const override { return "the name of an object of this file"; }
    std::shared_ptr<void> MakeValue() const override { return std::make_shared<Ref<T>>(); }
    void Read(void* to, const Authored& from, Reading& reading) const override {
        if (from.text.empty()) {
            *static_cast<Ref<T>*>(to) = nullptr;
            return;
        }
        // Objects further down the file may not exist yet, so the lookup waits. The current object
        // is taken now, as reading will have moved on by then. The target address must still be
        // valid at that time, which is why lists and maps are sized before their items are read.
        SceneObject* place = reading.GetCurrentObject();
        reading.WhenObjectsExist([=, &reading] {
            SceneObject* object = reading.FindObject(from.text, place);
            T* target = nullptr;
            if (!object) {
                reading.Fail(from, "there is no object '" + std::string(from.text) + "' in this file");
                return;
            }
            if constexpr (std::is_same_v<T, SceneObject> || std::is_same_v<T, Object>)
                target = object;
            else
                target = object->GetComponent<T>();
            if (target)
                *static_cast<Ref<T>*>(to) = target;
            else
                reading.Fail(from, "the object '" + std::string(from.text) + "' has no component that fits this field");
        });
    }
    void Copy(void* to, const void* from, const CopyMap& map) const override {
        const Ref<T>& source = *static_cast<const Ref<T>*>(from);
        Ref<T>& copy = *static_cast<Ref<T>*>(to);
        const Object* object;
        if constexpr (std::is_base_of_v<Object, T>)
            object = source.Get();
        else
            object = dynamic_cast<const Object*>(source.Get());
        // If a toggle is copied together with its mark, the map knows the mark and the new toggle
        // gets the new mark. A group outside what was copied isn't in the map, so both toggles
        // refer to the same group.
        if (Object* inside = map.Find(object))
            copy = dynamic_cast<T*>(inside);
        else
            copy = source;
    }
};

// A picture, a sound, a template, settings: by path. Some kinds may also be written out in the place of the path.
template <class T>
class ResourceFieldType final : public PlainFieldType<std::shared_ptr<T>> {
public:
    std::string Describe() const override { return "the path of a resource"; }
    void Read(void* to, const Authored& from, Reading& reading) const override {
        // Compiled just for kinds that offer ReadInPlace; for them an element without text is the
        // resource written out.
        if constexpr (requires { T::ReadInPlace(from, reading); }) {
            if (from.element && from.text.empty()) {
                *static_cast<std::shared_ptr<T>*>(to) = T::ReadInPlace(from, reading);
                return;
            }
        }
        // An empty path leaves the field as it was, unlike an empty reference, which clears it.
        if (from.text.empty()) return;
        if (!Resources::Exists<T>(from.text)) {
            reading.Fail(from, "there is no such resource of the kind that this field takes");
            return;
        }
        // A check stops once the path is known to exist, without loading the resource or setting
        // the field.
        if (reading.IsChecking()) return;
        auto resource = Resources::Load<T>(from.text);
        if (!resource) reading.Fail(from, "this resource can't be loaded");
        *static_cast<std::shared_ptr<T>*>(to) = std::move(resource);
    }
};

// Chooses the kind of field for a type. The specializations below catch containers, references and
// resources; an enum or a type with a Describe is handled here, and others fail to compile unless
// they have a specialization. Each returns a static instance, so the pointers that Field::type
// keeps stay valid.
template <class T>
struct FieldTypeFor {
    static const FieldType& Get() {
        if constexpr (std::is_enum_v<T>) {
            static const EnumFieldType<T> type;
            return type;
        } else {
            static_assert(Described<T>, "A field of this type can't be authored; give the type a static Describe.");
            static const RecordFieldType<T> type;
            return type;
        }
    }
};
template <class T>
struct FieldTypeFor<std::vector<T>> {
    static const FieldType& Get() {
        static const ListFieldType<T> type;
        return type;
    }
};
template <class T>
struct FieldTypeFor<OrderedMap<T>> {
    static const FieldType& Get() {
        static const MapFieldType<T> type;
        return type;
    }
};
template <class T>
struct FieldTypeFor<Ref<T>> {
    static const FieldType& Get() {
        static const ReferenceFieldType<T> type;
        return type;
    }
};
template <class T>
struct FieldTypeFor<std::shared_ptr<T>> {
    static const FieldType& Get() {
        static const ResourceFieldType<T> type;
        return type;
    }
};
template <class T>
const FieldType& FieldTypeOf() {
    return FieldTypeFor<T>::Get();
}

// --- Registration

// Finds out which hooks a component class has of its own, so that the others are never called. Hooks are protected.
template <class T>
struct HookProbe : T {
    // The type of &HookProbe::OnUpdate names the class that declares the hook. If that is still
    // Component, one of the plain overloads below fits and gives 0; otherwise this template is the
    // one that fits. A class that overrides OnUpdate and OnApplicationPause gets 1 | 16 = 17.
    template <class Method>
    static constexpr uint32_t Own(Hook hook, Method) {
        return uint32_t(hook);
    }
    static constexpr uint32_t Own(Hook, void (Component::*)()) { return 0; }
    static constexpr uint32_t Own(Hook, void (Component::*)(bool)) { return 0; }
    static constexpr uint32_t Find() {
        return Own(Hook::Update, &HookProbe::OnUpdate) | Own(Hook::LateUpdate, &HookProbe::OnLateUpdate) |
               Own(Hook::PhysicsStep, &HookProbe::OnPhysicsStep) |
               Own(Hook::CameraRendered, &HookProbe::OnCameraRendered) |
               Own(Hook::ApplicationPause, &HookProbe::OnApplicationPause) |
               Own(Hook::ApplicationFocus, &HookProbe::OnApplicationFocus) |
               Own(Hook::ApplicationQuit, &HookProbe::OnApplicationQuit);
    }
};

// The class whose Describe it is: a class without one of its own has that of its base.
template <class B>
B* DescribedBy(void (*)(Class<B>&));

template <class T>
void ClassRegistry::Add(std::string_view name) {
    auto info = std::make_unique<ClassInfo>();
    info->m_Name = name;
    info->m_Type = typeid(T);
    if constexpr (!std::is_same_v<T, Component> && std::is_base_of_v<Component, T>) {
        // Component is a starting value: a Describe that calls Base replaces it, and one that
        // doesn't, such as ToggleGroup's, keeps it.
        info->m_BaseType = typeid(Component);
        info->m_Hooks = HookProbe<T>::Find();
    }
    if constexpr (Described<T>) {
        Class<T> type(*info);
        T::Describe(type);
    } else if constexpr (requires { &T::Describe; }) {
        // Describe is inherited here, so the class whose Describe it is becomes the base.
        // DescribedBy is named inside decltype and isn't called.
        info->m_BaseType = typeid(std::remove_pointer_t<decltype(DescribedBy(&T::Describe))>);
    }
    // An abstract class, or one without a default constructor, gets no maker: CanBeMade says false
    // and Create throws.
    if constexpr (!std::is_abstract_v<T> && std::is_default_constructible_v<T>)
        info->m_Create = [] { return std::unique_ptr<Object>(std::make_unique<T>()); };
    Insert(std::move(info));
}

} // namespace Engine
