#include "input/trays/CustomGalleryScrollData.h"

#include "engine/data/Describe.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "input/scrolling/ScrollItemController.h"
#include "input/trays/IGallery.h"

void CustomGalleryScrollDataCellItem::Describe(Engine::Class<CustomGalleryScrollDataCellItem>& type) {
    type.Base<GalleryScrollDataCellItem>().Field("contestParent", &CustomGalleryScrollDataCellItem::m_ContestParent);
    type.Field("ribbonSprite", &CustomGalleryScrollDataCellItem::m_RibbonSprite);
    type.Field("characterSprite", &CustomGalleryScrollDataCellItem::m_CharacterSprite);
}

void CustomGalleryScrollDataCellItem::SetGalleryItem(IGalleryItem& item) {
    GalleryScrollDataCellItem::SetGalleryItem(item);
    const std::string friendName = item.GetSpecialOrderFriend();
    if (!m_ContestParent || !m_RibbonSprite || !m_CharacterSprite || friendName.empty()) return;
    m_RibbonSprite->GetObject().SetActive(true);
    m_CharacterSprite->SwitchSprite(friendName);
    m_ContestParent->SetActive(true);
}

void CustomGalleryScrollData::Describe(Engine::Class<CustomGalleryScrollData>& type) {
    type.Base<GalleryScrollData>().Field("backgroundSign", &CustomGalleryScrollData::m_BackgroundSign);
}

void CustomGalleryScrollData::LoadCells() {
    if (m_BackgroundSign) m_BackgroundSign->SetParent(&GetObject(), Engine::Keep::World); // the old cells go
    GalleryScrollData::LoadCells();
    if (m_BackgroundSign && !GetCells().empty())
        m_BackgroundSign->SetParent(GetCells().front()->GetToBeDisplayed(), Engine::Keep::World);
}
