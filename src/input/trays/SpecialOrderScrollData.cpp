/*
 * Replaces the list with the active entries below this object, in the order the search returns
 * them, without sorting or destroying.
 */
#include "input/trays/SpecialOrderScrollData.h"

#include "engine/data/Describe.h"
#include "input/scrolling/ScrollDataItem.h"

void SpecialOrderScrollData::Describe(Engine::Class<SpecialOrderScrollData>& type) {
    type.Base<ScrollData>();
}

void SpecialOrderScrollData::FeedComponentList() {
    const auto items = GetComponentsInChildren<ScrollDataItem>(Engine::Inactive::LeftOut);
    m_ComponentList.assign(items.begin(), items.end());
}
