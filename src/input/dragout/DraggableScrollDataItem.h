#pragma once
// An entry that can be pulled out of its tray.

#include "input/scrolling/ScrollDataItem.h"

class DraggableScrollDataItem : public ScrollDataItem {
public:
    static void Describe(Engine::Class<DraggableScrollDataItem>& type);

    bool IsDraggable() const { return m_IsDraggable; }
    void SetDraggable(bool isDraggable) { m_IsDraggable = isDraggable; }

private:
    bool m_IsDraggable = true;
};
