#pragma once
// The list of a recipe step's tray. It can show which entry was used last.

#include "input/scrolling/ScrollData.h"

class HighlightComponent;

class InGameScrollData : public ScrollData {
public:
    static void Describe(Engine::Class<InGameScrollData>& type);

    bool HighlightsSelectedItem() const { return m_HighlightSelectedItem; }
    void SetHighlightSelectedItem(bool isHighlighted) { m_HighlightSelectedItem = isHighlighted; }

protected:
    void HighlightData(ScrollDataItem& dataItem) override;
    void UnhighlightData(ScrollDataItem& dataItem) override;

private:
    const std::vector<HighlightComponent*>& FindHighlights(const ScrollDataItem& dataItem);

    bool m_HighlightSelectedItem = false;
    std::vector<HighlightComponent*> m_Highlights; // only while they are looked for: scrolling asks for no memory
};
