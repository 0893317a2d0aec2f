/*
 * Passes the base list's highlighting on to the highlight components below the object an entry
 * shows. Both directions gather them through one search, which refills a shared vector.
 */
#include "input/trays/InGameScrollData.h"

#include "engine/data/Describe.h"
#include "graphics/sprites/HighlightComponent.h"
#include "input/scrolling/ScrollDataItem.h"

void InGameScrollData::Describe(Engine::Class<InGameScrollData>& type) {
    type.Base<ScrollData>();
}

void InGameScrollData::HighlightData(ScrollDataItem& dataItem) {
    ScrollData::HighlightData(dataItem);
    for (HighlightComponent* highlight : FindHighlights(dataItem))
        highlight->Highlight();
}

void InGameScrollData::UnhighlightData(ScrollDataItem& dataItem) {
    ScrollData::UnhighlightData(dataItem);
    for (HighlightComponent* highlight : FindHighlights(dataItem))
        highlight->Unhighlight();
}

const std::vector<HighlightComponent*>& InGameScrollData::FindHighlights(const ScrollDataItem& dataItem) {
    // Emptying keeps the vector's capacity, so later searches can reuse it. The returned reference
    // holds only until the next search, and an entry that shows nothing yields an empty list.
    m_Highlights.clear();
    if (const Engine::SceneObject* shown = dataItem.GetToBeDisplayed())
        shown->CollectInChildren(m_Highlights, Engine::Inactive::Included);
    return m_Highlights;
}
