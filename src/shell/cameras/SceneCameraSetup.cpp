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
        .Field("sceneKeys", &SceneCameraSetup::m_SceneKeys);
}

void SceneCameraSetup::RefreshCamerasForScene(std::string_view sceneKey) const {
    if (ShouldApplyCameraChanges())
        CameraManager::Instance().ChangeOrthographicSize(
            ContainsKeyForScene(sceneKey) ? m_OrthographicSize : m_DefaultCameraOrthographicSize);
}

bool SceneCameraSetup::ContainsKeyForScene(std::string_view sceneKey) const {
    return std::ranges::find(m_SceneKeys, sceneKey) != m_SceneKeys.end();
}

bool SceneCameraSetup::ShouldApplyCameraChanges() const {
    return m_RespectSafeAreas && Engine::Screen::GetAspect() != m_MinSupportAspectRatio;
}
