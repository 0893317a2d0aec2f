#pragma once
// Shapes of the plane, found by a point whatever its depth. They lie at their object's depth.

#include "engine/physics/Collider.h"

namespace Engine {

// Until it is given a size it takes that of the picture, mesh or text beside it.
class FlatBoxCollider : public Collider {
public:
    static void Describe(Class<FlatBoxCollider>& type);

    Vector2 GetOffset() const;
    void SetOffset(Vector2 offset);
    Vector2 GetSize() const;
    void SetSize(Vector2 size);

    Bounds GetBounds() const override;
    bool Covers(Vector2 point) const override;

private:
    void GetCorners(Vector2 (&corners)[4]) const;

    static constexpr float Fitting = -1.0f;
    Vector2 m_Offset, m_Size{Fitting, Fitting};
};

class FlatCircleCollider : public Collider {
public:
    static void Describe(Class<FlatCircleCollider>& type);

    Vector2 GetOffset() const { return m_Offset; }
    void SetOffset(Vector2 offset) { m_Offset = offset; }
    float GetRadius() const { return m_Radius; }
    void SetRadius(float radius) { m_Radius = radius; }

    Bounds GetBounds() const override;
    bool Covers(Vector2 point) const override;

private:
    float GetWorldRadius() const; // the larger scale counts
    Vector2 m_Offset;
    float m_Radius = 0.5f;
};

class FlatPolygonCollider : public Collider {
public:
    static void Describe(Class<FlatPolygonCollider>& type);

    Vector2 GetOffset() const { return m_Offset; }
    void SetOffset(Vector2 offset) { m_Offset = offset; }
    // Its outline; the last point is joined to the first.
    const std::vector<Vector2>& GetPoints() const { return m_Points; }
    void SetPoints(std::vector<Vector2> points) { m_Points = std::move(points); }

    Bounds GetBounds() const override;
    bool Covers(Vector2 point) const override;

private:
    Vector2 m_Offset;
    std::vector<Vector2> m_Points;
};

} // namespace Engine
