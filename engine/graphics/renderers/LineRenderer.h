#pragma once
// Shows a line through some points, with a width and a colour that change from its start to its end.
// It lies flat, as seen by a camera that looks along z.

#include "engine/graphics/renderers/Renderer.h"

#include <span>

namespace Engine {

class LineRenderer : public Renderer {
public:
    static void Describe(Class<LineRenderer>& type);

    const std::vector<Vector3>& GetPoints() const { return m_Points; }
    void SetPoints(std::span<const Vector3> points) { m_Points.assign(points.begin(), points.end()); }
    int CountPoints() const { return int(m_Points.size()); }
    // New points lie at the origin.
    void SetPointCount(int count) { m_Points.resize(std::max(count, 0)); }
    // A point that isn't there is ignored.
    void SetPoint(int index, Vector3 point);

    // Whether the points are in the world or in the object's own space.
    bool UsesWorldSpace() const { return m_UsesWorldSpace; }
    void SetUsesWorldSpace(bool usesWorldSpace) { m_UsesWorldSpace = usesWorldSpace; }
    void SetWidth(float start, float end);
    void SetColors(Color start, Color end);

    Bounds GetBounds() const override;
    void Draw(Painter& painter, const Camera& camera) override;

private:
    Vector3 GetWorldPoint(size_t index) const;
    // What points to the left of the line, longer at corners so that the edges stay as far apart.
    Vector3 GetSide(size_t index) const;

    std::vector<Vector3> m_Points;
    bool m_UsesWorldSpace = true;
    float m_StartWidth = 1.0f, m_EndWidth = 1.0f;
    Color m_StartColor, m_EndColor;
    std::vector<uint32_t> m_Triangles;
};

} // namespace Engine
