#pragma once
// Owns the two cameras that every screen is drawn with, the game's and the interface's, and fits all registered cameras
// to the window. Made by its module at the start; it stays for the whole run.

#include "shell/cameras/CameraSizeCalculator.h"

#include "engine/base/Event.h"
#include "engine/base/Value.h"
#include "engine/scene/Component.h"

class SceneCameraSetup;

class CameraManager : public Engine::Component {
public:
    static constexpr const char* MAIN_CAMERA = "MainCamera";
    static constexpr const char* GUI_CAMERA = "GUICamera";

    static CameraManager& Instance();
    static bool IsInstanceNull(); // never makes one
    static void Init();

    // Told after the cameras of the game have come closer or gone back.
    static Engine::Event<>& OnOrthograpicCameraSizeChanged();

    Engine::Camera* MainCamera() const { return Item(MAIN_CAMERA); }
    Engine::Camera* GUICamera() const { return Item(GUI_CAMERA); }
    // None, with an error in the log, for one that isn't registered or is gone.
    Engine::Camera* Item(std::string_view cameraName) const;
    std::vector<std::string> RegisteredKeys() const;

    // A name that is taken keeps its camera.
    void RegisterCamera(std::string_view cameraName, Engine::Camera& camera, bool applyAspect);
    void UnregisterCamera(std::string_view cameraName);
    void ApplyAspect(Engine::Camera& camera) const { m_CameraResizer.ApplyAspect(camera); }
    // For all of them, by the window as it is now.
    void RecalculateAspect();
    // Half the height that both cameras of the game see.
    void ChangeOrthographicSize(float orthographicSize);
    // Comes as close as the camera setup says for this view, now and whenever the window changes.
    void FitToView(std::string_view key);
    // The same, but it comes closer gently. It goes back at once, since a new view lays itself out by what it sees.
    void GlideToView(std::string_view key);
    void SetAllCamerasEnabled(bool isEnabled, const std::vector<std::string>& excludedKeys = {});

    const std::shared_ptr<SceneCameraSetup>& CameraSetup() const { return m_CameraSetup; }
    void SetCameraSetup(std::shared_ptr<SceneCameraSetup> setup) { m_CameraSetup = std::move(setup); }

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    void CreateCamera(const char* name);
    void OnScreenChanged();
    Engine::Routine Glide(float from, float to, float seconds);

    Engine::OrderedMap<Engine::Ref<Engine::Camera>> m_Cameras;
    CameraSizeCalculator m_CameraResizer;
    std::shared_ptr<SceneCameraSetup> m_CameraSetup;
    std::string m_ViewKey;
};
