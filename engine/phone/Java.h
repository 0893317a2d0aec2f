#pragma once
// The game's way to its phone: Java classes that are called by name. On the desktop a worker stands behind each name
// and does the real thing. What takes time is answered by a message in a later frame, never inside the call.

#include "engine/base/Value.h"

#include <functional>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class JavaWorker;

// The phone has no such class, method or field, or not with these arguments.
class JavaError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// What passes over the bridge: text or none, bool, 32 and 64 bit integers, float, double, lists of texts,
// objects of the phone, and proxies. Everything else doesn't compile.
namespace JavaValues {
template <class T>
Value Pack(const T& value);
template <class T>
T Unpack(const Value& value); // throws JavaError for another type
} // namespace JavaValues

// What the two below share: calling a method and reading a field by name.
class JavaTarget {
public:
    template <class Result = void, class... Arguments>
    Result Call(std::string_view method, const Arguments&... arguments) const {
        Value result = Invoke(method, {JavaValues::Pack(arguments)...});
        if constexpr (!std::is_void_v<Result>) return JavaValues::Unpack<Result>(result);
    }
    template <class Result>
    Result Get(std::string_view field) const {
        return Call<Result>(field);
    }

    friend bool operator==(const JavaTarget&, const JavaTarget&) = default;

protected:
    friend class JavaWorker;
    Value Invoke(std::string_view method, const List& arguments) const;

    const JavaWorker* m_Worker = nullptr;
    std::shared_ptr<void> m_Self;
};

// The static side of a class of the phone.
class JavaClass : public JavaTarget {
public:
    explicit JavaClass(std::string_view name);
};

// An object of the phone, or none. Shared: it lives as long as someone holds it. Knows its class's static methods too.
class JavaObject : public JavaTarget {
public:
    JavaObject() = default;

    template <class... Arguments>
    static JavaObject Create(std::string_view className, const Arguments&... arguments) {
        return Construct(className, {JavaValues::Pack(arguments)...});
    }
    // The phone's screen that the game runs in.
    static JavaObject GetCurrentActivity();

    explicit operator bool() const { return m_Self != nullptr; }

private:
    static JavaObject Construct(std::string_view className, const List& arguments);
};

// An interface of the phone that the game implements. Subclasses list their methods in the constructor.
// The phone may call from any thread; the method runs on the main thread in a later frame, if the proxy still exists.
class JavaProxy : public Object {
public:
    static void Answer(Ref<JavaProxy> proxy, std::string method, std::optional<std::string> argument = std::nullopt);

protected:
    template <class T>
    void Listen(std::string_view method, void (T::*listener)()) {
        m_Methods.Set(method, [this, listener](const auto&) { (static_cast<T*>(this)->*listener)(); });
    }
    template <class T>
    void Listen(std::string_view method, void (T::*listener)(const std::optional<std::string>&)) {
        m_Methods.Set(method, [this, listener](const auto& text) { (static_cast<T*>(this)->*listener)(text); });
    }

private:
    OrderedMap<std::function<void(const std::optional<std::string>&)>> m_Methods;
};

namespace JavaValues {

template <class T>
constexpr bool IsPassed = std::is_same_v<T, bool> || std::is_same_v<T, int> || std::is_same_v<T, int64_t> ||
                          std::is_same_v<T, float> || std::is_same_v<T, double> || std::is_same_v<T, std::string> ||
                          std::is_same_v<T, std::vector<std::string>> || std::is_same_v<T, JavaObject>;

[[noreturn]] void FailToUnpack(const Value& value);

template <class T>
Value Pack(const T& value) {
    if constexpr (std::is_same_v<T, std::nullptr_t>)
        return {};
    else if constexpr (std::is_convertible_v<T, Ref<JavaProxy>>)
        return Value(Ref<JavaProxy>(value));
    else if constexpr (std::is_convertible_v<T, std::string_view>)
        return Value(std::string(std::string_view(value)));
    else if constexpr (std::is_same_v<T, std::optional<std::string>> ||
                       std::is_same_v<T, std::optional<std::vector<std::string>>>)
        return value ? Value(*value) : Value();
    else {
        static_assert(IsPassed<T>, "This type doesn't pass over the bridge to the phone.");
        return Value(value);
    }
}

// A text of none reads as empty, unless it is asked for as std::optional.
template <class T>
T Unpack(const Value& value) {
    if constexpr (std::is_same_v<T, std::optional<std::string>>) {
        return value.IsNone() ? T() : T(Unpack<std::string>(value));
    } else if constexpr (std::is_same_v<T, std::optional<std::vector<std::string>>>) {
        return value.IsNone() ? T() : T(Unpack<std::vector<std::string>>(value));
    } else if constexpr (std::is_same_v<T, Ref<JavaProxy>>) {
        return Ref<JavaProxy>(value.AsObject<JavaProxy>());
    } else {
        static_assert(IsPassed<T>, "This type doesn't pass over the bridge to the phone.");
        if (const T* held = value.Get<T>()) return *held;
        if constexpr (std::is_same_v<T, std::string> || std::is_same_v<T, JavaObject>)
            if (value.IsNone()) return T();
        FailToUnpack(value);
    }
}

} // namespace JavaValues

} // namespace Engine
