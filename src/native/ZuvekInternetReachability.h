#pragma once
// The one place where the game learns whether the internet can be reached. Its object is made on first use
// and stays for the whole run.

#include "engine/base/Event.h"
#include "engine/phone/SystemInfo.h"
#include "engine/scene/Component.h"

#include <string>

namespace Engine {
template <class T>
class Class;
}

class ZuvekInternetReachability : public Engine::Component {
public:
    static void Describe(Engine::Class<ZuvekInternetReachability>& type);
    using OnReacheabiltyChanged = Engine::Callback<bool>;

    static ZuvekInternetReachability& Instance();
    // Ask before unregistering in a destroy hook, so that the end of the game makes no new instance.
    static bool IsInstanceNull();

    // False until the phone has reported for the first time.
    bool IsInternetReachable() const { return m_IsInternetReachable; }
    // Which network the phone is on now, whether or not the internet answers there.
    Engine::NetworkKind NetworkReachability() const { return Engine::SystemInfo::GetNetworkKind(); }

    // Told after each change. A callback that is registered again moves to the end.
    void RegisterCallback(const OnReacheabiltyChanged& callback);
    void UnRegisterCallback(const OnReacheabiltyChanged& callback);

    // The phone's message: "true", or any other text.
    void InternetIsReachableCallback(const std::string& isReachable);

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    bool m_IsInternetReachable = false;
    Engine::Event<bool> m_ReachabilityChangedEvents;
};
