/*
 * Turns an outline into triangles, and from these builds the mesh that is shown and touched.
 * Refresh drives the chain: it flattens the corners, has Triangulate cut them, and on success lets
 * CreateMesh fill the mesh and pass it on to the collider and the renderer. IsInside and
 * GetRandomPoint use the same triangle indices, but project the current corners through the
 * transform on each call, so a moved object needs no Refresh while a changed outline does.
 */
#include "graphics/geometry/Polygon.h"

#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Mesh.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/physics/MeshCollider.h"
#include "engine/scene/Transform.h"

#include <numeric>

using Engine::Vector2;
using Engine::Vector3;

// Above 0 if b lies against the clock from a, below 0 if with it, and 0 if both are on one line.
static float Cross(Vector2 a, Vector2 b) {
    return a.x * b.y - a.y * b.x;
}

Vector2 Plane::ToVector2(Vector3 vertice, PlaneType planeType) {
    switch (planeType) {
    case PlaneType::XY:
        return {vertice.x, vertice.y};
    case PlaneType::YZ:
        return {vertice.y, vertice.z};
    case PlaneType::XZ:
        return {vertice.x, vertice.z};
    }
    return {};
}

// The point must lie on the left of all three edges, or on them. For corners (0, 0), (1, 0), (0,
// 1) and the point (0.25, 0.25) the products are 0.5, 0.25 and 0.25.
bool Triangle::IsInside(Vector2 a, Vector2 b, Vector2 c, Vector2 point) {
    return Cross(c - b, point - b) >= 0.0f && Cross(b - a, point - a) >= 0.0f && Cross(a - c, point - c) >= 0.0f;
}

Vector2 Triangle::GetRandomPoint(Vector2 a, Vector2 b, Vector2 c) {
    float r1 = Engine::Random::Value(), r2 = Engine::Random::Value();
    // Mirroring brings the point back into the triangle without drawing again: 0.75 and 0.5 become
    // 0.25 and 0.5.
    if (r1 + r2 >= 1.0f) { // the other half of the parallelogram
        r1 = 1.0f - r1;
        r2 = 1.0f - r2;
    }
    return a + (b - a) * r1 + (c - a) * r2;
}

// --- Cutting into triangles

float Polygon::ComputeArea(std::span<const Vector2> vertices) {
    float area = 0.0f;
    for (size_t i = 0; i < vertices.size(); ++i)
        area += Cross(vertices[i > 0 ? i - 1 : vertices.size() - 1], vertices[i]);
    return area * 0.5f;
}

// Cuts off one corner after the other: any that is bent outwards and has no other corner inside.
Polygon::Indices Polygon::Triangulate(std::span<const Vector2> vertices) {
    Indices triangles;
    if (vertices.size() < 3) return triangles;
    Indices rest(vertices.size());
    std::iota(rest.begin(), rest.end(), 0u);
    // The ear test below takes a left turn as bent outwards, so the corners must be walked against
    // the clock.
    if (ComputeArea(vertices) <= 0.0f) std::reverse(rest.begin(), rest.end());

    auto isEar = [&](size_t u, size_t v, size_t w) {
        const Vector2 a = vertices[rest[u]], b = vertices[rest[v]], c = vertices[rest[w]];
        if (!(Cross(b - a, c - a) > 0.0f)) return false;
        for (size_t p = 0; p < rest.size(); ++p)
            if (p != u && p != v && p != w && Triangle::IsInside(a, b, c, vertices[rest[p]])) return false;
        return true;
    };
    size_t v = rest.size() - 1;
    // Each cut allows two more rounds over the corners that are left. If none can be cut in that
    // time, the outline can't be finished and the result is empty.
    for (size_t attempts = rest.size() * 2; rest.size() > 2; --attempts) {
        if (attempts == 0) return {};
        // After the last corner in the list was cut, v points past the end and the walk goes on
        // from 0.
        const size_t u = v < rest.size() ? v : 0;
        v = (u + 1) % rest.size();
        const size_t w = (v + 1) % rest.size();
        if (!isEar(u, v, w)) continue;
        triangles.insert(triangles.end(), {rest[u], rest[v], rest[w]});
        rest.erase(rest.begin() + v);
        attempts = rest.size() * 2 + 1;
    }
    // Turns each triangle from against the clock to with it, which IsInside has to undo: a square
    // given against the clock is cut into 3, 0, 1, 1, 2, 3 and leaves as 3, 2, 1, 1, 0, 3.
    std::reverse(triangles.begin(), triangles.end());
    return triangles;
}

std::vector<Vector3> Polygon::GenerateUnitCircle(int verticesCount) {
    std::vector<Vector3> vertices;
    for (int i = 0; i < verticesCount; ++i) {
        const float angle = 2.0f * Engine::Pi / float(verticesCount) * float(i);
        vertices.push_back({std::cos(angle), std::sin(angle)});
    }
    return vertices;
}

// --- The component

void Polygon::Describe(Engine::Class<Polygon>& type) {
    type.Field("stretchUV", &Polygon::m_StretchUV)
        .Field("invertU", &Polygon::m_InvertU)
        .Field("invertV", &Polygon::m_InvertV)
        .Field("vertices", &Polygon::m_Vertices)
        .Field("projectedPlane", &Polygon::m_ProjectedPlane)
        .Field("render", &Polygon::m_Render)
        .Field("useColliderDepth", &Polygon::m_UseColliderDepth)
        .Field("colliderDepth", &Polygon::m_ColliderDepth);
}

void Polygon::Refresh() {
    std::vector<Vector2> outline;
    for (Vector3 vertex : m_Vertices)
        outline.push_back(vertex.XY());
    m_TriangulationIndices = Triangulate(outline);
    if (IsValid()) CreateMesh();
}

void Polygon::CreateMesh() {
    const Engine::Bounds box = Engine::BoundsOf(m_Vertices);
    const Vector2 low = box.Min().XY();
    Vector2 size = box.Size().XY();
    // The shorter side then measures both directions: in a box of 4 by 2, u runs from 0 to 2 and v
    // from 0 to 1. Neither side is 0 here, as a valid outline has a triangle with some area.
    if (!m_StretchUV) size = {std::min(size.x, size.y), std::min(size.x, size.y)};
    std::vector<Vector2> coordinates;
    for (Vector3 vertex : m_Vertices) {
        const float u = (vertex.x - low.x) / size.x, v = (vertex.y - low.y) / size.y;
        coordinates.push_back({m_InvertU ? 1.0f - u : u, m_InvertV ? 1.0f - v : v});
    }
    if (!m_Mesh) m_Mesh = std::make_shared<Engine::Mesh>();
    m_Mesh->SetVertices(m_Vertices);
    m_Mesh->SetCoordinates(coordinates);
    m_Mesh->SetTriangles(m_TriangulationIndices);
    CreateCollider();
    if (auto* renderer = GetComponent<Engine::MeshRenderer>()) {
        renderer->SetMesh(m_Mesh);
        renderer->SetEnabled(m_Render);
    }
}

void Polygon::CreateCollider() {
    auto* collider = GetComponent<Engine::MeshCollider>();
    if (!collider) return;
    if (!m_UseColliderDepth) {
        collider->SetMesh(m_Mesh);
        return;
    }
    // The shape in front, the shape behind, and walls between their edges.
    const uint32_t count = uint32_t(m_Vertices.size());
    const Vector3 toBack(0.0f, 0.0f, m_ColliderDepth);
    // With three corners and a depth of 1, indices 0 to 2 are moved by -0.5 in z and 3 to 5 by
    // 0.5, so adding count leads from a corner to its twin.
    std::vector<Vector3> vertices;
    for (Vector3 vertex : m_Vertices)
        vertices.push_back(vertex - toBack * 0.5f);
    for (uint32_t i = 0; i < count; ++i)
        vertices.push_back(vertices[i] + toBack);
    Indices triangles = m_TriangulationIndices;
    // Read backwards, so that the rear triangles turn the other way and face away from the front
    // ones.
    for (auto index = m_TriangulationIndices.rbegin(); index != m_TriangulationIndices.rend(); ++index)
        triangles.push_back(*index + count);
    for (uint32_t i = 0; i < count; ++i) {
        const uint32_t next = (i + 1) % count;
        triangles.insert(triangles.end(), {i, count + i, count + next, i, count + next, next});
    }
    m_ColliderMesh = std::make_shared<Engine::Mesh>();
    m_ColliderMesh->SetVertices(vertices);
    m_ColliderMesh->SetTriangles(triangles);
    collider->SetMesh(m_ColliderMesh);
}

void Polygon::SetRender(bool isRendered) {
    // The outline may have been changed while it was hidden. CreateMesh still sees the old
    // m_Render and switches the renderer off, so the last line has to switch it on again.
    if (isRendered && !m_Render) Refresh();
    m_Render = isRendered;
    if (auto* renderer = GetComponent<Engine::MeshRenderer>()) renderer->SetEnabled(isRendered);
}

void Polygon::SetVertice(int index, Vector2 vertice) {
    if (index >= 0 && index < int(m_Vertices.size())) m_Vertices[index] = vertice;
}

std::vector<Vector3> Polygon::GetWorldSpaceVertices() const {
    std::vector<Vector3> vertices;
    for (Vector3 vertex : m_Vertices)
        vertices.push_back(GetTransform().ToWorld(vertex));
    return vertices;
}

float Polygon::GetLength() const {
    const auto vertices = GetWorldSpaceVertices();
    float length = 0.0f;
    for (size_t i = 1; i < vertices.size(); ++i)
        length += Distance(vertices[i - 1], vertices[i]);
    return length;
}

Vector2 Polygon::Project(uint32_t vertex) const {
    return Plane::ToVector2(GetTransform().ToWorld(m_Vertices[vertex]), m_ProjectedPlane);
}

bool Polygon::IsInside(Vector3 position) const {
    const Vector2 point = Plane::ToVector2(position, m_ProjectedPlane);
    // The corners go in backwards, because Triangulate stores them with the clock and the test
    // needs them against it.
    for (size_t i = 0; i + 2 < m_TriangulationIndices.size(); i += 3)
        if (Triangle::IsInside(Project(m_TriangulationIndices[i + 2]), Project(m_TriangulationIndices[i + 1]),
                               Project(m_TriangulationIndices[i]), point))
            return true;
    return false;
}

Vector2 Polygon::GetRandomPoint() const {
    constexpr float none = std::numeric_limits<float>::quiet_NaN();
    if (!IsValid()) return {none, none};
    // The draw picks a triangle's number without regard to its size; times 3, it is the place of
    // the triangle's first index.
    const int triangle = Engine::Random::Range(0, int(m_TriangulationIndices.size() / 3)) * 3;
    return Triangle::GetRandomPoint(Project(m_TriangulationIndices[triangle]),
                                    Project(m_TriangulationIndices[triangle + 1]),
                                    Project(m_TriangulationIndices[triangle + 2]));
}
