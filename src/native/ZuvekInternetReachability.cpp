/*
 * Holds one shared component that knows whether the internet can be reached and tells its
 * listeners when that changes. Instance creates it on demand; OnCreated keeps its object across
 * scene loads and gives the object's name to Java. The answers arrive as text in
 * InternetIsReachableCallback.
 */
#include "native/ZuvekInternetReachability.h"

#include "engine/base/Static.h"
#include "engine/data/Describe.h"
#include "engine/phone/Java.h"
#include "engine/scene/Scene.h"

namespace {
Engine::Static<Engine::Ref<ZuvekInternetReachability>> s_Instance;
}

void ZuvekInternetReachability::Describe(Engine::Class<ZuvekInternetReachability>& type) {
    // The method is registered under this text, which has to stay the name that the Java side
    // calls.
    type.Method("InternetIsReachableCallback", &ZuvekInternetReachability::InternetIsReachableCallback);
}

ZuvekInternetReachability& ZuvekInternetReachability::Instance() {
    if (IsInstanceNull())
        *s_Instance =
            &Engine::SceneObject::Create("ZuvekInternetReachability").AddComponent<ZuvekInternetReachability>();
    return **s_Instance;
}

bool ZuvekInternetReachability::IsInstanceNull() {
    return !*s_Instance;
}

void ZuvekInternetReachability::RegisterCallback(const OnReacheabiltyChanged& callback) {
    // Removed first, so that a callback registered twice is still called once for each change.
    UnRegisterCallback(callback);
    m_ReachabilityChangedEvents.Add(callback);
}
void ZuvekInternetReachability::UnRegisterCallback(const OnReacheabiltyChanged& callback) {
    m_ReachabilityChangedEvents.Remove(callback);
}

void ZuvekInternetReachability::InternetIsReachableCallback(const std::string& isReachable) {
    // Anything but exactly "true" counts as not reachable, even "True".
    const bool reachable = isReachable == "true";
    if (reachable == m_IsInternetReachable) return;
    // Stored before the event is raised, so the new state is in place while the listeners run.
    m_IsInternetReachable = reachable;
    m_ReachabilityChangedEvents.Raise(reachable);
}

void ZuvekInternetReachability::OnCreated() {
    // A component that Instance() didn't make enters itself here; a later one leaves the first in
    // place.
    if (IsInstanceNull()) *s_Instance = this;
    Engine::Scenes::KeepAcrossLoads((*s_Instance)->GetObject());
    Engine::JavaClass("com.NativeUtilities.NetworkReachability.NetworkReachability")
        .Call("InitializeReachabilityWrapper", GetObject().GetName());
}

void ZuvekInternetReachability::OnDestroyed() {
    // The callbacks belong to this component, so listeners have to register again with a new one.
    m_ReachabilityChangedEvents.Clear();
    if (*s_Instance == this) *s_Instance = nullptr; // a second one that goes leaves the first in its place
}
