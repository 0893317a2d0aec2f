#pragma once
// The screen around a stage of stickers: its bin, the panels that give way to a drag, its background and its photo.
// It lives with its scene, and meanwhile serves the trays as their IStickerStage.

#include "engine/base/Math.h"
#include "engine/base/Static.h"
#include "engine/scene/Component.h"

#include <memory>
#include <vector>

class HighlightableButton;
class UIPanel;
namespace Engine {
class Camera;
class Collider;
class Material;
class Renderer;
class Texture;
} // namespace Engine

class StickerGameManager : public Engine::Component {
public:
    static void Describe(Engine::Class<StickerGameManager>& type);

    static StickerGameManager* Instance(); // none if no scene has one

    // --- Dragging

    void BeginStickerDrag() { ShowPanels(false); }
    void StickerDrag(Engine::SceneObject& stickerContainer, Engine::Vector3 touchPosition);
    virtual void EndStickerDrag(Engine::SceneObject& stickerContainer, Engine::Vector3 touchPosition);
    void EndStickerTap(Engine::SceneObject& stickerContainer, Engine::Vector3 touchPosition);

    void AddDeletionArea(Engine::Collider& area);
    bool IsInDeletionArea(Engine::Vector3 touchPosition) const;
    void DeleteSticker(Engine::SceneObject& stickerContainer);
    void HighlightBinButton(bool highlight);

    // --- From and to the creation that StickerGameCreationData holds

    void LoadScene();
    void LoadCreationFromXML();
    void LoadBackground();
    void SaveScene();
    void SaveCreationAsTexture();
    void SaveCreationAsXML();
    // None without a camera.
    static std::shared_ptr<Engine::Texture> RenderToTexture(Engine::Camera* camera, int width, int height, bool mipmap);

protected:
    void OnCreated() override;
    void OnStarted() override;
    void OnDestroyed() override;

private:
    void ShowPanels(bool isShown);

    Engine::Ref<Engine::Renderer> m_Background;
    std::shared_ptr<Engine::Material> m_BackgroundMaterial;
    std::vector<Engine::Ref<Engine::Collider>> m_DeletionAreaColliders;
    Engine::Ref<HighlightableButton> m_DeleteButton;
    Engine::Ref<Engine::Camera> m_CreationCamera;
    std::vector<Engine::Ref<UIPanel>> m_UIPanels;

    static inline Engine::Static<Engine::Ref<StickerGameManager>> m_Instance;
};
