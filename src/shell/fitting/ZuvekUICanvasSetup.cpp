/*
 * Whenever it is enabled, sets the canvas on its own object to be drawn through a camera, the GUI
 * one or the main one as the field says. Without a canvas nothing happens.
 */
#include "shell/fitting/ZuvekUICanvasSetup.h"

#include "engine/canvas/Canvas.h"
#include "engine/data/Describe.h"
#include "shell/cameras/CameraManager.h"

void ZuvekUICanvasSetup::Describe(Engine::Class<ZuvekUICanvasSetup>& type) {
    type.Field("cameraToAttachTo", &ZuvekUICanvasSetup::m_CameraToAttachTo);
}

void ZuvekUICanvasSetup::OnEnabled() {
    auto* canvas = GetComponent<Engine::Canvas>();
    if (!canvas) return;
    CameraManager& cameras = CameraManager::Instance();
    canvas->SetRenderMode(Engine::RenderMode::ScreenCamera);
    canvas->SetCamera(m_CameraToAttachTo == eCameraTypes::GUI ? cameras.GUICamera() : cameras.MainCamera());
}
