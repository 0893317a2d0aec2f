/*
 * Enters the camera on the same object in the camera manager on creation and takes it out by name
 * on destruction, if the manager still exists then.
 */
#include "shell/fitting/ManagedCamera.h"

#include "engine/data/Describe.h"
#include "engine/graphics/renderers/Camera.h"
#include "shell/cameras/CameraManager.h"

using Engine::Camera;

void ManagedCamera::Describe(Engine::Class<ManagedCamera>& type) {
    type.Field("cameraName", &ManagedCamera::m_CameraName);
}

void ManagedCamera::OnCreated() {
    if (Camera* camera = GetComponent<Camera>()) CameraManager::Instance().RegisterCamera(m_CameraName, *camera, true);
}

void ManagedCamera::OnDestroyed() {
    if (!CameraManager::IsInstanceNull()) CameraManager::Instance().UnregisterCamera(m_CameraName);
}
