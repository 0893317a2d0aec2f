#include "tools/workshop/pictures/TightMesh.h"

#include "tools/workshop/pictures/Picture.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace Workshop {

namespace {

double Cross(MeshPoint a, MeshPoint b, MeshPoint c) {
    return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);
}

/** The corners of the first and last visible pixel of each row. */
std::vector<MeshPoint> FindOutline(const Picture& picture) {
    std::vector<MeshPoint> points;
    for (int y = 0; y < picture.Height(); ++y) {
        int left = picture.Width(), right = 0;
        for (int x = 0; x < picture.Width(); ++x)
            if (picture.At(x, y)[3]) {
                left = std::min(left, x);
                right = x + 1;
            }
        if (!right) continue;
        for (const int x : {left, right})
            for (const int row : {y, y + 1})
                points.push_back({double(x), double(row)});
    }
    return points;
}

/** Clockwise on the screen, where y points down. */
std::vector<MeshPoint> FindHull(std::vector<MeshPoint> points) {
    std::sort(points.begin(), points.end(),
              [](MeshPoint a, MeshPoint b) { return a.x < b.x || (a.x == b.x && a.y < b.y); });
    std::vector<MeshPoint> hull;
    for (int side = 0; side < 2; ++side) {
        const size_t start = hull.size();
        for (const MeshPoint point : points) {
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
    if (turn < 1e-9) return false;
    const double length = ((c.x - a.x) * vy - (c.y - a.y) * vx) / turn;
    meeting = {a.x + ux * length, a.y + uy * length};
    return true;
}

void Simplify(std::vector<MeshPoint>& hull, size_t mostPoints, double width, double height) {
    constexpr double Slack = 1e-6;
    while (hull.size() > mostPoints) {
        const size_t count = hull.size();
        double leastArea = std::numeric_limits<double>::max();
        size_t best = count;
        MeshPoint corner;
        for (size_t i = 0; i < count; ++i) {
            const MeshPoint b = hull[i], c = hull[(i + 1) % count];
            MeshPoint meeting;
            if (!Extend(hull[(i + count - 1) % count], b, c, hull[(i + 2) % count], meeting)) continue;
            if (meeting.x < -Slack || meeting.y < -Slack || meeting.x > width + Slack || meeting.y > height + Slack)
                continue;
            const double area = std::abs(Cross(b, meeting, c));
            if (area >= leastArea) continue;
            leastArea = area;
            best = i;
            corner = meeting;
        }
        if (best == count) return;
        hull[best] = {std::clamp(corner.x, 0.0, width), std::clamp(corner.y, 0.0, height)};
        hull.erase(hull.begin() + ptrdiff_t((best + 1) % count));
    }
}

} // namespace

TightMesh MakeTightMesh(const Picture& picture, size_t mostPoints) {
    const double width = picture.Width(), height = picture.Height();
    TightMesh mesh;
    mesh.points = FindHull(FindOutline(picture));
    Simplify(mesh.points, mostPoints, width, height);
    if (mesh.points.size() < 3 || mesh.points.size() > mostPoints)
        mesh.points = {{0, 0}, {width, 0}, {width, height}, {0, height}};
    for (int i = 2; i < int(mesh.points.size()); ++i)
        mesh.triangles.insert(mesh.triangles.end(), {0, i - 1, i});
    return mesh;
}

} // namespace Workshop
