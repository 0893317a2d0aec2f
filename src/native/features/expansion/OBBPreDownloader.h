#pragma once
// A first scene for a game whose content comes as an expansion file: asks for the permissions, has the file fetched,
// and starts the game. Refused or failed, the game ends. It stands in the scene of its name.

#include "engine/scene/Component.h"
#include "native/INativePopupListener.h"

class OBBPreDownloader : public Engine::Component, public INativePopupListener {
public:
    static void Describe(Engine::Class<OBBPreDownloader>& type);

    void RequestPermissions();
    void Initialize();
    void OnNativePopupCancel(const std::string& buttonIndex) override;
    void OnNativePopupOtherButton(const std::string& buttonIndex) override {}

protected:
    void OnCreated() override { RequestPermissions(); }
    void OnLateUpdate() override;

private:
    void FirstPermissionResult();
    void OnRequestPermissionsResult() { Initialize(); }
};
