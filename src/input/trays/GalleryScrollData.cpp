#include "input/trays/GalleryScrollData.h"

#include "core/singletons/CoreServices.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIButton.h"
#include "input/scrolling/ScrollItemController.h"
#include "input/trays/IGallery.h"

#include <cstdio>

using Engine::SceneObject;
using Engine::Vector3;

// --- A photo

void GalleryScrollDataCellItem::Describe(Engine::Class<GalleryScrollDataCellItem>& type) {
    type.Field("thumbnailAsset", &GalleryScrollDataCellItem::m_ThumbnailAsset);
    type.Field("button", &GalleryScrollDataCellItem::m_Button);
}

void GalleryScrollDataCellItem::SetGalleryItem(IGalleryItem& item) {
    m_GalleryItem = &item;
    Engine::Material* material = m_ThumbnailAsset ? m_ThumbnailAsset->GetMaterial() : nullptr;
    if (!material) return;
    const auto photo = item.LoadThumbnail();
    material->SetTexture(photo);
    m_ThumbnailAsset->SetEnabled(photo != nullptr); // a broken file leaves its frame empty
}

// --- An entry

void GalleryScrollDataCell::Describe(Engine::Class<GalleryScrollDataCell>& type) {
    type.Base<ScrollDataItem>();
}

void GalleryScrollDataCell::LoadCellItems(int cellIndex, const Engine::BoxCollider& bounds, bool isTrayVertical,
                                          const SceneObject& cellItemTemplate, int nbItems, bool fromLastToNewest) {
    const Vector3 size = bounds.GetBounds().Size();
    for (int i = 0; i < nbItems; ++i) {
        const float share = (float(i) + 0.5f) / float(nbItems) - 0.5f; // of the room, from its middle
        const Vector3 place = isTrayVertical ? Vector3(size.x * share, 0.0f) : Vector3(0.0f, -size.y * share);
        LoadCellItem(cellIndex * nbItems + i, place, cellItemTemplate, fromLastToNewest);
    }
}

void GalleryScrollDataCell::LoadCellItem(int cellItemIndex, Vector3 position, const SceneObject& cellItemTemplate,
                                         bool fromLastToNewest) {
    const auto* gallery = CoreServices::Get<IGallery>();
    const int count = gallery ? gallery->CountItems() : 0;
    const int index = fromLastToNewest ? count - cellItemIndex - 1 : cellItemIndex;
    IGalleryItem* item = index >= 0 && index < count ? gallery->GetItem(index) : nullptr;
    if (!item) return;
    SceneObject& copy = cellItemTemplate.Copy(GetToBeDisplayed() ? GetToBeDisplayed() : &GetObject());
    auto* cellItem = copy.GetComponent<GalleryScrollDataCellItem>();
    if (!cellItem) return Engine::Destroy(&copy);
    copy.SetName("GalleryItem_" + Engine::Text::From(index));
    copy.GetTransform().SetLocalPosition(position);
    copy.SetActive(true);
    cellItem->SetGalleryItem(*item);
    m_CellItems.emplace_back(cellItem);
}

// --- The list

void GalleryScrollData::Describe(Engine::Class<GalleryScrollData>& type) {
    using Self = GalleryScrollData;
    type.Base<ScrollData>().Field("scrollItemController", &Self::m_ScrollItemController).Needed();
    type.Field("cellItemTemplate", &Self::m_CellItemTemplate).Needed().Field("bounds", &Self::m_Bounds);
    type.Field("nbItemsPerCell", &Self::m_NbItemsPerCell).Field("invertedOrder", &Self::m_InvertedOrder);
}

void GalleryScrollData::OnCreated() {
    ScrollData::OnCreated();
    InitializeCells();
}

void GalleryScrollData::RefreshCells() {
    Initialization(true);
    InitializeCells();
}

void GalleryScrollData::InitializeCells() {
    LoadCells();
    if (m_ScrollItemController) m_ScrollItemController->SetScrollData(this);
}

void GalleryScrollData::BringIntoView(const IGalleryItem& item) {
    for (size_t i = 0; i < m_Cells.size(); ++i)
        for (const auto& photo : m_Cells[i]->GetCellItems()) {
            if (photo->GetGalleryItem() != &item) continue;
            const bool isSeen =
                photo->GetObject().IsActive() && m_ScrollItemController->IsInBand(photo->GetTransform().GetPosition());
            if (!isSeen) m_ScrollItemController->SnapToItem(int(i));
            return;
        }
}

// In the order of the gallery; only what it made itself.
void GalleryScrollData::FeedComponentList() {
    m_ComponentList.assign(m_Cells.begin(), m_Cells.end());
}

void GalleryScrollData::UnloadCells() {
    if (m_ScrollItemController && m_ScrollItemController->GetScrollData() == this)
        m_ScrollItemController->ClearScrollController(); // the photos come back from the tray's cells
    for (const auto& cell : m_Cells)
        if (cell) Engine::Destroy(&cell->GetObject());
    m_Cells.clear();
    m_ComponentList.clear();
}

void GalleryScrollData::LoadCells() {
    UnloadCells();
    const auto* gallery = CoreServices::Get<IGallery>();
    if (!m_ScrollItemController || !gallery || !m_Bounds || !m_CellItemTemplate) return;
    const int perCell = std::max(m_NbItemsPerCell, 1);
    const int count = (gallery->CountItems() + perCell - 1) / perCell;
    for (int i = 0; i < count; ++i) {
        char name[32];
        std::snprintf(name, sizeof name, "GalleryItem_Cell_%03d", i);
        SceneObject& object = SceneObject::Create(name, &GetObject());
        auto& cell = object.AddComponent<GalleryScrollDataCell>();
        cell.SetToBeDisplayed(&SceneObject::Create(name, &object));
        cell.LoadCellItems(i, *m_Bounds, m_ScrollItemController->IsVertical(), *m_CellItemTemplate, perCell,
                           m_InvertedOrder);
        if (cell.GetCellItems().empty())
            Engine::Destroy(&object);
        else
            m_Cells.emplace_back(&cell);
    }
    FeedComponentList();
}
