/*
 * Keeps one background camera in a static reference: the first function makes it from a template,
 * and both set its colour.
 */
#include "shell/cameras/BackgroundColorCameraManager.h"

#include "engine/base/Static.h"
#include "engine/data/Template.h"
#include "engine/graphics/renderers/Camera.h"

static Engine::Static<Engine::Ref<Engine::Camera>> s_BackgroundColorCamera;

void BackgroundColorCameraManager::InitializeBackgroundCamera(const std::shared_ptr<Engine::Template>& cameraTemplate,
                                                              Engine::Color color) {
    if (!cameraTemplate) return;
    *s_BackgroundColorCamera = cameraTemplate->Make().GetComponent<Engine::Camera>();
    // Goes through the shared function so that the first colour becomes opaque, too, and a
    // template without a camera is passed over.
    ChangeCameraColor(color);
}

// Always opaque: behind the window there is only the player's desktop.
void BackgroundColorCameraManager::ChangeCameraColor(Engine::Color color) {
    if (*s_BackgroundColorCamera) (*s_BackgroundColorCamera)->SetBackgroundColor(color.WithAlpha(1.0f));
}
