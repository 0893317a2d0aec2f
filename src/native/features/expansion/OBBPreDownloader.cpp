/*
 * Leads from the permissions through the download to the game's first scene. The requests form a
 * chain of callbacks: phone, then FirstPermissionResult, then storage, then Initialize. Initialize
 * starts the download, or shows a popup whose button quits. Success isn't taken from the
 * downloader's event: OnLateUpdate looks for the main file in each frame and loads the scene once
 * it is there.
 */
#include "native/features/expansion/OBBPreDownloader.h"

#include "engine/app/Application.h"
#include "engine/data/Describe.h"
#include "engine/scene/Scene.h"
#include "native/Utils.h"
#include "native/features/expansion/OBBDownloader.h"
#include "parents/gate/Permissions.h"

using namespace Engine;

// Two of these names are passed as text with the permission requests, so they must match the ones
// here.
void OBBPreDownloader::Describe(Class<OBBPreDownloader>& type) {
    type.Method("FirstPermissionResult", &OBBPreDownloader::FirstPermissionResult)
        .Method("OnRequestPermissionsResult", &OBBPreDownloader::OnRequestPermissionsResult)
        .Method("OnNativePopupCancel", &OBBPreDownloader::OnNativePopupCancel)
        .Method("OnNativePopupOtherButton", &OBBPreDownloader::OnNativePopupOtherButton);
}

void OBBPreDownloader::RequestPermissions() {
    if (Permissions::AreRequiredPermissionsGranted()) return Initialize();
    Permissions::RequestPermission(Permissions::eMediaType::PHONE, GetObject().GetName(), "FirstPermissionResult");
}

// Storage is asked for whatever the answer about the phone was; Initialize judges both together.
void OBBPreDownloader::FirstPermissionResult() {
    Permissions::RequestPermission(Permissions::eMediaType::STORAGE, GetObject().GetName(),
                                   "OnRequestPermissionsResult");
}

void OBBPreDownloader::Initialize() {
    if (!Permissions::AreRequiredPermissionsGranted())
        return Utils::ShowNativePopup("Not All Required Permissions Are Enabled",
                                      "The application cannot run without the Phone and Storage permissions enabled.  "
                                      "Please go to the settings and enable these permissions.",
                                      "Ok", {}, &GetObject(), true);
    OBBDownloader& downloader = OBBDownloader::Instance();
    downloader.Init();
    // Added before DownloadOBB, which may raise its event during the call; a later listener would
    // miss it.
    downloader.m_DownloadFailed.Add({this, [](const std::string&) { Application::Quit(); }});
    downloader.DownloadOBB();
}

void OBBPreDownloader::OnLateUpdate() {
    // IsInitialized comes first because it doesn't create the downloader, whereas Instance might
    // do so before the permissions are settled. While the storage is away there is no path, and
    // the scene just waits.
    if (!OBBDownloader::IsInitialized() || !OBBDownloader::Instance().GetMainOBBPath()) return;
    // Without this the next late update would load the scene again.
    SetEnabled(false);
    Scenes::LoadAsync("AppLauncher", LoadMode::Single);
}

void OBBPreDownloader::OnNativePopupCancel(const std::string&) {
    Application::Quit();
}
