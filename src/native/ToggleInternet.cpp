#include "native/ToggleInternet.h"

#include "engine/data/Describe.h"
#include "native/ZuvekInternetReachability.h"

void ToggleInternet::Describe(Engine::Class<ToggleInternet>& type) {}

void ToggleInternet::OnCreated() {
    auto& reachability = ZuvekInternetReachability::Instance();
    reachability.RegisterCallback({this, &ToggleInternet::OnInternetStatusChanged});
    OnInternetStatusChanged(reachability.IsInternetReachable());
}

void ToggleInternet::OnDestroyed() {
    if (!ZuvekInternetReachability::IsInstanceNull())
        ZuvekInternetReachability::Instance().UnRegisterCallback({this, &ToggleInternet::OnInternetStatusChanged});
}

void ToggleInternet::OnInternetStatusChanged(bool isReachable) {
    GetObject().SetActive(isReachable);
}
