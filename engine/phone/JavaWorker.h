#pragma once
// What stands behind one class of the phone on the desktop: its methods and fields by their Java names.
// All workers are listed in RegisterWorkers.cpp, and live for the whole run.

#include "engine/phone/Java.h"

#include <type_traits>

namespace Engine {

class JavaWorker {
public:
    // Makes a worker for this class, in place of the one that there may be.
    static JavaWorker& Define(std::string_view className);
    // The one that there is, to give it more.
    static JavaWorker& Extend(std::string_view className);
    // Throws JavaError if the phone has no such class.
    static const JavaWorker& Get(std::string_view className);

    // Sends the game a message in a later frame: an active scene object by name, a method that one of its components
    // lists, one text. From any thread.
    static void SendMessage(std::string object, std::string method, std::string text);

    // A static method. A field is one without arguments.
    template <class Function>
    JavaWorker& Static(std::string_view name, Function function) {
        m_Statics.Set(name, Wrap(std::function(std::move(function))));
        return *this;
    }
    template <class T, class... Arguments>
    JavaWorker& Constructor() {
        m_Constructor = Wrap(std::function(
            [this](Arguments... arguments) { return MakeObject(std::make_shared<T>(std::move(arguments)...)); }));
        return *this;
    }
    template <class T, class Result, class... Arguments>
    JavaWorker& Method(std::string_view name, Result (T::*method)(Arguments...)) {
        m_Methods.Set(name, [method](void* self, const List& arguments) {
            return Wrap(std::function([&](std::decay_t<Arguments>... given) -> Result {
                return (static_cast<T*>(self)->*method)(std::move(given)...);
            }))(arguments);
        });
        return *this;
    }
    // Hands out an object that wasn't made by the constructor.
    JavaObject MakeObject(std::shared_ptr<void> self) const;

private:
    friend class JavaObject;
    friend class JavaTarget;
    using Call = std::function<Value(const List& arguments)>;

    template <class Result, class... Arguments>
    static Call Wrap(std::function<Result(Arguments...)> function) {
        return [function = std::move(function)](const List& arguments) {
            return Run(function, arguments, std::index_sequence_for<Arguments...>());
        };
    }
    template <class Result, class... Arguments, size_t... Places>
    static Value Run(const std::function<Result(Arguments...)>& function, const List& arguments,
                     std::index_sequence<Places...>) {
        if (arguments.size() != sizeof...(Arguments)) throw JavaError("another number of arguments");
        if constexpr (std::is_void_v<Result>) {
            function(JavaValues::Unpack<std::decay_t<Arguments>>(arguments[Places])...);
            return {};
        } else {
            return JavaValues::Pack(function(JavaValues::Unpack<std::decay_t<Arguments>>(arguments[Places])...));
        }
    }
    Value Invoke(void* self, std::string_view name, const List& arguments) const;

    std::string m_Name;
    OrderedMap<Call> m_Statics;
    OrderedMap<std::function<Value(void* self, const List& arguments)>> m_Methods;
    Call m_Constructor;
};

} // namespace Engine
