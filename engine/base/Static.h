#pragma once
// A static value that starts afresh when a run of the game ends, so that one test can't leak into the next.
// Every singleton slot and every static event is held in one.

#include <optional>

namespace Engine {

// Runs once, when the present run ends. Later ones run first.
void AtEndOfRun(void (*forget)(void* what), void* what);
void ForgetStatics();

template <class T>
class Static {
public:
    constexpr Static() = default;
    Static(const Static&) = delete;
    Static& operator=(const Static&) = delete;

    T& operator*() {
        if (!m_Value) {
            m_Value.emplace();
            AtEndOfRun([](void* self) { static_cast<Static*>(self)->m_Value.reset(); }, this);
        }
        return *m_Value;
    }
    T* operator->() { return &**this; }

private:
    std::optional<T> m_Value;
};

} // namespace Engine
