/*
 * Adds the camera on the same object to the touch manager at the start and removes it on
 * destruction, if the scene asks for it.
 */
#include "shell/fitting/CameraSetup.h"

#include "engine/data/Describe.h"
#include "engine/graphics/renderers/Camera.h"
#include "input/touch/TouchManager.h"

using Engine::Camera;

void CameraSetup::Describe(Engine::Class<CameraSetup>& type) {
    type.Field("addToTouchManager", &CameraSetup::m_AddToTouchManager);
}

void CameraSetup::OnStarted() {
    Camera* camera = GetComponent<Camera>();
    if (camera && m_AddToTouchManager && !TouchManager::Instance().HasCamera(*camera))
        TouchManager::Instance().AddCamera(*camera);
}

void CameraSetup::OnDestroyed() {
    Camera* camera = GetComponent<Camera>();
    // The touch manager may be destroyed before this component, so its existence is checked first.
    if (camera && m_AddToTouchManager && !TouchManager::IsInstanceNull())
        TouchManager::Instance().RemoveCamera(*camera);
}
