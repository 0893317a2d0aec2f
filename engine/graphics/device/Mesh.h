#pragma once
// Triangles with texture coordinates and colours. Shared by the renderers that show it; rewritten freely while playing.

#include "engine/base/Math.h"
#include "engine/base/Object.h"

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class Mesh : public Object {
public:
    // One unit wide and high around the origin, showing the whole texture. Shared: copy it before changing it.
    static const std::shared_ptr<Mesh>& UnitQuad();

    const std::string& GetName() const { return m_Name; }
    void SetName(std::string_view name) { m_Name = name; }

    const std::vector<Vector3>& GetVertices() const { return m_Vertices; }
    const std::vector<Vector2>& GetCoordinates() const { return m_Coordinates; }
    const std::vector<Color>& GetColors() const { return m_Colors; }
    const std::vector<uint32_t>& GetTriangles() const { return m_Triangles; }

    // The bounds follow at once.
    void SetVertices(std::span<const Vector3> vertices);
    void SetCoordinates(std::span<const Vector2> coordinates);
    // None at all reads as white.
    void SetColors(std::span<const Color> colors);
    // Three places in the list of vertices for each triangle.
    void SetTriangles(std::span<const uint32_t> triangles);
    void Clear();

    // False while its triangles name vertices that it doesn't have.
    bool IsWhole() const { return m_Triangles.empty() || m_LastUsedVertex < m_Vertices.size(); }
    // Around all vertices, in the mesh's own space.
    const Bounds& GetBounds() const { return m_Bounds; }

private:
    std::string m_Name;
    std::vector<Vector3> m_Vertices;
    std::vector<Vector2> m_Coordinates;
    std::vector<Color> m_Colors;
    std::vector<uint32_t> m_Triangles;
    uint32_t m_LastUsedVertex = 0;
    Bounds m_Bounds;
};

// The box around a box that was moved, turned and scaled.
Bounds MoveBounds(const Bounds& bounds, const Matrix& matrix);
// The box around some points; of size 0 at the origin for none.
Bounds BoundsOf(std::span<const Vector3> points);

} // namespace Engine
