#pragma once
// A curve between four objects of the scene, measured along its length: threads and what slides on them follow it.
// The line renderer beside it shows it. All places are in the world; depth doesn't count.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <vector>

namespace Engine {
class LineRenderer;
class Transform;
} // namespace Engine

class CubicBezierCurve : public Engine::Component {
public:
    static void Describe(Engine::Class<CubicBezierCurve>& type);

    float GetLength() const { return m_BezierLength; }
    bool ShowsPreview() const { return m_ShowPreview; }

    // Follows the four objects to where they are now.
    virtual void BuildBezier();
    // Moves a curve whose objects are gone; with them it follows them.
    virtual void SetPosition(Engine::Vector3 offset);

    // The place after this share of its length. Beyond the end: the origin.
    virtual Engine::Vector3 PositionOnBezier(float ratio) const;
    // The nearest of its points, by its number. The last one gives a little less than 1.
    virtual float ClosestRatioOnBezier(Engine::Vector2 point) const;
    virtual Engine::Vector2 ClosestPointOnBezier(Engine::Vector2 point) const;

protected:
    void OnCreated() override { BuildBezier(); }
    void OnUpdate() override;

private:
    void DrawBezier();
    size_t FindClosest(Engine::Vector2 point) const;

    Engine::Ref<Engine::Transform> m_StartPoint, m_EndPoint, m_StartControlPoint, m_EndControlPoint;
    bool m_ShowPreview = true;
    int m_SegmentsCount = 100;
    Engine::Ref<Engine::LineRenderer> m_LineRenderer;
    std::vector<Engine::Vector2> m_Points;
    int m_LastSegmentsCount = -1;
    float m_BezierLength = 0.0f;
};
