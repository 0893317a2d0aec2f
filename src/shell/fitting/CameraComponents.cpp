/*
 * Connects scene objects with the camera manager and the touch manager through the components'
 * life cycle: what is registered or switched off at the start is undone on destruction. The
 * managers may be gone by then, so the OnDestroyed() methods ask IsInstanceNull() before they call
 * Instance().
 */
#include "shell/fitting/CameraComponents.h"

#include "engine/canvas/Canvas.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/Camera.h"
#include "input/touch/TouchManager.h"
#include "shell/cameras/CameraManager.h"

using Engine::Camera;

void ManagedCamera::Describe(Engine::Class<ManagedCamera>& type) {
    type.Field("cameraName", &ManagedCamera::m_CameraName);
}

void ManagedCamera::OnCreated() {
    // Without a camera on the same object nothing is registered.
    if (Camera* camera = GetComponent<Camera>())
        CameraManager::Instance().RegisterCamera(m_CameraName, *camera, true);
}

void ManagedCamera::OnDestroyed() {
    if (!CameraManager::IsInstanceNull()) CameraManager::Instance().UnregisterCamera(m_CameraName);
}

void CameraSetup::Describe(Engine::Class<CameraSetup>& type) {
    type.Field("addToTouchManager", &CameraSetup::m_AddToTouchManager);
}

void CameraSetup::OnStarted() {
    Camera* camera = GetComponent<Camera>();
    // HasCamera() keeps a camera that the touch manager already knows from being added a second
    // time.
    if (camera && m_AddToTouchManager && !TouchManager::Instance().HasCamera(*camera))
        TouchManager::Instance().AddCamera(*camera);
}

void CameraSetup::OnDestroyed() {
    Camera* camera = GetComponent<Camera>();
    if (camera && m_AddToTouchManager && !TouchManager::IsInstanceNull()) TouchManager::Instance().RemoveCamera(*camera);
}

void ZuvekUICanvasSetup::Describe(Engine::Class<ZuvekUICanvasSetup>& type) {
    type.Field("cameraToAttachTo", &ZuvekUICanvasSetup::m_CameraToAttachTo);
}

void ZuvekUICanvasSetup::OnEnabled() {
    auto* canvas = GetComponent<Engine::Canvas>();
    if (!canvas) return;
    CameraManager& cameras = CameraManager::Instance();
    canvas->SetRenderMode(Engine::RenderMode::ScreenCamera);
    // The manager's camera is looked up on enabling, not kept here, so a later enabling picks up
    // whichever camera the manager has by then.
    canvas->SetCamera(m_CameraToAttachTo == eCameraTypes::GUI ? cameras.GUICamera() : cameras.MainCamera());
}

static void SetMainCameraEnabled(bool isEnabled) {
    if (Camera* camera = CameraManager::Instance().MainCamera()) camera->SetEnabled(isEnabled);
}

void GameScene::OnCreated() {
    SetMainCameraEnabled(false);
}

void GameScene::OnDestroyed() {
    // Switches the camera on whatever its state was before OnCreated(), since that state is not
    // remembered.
    if (!CameraManager::IsInstanceNull()) SetMainCameraEnabled(true);
}
