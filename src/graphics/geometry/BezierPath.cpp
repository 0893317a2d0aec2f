/*
 * Keeps a row of cubic curves as control points and derives two things from them: a length,
 * measured in many short chords, and a list of laid-out path points. Questions about places on the
 * path are answered from that list and the stored length, not from the curves. Edits change the
 * control points in groups of three, so that anchors stay at indices 0, 3, 6 and so on. They
 * refresh the length but not the list, so `PreCalculatePoints` has to follow them before places
 * are asked for again.
 */
#include "graphics/geometry/BezierPath.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "graphics/geometry/Bezier.h"

using Engine::Vector3;

void BezierPath::Describe(Engine::Class<BezierPath>& type) {
    type.Field("curveDefinition", &BezierPath::m_CurveDefinition)
        .Field("segmentCount", &BezierPath::m_SegmentCount)
        .Field("pointDistance", &BezierPath::m_PointDistance)
        .Field("extendOffset", &BezierPath::m_ExtendOffset)
        .Field("precision", &BezierPath::m_Precision)
        .Field("points", &BezierPath::m_Points)
        .Field("pathPoints", &BezierPath::m_PathPoints)
        .Field("length", &BezierPath::m_Length);
}

void BezierPath::CreateDefaultControlPoints() {
    // Points that are already there are kept; only an empty path gets the default arch.
    if (!m_Points.empty()) return;
    m_Points = {{0, 0}, {0.25f, 1}, {0.75f, 1}, {1, 0}};
    UpdateLength();
}

// --- Laying out points

Vector3 BezierPath::GetPoint(int segment, float ratio) const {
    // The segment is the index of the curve's first anchor, not the curve's number, and three more
    // points must follow it.
    return Bezier::Cubic(ratio, m_Points[segment], m_Points[segment + 1], m_Points[segment + 2], m_Points[segment + 3]);
}

template <class Visit>
void BezierPath::ForEachSegment(Visit visit) const {
    // With 7 points it visits 0 and 3. Points at the end that don't make up a full curve are
    // passed over.
    for (int segment = 0; segment + BEZIER_INCREMENT < int(m_Points.size()); segment += BEZIER_INCREMENT)
        visit(segment);
}

// Adds up `m_Precision` chords per curve, so the result comes out slightly short on a bend. The
// indices are limited to the existing points, and a curve counts only if it ends by the last
// index: 0 to 6 covers two curves, 0 to 5 only the first.
float BezierPath::GetSegmentLength(int startIndex, int endIndex) const {
    float length = 0.0f;
    const int last = std::min(endIndex, int(m_Points.size()) - 1);
    for (int segment = std::max(startIndex, 0); segment + BEZIER_INCREMENT <= last; segment += BEZIER_INCREMENT) {
        Vector3 previous = m_Points[segment];
        for (int i = 1; i <= m_Precision; ++i) {
            const Vector3 current = GetPoint(segment, float(i) / float(m_Precision));
            length += Distance(previous, current);
            previous = current;
        }
    }
    return length;
}

void BezierPath::UpdateLength() {
    m_Length = GetSegmentLength(0, int(m_Points.size()) - 1);
}

// Serves both the stored path points and the search for a place to insert an anchor, so both see
// the same candidates.
void BezierPath::LayOut(const Take& take) const {
    if (m_CurveDefinition == eCurveDefinition::LEGACY) {
        ForEachSegment([&](int segment) {
            // A count of 50 gives 49 points inside each curve; the anchors themselves are left
            // out.
            for (int i = 1; i < m_SegmentCount; ++i) {
                const float ratio = float(i) / float(m_SegmentCount);
                take(GetPoint(segment, ratio), segment, ratio);
            }
        });
    } else if (m_CurveDefinition == eCurveDefinition::DISTANCE) {
        LayOutByDistance(m_PointDistance, take);
    } else if (m_SegmentCount > 0) {
        // The length is measured anew, since `SetPoints` doesn't refresh the stored one. A length
        // of 10 in 50 parts puts the points 0.2 apart.
        LayOutByDistance(GetSegmentLength(0, int(m_Points.size()) - 1) / float(m_SegmentCount), take);
    }
}

// Walks along many short chords and takes a point whenever the distance is full. The path's own end isn't among them.
void BezierPath::LayOutByDistance(float distance, const Take& take) const {
    // Written this way round, the test also refuses a distance that is no number. With 0 the walk
    // would never get ahead.
    if (!(distance > 0.0f) || m_Points.size() < MIN_POINT_COUNT) return;
    // The number of chords on the whole path: 7 points are two curves, at a precision of 100 that
    // makes 200.
    const int last = (int(m_Points.size()) - 1) / BEZIER_INCREMENT * m_Precision;
    Vector3 from = m_Points.front();
    // What is still to go until the next point. It carries over from chord to chord and from curve
    // to curve, so the spacing doesn't start again at an anchor.
    float missing = distance;
    for (int i = 1; i <= last; ++i) {
        // At a precision of 100, chord 100 runs from ratio 0.99 of the curve at 0, and chord 101
        // from ratio 0 of the curve at 3.
        const int segment = (i - 1) / m_Precision * BEZIER_INCREMENT;
        const float startRatio = float((i - 1) % m_Precision) / float(m_Precision);
        const Vector3 chordStart = GetPoint(segment, startRatio);
        const Vector3 to = GetPoint(segment, startRatio + 1.0f / float(m_Precision));
        const float chord = Distance(chordStart, to);
        // One chord can hold several points, so the rest is measured again from each point taken.
        // What is missing stays above 0, so neither division below meets a zero length.
        for (float rest = Distance(from, to); missing <= rest; rest = Distance(from, to)) {
            // A point that falls on the path's end is dropped, because `PreCalculatePoints` adds
            // the last anchor itself and would have it twice.
            if (i == last && rest - missing < 1e-5f) return;
            from = from + (to - from) * (missing / rest);
            // Turns the place on the chord back into a ratio of the curve: halfway along the chord
            // from 0.42 to 0.43 gives 0.425.
            take(from, segment, startRatio + Engine::Clamp01(Distance(chordStart, from) / chord) / float(m_Precision));
            missing = distance;
        }
        missing -= Distance(from, to);
        from = to;
    }
}

void BezierPath::PreCalculatePoints() {
    m_PathPoints.clear();
    if (m_Points.empty()) return;
    // The layout yields only what lies between, so the first and last control points are added
    // around it.
    m_PathPoints.push_back(m_Points.front());
    LayOut([this](Vector3 point, int, float) { m_PathPoints.push_back(point); });
    m_PathPoints.push_back(m_Points.back());
}

BezierPath::Points BezierPath::GetPathWorldPoints() const {
    Points points = m_PathPoints;
    for (Vector3& point : points)
        point = GetTransform().ToWorld(point);
    return points;
}

// --- Asking

Vector3 BezierPath::GetPointOnPath(float ratio, Space space) const {
    if (m_PathPoints.empty()) return {};
    // The last point is the answer for ratios from 1 on, and also when the chords add up to less
    // than the stored length and the target is never reached.
    Vector3 found = m_PathPoints.back();
    const float target = m_Length * Engine::Clamp01(ratio);
    float passed = 0.0f;
    for (size_t i = 1; i < m_PathPoints.size() && ratio < 1.0f; ++i) {
        const float chord = Distance(m_PathPoints[i - 1], m_PathPoints[i]);
        if (target <= passed + chord) {
            // With path points at 0, 4 and 10 on a line and a length of 10, ratio 0.5 aims at 5: 4
            // are passed, so it lies 1/6 along the second chord.
            found = Lerp(m_PathPoints[i - 1], m_PathPoints[i], chord > 0.0f ? (target - passed) / chord : 0.0f);
            break;
        }
        passed += chord;
    }
    return space == Space::World ? GetTransform().ToWorld(found) : found;
}

float BezierPath::GetNearestPoint(Vector3 point, float ratioIncrement, Space space) const {
    if (!(ratioIncrement > 0.0f)) return 0.0f;
    float nearest = 0.0f, least = std::numeric_limits<float>::infinity();
    // Rounded up so that the end is tried as well: steps of 0.3 try 0, 0.3, 0.6, 0.9 and 1. Each
    // try walks the path from its start, so small steps on a long list cost time.
    const int steps = int(std::ceil(1.0f / ratioIncrement));
    for (int i = 0; i <= steps; ++i) {
        const float ratio = std::min(float(i) * ratioIncrement, 1.0f);
        const float distance = (GetPointOnPath(ratio, space) - point).SquareLength();
        if (distance >= least) continue;
        least = distance;
        nearest = ratio;
    }
    return nearest;
}

float BezierPath::GetPointDistance(float ratio, float ratioIncrement) const {
    if (!(ratioIncrement > 0.0f)) return 0.0f;
    float distance = 0.0f;
    // The small addition keeps a division that comes out just under a whole number from losing a
    // step. A remainder shorter than a step isn't counted: 0.25 in steps of 0.1 measures up to
    // 0.2.
    const int steps = int(ratio / ratioIncrement + 0.001f);
    for (int i = 1; i <= steps; ++i)
        distance += Distance(GetPointOnPath(float(i) * ratioIncrement, Space::World),
                             GetPointOnPath(float(i - 1) * ratioIncrement, Space::World));
    return distance;
}

// --- Changing

int BezierPath::GetIndexBeforePoint(Vector3 point, float& pointQuadRatio) const {
    // Stays -1 if nothing is laid out, which `Add` takes as a reason to do nothing. The point is
    // compared in the object's own space.
    int segment = -1;
    float least = std::numeric_limits<float>::infinity();
    pointQuadRatio = 0.0f;
    LayOut([&](Vector3 candidate, int candidateSegment, float candidateRatio) {
        const float distance = (candidate - point).SquareLength();
        if (distance >= least) return;
        least = distance;
        segment = candidateSegment;
        pointQuadRatio = candidateRatio;
    });
    return segment;
}

// Both halves have handles on the lines between the old ones.
std::array<Vector3, 7> BezierPath::SplitBezier(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t) {
    // Halving a curve with the heights 0, 0, 8, 8 gives 0, 4, 8 in the first round, 2 and 6 in the
    // second and 4 as the shared anchor, so the result is 0, 0, 2, 4, 6, 8, 8.
    const Vector3 q0 = Lerp(p0, p1, t), q1 = Lerp(p1, p2, t), q2 = Lerp(p2, p3, t);
    const Vector3 r0 = Lerp(q0, q1, t), r1 = Lerp(q1, q2, t);
    return {p0, q0, r0, Lerp(r0, r1, t), r1, q2, p3};
}

void BezierPath::Add(Vector3 point) {
    float ratio;
    const int segment = GetIndexBeforePoint(point, ratio);
    if (segment < 0) return;
    const auto curve = m_Points.begin() + segment;
    const auto halves = SplitBezier(curve[0], curve[1], curve[2], curve[3], ratio);
    // Four points give way to seven, which keeps the anchors three apart. The halves are computed
    // first, because erasing invalidates `curve`.
    m_Points.insert(m_Points.erase(curve, curve + MIN_POINT_COUNT), halves.begin(), halves.end());
    OnPathUpdated();
}

void BezierPath::Extend() {
    if (m_Points.size() < MIN_POINT_COUNT) return;
    const Vector3 last = m_Points.back(), offset(-m_ExtendOffset, 0.0f);
    // The new curve sets out in the direction from the last handle to the last anchor. With these
    // at x 4 and 5 and an offset of -0.5, the new points lie at 5.5, 6.5 and 7 if the offset is
    // counted forwards, that is, with `m_ExtendOffset` at -0.5.
    const Vector3 direction = (last - m_Points[m_Points.size() - 2]).Normalized();
    const Vector3 first = last + direction + offset, second = first + direction;
    m_Points.insert(m_Points.end(), {first, second, second + direction + offset});
    OnPathUpdated();
}

void BezierPath::Extend(float distance) {
    if (m_Points.size() < MIN_POINT_COUNT) return;
    // The argument is used as a ratio and looked up in the laid-out points; without them the
    // anchor lands at the origin.
    const Vector3 anchor = GetPointOnPath(distance, Space::Local), offset(m_ExtendOffset, 0.0f);
    // Inserted before the last handle and the last anchor, so the order of anchor, two handles,
    // anchor holds. The new handles lie to both sides of the anchor along x.
    m_Points.insert(m_Points.end() - 2, {anchor - offset, anchor, anchor + offset});
    OnPathUpdated();
}

void BezierPath::Reduce() {
    // Removing a curve takes 7 points or more, so that 4 remain.
    if (m_Points.size() < MIN_POINT_COUNT + BEZIER_INCREMENT) return;
    m_Points.resize(m_Points.size() - BEZIER_INCREMENT);
    OnPathUpdated();
}

void BezierPath::GenerateFourPointBezier(const Points& nodes, float apexHeight, Space space) {
    if (nodes.size() < 2) {
        Engine::Log::Error("There are not enough nodes in the list to generate a bezier curve "
                           "(minimum of 2 nodes required).");
        return;
    }
    if (nodes.size() > 3) {
        Engine::Log::Warning("The node list has a valid count for a bezier curve; no node generation is required.");
        return;
    }
    const Vector3 origin = space == Space::World ? GetTransform().GetPosition() : Vector3();
    const Vector3 start = nodes.front() - origin, end = nodes.back() - origin;
    // The apex is the point the arc bends towards, not one it passes through.
    const Vector3 apex = nodes.size() == 3
                             ? nodes[1] - origin
                             : Vector3((start.x + end.x) / 2, start.y + apexHeight, (start.z + end.z) / 2);
    // Two thirds of the way to the apex turns a quadratic curve into the same curve in cubic form.
    // From (0, 0) to (4, 0) with the apex at (2, 3), the handles are about (1.33, 2) and (2.67,
    // 2).
    m_Points = {start, start + (apex - start) * (2.0f / 3.0f), end + (apex - end) * (2.0f / 3.0f), end};
    UpdateLength();
}
