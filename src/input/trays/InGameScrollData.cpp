#include "input/trays/InGameScrollData.h"

#include "engine/data/Describe.h"
#include "graphics/sprites/HighlightComponent.h"
#include "input/dragout/DraggableScrollDataItem.h"

static std::vector<HighlightComponent*> FindHighlights(const ScrollDataItem& dataItem) {
    const Engine::SceneObject* shown = dataItem.GetToBeDisplayed();
    return shown ? shown->GetComponentsInChildren<HighlightComponent>(Engine::Inactive::Included)
                 : std::vector<HighlightComponent*>();
}

void InGameScrollData::Describe(Engine::Class<InGameScrollData>& type) {
    type.Base<ScrollData>();
}

void InGameScrollData::SetComponentVisible(ScrollDataItem* dataItem, bool isVisible) {
    if (const auto* draggable = dynamic_cast<DraggableScrollDataItem*>(dataItem))
        m_IsItemDraggable = draggable->IsDraggable();
    ScrollData::SetComponentVisible(dataItem, isVisible);
}

void InGameScrollData::HighlightData(ScrollDataItem& dataItem) {
    ScrollData::HighlightData(dataItem);
    auto* draggable = dynamic_cast<DraggableScrollDataItem*>(&dataItem);
    for (HighlightComponent* highlight : FindHighlights(dataItem)) {
        highlight->Highlight();
        if (draggable && !m_IsItemDraggable) draggable->SetDraggable(false);
    }
}

void InGameScrollData::UnhighlightData(ScrollDataItem& dataItem) {
    ScrollData::UnhighlightData(dataItem);
    auto* draggable = dynamic_cast<DraggableScrollDataItem*>(&dataItem);
    for (HighlightComponent* highlight : FindHighlights(dataItem)) {
        highlight->Unhighlight();
        if (draggable) draggable->SetDraggable(m_IsItemDraggable);
    }
}
