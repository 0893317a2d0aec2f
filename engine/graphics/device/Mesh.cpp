/*
 * Keeps a mesh's lists and, along with them, what others ask for often: the bounds, and the
 * highest vertex that a triangle names. Both are worked out when their list is set, so asking
 * costs nothing. The lists may be set in any order, and IsWhole tells whether they fit together.
 */
#include "engine/graphics/device/Mesh.h"

#include "engine/base/Static.h"

namespace Engine {

namespace {
Static<std::shared_ptr<Mesh>> s_UnitQuad;
}

const std::shared_ptr<Mesh>& Mesh::UnitQuad() {
    if (!*s_UnitQuad) {
        const Vector3 corners[] = {{-0.5f, -0.5f}, {-0.5f, 0.5f}, {0.5f, 0.5f}, {0.5f, -0.5f}};
        const Vector2 coordinates[] = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
        const uint32_t triangles[] = {0, 1, 2, 0, 2, 3};
        auto quad = std::make_shared<Mesh>();
        quad->SetVertices(corners);
        quad->SetCoordinates(coordinates);
        quad->SetTriangles(triangles);
        *s_UnitQuad = std::move(quad);
    }
    return *s_UnitQuad;
}

void Mesh::SetVertices(std::span<const Vector3> vertices) {
    m_Vertices.assign(vertices.begin(), vertices.end());
    m_Bounds = BoundsOf(m_Vertices);
}

void Mesh::SetCoordinates(std::span<const Vector2> coordinates) {
    m_Coordinates.assign(coordinates.begin(), coordinates.end());
}

void Mesh::SetColors(std::span<const Color> colors) {
    m_Colors.assign(colors.begin(), colors.end());
}

void Mesh::SetTriangles(std::span<const uint32_t> triangles) {
    m_Triangles.assign(triangles.begin(), triangles.end());
    m_LastUsedVertex = triangles.empty() ? 0 : *std::max_element(triangles.begin(), triangles.end());
}

// m_LastUsedVertex may keep its old value, as IsWhole doesn't look at it while there are no
// triangles.
void Mesh::Clear() {
    m_Vertices.clear();
    m_Coordinates.clear();
    m_Colors.clear();
    m_Triangles.clear();
    m_Bounds = {};
}

// Each axis adds up what the three turned extents reach along it. Extents of 2, 1, 0 turned by 90
// degrees around z become 1, 2, 0.
Bounds MoveBounds(const Bounds& bounds, const Matrix& matrix) {
    auto reach = [&](float Vector3::* axis) {
        return std::abs(matrix.right.*axis) * bounds.extents.x + std::abs(matrix.up.*axis) * bounds.extents.y +
               std::abs(matrix.forward.*axis) * bounds.extents.z;
    };
    return {matrix.Point(bounds.center), {reach(&Vector3::x), reach(&Vector3::y), reach(&Vector3::z)}};
}

Bounds BoundsOf(std::span<const Vector3> points) {
    if (points.empty()) return {};
    // Starting from a point, not from zero, keeps the origin out of the box.
    Vector3 low = points[0], high = points[0];
    for (Vector3 point : points) {
        low = Vector3::Min(low, point);
        high = Vector3::Max(high, point);
    }
    return Bounds::FromCorners(low, high);
}

} // namespace Engine
