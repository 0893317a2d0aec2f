/*
 * Switches the main camera off when the component is created and on again when it is destroyed,
 * provided the camera manager still exists.
 */
#include "shell/fitting/GameScene.h"

#include "engine/graphics/renderers/Camera.h"
#include "shell/cameras/CameraManager.h"

using Engine::Camera;

static void SetMainCameraEnabled(bool isEnabled) {
    if (Camera* camera = CameraManager::Instance().MainCamera()) camera->SetEnabled(isEnabled);
}

void GameScene::OnCreated() {
    SetMainCameraEnabled(false);
}

void GameScene::OnDestroyed() {
    if (!CameraManager::IsInstanceNull()) SetMainCameraEnabled(true);
}
