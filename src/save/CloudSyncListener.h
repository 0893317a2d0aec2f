#pragma once
// Sends pending cloud values whenever the player has moved to another screen. Stands beside the save manager.

#include "core/observers/Observer.h"

class CloudSyncListener : public Observer {
public:
    static void Describe(Engine::Class<CloudSyncListener>& type);

    bool AllowPushCloudValues = false;

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnStarted() override;
    void OnDestroyed() override;
};
