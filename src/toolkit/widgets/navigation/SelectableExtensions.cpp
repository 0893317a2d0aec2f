/*
 * Searches a list of widgets for the nearest usable one, by the distance between positions. Both
 * public searches share FindNearest and differ only in the test they pass: one accepts every
 * place, the other a wedge ahead of the widget. The wedge is built from the widget's world corners
 * and checked with signed angles.
 */
#include "toolkit/widgets/navigation/SelectableExtensions.h"

#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

using Engine::Selectable;
using Engine::Vector2;

namespace {

// These values index the result of GetWorldCorners, so their order must match the order of that
// array.
enum Corner { BOTTOM_LEFT_CORNER_INDEX, TOP_LEFT_CORNER_INDEX, TOP_RIGHT_CORNER_INDEX, BOTTOM_RIGHT_CORNER_INDEX };

// The ends of the edge that faces a direction, as seen when looking there.
struct sQuadrantInfo {
    Corner LeftCorner, RightCorner;
    Vector2 Direction;
};
// Rows follow eDirection, whose value is the index: UP, DOWN, LEFT, RIGHT. Left and right swap
// with the view, so looking down, the left end is the bottom right corner.
constexpr sQuadrantInfo Quadrants[] = {{TOP_LEFT_CORNER_INDEX, TOP_RIGHT_CORNER_INDEX, {0, 1}},
                                       {BOTTOM_RIGHT_CORNER_INDEX, BOTTOM_LEFT_CORNER_INDEX, {0, -1}},
                                       {BOTTOM_LEFT_CORNER_INDEX, TOP_LEFT_CORNER_INDEX, {-1, 0}},
                                       {TOP_RIGHT_CORNER_INDEX, BOTTOM_RIGHT_CORNER_INDEX, {1, 0}}};
// Keeps a place that lies exactly on a wedge's border inside despite floating-point error.
constexpr float Rounding = 1e-3f; // degrees

Vector2 GetPlace(const Selectable& selectable) {
    return selectable.GetTransform().GetPosition().XY();
}

template <class Test>
Selectable* FindNearest(const Selectable& selectable, SelectableExtensions::Selectables others, Test isInside) {
    Selectable* nearest = nullptr;
    float least = std::numeric_limits<float>::max();
    for (const auto& other : others) {
        if (!other || other == &selectable || !other->GetObject().IsActive()) continue;
        if (other->GetNavigation().mode == Engine::NavigationMode::None) continue;
        const float distance = Distance(GetPlace(selectable), GetPlace(*other));
        // Distance goes first, so the angles are computed only for a candidate that would win.
        if (distance >= least || !isInside(GetPlace(*other))) continue;
        least = distance;
        nearest = other.Get();
    }
    return nearest;
}

} // namespace

Selectable* SelectableExtensions::FindNearestSelectable(const Selectable& selectable, Selectables otherSelectables) {
    return FindNearest(selectable, otherSelectables, [](Vector2) { return true; });
}

Selectable* SelectableExtensions::FindNearestSelectable(const Selectable& selectable, Selectables otherSelectables,
                                                        eDirection direction) {
    const sQuadrantInfo& quadrant = Quadrants[int(direction)];
    const auto corners = selectable.GetRect().GetWorldCorners();
    return FindNearest(selectable, otherSelectables, [&](Vector2 place) {
        // The first test is needed because a place straight behind can pass both corner tests.
        // Take UP, a widget at (0, 0) and top corners at (-50, 10) and (50, 10). A place at (80,
        // 50) is about 37 degrees from the right corner and counts; one at (100, 40) is about 59
        // degrees and doesn't.
        return std::abs(GetSignedAngle(quadrant.Direction, place - GetPlace(selectable))) <= 90.0f + Rounding &&
               GetSignedAngle(quadrant.Direction, place - corners[quadrant.LeftCorner].XY()) >= -45.0f - Rounding &&
               GetSignedAngle(quadrant.Direction, place - corners[quadrant.RightCorner].XY()) <= 45.0f + Rounding;
    });
}

float SelectableExtensions::GetSignedAngle(Vector2 from, Vector2 to) {
    // Neither vector needs unit length, since atan2 uses only the proportion of cross and dot.
    // From (0, 1) to (1, 0) the cross is -1, which gives +90. Exactly opposite vectors give -180,
    // and a zero vector gives zero.
    const float cross = from.x * to.y - from.y * to.x;
    const float angle = std::atan2(std::abs(cross), Dot(from, to)) * Engine::RadiansToDegrees;
    return cross < 0.0f ? angle : -angle;
}
