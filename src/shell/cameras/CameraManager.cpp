/*
 * Keeps a single instance with a table of cameras by name, and sets their aspect and view size.
 * Init creates the component, whose OnCreated stores the instance, makes the two standard cameras
 * and listens for window changes. FitToView and GlideToView remember the view's key, so that a
 * change of the window can apply the same view again.
 */
#include "shell/cameras/CameraManager.h"

#include "core/timing/InterpolationAnimation.h"
#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/base/Time.h"
#include "engine/data/Template.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/scene/Scene.h"
#include "shell/cameras/SceneCameraSetup.h"

#include <algorithm>

using Engine::Log;

static Engine::Static<Engine::Ref<CameraManager>> s_Instance;

Engine::Event<>& CameraManager::OnOrthograpicCameraSizeChanged() {
    static Engine::Static<Engine::Event<>> event;
    return *event;
}

CameraManager& CameraManager::Instance() {
    // Makes the manager on first use. The dereference below relies on OnCreated having stored the
    // instance by then.
    Init();
    return **s_Instance;
}

bool CameraManager::IsInstanceNull() {
    return !*s_Instance;
}

void CameraManager::Init() {
    if (IsInstanceNull()) Engine::SceneObject::Create("CameraManager").AddComponent<CameraManager>();
}

void CameraManager::OnCreated() {
    // A second manager stops here: it makes no cameras and doesn't listen to the window.
    // OnDestroyed compares the pointers so that its end doesn't clear the first one's entry.
    if (!IsInstanceNull()) {
        Log::Warning("CameraManager has already been initialized.");
        return;
    }
    *s_Instance = this;
    m_CameraSetup = Engine::Resources::Load<SceneCameraSetup>(SceneCameraSetup::PATH);
    CreateCamera(MAIN_CAMERA);
    CreateCamera(GUI_CAMERA);
    // CreateCamera sets no aspect, so this has to follow both calls.
    RecalculateAspect();
    Engine::Screen::Changed().Add(this, &CameraManager::OnScreenChanged);
}

void CameraManager::OnDestroyed() {
    if (*s_Instance == this) *s_Instance = nullptr;
}

void CameraManager::CreateCamera(const char* name) {
    const auto made = Engine::Resources::Load<Engine::Template>("Templates/Cameras/" + std::string(name));
    if (!made) {
        Log::Error("There is no template of the camera '{0}'.", name);
        return;
    }
    Engine::SceneObject& object = made->Make();
    object.SetName(name);
    m_Cameras.Set(name, object.GetComponent<Engine::Camera>());
}

Engine::Camera* CameraManager::Item(std::string_view cameraName) const {
    const auto* camera = m_Cameras.Find(cameraName);
    if (camera && *camera) return camera->Get();
    Log::Error("Camera is not registered");
    return nullptr;
}

std::vector<std::string> CameraManager::RegisteredKeys() const {
    std::vector<std::string> keys;
    for (const auto& [key, camera] : m_Cameras)
        keys.push_back(key);
    return keys;
}

void CameraManager::RegisterCamera(std::string_view cameraName, Engine::Camera& camera, bool applyAspect) {
    if (m_Cameras.Has(cameraName)) {
        Log::Error("Camera with this name already exists!");
        return;
    }
    // The flag decides only about this moment; the next RecalculateAspect fits every registered
    // camera that still exists.
    if (applyAspect) ApplyAspect(camera);
    m_Cameras.Set(cameraName, &camera);
}

void CameraManager::UnregisterCamera(std::string_view cameraName) {
    if (!m_Cameras.Remove(cameraName)) Log::Warning("Camera already removed!");
}

void CameraManager::RecalculateAspect() {
    m_CameraResizer.CalculateAspect();
    for (const auto& [name, camera] : m_Cameras)
        if (camera) ApplyAspect(*camera);
}

void CameraManager::ChangeOrthographicSize(float orthographicSize) {
    for (Engine::Camera* camera : {MainCamera(), GUICamera()})
        if (camera) camera->SetOrthographicSize(orthographicSize);
    OnOrthograpicCameraSizeChanged().Raise();
}

void CameraManager::SetAllCamerasEnabled(bool isEnabled, const std::vector<std::string>& excludedKeys) {
    for (const auto& [name, camera] : m_Cameras)
        if (camera && std::ranges::find(excludedKeys, name) == excludedKeys.end()) camera->SetEnabled(isEnabled);
}

void CameraManager::FitToView(std::string_view key) {
    // Ends a running glide, which would otherwise overwrite the new view's size in the next frame.
    StopAllRoutines();
    m_ViewKey = key;
    if (m_CameraSetup) m_CameraSetup->RefreshCamerasForScene(m_ViewKey);
}

void CameraManager::GlideToView(std::string_view key) {
    const Engine::Camera* camera = MainCamera();
    // Glides only away from a view that has no entry of its own in the setup; from one that has,
    // it jumps.
    if (!camera || !m_CameraSetup || m_CameraSetup->ContainsKeyForScene(m_ViewKey)) return FitToView(key);
    const float from = camera->GetOrthographicSize();
    // Applies the new view in order to read its size, and must come before StartRoutine because it
    // stops all routines. From 5 to 3 it glides; from 3 to 5 it stays at 5.
    FitToView(key);
    const float to = camera->GetOrthographicSize();
    if (to < from) StartRoutine(Glide(from, to, m_CameraSetup->GetGlideDuration()));
}

Engine::Routine CameraManager::Glide(float from, float to, float seconds) {
    for (float time = 0.0f; time < seconds; time += Engine::Time::Delta()) {
        const float ratio = InterpolationAnimation::GetInterpolationRatio(0.0f, seconds, time,
                                                                          InterpolationAnimation::EaseInOutType::Quad);
        ChangeOrthographicSize(Engine::Lerp(from, to, ratio));
        co_await Engine::NextFrame();
    }
    // The loop ends without reaching the exact target, so it is set here. With a duration of zero
    // the loop is skipped and this is the only step.
    ChangeOrthographicSize(to);
}

void CameraManager::OnScreenChanged() {
    // A glide is cut short, and the remembered view is applied at its final size after the aspect
    // has been worked out anew.
    StopAllRoutines();
    RecalculateAspect();
    if (!m_ViewKey.empty() && m_CameraSetup) m_CameraSetup->RefreshCamerasForScene(m_ViewKey);
    OnOrthograpicCameraSizeChanged().Raise();
}
