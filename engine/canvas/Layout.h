#pragma once
// Lays out rectangles whose parents arrange them: first all widths, then all heights, which may depend on them.
// Groups and other parts say what they wish; this asks and tells them in the right order.

#include "engine/canvas/CanvasComponent.h"

namespace Engine {

class Layout {
public:
    // In the next pass, from the top of the groups that this rectangle stands in.
    static void Request(RectTransform& rect);
    // At once, this rectangle and everything below it.
    static void Rebuild(RectTransform& rect);

    // What the parts on it wish, as of its last layout; 0 where none has a wish. Preferred is never below the minimum.
    static LayoutWishes GetWishes(const RectTransform& rect, Axis axis);
    static float GetPreferred(const RectTransform& rect, Axis axis) { return GetWishes(rect, axis).preferred; }

private:
    static void Measure(const SceneObject& object, Axis axis);
    static void Arrange(const SceneObject& object, Axis axis);
    template <class Call>
    static void ForEachPart(const SceneObject& object, Call call);
};

} // namespace Engine
