#include "orders/stickers/StickerGameManager.h"

#include "core/singletons/CoreServices.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Texture.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "gameui/buttons/HighlightableButton.h"
#include "gameui/panels/UIPanel.h"
#include "graphics/effects/ImageManager.h"
#include "input/dragout/IStickerStage.h"
#include "orders/stickers/StickerOnStageManager.h"
#include "orders/stickers/creations/CreationPersistencyManager.h"
#include "orders/stickers/creations/StickerGameCreationData.h"

#include <algorithm>

using namespace Engine;

namespace {

// Screen and stage as a tray sees them. It is a service only while the screen is there.
class StageForTrays : public Object, public IStickerStage {
public:
    explicit StageForTrays(StickerGameManager& screen) : m_Screen(&screen) {}

    bool CanAddStickers(std::string_view sheet) const override {
        return GetStage() && GetStage()->CanAddStickers(sheet);
    }
    void AddStickerFromTap(std::string_view itemId, std::string_view sheet) override {
        if (GetStage()) GetStage()->AddStickerFromTap(itemId, sheet);
    }
    void AddStickerDragged(ItemContainer& container, std::string_view sheet) override {
        if (GetStage()) GetStage()->AddStickerDragged(container, sheet);
    }
    bool IsInDeletionArea(Vector3 position) const override { return m_Screen->IsInDeletionArea(position); }
    void EndStickerTap(SceneObject& object, Vector3 position) override { m_Screen->EndStickerTap(object, position); }
    void BeginStickerDrag() override { m_Screen->BeginStickerDrag(); }
    void StickerDrag(SceneObject& object, Vector3 position) override { m_Screen->StickerDrag(object, position); }
    void EndStickerDrag(SceneObject& object, Vector3 position) override { m_Screen->EndStickerDrag(object, position); }

private:
    static StickerOnStageManager* GetStage() { return StickerOnStageManager::Instance(); }

    Ref<StickerGameManager> m_Screen;
};

} // namespace

void StickerGameManager::Describe(Class<StickerGameManager>& type) {
    using Self = StickerGameManager;
    type.Field("background", &Self::m_Background).Field("backgroundMaterial", &Self::m_BackgroundMaterial);
    type.Field("deletionAreaColliders", &Self::m_DeletionAreaColliders).Field("deleteButton", &Self::m_DeleteButton);
    type.Field("creationCamera", &Self::m_CreationCamera).Field("uiPanels", &Self::m_UIPanels);
}

StickerGameManager* StickerGameManager::Instance() {
    if (!*m_Instance) *m_Instance = Scenes::FindFirst<StickerGameManager>();
    return m_Instance->Get();
}

void StickerGameManager::OnCreated() {
    *m_Instance = this;
    CoreServices::Set<IStickerStage>(std::make_shared<StageForTrays>(*this));
}

void StickerGameManager::OnStarted() {
    if (m_Background && m_BackgroundMaterial) m_Background->SetSharedMaterial(m_BackgroundMaterial);
}

void StickerGameManager::OnDestroyed() {
    if (*m_Instance && m_Instance->Get() != this) return; // the next screen has come already
    *m_Instance = nullptr;
    CoreServices::Set<IStickerStage>(nullptr);
}

// --- Dragging

void StickerGameManager::StickerDrag(SceneObject&, Vector3 touchPosition) {
    HighlightBinButton(IsInDeletionArea(touchPosition));
}

void StickerGameManager::EndStickerDrag(SceneObject& stickerContainer, Vector3 touchPosition) {
    if (IsInDeletionArea(touchPosition)) DeleteSticker(stickerContainer);
    EndStickerTap(stickerContainer, touchPosition);
}

void StickerGameManager::EndStickerTap(SceneObject&, Vector3) {
    HighlightBinButton(false);
    ShowPanels(true);
}

void StickerGameManager::ShowPanels(bool isShown) {
    for (const auto& panel : m_UIPanels)
        if (panel) panel->Toggle(isShown);
}

void StickerGameManager::AddDeletionArea(Collider& area) {
    m_DeletionAreaColliders.emplace_back(&area);
}

bool StickerGameManager::IsInDeletionArea(Vector3 touchPosition) const {
    return std::ranges::any_of(m_DeletionAreaColliders, [&](const auto& area) {
        return area && area->Contains({touchPosition.XY(), area->GetBounds().center.z});
    });
}

void StickerGameManager::DeleteSticker(SceneObject& stickerContainer) {
    if (auto* stage = StickerOnStageManager::Instance()) stage->RemoveSticker(stickerContainer);
}

void StickerGameManager::HighlightBinButton(bool highlight) {
    if (m_DeleteButton) m_DeleteButton->SetHighlight(highlight);
}

// --- The creation

void StickerGameManager::LoadScene() {
    LoadCreationFromXML();
    LoadBackground();
}

void StickerGameManager::LoadCreationFromXML() {
    const std::string& text = StickerGameCreationData::CreationAsXML();
    if (auto* stage = StickerOnStageManager::Instance(); stage && !text.empty()) stage->XMLToCreation(text);
}

void StickerGameManager::LoadBackground() {
    Material* material = m_Background ? m_Background->GetMaterial() : nullptr;
    if (!material || !material->HasProperty(Material::MainTexture)) return;
    material->SetTexture(StickerGameCreationData::BackgroundTexture());
    m_Background->SetEnabled(bool(StickerGameCreationData::BackgroundTexture())); // else the sheet behind it shows
}

void StickerGameManager::SaveScene() {
    SaveCreationAsTexture();
    SaveCreationAsXML();
}

void StickerGameManager::SaveCreationAsTexture() {
    using Slots = CreationPersistencyManager;
    const auto photograph = [&](float height, bool mipmap) {
        const int width = int(std::lround(height * Slots::CREATION_BACKGROUND_WIDTH_RATIO));
        return RenderToTexture(m_CreationCamera.Get(), width, int(height), mipmap);
    };
    StickerGameCreationData::SetCreationAsTexture(photograph(Slots::CREATION_BACKGROUND_HEIGHT, false));
    StickerGameCreationData::SetCreationThumbnailAsTexture(
        photograph(Slots::CREATION_BACKGROUND_HEIGHT * Slots::CREATION_THUMBNAIL_FACTOR, true));
}

void StickerGameManager::SaveCreationAsXML() {
    if (auto* stage = StickerOnStageManager::Instance())
        StickerGameCreationData::SetCreationAsXML(stage->CreationToXML());
}

std::shared_ptr<Texture> StickerGameManager::RenderToTexture(Camera* camera, int width, int height, bool mipmap) {
    const auto photo = ImageManager::RenderToTexture(camera, width, height);
    if (photo && mipmap) photo->SetFilter(TextureFilter::Mipmaps);
    return photo;
}
