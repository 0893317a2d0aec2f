#pragma once
// The base of everything that stands on a canvas: it has a rectangle, hears what happens to it, and can take part in
// its layout. Owned by its scene object. A subclass that overrides a hook calls its base's first.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace Engine {

class RectTransform;

enum class Axis { Horizontal, Vertical };
inline float& Along(Vector2& vector, Axis axis) {
    return axis == Axis::Horizontal ? vector.x : vector.y;
}
inline float Along(const Vector2& vector, Axis axis) {
    return axis == Axis::Horizontal ? vector.x : vector.y;
}

// What a part would like its rectangle to measure along one axis; below 0 it has no wish.
struct LayoutWishes {
    float minimum = -1.0f;
    float preferred = -1.0f;
    float flexible = -1.0f; // its share of the room that is left over
};

class CanvasComponent : public Component {
public:
    // Added to the object if it has none.
    RectTransform& GetRect() const;

protected:
    friend class CanvasGroup;
    friend class Layout;
    friend class RectTransform;

    void OnEnabled() override;
    void OnDisabled() override;

    // The rectangle got another size. Told while it is active and enabled.
    virtual void OnRectChanged() {}
    // A canvas group at or above it has changed, or it stands below others.
    virtual void OnGroupsChanged() {}

    // A layout asks for the wishes from the leaves up, then arranges from the root down; the widths first.
    virtual void MeasureLayout(Axis axis) {}
    virtual LayoutWishes GetLayoutWishes(Axis axis) const { return {}; }
    // Of several parts on one object, the highest one with a wish counts.
    virtual int GetLayoutPriority() const { return 0; }
    virtual void ArrangeLayout(Axis axis) {}
    virtual bool ArrangesChildren() const { return false; }
    virtual bool SizesItself() const { return false; }
};

} // namespace Engine
