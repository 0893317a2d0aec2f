#pragma once
// A long smooth path: cubic curves in a row, in the space of its object. Its points are laid out beforehand, so that
// asking for a place is cheap. Each curve shares its last point with the next one's first.

#include "engine/base/Math.h"
#include "engine/data/FieldType.h"
#include "engine/scene/Component.h"

#include <array>
#include <functional>
#include <vector>

class BezierPath : public Engine::Component {
public:
    static constexpr int MIN_POINT_COUNT = 4, BEZIER_INCREMENT = 3;
    using Points = std::vector<Engine::Vector3>;

    // How the points are laid out: so many on each curve, so many on the whole path, or so far from each other.
    enum class eCurveDefinition { LEGACY, SEGMENT, DISTANCE };
    enum class Space { World, Local };

    static void Describe(Engine::Class<BezierPath>& type);

    const Points& GetPoints() const { return m_Points; } // an anchor, two handles, an anchor, two handles …
    void SetPoints(Points points) { m_Points = std::move(points); }
    const Points& GetPathPoints() const { return m_PathPoints; }
    Points GetPathWorldPoints() const;
    bool IsPreCalculated() const { return !m_PathPoints.empty(); }
    float GetLength() const { return m_Length; }

    // After any change of the points or of the definition.
    virtual void PreCalculatePoints();
    virtual Engine::Vector3 GetPointOnPath(float ratio, Space space) const;
    // The ratio of the nearest place, as exactly as the steps are small. 0 for steps that lead nowhere.
    virtual float GetNearestPoint(Engine::Vector3 point, float ratioIncrement, Space space) const;
    virtual float GetPointDistance(float ratio, float ratioIncrement) const;

    // The first anchor of the curve that comes nearest to this point, and how far along it that is. -1 without points.
    int GetIndexBeforePoint(Engine::Vector3 point, float& pointQuadRatio) const;
    // The two halves of one curve; the fourth point belongs to both.
    static std::array<Engine::Vector3, 7> SplitBezier(Engine::Vector3 p0, Engine::Vector3 p1, Engine::Vector3 p2,
                                                      Engine::Vector3 p3, float t);

    // Makes an anchor where the path is nearest to this point; its shape stays.
    void Add(Engine::Vector3 point);
    void Extend();               // by a curve at the end
    void Extend(float distance); // by an anchor at this ratio
    void Reduce();               // by the last curve, unless it is the only one
    // One arc through two nodes, as high above the first as said, or bent towards the middle one of three.
    void GenerateFourPointBezier(const Points& nodes, float apexHeight, Space space);

    // Of the curves between these two points.
    float GetSegmentLength(int startIndex, int endIndex) const;

protected:
    void OnCreated() override { CreateDefaultControlPoints(); }
    virtual void CreateDefaultControlPoints();
    virtual void UpdateLength();
    virtual void OnPathUpdated() { UpdateLength(); }

private:
    // A point, the index of its curve's first anchor, and how far it is along that curve.
    using Take = std::function<void(Engine::Vector3 point, int segment, float ratio)>;
    Engine::Vector3 GetPoint(int segment, float ratio) const;
    template <class Visit>
    void ForEachSegment(Visit visit) const;
    void LayOut(const Take& take) const;
    void LayOutByDistance(float distance, const Take& take) const;

    eCurveDefinition m_CurveDefinition = eCurveDefinition::LEGACY;
    int m_SegmentCount = 50;
    float m_PointDistance = 1.0f;
    float m_ExtendOffset = 1.0f;
    int m_Precision = 100; // steps in which a curve is measured
    Points m_Points, m_PathPoints;
    float m_Length = 0.0f;
};

inline Engine::EnumMembers MembersOf(BezierPath::eCurveDefinition) {
    using enum BezierPath::eCurveDefinition;
    return {{"LEGACY", int(LEGACY)}, {"SEGMENT", int(SEGMENT)}, {"DISTANCE", int(DISTANCE)}};
}
