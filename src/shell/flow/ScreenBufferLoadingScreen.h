#pragma once
// A loading screen that leaves the last picture standing until the next view is there: no other camera draws meanwhile,
// or a camera of its own lays a copy of that picture over what the others draw.

#include "shell/flow/LoadingScreen.h"

#include "engine/graphics/device/Texture.h"

#include <memory>
#include <vector>

namespace Engine {
class Camera;
class Material;
class RenderTexture;
} // namespace Engine

class ScreenBufferLoadingScreen : public LoadingScreen {
public:
    enum class eMode { CAMERA, RENDER_TEXTURE };
    static void Describe(Engine::Class<ScreenBufferLoadingScreen>& type);

    // One frame later, so that the picture shows what this frame has changed.
    void Show(Engine::Callback<> show, const Engine::Table& flowParameters) override;
    void Hide(Engine::Callback<> hide) override;

    eMode Mode() const { return m_Mode; }
    void SetMode(eMode mode);
    Engine::TextureFormat TextureFormat() const { return m_TextureFormat; }
    Engine::Vector2 TextureSize() const { return m_TextureSize; }

protected:
    void OnCreated() override;
    void OnDestroyed() override;
    void OnCameraRendered() override;
    void OnShown() override;
    void OnHidden() override;

private:
    static constexpr float MAX_DEPTH = 100.0f; // after all others

    Engine::Routine ShowInNextFrame(Engine::Callback<> show, Engine::Table flowParameters);
    void SwitchCamerasOn();

    eMode m_Mode = eMode::CAMERA;
    std::vector<Engine::Ref<Engine::Camera>> m_Cameras; // those that it switched off

    // Only with a copy.
    Engine::TextureFormat m_TextureFormat = Engine::TextureFormat::Color;
    Engine::Vector2 m_TextureSize = {1024.0f, 1024.0f};
    Engine::Ref<Engine::Camera> m_Camera;
    std::shared_ptr<Engine::RenderTexture> m_RenderTexture;
    std::shared_ptr<Engine::Material> m_Material;
    bool m_IsRenderingToTexture = false; // the next picture is the one to keep
};
