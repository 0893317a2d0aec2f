#include "input/touch/GameCameras.h"

#include "engine/graphics/renderers/Camera.h"
#include "engine/scene/SceneObject.h"
#include "shell/cameras/CameraManager.h"

Engine::Camera* GameCameras::Find(std::string_view key) {
    if (key.empty()) return GetMain();
    if (!CameraManager::IsInstanceNull()) return CameraManager::Instance().Item(key);
    for (Engine::Camera* camera : Engine::Camera::GetAll())
        if (camera->GetObject().GetName() == key) return camera;
    return nullptr;
}

Engine::Camera* GameCameras::GetMain() {
    if (Engine::Camera* camera = Find(CameraManager::MAIN_CAMERA)) return camera;
    const auto& all = Engine::Camera::GetAll();
    return all.empty() ? nullptr : all.front();
}

Engine::Camera* GameCameras::GetInterface() {
    Engine::Camera* camera = Find(CameraManager::GUI_CAMERA);
    return camera ? camera : GetMain();
}

Engine::Vector3 GameCameras::ToWorld(Engine::Vector2 position) {
    const Engine::Camera* camera = GetMain();
    return camera ? camera->ScreenToWorld(position) : Engine::Vector3();
}
