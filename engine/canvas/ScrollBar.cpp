/*
 * Passes the seen share on to the handle and derives the step from it.
 */
#include "engine/canvas/ScrollBar.h"

#include "engine/data/Describe.h"

namespace Engine {

void ScrollBar::Describe(Class<ScrollBar>& type) {
    type.Base<Slider>();
}

void ScrollBar::SetSize(float size) {
    m_Size = Clamp01(size);
    SetHandleShare(m_Size);
}

float ScrollBar::GetStep() const {
    // A share of 0.2 leaves 0.8 to scroll, so half a window is 0.1 / 0.8 = 0.125. A full share
    // would divide by 0.
    return m_Size < 1.0f ? 0.5f * m_Size / (1.0f - m_Size) : 1.0f;
}

} // namespace Engine
