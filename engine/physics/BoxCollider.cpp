/*
 * Turns a box kept in its object's space into bounds in the world and a test against rays. What
 * reads the box goes through GetBox, which either measures what the object shows at that moment or
 * gives the stored center and size. Each setter first stores the measured half that it doesn't
 * replace, so the box stays in place once it stops following the picture.
 */
#include "engine/physics/BoxCollider.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Mesh.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/scene/Transform.h"

namespace Engine {

Bounds MeasureShown(const SceneObject& object) {
    if (const auto* shown = object.GetComponent<MeshRenderer>())
        return shown->GetMesh() ? shown->GetMesh()->GetBounds() : Bounds();
    // These bounds lie in the world, so the inverse matrix brings them back into the object's
    // space.
    if (const auto* shown = object.GetComponent<Renderer>())
        return MoveBounds(shown->GetBounds(), object.GetTransform().GetMatrix().Inverse());
    return {};
}

void BoxCollider::Describe(Class<BoxCollider>& type) {
    type.Base<Collider>();
    type.Field("center", &BoxCollider::m_Center).Field("size", &BoxCollider::m_Size);
}

Bounds BoxCollider::GetBox() const {
    return m_Size.x == Fitting ? MeasureShown(GetObject()) : Bounds{m_Center, m_Size * 0.5f};
}

void BoxCollider::SetCenter(Vector3 center) {
    m_Size = GetSize(); // no longer where the picture is
    m_Center = center;
}

void BoxCollider::SetSize(Vector3 size) {
    // Has to come before the new size: GetCenter looks at m_Size.x to choose between the measured
    // and the stored center.
    m_Center = GetCenter();
    m_Size = size;
}

Bounds BoxCollider::GetBounds() const {
    return MoveBounds(GetBox(), GetTransform().GetMatrix());
}

bool BoxCollider::IsHitBy(const Ray& ray, float& distance) const {
    const Bounds box = GetBox();
    const Matrix& matrix = GetTransform().GetMatrix();
    const Vector3 halves[3] = {matrix.right * box.extents.x, matrix.up * box.extents.y, matrix.forward * box.extents.z};
    const float reach[3] = {halves[0].Length(), halves[1].Length(), halves[2].Length()};
    // Two sides need length: a size of (2, 3, 0) is a flat box and goes on, (2, 0, 0) is a line
    // and is never hit.
    if (int(reach[0] > 0.0f) + int(reach[1] > 0.0f) + int(reach[2] > 0.0f) < 2) return false;

    const Vector3 toCenter = matrix.Point(box.center) - ray.origin;
    // Starting at 0 makes a ray from inside hit at 0, and drops a box behind the origin, whose
    // leave is negative.
    float enter = 0.0f, leave = std::numeric_limits<float>::max();
    for (int i = 0; i < 3; ++i) {
        // A flat box has its face across the other two sides.
        const Vector3 axis =
            reach[i] > 0.0f ? halves[i] / reach[i] : Cross(halves[(i + 1) % 3], halves[(i + 2) % 3]).Normalized();
        const float along = Dot(axis, ray.direction), away = Dot(axis, toCenter);
        // The ray runs along this pair of faces: it lies outside them and misses, or they set no
        // limit.
        if (std::abs(along) < 1e-6f) {
            if (std::abs(away) > reach[i]) return false;
            continue;
        }
        // Taking the sign of along keeps near below far whichever way the ray runs: along -1, away
        // -5 and reach 1 give 4 and 6.
        const float near = (away - std::copysign(reach[i], along)) / along;
        const float far = (away + std::copysign(reach[i], along)) / along;
        enter = std::max(enter, near);
        leave = std::min(leave, far);
    }
    if (enter > leave) return false;
    distance = enter;
    return true;
}

} // namespace Engine
