/*
 * Ties the cloud values to the flow of screens: the listener registers with the flow manager's
 * Subject when it starts, and each notification that passes the checks in OnNotify makes the
 * SaveManager push what is pending.
 */
#include "save/CloudSyncListener.h"

#include "core/observers/Subject.h"
#include "engine/data/Describe.h"
#include "engine/scene/Scene.h"
#include "save/SaveManager.h"

namespace {

// None before the first screen and while the game ends.
Subject* FindFlowManager() {
    const Engine::SceneObject* object = Engine::Scenes::FindObject("FlowManager");
    return object ? object->GetComponent<Subject>() : nullptr;
}

} // namespace

void CloudSyncListener::Describe(Engine::Class<CloudSyncListener>& type) {
    type.Base<Observer>();
}

void CloudSyncListener::OnStarted() {
    Observer::OnStarted();
    if (Subject* flowManager = FindFlowManager()) flowManager->RegisterObserver(*this);
}

void CloudSyncListener::OnDestroyed() {
    Observer::OnDestroyed();
    // Looked up again instead of kept from OnStarted, as the flow manager may have gone first.
    if (Subject* flowManager = FindFlowManager()) flowManager->UnregisterObserver(*this);
}

void CloudSyncListener::OnNotify(ISubject& subject, const Engine::Value& args) {
    Observer::OnNotify(subject, args);
    const auto* parameters = args.Get<Engine::Table>();
    // A table with "FROM" counts as a screen change only when the flow manager itself sent it.
    const bool isScreenChange = parameters && parameters->Has("FROM") && &subject == FindFlowManager();
    if (AllowPushCloudValues && isScreenChange && !SaveManager::IsInstanceNull())
        SaveManager::Instance().PushCloudValues();
}
