/*
 * Marks the pixels to cover, puts a convex hull around them and cuts that into triangles. Cover
 * drives this: it first tries whether two hulls over parts of the area save enough, calls itself
 * for the parts if so, and otherwise simplifies the one hull and appends it to the mesh. Hulls run
 * clockwise throughout, and the signs in Cross, Extend and AreaOf depend on that.
 */
#include "tools/workshop/pictures/TightMesh.h"

#include "tools/workshop/pictures/Picture.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace Workshop {

namespace {

// Twice the signed area of the triangle, above zero when a, b, c turn clockwise on the screen:
// (0,0), (1,0), (1,1) gives 1.
double Cross(MeshPoint a, MeshPoint b, MeshPoint c) {
    return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);
}

/** Which pixels have to be covered: the visible ones and those around them. */
class Shape {
public:
    Shape(const Picture& picture, int around) : m_Width(picture.Width()), m_Seen(size_t(m_Width) * picture.Height()) {
        const int height = picture.Height();
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < m_Width; ++x) {
                if (picture.At(x, y)[3] < Picture::SeenAlpha) continue;
                // Each visible pixel marks a square of 2 * around + 1 pixels a side, cut off at
                // the picture's edges.
                const int left = std::max(x - around, 0), right = std::min(x + around, m_Width - 1);
                for (int v = std::max(y - around, 0); v <= std::min(y + around, height - 1); ++v)
                    std::fill_n(m_Seen.begin() + ptrdiff_t(v) * m_Width + left, right - left + 1, uint8_t(1));
            }
    }
    bool IsSeen(int x, int y) const { return m_Seen[size_t(y) * m_Width + x]; }

private:
    int m_Width;
    std::vector<uint8_t> m_Seen;
};

/** The corners of the first and last such pixel of each row within the area. */
std::vector<MeshPoint> FindOutline(const Shape& shape, const Rect& area) {
    std::vector<MeshPoint> points;
    for (int y = area.y; y < area.y + area.height; ++y) {
        // The right end is exclusive. A row 5 seen from pixel 3 to 6 gives the corners x 3 and 7
        // at y 5 and 6.
        int left = area.x, right = area.x + area.width;
        while (left < right && !shape.IsSeen(left, y))
            ++left;
        // Past this check there is a seen pixel in the row, so the loop below needs no bound.
        if (left == right) continue;
        while (!shape.IsSeen(right - 1, y))
            --right;
        for (const int x : {left, right})
            for (const int row : {y, y + 1})
                points.push_back({double(x), double(row)});
    }
    return points;
}

/** Clockwise on the screen, where y points down. */
std::vector<MeshPoint> FindHull(std::vector<MeshPoint> points) {
    // The hull is built by walking the points in order of x, so they must be sorted first.
    std::sort(points.begin(), points.end(),
              [](MeshPoint a, MeshPoint b) { return a.x < b.x || (a.x == b.x && a.y < b.y); });
    std::vector<MeshPoint> hull;
    // Without points the pop_back below would have nothing to take.
    if (points.empty()) return hull;
    // The first pass goes left to right along the upper edge, the second back along the lower one.
    // The start keeps the second pass from removing corners of the first.
    for (int side = 0; side < 2; ++side) {
        const size_t start = hull.size();
        for (const MeshPoint point : points) {
            // Zero counts as no turn, which drops points on a straight line and the doubles that
            // neighbouring rows share.
            while (hull.size() >= start + 2 && Cross(hull[hull.size() - 2], hull.back(), point) <= 0)
                hull.pop_back();
            hull.push_back(point);
        }
        hull.pop_back(); // begins the other side
        std::reverse(points.begin(), points.end());
    }
    return hull;
}

/** Removes the side between b and c by extending its neighbours a-b and d-c until they meet. */
bool Extend(MeshPoint a, MeshPoint b, MeshPoint c, MeshPoint d, MeshPoint& meeting) {
    const double ux = b.x - a.x, uy = b.y - a.y, vx = d.x - c.x, vy = d.y - c.y;
    const double turn = ux * vy - uy * vx;
    // Parallel neighbours, like those of a rectangle's side, never meet, and with a negative turn
    // they meet on the wrong side.
    if (turn < 1e-9) return false;
    // Measured in lengths of a-b from a. With a (0,4), b (0,1), c (1,0), d (4,0) the turn is 9 and
    // the length 12/9, so they meet at (0,0).
    const double length = ((c.x - a.x) * vy - (c.y - a.y) * vx) / turn;
    meeting = {a.x + ux * length, a.y + uy * length};
    return true;
}

/** Fewer corners that still hold everything, none of them outside the area. */
void Simplify(std::vector<MeshPoint>& hull, size_t mostPoints, const Rect& area) {
    constexpr double Slack = 1e-6;
    const double left = area.x, top = area.y, right = left + area.width, bottom = top + area.height;
    // Each round removes the one side whose loss adds the least area, and with it one corner.
    while (hull.size() > mostPoints) {
        const size_t count = hull.size();
        double leastArea = std::numeric_limits<double>::max();
        size_t best = count;
        MeshPoint corner;
        for (size_t i = 0; i < count; ++i) {
            const MeshPoint b = hull[i], c = hull[(i + 1) % count];
            MeshPoint meeting;
            if (!Extend(hull[(i + count - 1) % count], b, c, hull[(i + 2) % count], meeting)) continue;
            // The slack lets rounding errors pass; the clamp below puts such a corner back onto
            // the edge.
            if (meeting.x < left - Slack || meeting.y < top - Slack || meeting.x > right + Slack ||
                meeting.y > bottom + Slack)
                continue;
            // This is twice the added triangle, which is enough for comparing.
            const double added = std::abs(Cross(b, meeting, c));
            if (added >= leastArea) continue;
            leastArea = added;
            best = i;
            corner = meeting;
        }
        // No side can go without leaving the area, so the hull keeps more than mostPoints corners.
        if (best == count) return;
        // The meeting point takes b's place and c goes, which keeps the order. For the last side c
        // is the corner at index 0.
        hull[best] = {std::clamp(corner.x, left, right), std::clamp(corner.y, top, bottom)};
        hull.erase(hull.begin() + ptrdiff_t((best + 1) % count));
    }
}

// Adds up a fan of triangles from the first corner. An empty hull gives 0, so a part without seen
// pixels costs nothing.
double AreaOf(const std::vector<MeshPoint>& hull) {
    double twice = 0;
    for (size_t i = 2; i < hull.size(); ++i)
        twice += Cross(hull[0], hull[i - 1], hull[i]);
    return twice / 2;
}

std::pair<Rect, Rect> Split(const Rect& area, bool isUpright, int share) {
    if (isUpright) {
        // The share counts eighths, rounded down, and the second part takes the rest: a width of
        // 10 with share 3 gives 3 and 7.
        const int width = area.width * share / 8;
        return {{area.x, area.y, width, area.height}, {area.x + width, area.y, area.width - width, area.height}};
    }
    const int height = area.height * share / 8;
    return {{area.x, area.y, area.width, height}, {area.x, area.y + height, area.width, area.height - height}};
}

/** Covers the area with one shape, or with two and more where that leaves out a good part of a large picture. */
void Cover(const Shape& shape, const Rect& area, size_t mostPoints, int depth, TightMesh& mesh) {
    constexpr double WorthSplitting = 12'000; // pixels that are drawn in vain
    std::vector<MeshPoint> hull = FindHull(FindOutline(shape, area));
    if (hull.size() < 3) return;
    const double whole = AreaOf(hull);
    if (depth > 0 && whole > WorthSplitting) {
        // A split has to save more than 15 percent and more than WorthSplitting: of 100000 the
        // parts must stay below 85000, of 40000 below 28000.
        double smallest = std::min(whole * .85, whole - WorthSplitting);
        std::pair<Rect, Rect> best;
        for (const bool isUpright : {true, false})
            for (int share = 1; share < 8; ++share) {
                const std::pair<Rect, Rect> halves = Split(area, isUpright, share);
                const double both = AreaOf(FindHull(FindOutline(shape, halves.first))) +
                                    AreaOf(FindHull(FindOutline(shape, halves.second)));
                if (both >= smallest) continue;
                smallest = both;
                best = halves;
            }
        // Tells whether a split was chosen. One with an empty first part never is, since its
        // second part is as large as the whole.
        if (best.first.width > 0) {
            Cover(shape, best.first, mostPoints, depth - 1, mesh);
            Cover(shape, best.second, mostPoints, depth - 1, mesh);
            return;
        }
    }
    Simplify(hull, mostPoints, area);
    // Indices count over the whole mesh, so they start behind the points of earlier shapes. A hull
    // of 8 corners gives 6 triangles.
    const int first = int(mesh.points.size());
    mesh.points.insert(mesh.points.end(), hull.begin(), hull.end());
    for (int i = 2; i < int(hull.size()); ++i)
        mesh.triangles.insert(mesh.triangles.end(), {first, first + i - 1, first + i});
}

} // namespace

TightMesh MakeTightMesh(const Picture& picture, int around, size_t mostPoints) {
    TightMesh mesh;
    // Three levels of splitting make eight shapes at most.
    Cover(Shape(picture, around), {0, 0, picture.Width(), picture.Height()}, mostPoints, 3, mesh);
    return mesh;
}

} // namespace Workshop
