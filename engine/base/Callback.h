#pragma once
// Something to call back later: an object and its method, or a function and who owns it.
// It does nothing once its owner is gone, so whoever keeps it need not know.

#include "engine/base/Object.h"

#include <functional>
#include <memory>
#include <new>

namespace Engine {

template <class... Arguments>
class Callback {
public:
    Callback() = default;
    Callback(std::nullptr_t) {}

    template <class T, class M>
    Callback(T* target, void (M::*method)(Arguments...)) : m_Owner(AsObject(target)), m_HasOwner(true) {
        static_assert(sizeof(method) <= sizeof(m_Method));
        m_Target = static_cast<M*>(target);
        new (m_Method) decltype(method)(method);
        m_Call = [](const Callback& self, Arguments... arguments) {
            auto method = *std::launder(reinterpret_cast<void (M::* const*)(Arguments...)>(self.m_Method));
            (static_cast<M*>(self.m_Target)->*method)(static_cast<Arguments&&>(arguments)...);
        };
    }

    // A function that is dropped with its owner. Never capture what can vanish before the owner does.
    template <class T, class Function, class = std::enable_if_t<std::is_invocable_v<Function, Arguments...>>>
    Callback(T* owner, Function function) : m_Owner(AsObject(owner)), m_HasOwner(true) {
        Keep(std::move(function));
    }

    // A function that depends on nothing.
    Callback(void (*function)(Arguments...)) {
        if (!function) return;
        new (m_Method) decltype(function)(function);
        m_Call = [](const Callback& self, Arguments... arguments) {
            auto function = *std::launder(reinterpret_cast<void (*const*)(Arguments...)>(self.m_Method));
            function(static_cast<Arguments&&>(arguments)...);
        };
    }

    // False for one that was never set; one whose owner is gone is still set.
    explicit operator bool() const { return m_Call != nullptr; }
    bool IsAlive() const { return m_Call && (!m_HasOwner || m_Owner); }
    Object* Owner() const { return m_Owner.Get(); }

    void operator()(Arguments... arguments) const {
        if (IsAlive()) m_Call(*this, static_cast<Arguments&&>(arguments)...);
    }

    // Equal when both call the same method of the same object or the same plain function, or are copies of one.
    friend bool operator==(const Callback& a, const Callback& b) {
        if (a.m_Call != b.m_Call || a.m_Function != b.m_Function || a.m_Target != b.m_Target) return false;
        return a.m_Method[0] == b.m_Method[0] && a.m_Method[1] == b.m_Method[1];
    }

private:
    template <class T>
    static Object* AsObject(T* target) {
        if constexpr (std::is_base_of_v<Object, T>)
            return target;
        else
            return dynamic_cast<Object*>(target);
    }
    template <class Function>
    void Keep(Function function) {
        m_Function = std::make_shared<Function>(std::move(function));
        m_Call = [](const Callback& self, Arguments... arguments) {
            auto function = self.m_Function; // it may replace the callback that holds it
            std::invoke(*static_cast<Function*>(function.get()), static_cast<Arguments&&>(arguments)...);
        };
    }

    void (*m_Call)(const Callback&, Arguments...) = nullptr;
    void* m_Target = nullptr;
    alignas(void*) std::uintptr_t m_Method[2] = {};
    std::shared_ptr<void> m_Function;
    Ref<Object> m_Owner;
    bool m_HasOwner = false;
};

} // namespace Engine
