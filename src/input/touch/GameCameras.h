#pragma once
// The cameras by which fingers become places of the world: those of the camera manager. A scene that is tried out
// without one has its own, with the same names.

#include "engine/base/Math.h"

#include <string_view>

namespace Engine {
class Camera;
}

class GameCameras {
public:
    // What draws the scene, and what draws the interface over it. None before there is any.
    static Engine::Camera* GetMain();
    static Engine::Camera* GetInterface();
    // By the name that a scene gives; without one the main camera.
    static Engine::Camera* Find(std::string_view key);

    // The finger's place at the camera's own depth, seen through the main camera.
    static Engine::Vector3 ToWorld(Engine::Vector2 position);
};
