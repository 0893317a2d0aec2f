#pragma once
// A method that can wait: for the next frame, for seconds, for a condition, for another routine.
// Owned by the component that starts it; it ends with that component, or when its object is switched off.

#include "engine/base/Object.h"

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <type_traits>
#include <utility>

namespace Engine {

class AsyncOperation;

// When in a frame a wait can end.
enum class WaitPhase { Frame, Physics, EndOfFrame };

class Wait {
public:
    virtual ~Wait() = default;
    virtual void Begin() {} // called again when the same wait is repeated
    virtual bool IsOver() = 0;
    virtual WaitPhase GetPhase() const { return WaitPhase::Frame; }
};

class [[nodiscard]] Routine {
public:
    class Promise;
    using promise_type = Promise;
    using Handle = std::coroutine_handle<Promise>;

    Routine() = default;
    explicit Routine(Handle handle) : m_Handle(handle) {}
    Routine(Routine&& other) noexcept : m_Handle(std::exchange(other.m_Handle, nullptr)) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(m_Handle, other.m_Handle);
        return *this;
    }
    ~Routine();

    // Runs up to the next wait. False when it has ended; what it threw is thrown on.
    bool Advance();
    // What it waits for now, for wrappers that wait in its place.
    Wait* GetWait() const;
    bool IsSet() const { return bool(m_Handle); }

private:
    friend struct RoutineAwaiter;
    Handle m_Handle;
};

// The waits. Every one of the first four lasts at least until the next frame.
struct NextFrame final : Wait {
    bool IsOver() override { return true; }
};
struct Seconds final : Wait { // of game time
    explicit Seconds(float seconds) : seconds(seconds) {}
    void Begin() override;
    bool IsOver() override;
    float seconds;
    double end = 0.0;
};
struct RealSeconds final : Wait {
    explicit RealSeconds(float seconds) : seconds(seconds) {}
    void Begin() override;
    bool IsOver() override;
    float seconds;
    double end = 0.0;
};
struct Until final : Wait {
    explicit Until(std::function<bool()> condition) : condition(std::move(condition)) {}
    bool IsOver() override { return condition(); }
    std::function<bool()> condition;
};
struct PhysicsStep final : Wait {
    bool IsOver() override { return true; }
    WaitPhase GetPhase() const override { return WaitPhase::Physics; }
};
struct EndOfFrame final : Wait {
    bool IsOver() override { return true; }
    WaitPhase GetPhase() const override { return WaitPhase::EndOfFrame; }
};
struct Finished final : Wait {
    explicit Finished(std::shared_ptr<AsyncOperation> operation) : operation(std::move(operation)) {}
    bool IsOver() override;
    std::shared_ptr<AsyncOperation> operation;
};
// The wait of another routine, begun anew.
struct Again final : Wait {
    explicit Again(Wait& wait) : wait(wait) {}
    void Begin() override { wait.Begin(); }
    bool IsOver() override { return wait.IsOver(); }
    WaitPhase GetPhase() const override { return wait.GetPhase(); }
    Wait& wait;
};

template <class W>
struct WaitAwaiter {
    W wait;
    bool await_ready() const noexcept { return false; }
    void await_suspend(Routine::Handle waiting);
    void await_resume() const noexcept {}
};

struct RoutineAwaiter {
    Routine inner;
    bool await_ready() const noexcept { return !inner.IsSet(); }
    void await_suspend(Routine::Handle outer);
    void await_resume();
};

class Routine::Promise {
public:
    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { m_Exception = std::current_exception(); }

    template <class W, class = std::enable_if_t<std::is_base_of_v<Wait, W>>>
    WaitAwaiter<W> await_transform(W wait) {
        return {std::move(wait)};
    }
    WaitAwaiter<Finished> await_transform(std::shared_ptr<AsyncOperation> operation) {
        return {Finished(std::move(operation))};
    }
    RoutineAwaiter await_transform(Routine inner) { return {std::move(inner)}; }

private:
    friend class Routine;
    friend struct RoutineAwaiter;
    template <class W>
    friend struct WaitAwaiter;

    Promise* m_Root = this; // the routine that was started; the others are awaited below it
    Handle m_Outer;         // who awaits this one
    Handle m_Innermost;     // root only: the one to resume
    Wait* m_Wait = nullptr; // root only
    std::exception_ptr m_Exception;
};

template <class W>
void WaitAwaiter<W>::await_suspend(Routine::Handle waiting) {
    waiting.promise().m_Root->m_Wait = &wait;
}

// A running routine, as its starter knows it. Reads as not running once it has ended or was stopped.
class RunningRoutine;
class RoutineHandle {
public:
    RoutineHandle() = default;
    explicit RoutineHandle(RunningRoutine* routine);
    bool IsRunning() const;

private:
    friend class Component;
    Ref<Object> m_Routine;
};

// A routine outlives the call that made it, so it may not keep references to that call's things. Lambdas keep their
// captures in an object that is gone at the first wait.
template <class... Arguments>
inline constexpr bool AreSafeInRoutine = true;
template <class First, class... Others>
inline constexpr bool AreSafeInRoutine<First, Others...> =
    (!std::is_reference_v<First> || std::is_base_of_v<Object, std::remove_cvref_t<First>>) &&
    (... && !std::is_reference_v<Others>);

} // namespace Engine

template <class... Arguments>
struct std::coroutine_traits<Engine::Routine, Arguments...> {
    static_assert(Engine::AreSafeInRoutine<Arguments...>,
                  "A routine is a method of an Engine::Object or a free function, and takes its arguments by value.");
    using promise_type = Engine::Routine::Promise;
};
