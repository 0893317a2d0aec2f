#pragma once
// The game's own gallery tray: a sign behind the first photos, and a ribbon on those that a friend ordered.

#include "input/trays/GalleryScrollData.h"

class ZuvekSprite;

class CustomGalleryScrollDataCellItem : public GalleryScrollDataCellItem {
public:
    static void Describe(Engine::Class<CustomGalleryScrollDataCellItem>& type);
    void SetGalleryItem(IGalleryItem& item) override;

private:
    Engine::Ref<Engine::SceneObject> m_ContestParent;
    Engine::Ref<ZuvekSprite> m_RibbonSprite, m_CharacterSprite;
};

class CustomGalleryScrollData : public GalleryScrollData {
public:
    static void Describe(Engine::Class<CustomGalleryScrollData>& type);

protected:
    void LoadCells() override;

private:
    Engine::Ref<Engine::SceneObject> m_BackgroundSign;
};
