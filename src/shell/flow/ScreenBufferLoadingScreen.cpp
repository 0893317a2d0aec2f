/*
 * Keeps the last picture on the screen in one of two ways. In CAMERA mode all cameras are switched
 * off once the screen is shown, and come back when it is hidden or destroyed. In RENDER_TEXTURE
 * mode a camera of its own, which draws no objects, copies the finished picture once and then lays
 * that copy over each later one. Either way the base class shows the screen one frame after it was
 * asked to.
 */
#include "shell/flow/ScreenBufferLoadingScreen.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Picture.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/scene/SceneObject.h"

static Engine::EnumMembers MembersOf(ScreenBufferLoadingScreen::eMode) {
    using enum ScreenBufferLoadingScreen::eMode;
    return {{"CAMERA", int(CAMERA)}, {"RENDER_TEXTURE", int(RENDER_TEXTURE)}};
}

void ScreenBufferLoadingScreen::Describe(Engine::Class<ScreenBufferLoadingScreen>& type) {
    type.Base<LoadingScreen>()
        .Field("mode", &ScreenBufferLoadingScreen::m_Mode)
        .Field("textureFormat", &ScreenBufferLoadingScreen::m_TextureFormat)
        .Field("textureSize", &ScreenBufferLoadingScreen::m_TextureSize);
}

void ScreenBufferLoadingScreen::OnCreated() {
    LoadingScreen::OnCreated();
    // Set after the base has run, so that nothing it does on creation can override them.
    m_DestroyOnHidden = false;
    m_DeactivateAfterLoading = false;
    // The mode may come from the described data, which builds nothing; this call makes what the
    // mode needs.
    SetMode(m_Mode);
}

// Camera, texture and material are made once, on the first change to RENDER_TEXTURE; an existing
// camera is the sign that they are there. A change back to CAMERA keeps them for later.
void ScreenBufferLoadingScreen::SetMode(eMode mode) {
    m_Mode = mode;
    if (m_Mode != eMode::RENDER_TEXTURE || m_Camera) return;
    m_RenderTexture =
        std::make_shared<Engine::RenderTexture>(int(m_TextureSize.x), int(m_TextureSize.y), m_TextureFormat);
    m_Material = std::make_shared<Engine::Material>(Engine::Shader::Find("Sprite"));
    m_Camera = &GetObject().AddComponent<Engine::Camera>();
    // Without clearing and with an empty culling mask, this camera leaves the picture as the
    // others drew it. It stays off until Show needs it.
    m_Camera->SetClearing(Engine::Clearing::Nothing);
    m_Camera->SetCullingMask(0);
    m_Camera->SetDepth(MAX_DEPTH);
    m_Camera->SetEnabled(false);
}

void ScreenBufferLoadingScreen::OnCameraRendered() {
    if (!m_RenderTexture) return;
    // The exchange lowers the flag as it reads it: the first call after Show fills the texture,
    // and the second and later ones draw it.
    if (std::exchange(m_IsRenderingToTexture, false))
        m_RenderTexture->DrawFiltered(Engine::Picture::Get(), *m_Material);
    else
        Engine::Picture::Get()->DrawFiltered(m_RenderTexture, *m_Material);
}

void ScreenBufferLoadingScreen::Show(Engine::Callback<> show, const Engine::Table& flowParameters) {
    // Set at once, since the base's Show runs only in the next frame.
    m_IsBusy = true;
    m_IsRenderingToTexture = true;
    if (m_Camera && m_Mode == eMode::RENDER_TEXTURE) m_Camera->SetEnabled(true);
    StartRoutine(ShowInNextFrame(std::move(show), flowParameters));
}

// Both arguments are taken by value because the routine goes on after Show has returned, when a
// reference to the caller's table might no longer hold.
Engine::Routine ScreenBufferLoadingScreen::ShowInNextFrame(Engine::Callback<> show, Engine::Table flowParameters) {
    co_await Engine::NextFrame();
    LoadingScreen::Show(std::move(show), flowParameters);
}

void ScreenBufferLoadingScreen::OnShown() {
    LoadingScreen::OnShown();
    if (m_Mode != eMode::CAMERA) return;
    // A list of its own, so switching cameras off can't change it under the loop.
    const std::vector<Engine::Camera*> cameras = Engine::Camera::GetAll();
    for (Engine::Camera* camera : cameras) {
        m_Cameras.emplace_back(camera);
        camera->SetEnabled(false);
    }
}

void ScreenBufferLoadingScreen::Hide(Engine::Callback<> hide) {
    if (m_Camera) m_Camera->SetEnabled(false);
    LoadingScreen::Hide(std::move(hide));
}

void ScreenBufferLoadingScreen::OnHidden() {
    LoadingScreen::OnHidden();
    SwitchCamerasOn();
}

void ScreenBufferLoadingScreen::OnDestroyed() {
    LoadingScreen::OnDestroyed();
    SwitchCamerasOn();
}

// Emptying the list while taking it makes a second call harmless, as when a hidden screen is
// destroyed later. Cameras that have gone meanwhile are skipped.
void ScreenBufferLoadingScreen::SwitchCamerasOn() {
    for (const auto& camera : std::exchange(m_Cameras, {}))
        if (camera) camera->SetEnabled(true);
}
