/*
 * Picks an orthographic size by scene key and passes it to the camera manager. Scenes whose key is
 * listed get the size set for them, widened if the least width asks for it; the others get the
 * default.
 */
#include "shell/cameras/SceneCameraSetup.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Screen.h"
#include "shell/cameras/CameraManager.h"

#include <algorithm>

void SceneCameraSetup::Describe(Engine::Class<SceneCameraSetup>& type) {
    type.Base<Engine::Asset>()
        .Field("respectSafeAreas", &SceneCameraSetup::m_RespectSafeAreas)
        .Field("defaultCameraOrthographicSize", &SceneCameraSetup::m_DefaultCameraOrthographicSize)
        .Field("minSupportAspectRatio", &SceneCameraSetup::m_MinSupportAspectRatio)
        .Field("orthographicSize", &SceneCameraSetup::m_OrthographicSize)
        .Field("leastWidth", &SceneCameraSetup::m_LeastWidth)
        .Field("glideDuration", &SceneCameraSetup::m_GlideDuration)
        .Field("sceneKeys", &SceneCameraSetup::m_SceneKeys);
}

void SceneCameraSetup::RefreshCamerasForScene(std::string_view sceneKey) const {
    if (!ShouldApplyCameraChanges()) return;
    // With a least width of 900 and an aspect of 1.25 this is 900 / 2 / 1.25 = 360, so a listed
    // scene gets 360 rather than 320. The cap keeps the least width from pushing a view beyond the
    // default size.
    const float closest = std::min(m_LeastWidth / 2.0f / Engine::Screen::GetAspect(), m_DefaultCameraOrthographicSize);
    CameraManager::Instance().ChangeOrthographicSize(
        ContainsKeyForScene(sceneKey) ? std::max(m_OrthographicSize, closest) : m_DefaultCameraOrthographicSize);
}

bool SceneCameraSetup::ContainsKeyForScene(std::string_view sceneKey) const {
    return std::ranges::find(m_SceneKeys, sceneKey) != m_SceneKeys.end();
}

bool SceneCameraSetup::ShouldApplyCameraChanges() const {
    return m_RespectSafeAreas && Engine::Screen::GetAspect() != m_MinSupportAspectRatio;
}
