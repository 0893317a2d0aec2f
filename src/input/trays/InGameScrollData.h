#pragma once
// The list of a recipe step's tray. It can show which entry was used last.

#include "input/scrolling/ScrollData.h"

class InGameScrollData : public ScrollData {
public:
    static void Describe(Engine::Class<InGameScrollData>& type);

    bool HighlightsSelectedItem() const { return m_HighlightSelectedItem; }
    void SetHighlightSelectedItem(bool isHighlighted) { m_HighlightSelectedItem = isHighlighted; }

    void SetComponentVisible(ScrollDataItem* dataItem, bool isVisible) override;

protected:
    void HighlightData(ScrollDataItem& dataItem) override;
    void UnhighlightData(ScrollDataItem& dataItem) override;

private:
    bool m_HighlightSelectedItem = false;
    bool m_IsItemDraggable = false; // as the entries of this list are
};
