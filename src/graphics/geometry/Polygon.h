#pragma once
// A flat shape by its outline, which may be bent inwards: cut into triangles, shown with a picture, touched, and asked
// what lies in it. Owned by its scene object; the mesh renderer and the mesh collider beside it get what it builds.

#include "engine/base/Math.h"
#include "engine/data/FieldType.h"
#include "engine/scene/Component.h"

#include <memory>
#include <span>
#include <vector>

namespace Engine {
class Mesh;
}

enum class PlaneType { XY, YZ, XZ };
inline Engine::EnumMembers MembersOf(PlaneType) {
    return {{"XY", int(PlaneType::XY)}, {"YZ", int(PlaneType::YZ)}, {"XZ", int(PlaneType::XZ)}};
}

class Plane {
public:
    static Engine::Vector2 ToVector2(Engine::Vector3 vertice, PlaneType planeType);
};

class Triangle {
public:
    // Edges count. Only a triangle whose corners go round against the clock has an inside.
    static bool IsInside(Engine::Vector2 a, Engine::Vector2 b, Engine::Vector2 c, Engine::Vector2 point);
    static Engine::Vector2 GetRandomPoint(Engine::Vector2 a, Engine::Vector2 b, Engine::Vector2 c);
};

class Polygon : public Engine::Component {
public:
    using Indices = std::vector<uint32_t>; // three corners for each triangle

    static void Describe(Engine::Class<Polygon>& type);

    // After any change of the outline. It is invalid if it crosses itself.
    void Refresh();
    bool IsValid() const { return !m_TriangulationIndices.empty(); }
    const std::vector<Engine::Vector3>& GetVertices() const { return m_Vertices; } // in the object's own space
    void SetVertice(int index, Engine::Vector2 vertice);
    std::vector<Engine::Vector3> GetWorldSpaceVertices() const;
    float GetLength() const; // along the outline, without the edge that closes it

    bool IsRendered() const { return m_Render; }
    void SetRender(bool isRendered);

    // In the world, seen along the axis that its plane lacks.
    bool IsInside(Engine::Vector3 position) const;
    Engine::Vector2 GetRandomPoint() const; // not a number while it is invalid

    // None for fewer than three corners, and for an outline that crosses itself.
    static Indices Triangulate(std::span<const Engine::Vector2> vertices);
    static float ComputeArea(std::span<const Engine::Vector2> vertices); // above 0 against the clock
    static std::vector<Engine::Vector3> GenerateUnitCircle(int verticesCount);

protected:
    void OnCreated() override { Refresh(); }

private:
    Engine::Vector2 Project(uint32_t vertex) const;
    void CreateMesh();
    void CreateCollider();

    bool m_StretchUV = false; // the picture fills the shape's box, or keeps its proportions
    bool m_InvertU = false, m_InvertV = false;
    std::vector<Engine::Vector3> m_Vertices{{1.0f, 0.0f}, {-0.5f, 0.8660254f}, {-0.5f, -0.8660254f}};
    PlaneType m_ProjectedPlane = PlaneType::XY;
    bool m_Render = false;
    bool m_UseColliderDepth = false;
    float m_ColliderDepth = 1.0f;

    Indices m_TriangulationIndices;
    std::shared_ptr<Engine::Mesh> m_Mesh, m_ColliderMesh;
};
