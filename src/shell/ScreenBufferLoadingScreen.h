#pragma once
// A loading screen that leaves the last picture standing: no camera draws until the next view is there.

#include "shell/LoadingScreen.h"

#include <vector>

namespace Engine {
class Camera;
}

class ScreenBufferLoadingScreen : public LoadingScreen {
public:
    static void Describe(Engine::Class<ScreenBufferLoadingScreen>& type);

    // One frame later, so that the picture shows what this frame has changed.
    void Show(Engine::Callback<> show, const Engine::Table& flowParameters) override;

protected:
    void OnCreated() override;
    void OnDestroyed() override;
    void OnShown() override;
    void OnHidden() override;

private:
    Engine::Routine ShowInNextFrame(Engine::Callback<> show, Engine::Table flowParameters);
    void SwitchCamerasOn();

    std::vector<Engine::Ref<Engine::Camera>> m_Cameras; // those that it switched off
};
