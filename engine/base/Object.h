#pragma once
// The base of everything that can vanish during play, and the checked reference to it.
// A Ref never owns: it reads as none as soon as its object has been destroyed.

#include <cstddef>
#include <cstdint>
#include <stdexcept>
#include <type_traits>

namespace Engine {

class Object;

// Outlives its object and is used again by a later one; the generation tells the two apart.
struct ObjectSlot {
    uint32_t generation = 0;
    Object* object = nullptr;
};

class Object {
public:
    Object() = default;
    Object(const Object&) {}
    Object& operator=(const Object&) { return *this; }
    virtual ~Object();

    // True from the call that destroys it, although references go on reading it until the frame ends.
    virtual bool IsGoing() const { return false; }

protected:
    // From here on every reference to this object reads as none. Called at the latest by the destructor.
    void ForgetReferences();

private:
    template <class T>
    friend class Ref;
    ObjectSlot* Slot() const;

    mutable ObjectSlot* m_Slot = nullptr;
};

// Thrown when code uses a reference that reads as none.
class MissingReference : public std::logic_error {
public:
    MissingReference() : std::logic_error("The object behind this reference is gone or was never set.") {}
};

template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) { Set(target); }
    template <class U, class = std::enable_if_t<std::is_convertible_v<U*, T*> && !std::is_same_v<U, T>>>
    Ref(U* target) {
        Set(target);
    }
    template <class U, class = std::enable_if_t<std::is_convertible_v<U*, T*> && !std::is_same_v<U, T>>>
    Ref(const Ref<U>& other) : m_Target(other.m_Target), m_Slot(other.m_Slot), m_Generation(other.m_Generation) {}

    T* Get() const { return m_Slot && m_Slot->generation == m_Generation ? m_Target : nullptr; }
    explicit operator bool() const { return Get() != nullptr; }
    T* operator->() const { return &**this; }
    T& operator*() const {
        T* target = Get();
        if (!target) throw MissingReference();
        return *target;
    }

    friend bool operator==(const Ref& left, const Ref& right) { return left.Get() == right.Get(); }
    friend bool operator==(const Ref& left, const T* right) { return left.Get() == right; }
    friend bool operator==(const Ref& left, std::nullptr_t) { return left.Get() == nullptr; }

private:
    template <class U>
    friend class Ref;

    template <class U>
    void Set(U* target) {
        if (!target) return;
        const Object* object;
        if constexpr (std::is_base_of_v<Object, U>)
            object = target;
        else
            object = dynamic_cast<const Object*>(target); // an interface: what implements it is an Object
        if (!object) throw std::logic_error("Only what derives from Engine::Object can be referenced.");
        m_Slot = object->Slot();
        if (!m_Slot) return; // already destroyed
        m_Target = target;
        m_Generation = m_Slot->generation;
    }

    T* m_Target = nullptr;
    const ObjectSlot* m_Slot = nullptr;
    uint32_t m_Generation = 0;
};

} // namespace Engine
