/*
 * Measures flat shapes and tells whether they cover a point of the plane. Box and polygon hand
 * their corners to the same helpers, which move them into the world through ForEachSide, so
 * turning and scaling count; the circle needs only its center and a scaled radius. Nothing is
 * cached: each question reads the transform, and a fitting box the picture, anew.
 */
#include "engine/physics/FlatColliders.h"

#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"

namespace Engine {

namespace {

// Calls it with each side of the outline, in the world.
template <class Visit>
void ForEachSide(const Transform& transform, const Vector2* points, size_t count, Vector2 offset, Visit visit) {
    if (count == 0) return;
    // Starting from the last point closes the outline, so the first side visited is the one that
    // joins last to first.
    Vector2 last = transform.ToWorld(points[count - 1] + offset).XY();
    for (size_t i = 0; i < count; ++i) {
        const Vector2 next = transform.ToWorld(points[i] + offset).XY();
        visit(last, next);
        last = next;
    }
}

bool IsInside(const Transform& transform, const Vector2* points, size_t count, Vector2 offset, Vector2 point) {
    bool isInside = false, isOnBorder = false;
    ForEachSide(transform, points, count, offset, [&](Vector2 a, Vector2 b) {
        const Vector2 side = b - a, toPoint = point - a;
        const float cross = side.x * toPoint.y - side.y * toPoint.x, along = Dot(side, toPoint);
        // A cross of 0 puts the point on the side's line, and along keeps it between the two ends.
        // A side without length has to be left out, since it gives 0 for both and would put every
        // point on the border.
        if (cross == 0.0f && along >= 0.0f && along <= side.SquareLength() && side != Vector2()) isOnBorder = true;
        // Counts the sides to the right of the point; an odd number means inside. For the point
        // (1, 1) in a square from 0 to 2, the right side going up gives a cross of 2 and flips,
        // the left side going down also gives 2 and doesn't. Using the same comparison for both
        // ends counts a corner at the point's height only once.
        if ((a.y > point.y) != (b.y > point.y) && (cross > 0.0f) == (b.y > a.y)) isInside = !isInside;
    });
    return isInside || isOnBorder;
}

Bounds MeasureOutline(const Transform& transform, const Vector2* points, size_t count, Vector2 offset) {
    const Vector3 place = transform.GetPosition();
    if (count == 0) return {place, {}};
    // The extremes give way to the first corner. Depth is the object's own from the start, so the
    // bounds stay flat even if the object is tilted.
    Vector3 low(std::numeric_limits<float>::max(), std::numeric_limits<float>::max(), place.z);
    Vector3 high(std::numeric_limits<float>::lowest(), std::numeric_limits<float>::lowest(), place.z);
    ForEachSide(transform, points, count, offset, [&](Vector2, Vector2 corner) {
        low = Vector3::Min(low, Vector3(corner, place.z));
        high = Vector3::Max(high, Vector3(corner, place.z));
    });
    return Bounds::FromCorners(low, high);
}

} // namespace

// --- Box

void FlatBoxCollider::Describe(Class<FlatBoxCollider>& type) {
    type.Base<Collider>();
    type.Field("offset", &FlatBoxCollider::m_Offset).Field("size", &FlatBoxCollider::m_Size);
}

Vector2 FlatBoxCollider::GetOffset() const {
    return m_Size.x == Fitting ? MeasureShown(GetObject()).center.XY() : m_Offset;
}
Vector2 FlatBoxCollider::GetSize() const {
    return m_Size.x == Fitting ? MeasureShown(GetObject()).Size().XY() : m_Size;
}
void FlatBoxCollider::SetOffset(Vector2 offset) {
    m_Size = GetSize(); // no longer where the picture is
    m_Offset = offset;
}
void FlatBoxCollider::SetSize(Vector2 size) {
    // Read while m_Size still tells whether the box is fitting.
    m_Offset = GetOffset();
    m_Size = size;
}

// The corners go round the outline, as ForEachSide needs. The third is half the size, which Covers
// relies on.
void FlatBoxCollider::GetCorners(Vector2 (&corners)[4]) const {
    const Vector2 half = GetSize() * 0.5f;
    corners[0] = -half;
    corners[1] = {-half.x, half.y};
    corners[2] = half;
    corners[3] = {half.x, -half.y};
}

Bounds FlatBoxCollider::GetBounds() const {
    Vector2 corners[4];
    GetCorners(corners);
    return MeasureOutline(GetTransform(), corners, 4, GetOffset());
}

bool FlatBoxCollider::Covers(Vector2 point) const {
    Vector2 corners[4];
    GetCorners(corners);
    // Without this check a box with no area would still cover the points on its border.
    return corners[2].x > 0.0f && corners[2].y > 0.0f && IsInside(GetTransform(), corners, 4, GetOffset(), point);
}

// --- Circle

void FlatCircleCollider::Describe(Class<FlatCircleCollider>& type) {
    type.Base<Collider>();
    type.Field("offset", &FlatCircleCollider::m_Offset).Field("radius", &FlatCircleCollider::m_Radius);
}

float FlatCircleCollider::GetWorldRadius() const {
    const Vector3 scale = GetTransform().GetScale();
    // The shape stays a circle under uneven scale: a radius of 0.5 with a scale of (2, -3) gives
    // 1.5.
    return m_Radius * std::max(std::abs(scale.x), std::abs(scale.y));
}

Bounds FlatCircleCollider::GetBounds() const {
    const float radius = GetWorldRadius();
    return {GetTransform().ToWorld(m_Offset), {radius, radius, 0.0f}};
}

bool FlatCircleCollider::Covers(Vector2 point) const {
    return Distance(GetTransform().ToWorld(m_Offset).XY(), point) <= GetWorldRadius();
}

// --- Polygon

void FlatPolygonCollider::Describe(Class<FlatPolygonCollider>& type) {
    type.Base<Collider>();
    type.Field("offset", &FlatPolygonCollider::m_Offset).Field("points", &FlatPolygonCollider::m_Points);
}

Bounds FlatPolygonCollider::GetBounds() const {
    return MeasureOutline(GetTransform(), m_Points.data(), m_Points.size(), m_Offset);
}

bool FlatPolygonCollider::Covers(Vector2 point) const {
    // Fewer than three points enclose nothing, though their border would count.
    return m_Points.size() > 2 && IsInside(GetTransform(), m_Points.data(), m_Points.size(), m_Offset, point);
}

} // namespace Engine
