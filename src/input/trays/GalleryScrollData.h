#pragma once
// The list of the gallery's tray: it makes its own entries, each with some of the player's photos.

#include "engine/base/Math.h"
#include "input/scrolling/ScrollData.h"
#include "input/scrolling/ScrollDataItem.h"

class GalleryScrollDataCell;
class IGalleryItem;
class ScrollItemController;
class UIButton;
namespace Engine {
class BoxCollider;
class Renderer;
} // namespace Engine

// One photo.
class GalleryScrollDataCellItem : public Engine::Component {
public:
    static void Describe(Engine::Class<GalleryScrollDataCellItem>& type);

    IGalleryItem* GetGalleryItem() const { return m_GalleryItem.Get(); }
    UIButton* GetButton() const { return m_Button.Get(); }
    virtual void SetGalleryItem(IGalleryItem& item);

private:
    Engine::Ref<Engine::Renderer> m_ThumbnailAsset;
    Engine::Ref<UIButton> m_Button;
    Engine::Ref<IGalleryItem> m_GalleryItem;
};

// One entry: photos side by side across the tray.
class GalleryScrollDataCell : public ScrollDataItem {
public:
    static void Describe(Engine::Class<GalleryScrollDataCell>& type);

    const std::vector<Engine::Ref<GalleryScrollDataCellItem>>& GetCellItems() const { return m_CellItems; }
    void LoadCellItems(int cellIndex, const Engine::BoxCollider& bounds, bool isTrayVertical,
                       const Engine::SceneObject& cellItemTemplate, int nbItems, bool fromLastToNewest);

private:
    void LoadCellItem(int cellItemIndex, Engine::Vector3 position, const Engine::SceneObject& cellItemTemplate,
                      bool fromLastToNewest);

    std::vector<Engine::Ref<GalleryScrollDataCellItem>> m_CellItems;
};

class GalleryScrollData : public ScrollData {
public:
    static void Describe(Engine::Class<GalleryScrollData>& type);

    const std::vector<Engine::Ref<GalleryScrollDataCell>>& GetCells() const { return m_Cells; }
    // After the gallery has changed.
    void RefreshCells();
    // At once, and only if it lies outside the tray's band.
    void BringIntoView(const IGalleryItem& item);
    void FeedComponentList() override;

protected:
    void OnCreated() override;
    void InitializeCells();
    virtual void LoadCells();
    ScrollItemController* GetScrollItemController() const { return m_ScrollItemController.Get(); }

private:
    void UnloadCells();

    Engine::Ref<ScrollItemController> m_ScrollItemController;
    Engine::Ref<Engine::SceneObject> m_CellItemTemplate;
    Engine::Ref<Engine::BoxCollider> m_Bounds;
    int m_NbItemsPerCell = 1;
    bool m_InvertedOrder = true; // the newest first
    std::vector<Engine::Ref<GalleryScrollDataCell>> m_Cells;
};
