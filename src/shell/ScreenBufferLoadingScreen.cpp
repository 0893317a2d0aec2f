/*
 * Holds the picture on the screen during loading by switching cameras off once the screen is shown
 * and on again when it is hidden or destroyed. Show puts off the base class's work by one frame;
 * OnShown then fills m_Cameras, and SwitchCamerasOn empties it.
 */
#include "shell/ScreenBufferLoadingScreen.h"

#include "engine/data/Describe.h"
#include "engine/graphics/Camera.h"

void ScreenBufferLoadingScreen::Describe(Engine::Class<ScreenBufferLoadingScreen>& type) {
    type.Base<LoadingScreen>();
}

void ScreenBufferLoadingScreen::OnCreated() {
    LoadingScreen::OnCreated();
    m_DestroyOnHidden = false;
    m_DeactivateAfterLoading = false;
}

void ScreenBufferLoadingScreen::Show(Engine::Callback<> show, const Engine::Table& flowParameters) {
    // Set at once, since the base's Show runs only a frame later and the screen would seem idle
    // until then.
    m_IsBusy = true;
    StartRoutine(ShowInNextFrame(std::move(show), flowParameters));
}

// Takes its parameters by value: the caller's table may be gone when the routine goes on.
Engine::Routine ScreenBufferLoadingScreen::ShowInNextFrame(Engine::Callback<> show, Engine::Table flowParameters) {
    co_await Engine::NextFrame();
    LoadingScreen::Show(std::move(show), flowParameters);
}

void ScreenBufferLoadingScreen::OnShown() {
    LoadingScreen::OnShown();
    const std::vector<Engine::Camera*> cameras = Engine::Camera::GetAll();
    for (Engine::Camera* camera : cameras) {
        m_Cameras.emplace_back(camera);
        camera->SetEnabled(false);
    }
}

void ScreenBufferLoadingScreen::OnHidden() {
    LoadingScreen::OnHidden();
    SwitchCamerasOn();
}

void ScreenBufferLoadingScreen::OnDestroyed() {
    LoadingScreen::OnDestroyed();
    // Covers a screen destroyed while still shown, which would leave the cameras off. After
    // OnHidden the list is empty and this does nothing.
    SwitchCamerasOn();
}

void ScreenBufferLoadingScreen::SwitchCamerasOn() {
    // The exchange empties the member before the loop, so no camera is switched on twice; those
    // destroyed meanwhile are skipped.
    for (const auto& camera : std::exchange(m_Cameras, {}))
        if (camera) camera->SetEnabled(true);
}
