#pragma once
// Shows of what lies below its object only the part inside its rectangle. Fingers hit nothing of the rest.
// Owned by its scene object.

#include "engine/canvas/CanvasComponent.h"

namespace Engine {

class Graphic;
template <class T>
class Class;

class RectMask : public CanvasComponent {
public:
    static void Describe(Class<RectMask>& type);
    // What decides inside the rectangle, pixel by pixel. None: all of it shows.
    virtual const Graphic* GetShape() const { return nullptr; }
};

// Also cuts out the shape of the graphic beside it, which itself may stay unseen.
class Mask : public RectMask {
public:
    static void Describe(Class<Mask>& type);
    const Graphic* GetShape() const override;
    bool ShowsGraphic() const { return m_ShowsGraphic; }

private:
    bool m_ShowsGraphic = true;
};

} // namespace Engine
