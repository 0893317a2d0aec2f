/*
 * Carries the game's calls to the worker behind a class name, and the phone's answers back to the
 * game's proxies. A JavaClass holds only a worker, a JavaObject also the object itself; Invoke
 * hands both on, and without an object only static methods can be found. Answers are queued for
 * the main thread and look up their method there.
 */
#include "engine/phone/Java.h"

#include "engine/base/Log.h"
#include "engine/base/Threads.h"
#include "engine/phone/JavaWorker.h"

namespace Engine {

Value JavaTarget::Invoke(std::string_view method, const List& arguments) const {
    if (!m_Worker) throw JavaError(Text::Format("'{0}' was called on an object of the phone that is none.", method));
    return m_Worker->Invoke(m_Self.get(), method, arguments);
}

JavaClass::JavaClass(std::string_view name) {
    m_Worker = &JavaWorker::Get(name);
}

JavaObject JavaObject::Construct(std::string_view className, const List& arguments) {
    const JavaWorker& worker = JavaWorker::Get(className);
    // A class defined without a constructor can still have objects, but only those that its worker
    // hands out through MakeObject.
    if (!worker.m_Constructor) throw JavaError(Text::Format("The phone can't make a '{0}'.", className));
    return JavaValues::Unpack<JavaObject>(worker.m_Constructor(arguments));
}

JavaObject JavaObject::GetCurrentActivity() {
    return Create("android.app.Activity");
}

void JavaProxy::Answer(Ref<JavaProxy> proxy, std::string method, std::optional<std::string> argument) {
    Jobs::OnMainThread([proxy, method = std::move(method), argument = std::move(argument)] {
        if (!proxy) return;
        if (const auto* listener = proxy->m_Methods.Find(method)) {
            auto listen = *listener; // it may destroy the proxy
            listen(argument);
        } else {
            Log::Warning("The phone called '{0}' on a proxy that has no such method.", method);
        }
    });
}

void JavaValues::FailToUnpack(const Value& value) {
    throw JavaError(value.IsNone() ? "nothing where a value is needed" : "a value of another type");
}

} // namespace Engine
