/*
 * Runs the layout of a tree of rectangles and gathers the wishes of the parts on each. Request
 * finds the highest rectangle concerned and leaves it to CanvasUpdates; Rebuild does the work, one
 * axis after the other. For each axis wishes are collected from the children upwards, then sizes
 * are given out from the parent downwards.
 */
#include "engine/canvas/Layout.h"

#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

namespace Engine {

// Calls each enabled canvas part in component order. The size is read again in each round, and
// access by index holds even if the list grows meanwhile.
template <class Call>
void Layout::ForEachPart(const SceneObject& object, Call call) {
    const auto& components = object.GetAllComponents();
    for (size_t i = 0; i < components.size(); ++i) // a part may add some
        if (auto* part = dynamic_cast<CanvasComponent*>(components[i].get()); part && part->IsEnabled()) call(*part);
}

// Climbs as long as the direct parent has an enabled group, since a new size here can change the
// wishes of each group above. The first parent without one ends the climb.
void Layout::Request(RectTransform& rect) {
    RectTransform* top = &rect;
    auto arranges = [](const RectTransform& one) {
        bool isArranging = false;
        ForEachPart(one.GetObject(), [&](CanvasComponent& part) { isArranging |= part.ArrangesChildren(); });
        return isArranging;
    };
    for (RectTransform* parent = rect.GetParent(); parent && arranges(*parent); parent = parent->GetParent())
        top = parent;
    bool sizesItself = false;
    ForEachPart(rect.GetObject(), [&](CanvasComponent& part) { sizesItself |= part.SizesItself(); });
    // No group above, none here and nothing that sizes itself: a layout would change nothing.
    if (top == &rect && !arranges(rect) && !sizesItself) return;
    CanvasUpdates::RequestLayout(*top);
}

void Layout::Rebuild(RectTransform& rect) {
    for (Axis axis : {Axis::Horizontal, Axis::Vertical}) {
        Measure(rect.GetObject(), axis);
        Arrange(rect.GetObject(), axis);
    }
}

// Children come first, because a group adds up its wishes from theirs.
void Layout::Measure(const SceneObject& object, Axis axis) {
    if (!object.IsActive()) return;
    for (int i = 0; i < object.CountChildren(); ++i)
        Measure(*object.GetChild(i), axis);
    ForEachPart(object, [axis](CanvasComponent& part) { part.MeasureLayout(axis); });
}

// The parent comes before its children, because they divide up the size that it has just received.
void Layout::Arrange(const SceneObject& object, Axis axis) {
    if (!object.IsActive()) return;
    // What sets its own size comes before what arranges the children in it.
    for (bool isForChildren : {false, true})
        ForEachPart(object, [=](CanvasComponent& part) {
            if (part.ArrangesChildren() == isForChildren) part.ArrangeLayout(axis);
        });
    for (int i = 0; i < object.CountChildren(); ++i)
        Arrange(*object.GetChild(i), axis);
}

LayoutWishes Layout::GetWishes(const RectTransform& rect, Axis axis) {
    struct Wish {
        float value = 0.0f;
        int priority = std::numeric_limits<int>::min();
        // A higher priority replaces what was heard before, even with a smaller value: 80 at
        // priority 1 beats 120 at priority 0. At equal priority the larger wish wins. Negative
        // wishes are skipped, so they don't hide one of lower priority.
        void Hear(float wish, int from) {
            if (wish < 0.0f || from < priority) return;
            value = from == priority ? std::max(value, wish) : wish;
            priority = from;
        }
    } minimum, preferred, flexible;
    ForEachPart(rect.GetObject(), [&](CanvasComponent& part) {
        const LayoutWishes wishes = part.GetLayoutWishes(axis);
        const int priority = part.GetLayoutPriority();
        minimum.Hear(wishes.minimum, priority);
        preferred.Hear(wishes.preferred, priority);
        flexible.Hear(wishes.flexible, priority);
    });
    return {minimum.value, std::max(minimum.value, preferred.value), flexible.value};
}

} // namespace Engine
