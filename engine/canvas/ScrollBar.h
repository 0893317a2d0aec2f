#pragma once
// A slider whose handle shows how much of a scroll view's content is seen. Owned by its scene object.

#include "engine/canvas/Slider.h"

namespace Engine {

class ScrollBar : public Slider {
public:
    static void Describe(Class<ScrollBar>& type);

    // The share of the content that is seen.
    void SetSize(float size);

protected:
    float GetStep() const override; // half a window

private:
    float m_Size = 0.2f;
};

} // namespace Engine
