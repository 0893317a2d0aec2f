/*
 * Follows ZuvekInternetReachability from creation to destruction and switches its own object on
 * and off with it.
 */
#include "native/ToggleInternet.h"

#include "engine/scene/SceneObject.h"
#include "native/ZuvekInternetReachability.h"

void ToggleInternet::OnCreated() {
    auto& reachability = ZuvekInternetReachability::Instance();
    reachability.RegisterCallback({this, &ToggleInternet::OnInternetStatusChanged});
    // The callback comes only with a change, so the present state is applied here.
    OnInternetStatusChanged(reachability.IsInternetReachable());
}

void ToggleInternet::OnDestroyed() {
    // Instance() would create a new object if the old one had gone first.
    if (!ZuvekInternetReachability::IsInstanceNull())
        ZuvekInternetReachability::Instance().UnRegisterCallback({this, &ToggleInternet::OnInternetStatusChanged});
}

void ToggleInternet::OnInternetStatusChanged(bool isReachable) {
    // The callback stays registered while the object is inactive, which is how it gets switched on
    // again.
    GetObject().SetActive(isReachable);
}
