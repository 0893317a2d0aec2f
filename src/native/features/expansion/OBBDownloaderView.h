#pragma once
// Another first scene for such a game: explains why it needs the storage, asks for it, and starts the game.
// It stands in the scene of its name, and speaks before the game's own texts are loaded.

#include "engine/base/Value.h"
#include "engine/scene/Component.h"
#include "native/INativePopupListener.h"
#include "parents/gate/Permissions.h"

class OBBDownloaderView : public Engine::Component, public INativePopupListener {
public:
    static constexpr const char* INITIAL_EXPLANATION_KEY = "INITIAL_EXPLANATION_KEY";
    static void Describe(Engine::Class<OBBDownloaderView>& type);

    void LocalizeStrings();
    virtual void CheckPermissions();
    virtual void ContinueToTargetedView();
    void OnNativePopupCancel(const std::string& buttonIndex) override;
    void OnNativePopupOtherButton(const std::string& buttonIndex) override {}

protected:
    void OnCreated() override;
    void OnLateUpdate() override { ContinueToTargetedView(); }

private:
    void ShowPopup(const std::string& message);
    Engine::Routine RequestPermissions();
    void OnRequestPermissionsResult() { m_Processing = false; }

    // A phone needs both before the game may start.
    std::vector<Permissions::eMediaType> ListOfRequiredPermissions = {Permissions::eMediaType::PHONE,
                                                                      Permissions::eMediaType::STORAGE};
    std::string m_TargetedView = "AppLauncher";
    std::string m_PermissionsTitle, m_PermissionsOk, m_GoToSettingsMessage, m_JustificationMessage;
    bool m_Processing = false; // a request waits for its answer
    bool m_ConfirmationPopup = false;
    bool m_AskedPermissionsTwice = false;
};
