#pragma once
// The camera behind all others: it fills the whole window, also where the game's cameras leave bars.

#include "engine/base/Math.h"

#include <memory>

namespace Engine {
class Template;
}

class BackgroundColorCameraManager {
public:
    // Without a template there is none, and changes of its colour do nothing.
    static void InitializeBackgroundCamera(const std::shared_ptr<Engine::Template>& cameraTemplate,
                                           Engine::Color color);
    static void ChangeCameraColor(Engine::Color color);
};
