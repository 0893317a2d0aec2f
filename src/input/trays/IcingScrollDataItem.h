#pragma once
// An entry that is an icing: the step paints with its colours.

#include "engine/base/Math.h"
#include "input/dragout/DraggableScrollDataItem.h"

class IcingScrollDataItem : public DraggableScrollDataItem {
public:
    static void Describe(Engine::Class<IcingScrollDataItem>& type);

    Engine::Color GetInlineColor() const { return m_InlineColor; }
    Engine::Color GetOutlineColor() const { return m_OutlineColor; }

private:
    Engine::Color m_InlineColor, m_OutlineColor;
};
